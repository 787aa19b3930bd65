// Behaviours that put the objects of a view on a physics layer.
#pragma once

#include "engine/physics/SurfaceEffector.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

namespace VOSKFramework::Runhost {

class IHavePhysicsLayer {
public:
    virtual void SetPhysicsLayer(int layer) = 0;
};

}   // namespace VOSKFramework::Runhost

namespace Components {

class PhysicsLayerSetterMonoComponent final : public BehaviourOf<PhysicsLayerSetterMonoComponent>,
                                              public IHavePhysicsLayer {
public:
    void SetPhysicsLayer(int layer) override { Object().SetLayer(layer); }
};

// Makes a surface effector act on the mandatory layers and on the unit's layer.
class Effector2DPhysicsLayerSetterMonoComponent final : public BehaviourOf<Effector2DPhysicsLayerSetterMonoComponent>,
                                                        public IHavePhysicsLayer {
public:
    static FieldTable Fields();
    void SetPhysicsLayer(int layer) override;

    Link<SurfaceEffector> effector2D;   // by default the one on its object
    std::vector<Layer> mandatoryLayers;
};

class LayerSetterMonoComponent final : public BehaviourOf<LayerSetterMonoComponent> {
public:
    static FieldTable Fields();
    void OnEnabled() override { Object().SetLayer(layer); }
    Layer layer;
};

}   // namespace Components
