// Sends every command that a system hears, with nothing in it, to whoever could hear it. Whatever the command leaves
// out, the game goes on.
#include "tests/game/RunningGame.h"

#include <ListedTypes.h>   // made by CMake: the headers of all components and systems
#include <gtest/gtest.h>

#include <algorithm>
#include <map>

namespace {

using namespace VOSKFramework::Core;

using SendToAll = void (*)(World&);
using Senders = std::map<std::string_view, SendToAll>;   // by the command's name

// A command that always carries something, such as the news of a component, can't be sent empty.
template <class T> void AddCommand(Senders& senders, const IReactGlobalCommand<T>*) {
    if constexpr (std::is_default_constructible_v<T>)
        senders.emplace(foundation::FullTypeName<T>(), [](World& world) {
            world.Command(T{});
            for (Entity* const entity : std::vector(world.Entities)) entity->Command(T{});
        });
}
template <class T> void AddCommand(Senders& senders, const IReactCommand<T>*) {
    AddCommand(senders, static_cast<const IReactGlobalCommand<T>*>(nullptr));
}
void AddCommand(Senders&, const void*) {}   // another interface

void AddCommandsOf(Senders&, const BaseSystem*) {}
template <class Base, class... Interfaces> void AddCommandsOf(Senders& senders, const Reacting<Base, Interfaces...>*) {
    (AddCommand(senders, static_cast<const Interfaces*>(nullptr)), ...);
    AddCommandsOf(senders, static_cast<const Base*>(nullptr));
}

Senders AllCommands() {
    Senders senders;
#define SYSTEM(type) AddCommandsOf(senders, static_cast<const Systems::type*>(nullptr));
#include "Scripts/VOSKGenerated/Systems.inc"
#undef SYSTEM
    return senders;
}

class EmptyCommandTest : public testing::TestWithParam<std::int32_t> {
protected:
    void Begin() {
        game.Start({.blocks = {{.weapon = "Saw"}, {.weapon = "LaserGun"}, {.weapon = "PlasmaGun"}}}, GetParam());
        game.Run(2);
    }
    auto CountLiving() { return std::ranges::count_if(game.World().Entities, &Entity::IsAlive); }

    RunningGame game;
};

TEST_P(EmptyCommandTest, HarmsNobody) {
    const Senders commands = AllCommands();
    EXPECT_GT(commands.size(), 100u);
    Begin();
    for (const auto& [name, sendToAll] : commands) {
        SCOPED_TRACE(name);
        const auto living = CountLiving();
        EXPECT_NO_THROW(sendToAll(game.World()));
        game.RunFrames(2);
        if (game.State() != GetParam() || CountLiving() < living) Begin();   // the next one finds all in place again
    }
}

INSTANTIATE_TEST_SUITE_P(, EmptyCommandTest,
                         testing::Values(Identifiers::WaitForStartBattleState, Identifiers::BattleState));

}   // namespace
