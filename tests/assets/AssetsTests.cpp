// All that designers have written, read as the game reads it.
#include "Scripts/VOSKGenerated/AssetNameMaps.h"
#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "tools/code-generator/containers/RequirementChecker.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using engine::Assets;

namespace {

class AssetsTest : public testing::Test {
protected:
    // The game's real assets, with a fixed frame time and seed so that runs can be repeated.
    engine::Engine engine{{.assets = SOURCE_FOLDER "/assets", .frameTime = 1.0f / 60, .seed = 7}};
    // Declared after the engine, since members are made in that order and the current Assets must
    // exist before it is asked for.
    Assets& assets = Assets::Current();
};

TEST_F(AssetsTest, AreAllReadable) {
    for (const std::string& folder : assets.Folders())
        for (const std::string& name : assets.Names(folder))
            EXPECT_NO_THROW(assets.Load(folder, name)) << folder << "/" << name;
}

// Reading an asset reads all that it names, so whatever is still unread afterwards is named by nothing.
TEST_F(AssetsTest, HaveNoUnusedSpriteSoundOrSkeleton) {
    // Folders whose content should be reached through other assets. Loading them directly in the
    // first pass would make the check below pass for each file.
    const std::set<std::string> namedByOthers{"art", "materials", "skeletons", "sound"};
    for (const std::string& folder : assets.Folders())
        if (!namedByOthers.contains(folder))
            for (const std::string& name : assets.Names(folder)) assets.Load(folder, name);
    for (const std::string& folder : namedByOthers) {
        // A folder that was renamed or is empty would otherwise pass, as the inner loop would have
        // nothing to check.
        EXPECT_FALSE(assets.Names(folder).empty()) << folder;
        for (const std::string& name : assets.Names(folder))
            EXPECT_TRUE(assets.IsLoaded(folder, name)) << folder << "/" << name << " is unused";
    }
}

// Saves and code know names by their hashes alone.
TEST_F(AssetsTest, HaveNamesWithHashesOfTheirOwn) {
    std::map<std::int32_t, std::string> known;
    const auto note = [&](const std::string& name) {
        // emplace keeps the first name under a hash. The same name noted twice therefore passes,
        // while two different names with one hash fail and are both printed.
        const auto [other, isNew] = known.emplace(foundation::HashOfName(name), name);
        EXPECT_EQ(other->second, name) << "share a hash";
    };
    for (const std::string& folder : assets.Folders())
        for (const std::string& name : assets.Names(folder)) note(name);
    const std::string identifiers = SOURCE_FOLDER "/assets/identifiers.json";
    for (const auto& kind : foundation::ReadJsonFile(identifiers, foundation::Where(identifiers)))
        for (const auto& name : kind) note(name);
    // Comes last, because known has to hold the names of assets and identifiers before the code's
    // own are looked up in it.
    for (const auto& [id, name] : IdentifierToStringMap::IntToString)
        EXPECT_TRUE(known.contains(id)) << name << " is known to code, but not to designers";
}

TEST_F(AssetsTest, StartTheGame) {
    // Capturing starts before the scene loads, so that messages from loading count too. The 300
    // frames are five seconds of play, and an entry of a level other than Info fails the test.
    const foundation::Log::Capture log;
    engine.LoadScene(0);
    engine.RunFrames(300);
    for (const auto& entry : log.entries)
        EXPECT_EQ(entry.level, foundation::Log::Level::Info) << entry.object << ": " << entry.text;
}

// What a system needs and its container lacks would come with the defaults of its class, and no designer would know.
class RequirementsTest : public AssetsTest {
protected:
    // Compares the names of types and looks among both components and systems, since a requirement
    // may be met by either.
    static bool Holds(const EntityContainer& container, std::string_view name) {
        const auto isIt = [&](const auto& bluePrint) { return bluePrint.Type().Name == name; };
        return std::ranges::any_of(container.Components(), isIt) || std::ranges::any_of(container.Systems(), isIt);
    }

    // The actor brings these itself, so a container without them lacks nothing.
    const std::set<std::string_view> givenByActors{"ActorProviderComponent", "RunhostTransformComponent"};
};

TEST_F(RequirementsTest, IncludeTheRowsOfTypesAndOfTheirBases) {
    // Pins one known requirement, so that a checker which finds too little does not let the next
    // test pass for want of anything to check.
    const auto required = RequirementChecker::RequiredTypes(assets.Load<EntityContainer>("GrenadeProjectile"));
    EXPECT_NE(std::ranges::find(required, "AbilityOwnerComponent"), required.end());
}

TEST_F(RequirementsTest, AreHeldByEachContainer) {
    std::set<const EntityContainer*> unfinished;   // others build on them and add the rest
    // The set is completed in a pass of its own, because a base may come later in the list than
    // the container that refers to it. Bases are recognised by address, which relies on a
    // reference and LoadAll giving the same object.
    for (const EntityContainer* const container : assets.LoadAll<EntityContainer>()) {
        if (const auto* const heir = dynamic_cast<const ActorReferenceContainer*>(container))
            for (const auto& base : heir->references) unfinished.insert(base.get());
        if (dynamic_cast<const PresetContainer*>(container)) unfinished.insert(container);
    }
    for (const EntityContainer* const container : assets.LoadAll<EntityContainer>()) {
        if (unfinished.contains(container)) continue;
        for (const auto name : RequirementChecker::RequiredTypes(*container))
            EXPECT_TRUE(givenByActors.contains(name) || Holds(*container, name))
                << "containers/" << container->Name() << ".json lacks " << name;
    }
}

}   // namespace
