// A world with a scene and physics, and data that each test writes for itself.
#pragma once

#include "engine/physics/Physics.h"
#include "engine/scene/Layers.h"
#include "foundation/Log.h"
#include "framework/core/World.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "tests/framework/engine-binding/BindingTest.h"

#include <algorithm>
#include <string>
#include <string_view>

class GameTest : public BindingTest {
protected:
    ~GameTest() override { scene.reset(); }   // before the physics

    void Begin() {
        foundation::Clock::Restart();
        engine::Layers::Load(SOURCE_FOLDER "/assets/layers.json");
        BindingTest::Begin();
        World().GlobalUpdateSystem.Start();
    }
    VOSKFramework::Core::World& World() { return manager->Default(); }

    // An entity of this container, with its view when it has one. It is filled but not live yet.
    VOSKFramework::Core::Entity& Fill(const std::string& container) {
        return VOSKFramework::Runhost::GetEntity(Load<VOSKFramework::Runhost::EntityContainer>(container));
    }
    VOSKFramework::Core::Entity& Spawn(const std::string& container) { return Fill(container).Init(); }
    VOSKFramework::Core::Entity& SpawnActor(const std::string& container, glm::vec3 position = {}) {
        using namespace VOSKFramework::Runhost;
        auto spawn = GetActor(Load<EntityContainer>(container), nullptr, true, position);
        Actor* const actor = spawn.await_resume();   // the data is there, so it never waits
        return actor->Entity()->Init();
    }

    void RunFrame(float seconds = 0.125f) {
        foundation::Clock::NextFrame(seconds);
        physics.Tick();
        scene->RunFrame();
        World().GlobalUpdateSystem.Update();
        World().GlobalUpdateSystem.UpdateDelta(seconds);
        waits.Tick();
        scene->RunLateFrame();
        World().GlobalUpdateSystem.LateUpdate();
        World().EndFrame();
        scene->EndFrame();
    }
    void RunFrames(int count, float seconds = 0.125f) {
        while (count-- > 0) RunFrame(seconds);
    }

    bool IsLogged(std::string_view part) const {
        return std::ranges::any_of(log.entries,
                                   [&](const auto& entry) { return entry.text.find(part) != std::string::npos; });
    }

    engine::Physics physics;
    foundation::Log::Capture log;
};
