/*
 * Keeps every live object in a tree under one hidden root and calls the behaviours' hooks.
 * Activating a behaviour puts it into the hook lists that the Run methods walk and queues its
 * start, which runs ahead of the next physics step, frame or late frame. Destroyed objects leave
 * the tree at once but stay in memory until EndFrame, after their last hooks. The loops here rely
 * on that: they collect raw pointers first and then call hooks that may change the tree.
 */
#include "engine/scene/Scene.h"

#include "engine/assets/Asset.h"
#include "engine/scene/CallOrder.h"
#include "engine/scene/Prefab.h"
#include "foundation/Log.h"

#include <algorithm>
#include <utility>

namespace engine {

namespace {

// Goes parent first and includes inactive objects. The visitor must not add or remove objects or
// behaviours, as the vectors are walked live; callers that run hooks collect pointers or handles
// first.
template <class Visit> void VisitBehaviours(const SceneObject& object, const Visit& visit) {
    for (const auto& behaviour : object.Behaviours()) visit(*behaviour);
    for (const auto& child : object.Children()) VisitBehaviours(*child, visit);
}

}   // namespace

Scene::Scene() : root(new SceneObject("")) {}

Scene::~Scene() { Quit(); }

// An exception ends only the hook that threw it, so the loops that call hooks go on with the next
// behaviour.
void Scene::Call(Behaviour& behaviour, const std::function<void(Behaviour&)>& hook) {
    try {
        hook(behaviour);
    } catch (...) {
        foundation::Log::CurrentExceptionOnce(behaviour.Object().NameInLog());
    }
}

SceneObject& Scene::Create(std::string name, SceneObject* parent) {
    SceneObject& above = parent ? *parent : *root;
    auto& object = *above.children.emplace_back(new SceneObject(std::move(name)));
    object.parent = &above;
    object.instanceId = NextInstanceId();
    arePlacesCounted = false;
    return object;
}

SceneObject& Scene::Build(const Prefab& prefab, SceneObject* parent) {
    // Held inactive, so that no hook runs before all is filled and placed.
    SceneObject& holder = Create({}, parent);
    holder.isActiveItself = false;
    SceneObject& object = prefab.Build(holder);
    // Detach finds the object through its parent, so it has to run before the parent is replaced.
    // The holder then leaves the tree too and is freed when this method returns.
    auto self = object.Detach();
    object.parent = holder.parent;
    std::unique_ptr<SceneObject> emptied = holder.Detach();
    object.parent->children.push_back(std::move(self));
    object.transform.Changed();
    return object;
}

SceneObject& Scene::Instantiate(const Prefab& prefab, SceneObject* parent) {
    SceneObject& object = Build(prefab, parent);
    // Under an inactive parent, or with an inactive root in the prefab, no hook runs yet: even
    // OnCreated waits for the first activation.
    if (object.IsActive()) Activate(object);
    return object;
}

SceneObject& Scene::Instantiate(const Prefab& prefab, const glm::vec3& position, const glm::quat& rotation,
                                SceneObject* parent) {
    SceneObject& object = Build(prefab, parent);
    object.transform.SetPosition(position);
    object.transform.SetRotation(rotation);
    if (object.IsActive()) Activate(object);
    return object;
}

void Scene::Load(const Prefab& scene) {
    // Collected first, because Destroy removes each object from the very list being walked.
    std::vector<SceneObject*> leaving;
    for (const auto& object : root->children)
        if (std::ranges::find(kept, object.get(), &Handle<SceneObject>::get) == kept.end())
            leaving.push_back(object.get());
    for (SceneObject* object : leaving) object->Destroy();
    // The last hooks of the old objects run here, before anything of the new scene exists.
    EndFrame();

    SceneObject& loaded = Build(scene, nullptr);
    std::vector<SceneObject*> objects;
    for (const auto& child : loaded.children) objects.push_back(child.get());
    // With both roots inactive, SetParent finds no change of activity and calls no hook. The flag
    // of the hidden root is set directly, so behaviours of kept objects stay active and the
    // activation below passes over them, without OnDisabled or OnEnabled.
    loaded.isActiveItself = false;
    root->isActiveItself = false;
    // World placement is kept, so a position, turn or scale on the prefab's root is carried over
    // to its children as they move to the top.
    for (SceneObject* object : objects) object->SetParent(nullptr);
    loaded.Destroy();
    // All at once, so that the execution order holds across the whole scene.
    root->isActiveItself = true;
    Activate(*root);
}

std::size_t Scene::ObjectCount() const {
    const auto count = [](const auto& self, const SceneObject& object) -> std::size_t {
        std::size_t sum = 1;
        for (const auto& child : object.children) sum += self(self, *child);
        return sum;
    };
    // The hidden root is not counted: two top objects with one child each give 5 - 1 = 4. Inactive
    // objects count, destroyed ones don't.
    return count(count, *root) - 1;
}

void Scene::Activate(SceneObject& object) {
    std::vector<Behaviour*> activating = std::exchange(spare, {});   // hooks may activate others meanwhile
    const auto collect = [&](const auto& self, const SceneObject& one) -> void {
        if (!one.isActiveItself) return;
        for (const auto& behaviour : one.behaviours) activating.push_back(behaviour.get());
        for (const auto& child : one.children) self(self, *child);
    };
    collect(collect, object);
    // Stable, so behaviours of equal order keep their order in the tree: A, B and C with orders 0,
    // -5 and 0 run as B, A, C.
    if (!std::ranges::is_sorted(activating, {}, &Behaviour::ExecutionOrder))
        std::ranges::stable_sort(activating, {}, &Behaviour::ExecutionOrder);
    // Checked again for each, since an earlier hook may have switched off or destroyed its object.
    for (Behaviour* behaviour : activating)
        if (behaviour->object->IsActive()) Activate(*behaviour);
    activating.clear();
    spare = std::move(activating);
}

void Scene::Activate(Behaviour& behaviour) {
    // OnCreated runs once, even for a disabled behaviour. The test comes after it because that
    // hook may disable the behaviour, or already have activated it through a nested call.
    if (!std::exchange(behaviour.isCreated, true)) Call(behaviour, &Behaviour::OnCreated);
    if (behaviour.isActive || !behaviour.isEnabled || !behaviour.object->IsActive()) return;
    behaviour.isActive = true;
    const auto hooks = behaviour.Hooks();
    // Switching off and on before the start queues a behaviour twice; isStarted keeps OnStart to
    // one call.
    if (!behaviour.isStarted && hooks & StartHook) starting.emplace_back(&behaviour);
    if (hooks & PhysicsStepHook) physicsStep.Add(behaviour);
    if (hooks & FrameHook) frame.Add(behaviour);
    if (hooks & LateFrameHook) lateFrame.Add(behaviour);
    Call(behaviour, &Behaviour::OnEnabled);
}

void Scene::Deactivate(SceneObject& object) {
    std::vector<Behaviour*> leaving = std::exchange(spare, {});
    VisitBehaviours(object, [&](Behaviour& behaviour) { leaving.push_back(&behaviour); });
    // A behaviour whose object was switched on again by an earlier hook is left alone.
    for (Behaviour* behaviour : leaving)
        if (!behaviour->object->IsActive()) Deactivate(*behaviour);
    leaving.clear();
    spare = std::move(leaving);
}

void Scene::Deactivate(Behaviour& behaviour) {
    // A behaviour that isn't active is passed over, so OnDisabled pairs with an activation and
    // repeated calls do no harm.
    if (!std::exchange(behaviour.isActive, false)) return;
    const auto hooks = behaviour.Hooks();
    if (hooks & PhysicsStepHook) physicsStep.Remove(behaviour);
    if (hooks & FrameHook) frame.Remove(behaviour);
    if (hooks & LateFrameHook) lateFrame.Remove(behaviour);
    Call(behaviour, &Behaviour::OnDisabled);
}

void Scene::RunStarts() {
    while (!starting.empty()) {   // a start hook may bring in others, which start in the same frame
        std::vector<Behaviour*> now;
        for (const auto& behaviour : std::exchange(starting, {}))
            if (behaviour && behaviour->isActive) now.push_back(behaviour.get());
        std::ranges::stable_sort(now, IsCalledEarlier);
        // An earlier start may have disabled this one. It then stays unstarted, and its next
        // activation queues it again.
        for (Behaviour* behaviour : now)
            if (behaviour->IsActive() && !std::exchange(behaviour->isStarted, true))
                Call(*behaviour, &Behaviour::OnStart);
    }
}

void Scene::RunPhysicsStep() {
    RunStarts();
    physicsStep.Run(&Behaviour::OnPhysicsStep);
}

void Scene::RunFrame() {
    RunStarts();
    frame.Run(&Behaviour::OnFrame);
}

void Scene::RunLateFrame() {
    RunStarts();
    lateFrame.Run(&Behaviour::OnLateFrame);
}

void Scene::OrderChanged() {
    physicsStep.OrderChanged();
    frame.OrderChanged();
    lateFrame.OrderChanged();
}

// Numbers the tree only when a place is asked for after a change. The hidden root gets 0, so A
// with a child A1, followed by B, get 1, 2 and 3.
void Scene::CountPlaces() {
    if (std::exchange(arePlacesCounted, true)) return;
    int place = 0;
    const auto count = [&place](const auto& self, SceneObject& object) -> void {
        object.place = place++;
        for (const auto& child : object.children) self(self, *child);
    };
    count(count, *root);
}

void Scene::RunLastHooks(std::unique_ptr<SceneObject> object) {
    std::vector<Behaviour*> leaving;
    VisitBehaviours(*object, [&](Behaviour& behaviour) { leaving.push_back(&behaviour); });
    // Ownership moves before any hook runs, so the collected pointers stay valid until EndFrame
    // frees the object.
    awaitingDeletion.push_back(std::move(object));
    // The whole subtree is disabled before the first OnDestroyed. Behaviours that were never
    // created miss that hook, unless they ask to hear of it always.
    for (Behaviour* behaviour : leaving) Deactivate(*behaviour);
    for (Behaviour* behaviour : leaving)
        if (std::exchange(behaviour->isCreated, false) || behaviour->AlwaysHearsOfDestruction())
            Call(*behaviour, &Behaviour::OnDestroyed);
}

void Scene::EndFrame() {
    while (!destroyed.empty())   // the last hooks of one object may destroy others
        for (auto& object : std::exchange(destroyed, {})) RunLastHooks(std::move(object));
    const auto memory = std::exchange(awaitingDeletion, {});
}

void Scene::CallApplicationHook(const std::function<void(Behaviour&)>& hook) {
    // Handles rather than pointers: a listener destroyed by an earlier hook reads as null and is
    // skipped.
    std::vector<Handle<Behaviour>> listeners;
    VisitBehaviours(*root, [&](Behaviour& behaviour) {
        if (behaviour.Hooks() & ApplicationHook) listeners.emplace_back(&behaviour);
    });
    for (const auto& listener : listeners)
        if (listener && listener->IsActive()) Call(*listener, hook);
}

void Scene::SetFocus(bool focus) {
    if (std::exchange(hasFocus, focus) != focus)
        CallApplicationHook([focus](Behaviour& behaviour) { behaviour.OnApplicationFocus(focus); });
}

void Scene::SetPaused(bool paused) {
    if (std::exchange(isPaused, paused) != paused)
        CallApplicationHook([paused](Behaviour& behaviour) { behaviour.OnApplicationPause(paused); });
}

// The destructor calls this too, so after an explicit Quit it runs again on whatever is left.
void Scene::Quit() {
    CallApplicationHook(&Behaviour::OnApplicationQuit);
    while (!root->children.empty()) root->children.front()->Destroy();
    EndFrame();
}

}   // namespace engine
