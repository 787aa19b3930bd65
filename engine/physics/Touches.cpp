/*
 * Compares the pairs that touch now with those of the last update and tells the behaviours on both
 * sides what began and what ended. Both lists are ordered by key, so one pass through them is
 * enough. All ends are told before the first beginning, and each side hears of an end only if it
 * was told of the beginning.
 */
#include "engine/physics/Touches.h"

#include "engine/physics/Collider.h"
#include "engine/scene/Scene.h"

#include <algorithm>
#include <utility>

namespace engine {

namespace {

// Hooks may add behaviours to the object; those hear of the next contact.
template <class Hook> void CallEach(const SceneObject& object, const Hook& hook) {
    // The count is taken beforehand, and the list is read again by index each time because it may
    // grow during a hook.
    const std::size_t count = object.Behaviours().size();
    for (std::size_t i = 0; i < count; ++i)
        if (Behaviour& behaviour = *object.Behaviours()[i]; behaviour.IsActive())
            Scene::Call(behaviour, std::cref(hook));
}

std::uint64_t KeyOf(const Collider& first, const Collider& second) {
    // The first number fills the upper 32 bits and the second the lower, so 3 and 7 give 3 * 2^32
    // + 7.
    return std::uint64_t{first.Number()} << 32 | second.Number();
}

}   // namespace

Pair::Pair(Collider& a, Collider& b) : first(&a), second(&b) {
    // Ordered by number, a pair has the same key whichever way round it was found.
    if (first->Number() > second->Number()) std::swap(first, second);
    key = KeyOf(*first, *second);
}

void Touches::Update(std::vector<Pair>& pairs) {
    std::ranges::sort(pairs, {}, &Pair::key);
    next.clear();
    ended.clear();
    auto old = touches.begin();
    // With old keys 1, 2, 4 and new keys 2, 3, touch 1 ends, 2 is carried over with what it has
    // told, 3 is new, and 4 is left for the move after the loop.
    for (const Pair& pair : pairs) {
        while (old != touches.end() && old->key < pair.key) ended.push_back(std::move(*old++));
        if (old != touches.end() && old->key == pair.key)
            next.push_back(std::move(*old++));
        else
            next.push_back({pair.key, {pair.first, pair.second}, pair.first->isTrigger || pair.second->isTrigger});
    }
    std::move(old, touches.end(), std::back_inserter(ended));
    touches.swap(next);

    for (const Touch& touch : ended) TellEnd(touch);
    // This also takes up touches from earlier updates that neither side has heard of yet.
    for (Touch& touch : touches)
        if (!touch.isTold[0] && !touch.isTold[1]) TellBegin(touch);
}

void Touches::TellBegin(Touch& touch) {
    // Dropped when either is gone by now, or was away for a moment: then they make another pair in the next step.
    const auto isStill = [&] {
        const Collider *first = touch.colliders[0].get(), *second = touch.colliders[1].get();
        return first && second && first->IsActive() && second->IsActive() && KeyOf(*first, *second) == touch.key;
    };
    for (int side : {0, 1}) {
        if (!isStill()) return;
        // Set before the hooks run, so that this side hears of the end even if a hook breaks the
        // contact. The other side is then not told at all.
        touch.isTold[side] = true;
        Collider& other = *touch.colliders[1 - side];
        const Contact contact{&other};
        CallEach(touch.colliders[side]->Object(), [&](Behaviour& behaviour) {
            // Checked again before each hook, since the one before may have destroyed or disabled
            // either collider.
            if (!isStill()) return;
            touch.isTrigger ? behaviour.OnTriggerBegin(other) : behaviour.OnCollisionBegin(contact);
        });
    }
}

void Touches::TellEnd(const Touch& touch) {
    for (int side : {0, 1}) {
        const Collider* self = touch.colliders[side].get();
        // Only the side being told must still exist; the other collider may be gone by now.
        if (!self || !touch.isTold[side]) continue;
        const Handle<Collider>& other = touch.colliders[1 - side];
        CallEach(self->Object(), [&](Behaviour& behaviour) {
            touch.isTrigger ? behaviour.OnTriggerEnd(other) : behaviour.OnCollisionEnd(Contact{other});
        });
    }
}

}   // namespace engine
