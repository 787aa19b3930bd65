#pragma once

#include "engine/scene/Transform.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"

namespace Components {

// Where the entity stands: all game logic reads positions here.
class RunhostTransformComponent final : public BaseComponent, public IHaveActor {
public:
    void Init() override;
    void Dispose() override;

    engine::Transform& Transform() const {
        if (!transform) ThrowEmpty();
        return *transform;
    }
    const glm::vec3& Position() const { return Transform().Position(); }
    void SetYAxisValue(float value);

private:
    [[noreturn]] void ThrowEmpty() const;
    engine::Transform* transform = nullptr;
};

}   // namespace Components

namespace VOSKFramework::Runhost {

// Of an entity with an actor.
engine::Transform& GetTransform(const Core::Entity& entity);
const glm::vec3& GetPosition(const Core::Entity& entity);
const glm::quat& GetRotation(const Core::Entity& entity);

}   // namespace VOSKFramework::Runhost
