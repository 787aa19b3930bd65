// A test component and system that move an actor and count its views.
#pragma once

#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"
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

}   // namespace Systems
