// What an entity knows of its scene object.
#pragma once

#include "engine/scene/Transform.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace engine {
class RectTransform;
}

namespace VOSKFramework::Core {
class Entity;
}

namespace Components {

class ActorProviderComponent final : public BaseComponent {
public:
    Handle<Runhost::Actor> Actor;
};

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

class RunhostRectTransformComponent final : public BaseComponent, public IHaveActor {
public:
    void Init() override;
    void Dispose() override { rectTransform = {}; }

    engine::RectTransform* RectTransform() const { return rectTransform.get(); }

private:
    Handle<engine::RectTransform> rectTransform;
};

}   // namespace Components

namespace VOSKFramework::Runhost {

Actor* AsActor(const Core::Entity& entity);   // null when it has none, or no longer

// Of an entity with an actor.
engine::Transform& GetTransform(const Core::Entity& entity);
const glm::vec3& GetPosition(const Core::Entity& entity);
const glm::quat& GetRotation(const Core::Entity& entity);

}   // namespace VOSKFramework::Runhost
