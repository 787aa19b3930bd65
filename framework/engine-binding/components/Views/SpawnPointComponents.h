#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

// Marks the point where shots and units come out.
class SpawnPointMonoComponent : public BehaviourOf<SpawnPointMonoComponent> {
public:
    const glm::vec3& Position() const { return GetTransform().Position(); }
    const glm::quat& Rotation() const { return GetTransform().Rotation(); }
    const glm::vec3& LocalPosition() const { return GetTransform().LocalPosition(); }
};
class IndexedSpawnPointMonoComponent final
    : public BehaviourOf<IndexedSpawnPointMonoComponent, SpawnPointMonoComponent> {
public:
    static FieldTable Fields();
    int index = 0;
};
/// [VOSK, Provider, Spawn] The point of the view where beams, shots or units come out.
class SpawnPointMonoComponentProviderComponent final : public EagerProviderComponent<SpawnPointMonoComponent> {};

}   // namespace Components
