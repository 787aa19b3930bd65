// All objects, and the order in which their hooks are called.
//
// Activation, deactivation and hooks work within the call that asks for them. Whatever is destroyed keeps its memory
// until the frame has ended, so a hook may destroy its own object and go on.
#pragma once

#include "engine/scene/HookList.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Reachable.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {

class Prefab;

class Scene : public foundation::Reachable<Scene> {
public:
    Scene();
    ~Scene();

    SceneObject& Create(std::string name, SceneObject* parent = nullptr);

    // Fields are filled and the object is placed before its hooks run; they have run when the call returns.
    SceneObject& Instantiate(const Prefab& prefab, SceneObject* parent = nullptr);
    SceneObject& Instantiate(const Prefab& prefab, const glm::vec3& position, const glm::quat& rotation = {1, 0, 0, 0},
                             SceneObject* parent = nullptr);

    // Replaces all objects but those that were kept.
    void Load(const Prefab& scene);
    void KeepAcrossScenes(SceneObject& object) { kept.push_back(&object); }

    const std::vector<std::unique_ptr<SceneObject>>& Objects() const { return root->children; }
    template <class T> T* FindFirst(Search search = Search::ActiveOnly) const { return root->GetBelow<T>(search); }
    std::size_t ObjectCount() const;

    void RunPhysicsStep();
    void RunFrame();
    void RunLateFrame();
    void EndFrame();   // runs the last hooks of destroyed objects and frees them

    void SetFocus(bool hasFocus);   // hooks run only on a change
    void SetPaused(bool isPaused);
    void Quit();   // quit hooks first, then everything is disabled and destroyed

    static void Call(Behaviour& behaviour, const std::function<void(Behaviour&)>& hook);   // logs each fault once

private:
    friend class Behaviour;
    friend class SceneObject;

    SceneObject& Build(const Prefab& prefab, SceneObject* parent);
    void Activate(SceneObject& object);   // activates the enabled behaviours of the active part of the subtree
    void Activate(Behaviour& behaviour);
    void Deactivate(SceneObject& object);
    void Deactivate(Behaviour& behaviour);
    void RunStarts();
    void OrderChanged();
    void CountPlaces();
    void RunLastHooks(std::unique_ptr<SceneObject> object);
    void CallApplicationHook(const std::function<void(Behaviour&)>& hook);

    std::unique_ptr<SceneObject> root;
    HookList physicsStep, frame, lateFrame;
    std::vector<Handle<Behaviour>> starting;
    std::vector<std::unique_ptr<SceneObject>> destroyed;          // waiting for their last hooks
    std::vector<std::unique_ptr<SceneObject>> awaitingDeletion;   // kept in memory until the frame ends
    std::vector<Behaviour*> spare;   // a reused buffer: pooled views are activated and deactivated all the time
    std::vector<Handle<SceneObject>> kept;
    bool hasFocus = true, isPaused = false;
    bool arePlacesCounted = false;   // false once an object is added or moved
};

}   // namespace engine
