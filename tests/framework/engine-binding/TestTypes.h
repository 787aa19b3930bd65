// Test types that move an actor, count its views, and note the start on a scene.
#pragma once

#include "framework/core/Injected.h"
#include "framework/core/World.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/WorldHelpers.h"
#include "framework/engine-binding/actors/AfterView.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace Components {

class DriftComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float speed = 1;
};

}   // namespace Components

namespace Systems {

class DriftSystem final : public SystemOf<DriftSystem, BaseViewSystem, IUpdatable, IHaveActor> {
public:
    void UpdateLocal() override {
        transform->Transform().SetPosition(transform->Position() + glm::vec3(drift->speed, 0, 0));
    }
    void InitAfterViewLocal() override { ++views; }
    void ResetLocal() override { --views; }
    int views = 0;

private:
    Required<RunhostTransformComponent> transform{this};
    Required<DriftComponent> drift{this};
};

// Looks for the entity "Gate" when its scene starts.
class SentrySystem final : public SystemOf<SentrySystem, BaseSystem, Runhost::IStartOnScene> {
public:
    void StartOnScene() override {
        foundGate = Owner->World->GetEntity([](const Entity& other) { return other.ID == "Gate" && other.IsInited; });
    }
    bool foundGate = false;
};

}   // namespace Systems
