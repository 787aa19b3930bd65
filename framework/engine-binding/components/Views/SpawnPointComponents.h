#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

// Where shots and units come out.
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
class SpawnPointMonoComponentProviderComponent final : public BaseProviderComponent<SpawnPointMonoComponent> {};

}   // namespace Components
