/*
 * Changes the object tree and tells the scene what follows from each change. Switching, moving and
 * adding update the tree first and then have the scene activate or deactivate what is affected.
 * Moves and destruction both go through Detach, which hands over ownership of the subtree and
 * makes the counted places invalid.
 */
#include "engine/scene/SceneObject.h"

#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"

#include <algorithm>
#include <stdexcept>

namespace engine {

Transform& Behaviour::GetTransform() const { return object->GetTransform(); }

void Behaviour::SetEnabled(bool enabled) {
    if (isEnabled == enabled) return;
    isEnabled = enabled;
    // Before AddBehaviour sets the object, only the flag is recorded; activation reads it later.
    if (!object || !IsAlive()) return;
    if (!enabled)
        Scene::Current().Deactivate(*this);
    else if (object->IsActive())
        Scene::Current().Activate(*this);
}

void SceneObject::SetLayer(int newLayer) {
    if (newLayer < 0 || newLayer >= Layers::count)
        throw std::out_of_range(NameInLog() + " can't be on layer " + std::to_string(newLayer) +
                                ": layers go from 0 to " + std::to_string(Layers::count - 1));
    layer = newLayer;
}

// A destroyed object counts as inactive at once, even while its last hooks are still to come.
bool SceneObject::IsActive() const {
    if (!IsAlive()) return false;
    for (const SceneObject* object = this; object; object = object->parent)
        if (!object->isActiveItself) return false;
    return true;
}

void SceneObject::SetActive(bool isActive) {
    if (isActiveItself == isActive) return;
    isActiveItself = isActive;
    // An arranging parent may have to place its other children anew.
    if (parent) parent->transform.ChildrenChanged();
    if (!isActive)
        Scene::Current().Deactivate(*this);
    else if (IsActive())
        Scene::Current().Activate(*this);
}

// The hidden root is never handed out: an object directly below it has no parent for callers.
SceneObject* SceneObject::Parent() const { return parent && parent->parent ? parent : nullptr; }

int SceneObject::Place() const {
    Scene::Current().CountPlaces();
    return place;
}

// Leaves the parent pointer as it was, so whoever puts the object elsewhere must set it.
std::unique_ptr<SceneObject> SceneObject::Detach() {
    Scene::Current().arePlacesCounted = false;
    const auto place = parent->children.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
    auto self = std::move(*place);
    parent->children.erase(place);
    parent->transform.ChildrenChanged();
    return self;
}

void SceneObject::SetParent(SceneObject* newParent, Keep keep) {
    Scene& scene = Scene::Current();
    SceneObject& above = newParent ? *newParent : *scene.root;
    if (&above == parent || !IsAlive()) return;
    // Read before the move, while the world values still follow from the old parent.
    const glm::vec3 position = transform.Position(), scale = transform.Scale();
    const glm::quat rotation = transform.Rotation();
    const bool wasActive = IsActive();

    above.children.push_back(Detach());
    parent = &above;
    transform.Changed();
    if (keep == Keep::WorldPlacement) {
        // A world scale of 2 under a parent of scale 4 becomes a local 0.5. An axis on which the
        // parent's scale is 0 gets 0 instead of a division by zero.
        const glm::vec3 by = newParent ? newParent->transform.Scale() : glm::vec3(1);
        transform.SetLocalScale(
            {by.x == 0 ? 0 : scale.x / by.x, by.y == 0 ? 0 : scale.y / by.y, by.z == 0 ? 0 : scale.z / by.z});
        transform.SetRotation(rotation);
        transform.SetPosition(position);
    }
    scene.OrderChanged();
    // Hooks run only if activity differs, so a move between two active parents calls none.
    if (wasActive && !IsActive()) scene.Deactivate(*this);
    if (!wasActive && IsActive()) scene.Activate(*this);
}

SceneObject* SceneObject::FindChild(std::string_view path) {
    if (path.empty()) return this;
    const auto end = path.find('/');
    // Tries every child of that name: with two called "Body", "Body/Gun" is found even if only the
    // second has a "Gun".
    for (const auto& child : children)
        if (child->name == path.substr(0, end))
            if (auto* found = child->FindChild(end == path.npos ? "" : path.substr(end + 1))) return found;
    return nullptr;
}

// The search starts at the end: the objects that come and go are the youngest.
std::size_t SceneObject::SiblingIndex() const {
    const auto& siblings = parent->children;
    const auto found = std::ranges::find(siblings.rbegin(), siblings.rend(), this, &std::unique_ptr<SceneObject>::get);
    // Turns the reverse position into an index: the last of three siblings is at distance 3 from
    // rend, giving 2.
    return static_cast<std::size_t>(siblings.rend() - found) - 1;
}

void SceneObject::SetSiblingIndex(std::size_t index) {
    auto& siblings = parent->children;
    auto self = Detach();
    // The index counts without the object itself: in A, B, C, moving A to 1 gives B, A, C. Too
    // large an index means the end.
    siblings.insert(siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size())), std::move(self));
    parent->transform.ChildrenChanged();
    Scene::Current().OrderChanged();
}

Behaviour& SceneObject::AddBehaviour(std::unique_ptr<Behaviour> behaviour) {
    Behaviour& added = *behaviour;
    added.object = this;
    behaviours.push_back(std::move(behaviour));
    // Set before activation, so the first hooks already see the position that the placement gives.
    if (const Placement* placement = added.GetPlacement()) transform.SetPlacement(placement);
    if (IsActive()) Scene::Current().Activate(added);
    return added;
}

void SceneObject::Destroy() {
    if (!IsAlive()) return;
    const auto markDead = [](auto& self, SceneObject& object) -> void {
        object.MarkDead();
        for (const auto& behaviour : object.behaviours) behaviour->MarkDead();
        for (const auto& child : object.children) self(self, *child);
    };
    // The whole subtree is marked, but only its top is queued, as it owns the rest. A later
    // Destroy on a descendant does nothing.
    markDead(markDead, *this);
    Scene::Current().destroyed.push_back(Detach());
}

void SceneObject::DestroyAtOnce() {
    if (!IsAlive()) return;
    Destroy();
    Scene& scene = Scene::Current();
    // Destroy has just queued this object last. Taking it out again keeps EndFrame from running
    // its last hooks a second time.
    auto self = std::move(scene.destroyed.back());
    scene.destroyed.pop_back();
    scene.RunLastHooks(std::move(self));
}

}   // namespace engine
