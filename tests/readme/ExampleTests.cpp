// The README's example, built from the page's own text. This program has type lists of its own and does not link to the
// game, so it makes no difference whether a reader has added the example there.
#include <readme/Example.inc>   // first, so that the example compiles with no includes but its own

#include "foundation/Fields.h"
#include "foundation/Files.h"
#include "framework/core/EntityManager.h"
#include "framework/core/components/CachedEntitiesGlobalHolderComponent.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/components/TimersHolderComponent.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/core/counters/CountersHolderSystem.h"
#include "framework/core/systems/AwaitersUpdateSystem.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/core/systems/RemoveComponentWorldSystem.h"
#include "framework/core/systems/TimersGlobalSystem.h"
#include "framework/core/systems/WaitingCommandsSystems.h"

// Both names must be defined before TypeTables.inc is included, so that the tables are built from
// this program's own lists.
#define COMPONENT_LIST "tests/readme/Components.inc"
#define SYSTEM_LIST "tests/readme/Systems.inc"
#include "framework/core/types/TypeTables.inc"

#include <gtest/gtest.h>

using namespace VOSKFramework::Core;
using foundation::Json;

namespace {

// The first folder holds what was taken from the page, the second the real source tree. The
// troll's path is relative, so the same file can be read from either.
const std::filesystem::path example = EXAMPLE_FOLDER, tree = SOURCE_FOLDER;
const std::filesystem::path trollsFile = "assets/containers/Enemies/TrollContainer.json";

// The README's lines of the container, which end in the open list of components.
Json TrollsContainer() {
    // The page's text lacks the opening brace and stops inside the components array, after a
    // comma. The brace, a HealthComponent with 100 and the closing brackets make it whole; without
    // that last comma the parse would fail.
    return Json::parse("{" + foundation::ReadFile(example / trollsFile) +
                       R"({"type": "HealthComponent", "values": {"baseValue": 100}}]})");
}

// Builds the entity straight from the JSON, with no asset loading. Components go in before
// systems, and Init comes last, when both are there.
Entity& Spawn(const Json& container) {
    Entity& entity = Entity::Get("troll");
    for (const Json& entry : container.at("components")) {
        const auto* const type =
            TypesMap::GetComponentInfo(foundation::HashOfName(entry.at("type").get<std::string>()));
        // A null type means that the name is missing from this program's lists, and the message
        // shows the entry.
        if (!type) throw std::runtime_error(entry.dump() + " is not listed");
        BaseComponent* const component = type->Create();
        foundation::ReadFields(entry.at("values"), component, type->Fields(), foundation::Where("README.md"));
        entity.AddComponent(component);
    }
    for (const Json& name : container.at("systems")) {
        const auto* const type = TypesMap::GetSystemInfo(foundation::HashOfName(name.get<std::string>()));
        if (!type) throw std::runtime_error(name.dump() + " is not listed");
        entity.AddVoskSystem(type->Create());
    }
    return entity.Init();
}

TEST(ReadmeExample, HealsALivingTrollUpToItsFullHealth) {
    // Declared before the manager, so it is destroyed after it.
    foundation::Waits waits;
    EntityManager manager;
    const Json container = TrollsContainer();
    // Read from the page, so the number there can change without breaking the test. It relies on
    // the healing component being the first one listed.
    const float rate = container.at("components").at(0).at("values").at("HealthPerSecond");
    auto& health = *Spawn(container).GetComponent<Components::HealthComponent>();
    // Sets the health, runs one update of the given length and reads the result.
    const auto healthAfter = [&](float seconds, float from) {
        health.SetValue(from);
        EntityManager::Default().GlobalUpdateSystem.UpdateDelta(seconds);
        return health.Value();
    };
    // Half a second at the page's rate: with a rate of 4, 10 becomes 12.
    EXPECT_FLOAT_EQ(healthAfter(0.5f, 10), 10 + rate / 2);
    // Far more time than needed, so the result stops at the base value of 100 from
    // TrollsContainer.
    EXPECT_EQ(healthAfter(1000, 10), 100);
    EXPECT_EQ(healthAfter(1000, 0), 0) << "the dead stay dead";
}

TEST(ReadmeExample, HasTheHealthBarRedrawn) {
    foundation::Waits waits;
    EntityManager manager;
    // Keeps a reference to the tag from before the update, which must mark this same component.
    const auto& bar = Spawn(TrollsContainer()).GetOrAddComponent<Components::ShowHpBarTagComponent>();
    EntityManager::Default().GlobalUpdateSystem.UpdateDelta(0.5f);
    EXPECT_TRUE(bar.IsUpdated);
}

// Only folders are compared with the tree, because the example's files may be new to it.
TEST(ReadmeExample, NamesPlacesThatAreInTheTree) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(example))
        if (const auto path = entry.path().lexically_relative(example); entry.is_directory())
            EXPECT_TRUE(std::filesystem::is_directory(tree / path)) << path;

    const Json troll = Json::parse(foundation::ReadFile(tree / trollsFile)), shown = TrollsContainer();
    EXPECT_EQ(troll.at("references"), shown.at("references"));
}

}   // namespace
