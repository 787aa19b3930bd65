// What takes part when a view is taken from its pool and goes back to it.
#pragma once

#include "engine/scene/SceneObject.h"

#include <limits>
#include <vector>

namespace engine {
class Prefab;
}

namespace VOSKFramework::Runhost {

// Behaviours anywhere on a view.
class IStartOnPooling {
public:
    virtual void StartOnPooling() = 0;
};
class IStopOnPooling {
public:
    virtual void Stop() = 0;
};

// On the root of a view.
class IPoolableView {
public:
    virtual void Start() = 0;
    virtual void Stop() = 0;
    virtual engine::SceneObject& View() const = 0;
    virtual const engine::Prefab& AssetRef() const = 0;   // what the view was made from
};

// Tells the active parts of its view.
class PoolableMonoComponent final : public engine::BehaviourOf<PoolableMonoComponent>, public IPoolableView {
public:
    void Start() override;
    void Stop() override;
    engine::SceneObject& View() const override { return Object(); }
    const engine::Prefab& AssetRef() const override;

private:
    std::vector<IStartOnPooling*> starting;   // empty between calls: only their memory is kept
    std::vector<IStopOnPooling*> stopping;
};

// Gives its view back when it has been out for a while.
class RemoveToPoolAfterDelay final : public engine::BehaviourOf<RemoveToPoolAfterDelay>, public IStartOnPooling {
public:
    static foundation::FieldTable Fields();
    void StartOnPooling() override;
    void OnFrame() override;   // an idle view has no frames, so the time of one user never ends that of the next

    float delay = 4;   // seconds of game time

private:
    double end = std::numeric_limits<double>::infinity();
};

// A view that is shown and hidden by its renderers, while its objects stay active.
class PoolViewWithRender final : public engine::BehaviourOf<PoolViewWithRender> {
public:
    const engine::Prefab& AssetReference() const;
    void EnableRenderers() { SetRenderers(true); }
    void DisableRenderers() { SetRenderers(false); }

private:
    void SetRenderers(bool enabled);
};

}   // namespace VOSKFramework::Runhost
