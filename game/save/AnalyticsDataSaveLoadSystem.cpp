/*
 * Loads and saves the owner's components through one SaveFile for each file name. LoadCommand
 * fills them in place, but saving, by timer or command, stays off until PlayerWasLoadedCommand has
 * come.
 */
#include "game/save/AnalyticsDataSaveLoadSystem.h"

#include "foundation/Clock.h"
#include "framework/core/EntityManager.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/core/serialization/ResolversMap.h"

namespace Systems {

void AnalyticsDataSaveLoadSystem::UpdateLocal() {
    if (currentCooldown > saveCooldown) {
        Save();
        currentCooldown = 0;
    } else {
        currentCooldown += foundation::Clock::DeltaTime();
    }
}

void AnalyticsDataSaveLoadSystem::Load() {
    for (auto* const saved : Owner->GetComponentsByType<ISaveToSeparateFileComponent>()) {
        auto& component = dynamic_cast<BaseComponent&>(*saved);
        const std::int32_t type = component.GetTypeHashCode();
        // Inside the loop, so that one bad file doesn't keep the others from loading.
        try {
            if (const auto text = FileOf(*saved).Read())
                EntityManager::ResolversMap().DeserializeJSONContainerToObject(&component, *text, type);
        } catch (const std::exception& error) {
            VOSKDebug::LogError("we cant load " + std::to_string(type) + " component on " + Owner->ID);
            // Must be the same SaveFile that tried to read: it knows whether the text was damaged
            // or out of reach. Only the first report of damage yields a path.
            if (const std::string copy = FileOf(*saved).ReportDamage(error.what()); !copy.empty())
                copiesOfDamaged += "\n" + copy;
        }
    }
}

void AnalyticsDataSaveLoadSystem::Save() {
    if (!isPlayerLoaded) return;
    for (auto* const saved : Owner->GetComponentsByType<ISaveToSeparateFileComponent>())
        if (saved->IsDirty)
            FileOf(*saved).Write(EntityManager::ResolversMap().GetJSONResolver(dynamic_cast<BaseComponent&>(*saved)));
}

// Creates the SaveFile at first use and keeps it, since it must remember between calls what was
// read. References into a std::map stay valid as others are added.
SaveFile& AnalyticsDataSaveLoadSystem::FileOf(const ISaveToSeparateFileComponent& component) {
    return files.try_emplace(std::string(component.FileName()), component.FileName()).first->second;
}

}   // namespace Systems
