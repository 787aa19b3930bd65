#pragma once

#include "Scripts/Commands/Enemies.h"
#include "framework/core/Injected.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "framework/engine-binding/components/Views/LayerSetterComponents.h"

namespace Systems {

/// [Enemy, Physics, Layer] Keeps the colliders of a unit's view on the physics layer that the spawner gave the unit.
class UnitPhysicsLayerSystem final : public SystemOf<UnitPhysicsLayerSystem, BaseSystem, IHaveActor, IInitAfterView,
                                                     IReactCommand<SetPhysicsLayerCommand>> {
public:
    void InitSystem() override { InitAfterView(); }
    void InitAfterView() override;
    void Reset() override { layersComponents.clear(); }
    void Dispose() override { Reset(); }
    void CommandReact(const SetPhysicsLayerCommand& command) override;

private:
    void Apply();

    Required<PhysicsLayerComponent> physicsLayer{this};
    std::vector<Handle<IHavePhysicsLayer>> layersComponents;
};

}   // namespace Systems
