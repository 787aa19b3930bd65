#pragma once

#include "engine/scene/Transform.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"

namespace Components {

/// [VOSK, Actor] The transform of the entity's actor. All game logic reads positions from it.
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

// These throw if the entity has no RunhostTransformComponent.
engine::Transform& GetTransform(const Core::Entity& entity);
const glm::vec3& GetPosition(const Core::Entity& entity);
const glm::quat& GetRotation(const Core::Entity& entity);

}   // namespace VOSKFramework::Runhost
