/*
 * Loads the player in its game state, saves it on command, and gathers all damage into one
 * message. ProcessState sends LoadCommand, which Load answers here and the analytics system
 * answers for its own files; then it tells the player, counts the session and ends the state.
 * Faults go through KeepDamaged into damagedParts and copiesOfDamaged, which TellOfDamage empties.
 * SaveFile decides whether anything may be written, so Save needs no check of its own.
 */
#include "game/save/PlayerLoadSaveSystem.h"

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "engine/Engine.h"
#include "foundation/Files.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/core/serialization/JSONResolvers.h"
#include "game/save/AnalyticsDataSaveLoadSystem.h"
#include "game/save/SaveManager.h"

#include <unistd.h>
#include <cctype>
#include <cerrno>
#include <cstring>
#include <set>
#include <utility>

namespace Systems {

using engine::Engine;
using VOSKFramework::Runhost::SaveManager;

namespace {

void TellIfNothingCanBeSaved(std::string_view fileName) {
    const auto folder = foundation::FollowLinks(SaveManager::PathOf(fileName)).parent_path() / "";
    // Creating a file in a folder takes both write and search permission. This only warns; the
    // game goes on.
    if (access(folder.c_str(), W_OK | X_OK) != 0)
        Engine::TellPlayer("Nothing can be saved, so new progress ends with this run:\n" + folder.string() + ": " +
                           std::strerror(errno));
}

// "tower state" for TowerStateComponent.
std::string InPlainWords(std::string_view type) {
    constexpr std::string_view owner = "Player";
    if (type.starts_with(owner)) type.remove_prefix(owner.size());
    std::string words;
    // PlayerProgressComponent becomes "progress": the prefix is gone, and the first capital gets
    // no space. A name without "Component" is used whole, as rfind then returns npos.
    for (const char letter : type.substr(0, type.rfind("Component"))) {
        if (std::isupper(letter) && !words.empty()) words += ' ';
        words += static_cast<char>(std::tolower(letter));
    }
    return words;
}

// The saved components that were not read in full, a line for each.
std::string DamagedParts(const Entity& player, const std::set<std::int32_t>& intactTypes) {
    std::string parts;
    player.ForEachComponent([&](const BaseComponent& component) {
        const std::int32_t type = component.GetTypeHashCode();
        // Goes through the entity and not the text, so that a part is named even if its text is
        // lost.
        if (dynamic_cast<const ISavebleComponent*>(&component) && !intactTypes.contains(type))
            parts += "\n" + InPlainWords(TypesMap::GetComponentInfo(type)->Name);
    });
    return parts;
}

}   // namespace

// Asks again after each failed attempt, until nothing is owed or the player gives up. Even then,
// the destructor of file tries one last time.
PlayerLoadSaveSystem::~PlayerLoadSaveSystem() {
    for (std::string fault = file.WriteOwed(); !fault.empty(); fault = file.WriteOwed())
        if (!Engine::TellPlayer("Your progress can't be saved:\n" + fault, "Quit without saving")) return;
}

void PlayerLoadSaveSystem::InitSystem() {
    constexpr float startUpSteps = 3;   // the services, the save and the balance sheets
    EntityManager::Command(SetLoadingProgressMaxCommand{startUpSteps});
}

void PlayerLoadSaveSystem::ProcessState(std::int32_t, std::int32_t) {
    EntityManager::Command(LoadCommand{});
    // Asked only after LoadCommand, which is what fills the list. Both kinds of damage then share
    // one message.
    if (const auto* const analytics = Owner->World->GetSingleSystem<AnalyticsDataSaveLoadSystem>();
        analytics && !analytics->CopiesOfDamaged().empty()) {
        damagedParts += "\nstatistics";
        copiesOfDamaged += analytics->CopiesOfDamaged();
    }
    TellOfDamage();
    EntityManager::Command(AddLoadingProgressCommand{1});
    // Follows the load, so that a loaded session count can't overwrite the new one.
    UpdateAnalyticsData();
    EndState();
}

void PlayerLoadSaveSystem::UpdateAnalyticsData() {
    auto& course = SingleOf<AnalyticsGlobalParametersComponent>();
    course.SetSessionCount(course.SessionCount() + 1);
    course.SessionStartTime = foundation::DateTime::Now();
}

void PlayerLoadSaveSystem::Save() { file.Write(JSONEntityContainer().SerializeEntitySavebleOnly(*Owner).Text()); }

void PlayerLoadSaveSystem::Load() {
    try {
        if (const auto text = file.Read()) Apply(*text);
    } catch (const std::system_error& error) {
        VOSKDebug::LogError("we cant load player");
        if (Engine::TellPlayer("Your progress can't be read:\n" + std::string(error.what()), "Quit")) return Load();
        return Engine::Current().Quit(1);
    } catch (const std::exception& error) {
        ReportFault(error.what());
    }
    TellIfNothingCanBeSaved(fileName);
    // Sent for a missing or damaged file too: the game then goes on with what it has, and may
    // save.
    EntityManager::Command(PlayerWasLoadedCommand{});
}

// Takes over what can still be read, even from a text with faults. The tag is given only after a
// load without any, so a new player, who has no file, doesn't get it here.
void PlayerLoadSaveSystem::Apply(std::string_view text) {
    JSONEntityContainer save;
    const auto textFaults = save.Parse(text);
    std::set<std::int32_t> intactTypes;
    const auto elementFaults = save.DeserializeToEntity(*Owner, &intactTypes);
    // Each fault is logged, but at most one adds a path to copiesOfDamaged.
    for (const std::string& fault : textFaults) ReportFault(fault);
    for (const std::string& fault : elementFaults) ReportFault(fault);
    if (textFaults.empty() && elementFaults.empty())
        Owner->GetOrAddComponent<PlayerWasLoadedTagComponent>();
    else
        damagedParts = DamagedParts(*Owner, intactTypes);
}

void PlayerLoadSaveSystem::ReportFault(std::string_view fault) {
    VOSKDebug::LogError("we cant load player");
    KeepDamaged(fault);
}

void PlayerLoadSaveSystem::KeepDamaged(std::string_view fault) {
    if (const std::string copy = file.ReportDamage(fault); !copy.empty()) copiesOfDamaged += "\n" + copy;
}

// If damage to this file was reported before, KeepDamaged adds no path, and TellOfDamage stays
// silent.
void PlayerLoadSaveSystem::CommandGlobalReact(const SaveDamagedCommand& command) {
    KeepDamaged(command.Fault);
    damagedParts = "\npart of the tower";
    TellOfDamage();
}

void PlayerLoadSaveSystem::TellOfDamage() {
    // Both are emptied even if no message follows, so that old parts don't turn up in a later one.
    const std::string parts = std::exchange(damagedParts, {}), copies = std::exchange(copiesOfDamaged, {});
    if (copies.empty()) return;
    Engine::TellPlayer("Your saved progress was damaged." + (parts.empty() ? "" : "\nYou may have lost:" + parts) +
                       "\n\nWhat was damaged is kept as:" + copies);
}

}   // namespace Systems
