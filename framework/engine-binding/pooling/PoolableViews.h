// Behaviours that are notified when a view is taken from its pool or returned to it.
#pragma once

#include "engine/scene/SceneObject.h"

#include <vector>

namespace engine {
class Prefab;
}

namespace VOSKFramework::Runhost {

// Callbacks for behaviours anywhere on a view.
class IStartOnPooling {
public:
    virtual void StartOnPooling() = 0;
};
class IStopOnPooling {
public:
    virtual void Stop() = 0;
};

// The interface of the behaviour on the root of a pooled view.
class IPoolableView {
public:
    virtual void Start() = 0;
    virtual void Stop() = 0;
    virtual engine::SceneObject& View() const = 0;
    virtual const engine::Prefab& AssetRef() const = 0;   // what the view was made from
};

/// [VOSK, Poolable] Stands on the root of a pooled view and passes Start and Stop on to the view's active parts.
class PoolableMonoComponent final : public engine::BehaviourOf<PoolableMonoComponent>, public IPoolableView {
public:
    void Start() override;
    void Stop() override;
    engine::SceneObject& View() const override { return Object(); }
    const engine::Prefab& AssetRef() const override;

private:
    std::vector<IStartOnPooling*> starting;   // scratch buffers, empty between calls
    std::vector<IStopOnPooling*> stopping;
};

/// [VOSK, Poolable] Returns a view to its pool a fixed time after it was taken; effects end this way.
class RemoveToPoolAfterDelay final : public engine::BehaviourOf<RemoveToPoolAfterDelay>, public IStartOnPooling {
public:
    static foundation::FieldTable Fields();
    void StartOnPooling() override;

    float delay = 4;   // seconds of game time
};

/// [VOSK, Poolable] A pooled view that is shown and hidden by its renderers, while its objects stay active.
class PoolViewWithRender final : public engine::BehaviourOf<PoolViewWithRender> {
public:
    const engine::Prefab& AssetReference() const;
    void EnableRenderers() { SetRenderers(true); }
    void DisableRenderers() { SetRenderers(false); }

private:
    void SetRenderers(bool enabled);
};

}   // namespace VOSKFramework::Runhost
