/*
 * Compares the touching pairs of this step with those of the last and tells the behaviours on both
 * objects what ended and what began. Both lists are sorted by key, so one pass through them sorts
 * contacts into kept, new and ended. The lists are complete before the first hook runs, and
 * colliders are held by handles, since a hook may destroy them.
 */
#include "engine/physics/ContactTracker.h"

#include "engine/physics/Collider.h"
#include "engine/scene/Scene.h"

#include <algorithm>
#include <utility>

namespace engine {

namespace {

// Hooks may add behaviours to the object; the new ones are called from the next contact on.
template <class Hook> void CallEach(const SceneObject& object, const Hook& hook) {
    const std::size_t count = object.Behaviours().size();
    for (std::size_t i = 0; i < count; ++i)
        if (Behaviour& behaviour = *object.Behaviours()[i]; behaviour.IsActive())
            Scene::Call(behaviour, std::cref(hook));
}

std::uint64_t KeyOf(const Collider& first, const Collider& second) {
    // Widened before the shift, which would otherwise lose the first number. Sorting by key thus
    // sorts by the first collider's number, then by the second's.
    return std::uint64_t{first.Number()} << 32 | second.Number();
}

}   // namespace

ColliderPair::ColliderPair(Collider& a, Collider& b) : first(&a), second(&b) {
    // Puts the lower number first, so that (a, b) and (b, a) have the same key.
    if (first->Number() > second->Number()) std::swap(first, second);
    key = KeyOf(*first, *second);
}

void ContactTracker::Update(std::vector<ColliderPair>& pairs) {
    std::ranges::sort(pairs, {}, &ColliderPair::key);
    next.clear();
    ended.clear();
    auto old = contacts.begin();
    // With old keys 1, 3, 5 and new pairs 3, 4, contact 1 ends, 3 is kept, 4 is new, and 5 is left
    // over for the move after the loop.
    for (const ColliderPair& pair : pairs) {
        while (old != contacts.end() && old->key < pair.key) ended.push_back(std::move(*old++));
        // A kept contact is moved over with its `hasBegun`, so its begin hooks don't run again.
        if (old != contacts.end() && old->key == pair.key)
            next.push_back(std::move(*old++));
        else
            next.push_back({pair.key, {pair.first, pair.second}, pair.first->isTrigger || pair.second->isTrigger});
    }
    std::move(old, contacts.end(), std::back_inserter(ended));
    contacts.swap(next);

    for (const TrackedContact& contact : ended) CallEndHooks(contact);
    for (TrackedContact& contact : contacts)
        if (!contact.hasBegun[0] && !contact.hasBegun[1]) CallBeginHooks(contact);
}

void ContactTracker::CallBeginHooks(TrackedContact& contact) {
    // Skip a pair if a hook has disabled either collider. A re-enabled collider forms a new pair in the next step.
    const auto isStill = [&] {
        // The handles tell of destroyed colliders. The key tells of one that a hook disabled and
        // enabled again, since its number has changed.
        const Collider *first = contact.colliders[0].get(), *second = contact.colliders[1].get();
        return first && second && first->IsActive() && second->IsActive() && KeyOf(*first, *second) == contact.key;
    };
    for (int side : {0, 1}) {
        if (!isStill()) return;
        // Set before the hooks run: if one of them disables a collider, this side still gets its
        // end hook.
        contact.hasBegun[side] = true;
        Collider& other = *contact.colliders[1 - side];
        CallEach(contact.colliders[side]->Object(), [&](Behaviour& behaviour) {
            if (!isStill()) return;
            contact.isTrigger ? behaviour.OnTriggerBegin(other) : behaviour.OnCollisionBegin(Contact{&other});
        });
    }
}

void ContactTracker::CallEndHooks(const TrackedContact& contact) {
    for (int side : {0, 1}) {
        const Collider* self = contact.colliders[side].get();
        // A destroyed collider has no object left to call. The other side still hears of the end,
        // with a null handle for its partner.
        if (!self || !contact.hasBegun[side]) continue;
        const Handle<Collider>& other = contact.colliders[1 - side];
        CallEach(self->Object(), [&](Behaviour& behaviour) {
            contact.isTrigger ? behaviour.OnTriggerEnd(other) : behaviour.OnCollisionEnd(Contact{other});
        });
    }
}

}   // namespace engine
