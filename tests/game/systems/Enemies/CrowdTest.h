// The real game in a battle in which the test places the enemies, and nobody dies but by the test.
#pragma once

#include "Scripts/Commands/Combat.h"
#include "Scripts/Commands/Movement.h"
#include "Scripts/Components/Enemies/ContactInfoExtensions.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "tests/game/StagedBattle.h"

#include <gtest/gtest.h>

// Shared shortcuts for the crowd's tests. They dereference what they look up without a check, so a
// body passed in must have the component asked for.
class CrowdTest : public testing::Test {
protected:
    using Entity = VOSKFramework::Core::Entity;

    static Components::ContactInfoComponent& Links(const Entity& body) {
        return *body.GetComponent<Components::ContactInfoComponent>();
    }
    // Needs a body whose bounds can be found.
    static engine::Bounds Box(Entity& body) { return *Components::ContactInfoExtensions::TryGetBodyBounds(&body); }
    template <class Tag> static bool Has(const Entity& body) { return body.ContainsMask<Tag>(); }
    // Death comes through the ordinary damage command, so the systems that react to it run.
    // VoskDestroy removes an enemy without that step.
    static void Kill(Entity& enemy) { enemy.Command(Commands::DamageCommand<float>{.DamageValue = 1e30f}); }
    static Components::MoveSpeedComponent& Speed(const Entity& unit) {
        return *unit.GetComponent<Components::MoveSpeedComponent>();
    }
};
