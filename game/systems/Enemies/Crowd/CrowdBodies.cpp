/*
 * Takes a snapshot of the crowd and answers questions about who stands under, before or inside a
 * space. Gather must run first: it sorts the bodies by line and left edge, and the searches walk
 * outwards from a body's place in that order. The next Gather clears the list, so pointers to
 * bodies do not outlive it.
 */
#include "game/systems/Enemies/Crowd/CrowdBodies.h"

#include "Scripts/Components/Enemies/ContactInfoExtensions.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/Enemies/SpawnComponents.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

#include <algorithm>
#include <tuple>

namespace Systems {

namespace {

float SharedWidth(const engine::Bounds& a, const engine::Bounds& b) {
    // Spans 0 to 2 and 1.5 to 3 share 0.5. Spans that do not meet give a negative width, which
    // fails the footing tests.
    return std::min(a.max.x, b.max.x) - std::max(a.min.x, b.min.x);
}

}   // namespace

const AliveEntity* CrowdBody::HoldingBarrier() const {
    const auto* const stop = entity->GetComponent<StopedByBarrierTagComponent>();
    // The pointer leads into the entity's component, so it is good only while the tag stays there.
    return stop && IsAliveAndNotDead(stop->Barrier) ? &stop->Barrier : nullptr;
}

void CrowdBodies::Gather(EntitiesFilter& members, const FieldInfoComponent& field) {
    bodies.clear();
    widest = 0;
    members.ForceUpdateFilter();
    for (Entity& entity : members) {
        const auto* const line = entity.GetComponent<RoadLineComponent>();
        if (!line || !entity.IsInited) continue;
        const glm::vec2 position = GetPosition(entity);
        // A body without bounds gets a box of no size at its position, and its next position
        // starts out as the current one.
        bodies.push_back({
            .entity = &entity,
            .links = entity.GetComponent<ContactInfoComponent>(),
            .box = ContactInfoExtensions::TryGetBodyBounds(&entity).value_or(engine::Bounds{position, position}),
            .position = position,
            .next = position,
            .line = line->LineId,
            .ground = field.GetGroundY(line->LineId),
            .isClimbing = entity.ContainsMask<JumpingInProgressTagComponent>(),
        });
    }
    std::ranges::sort(bodies, [](const CrowdBody& a, const CrowdBody& b) {
        // The entity index breaks ties, so that bodies with equal left edges keep the same order
        // from one gathering to the next.
        return std::tie(a.line, a.box.min.x, a.entity->Index) < std::tie(b.line, b.box.min.x, b.entity->Index);
    });

    for (int place = 0; auto& body : bodies) {
        const auto index = static_cast<std::size_t>(body.entity->Index);
        // Both tables are indexed by entity index and only grow, so they must be resized together.
        if (index >= places.size()) {
            places.resize(index + 1);
            staggers.resize(index + 1);
        }
        places[index] = body.place = place++;
        widest = std::max(widest, body.box.Size().x);
    }
}

CrowdBody* CrowdBodies::Find(const Entity* entity) {
    if (!entity || static_cast<std::size_t>(entity->Index) >= places.size()) return nullptr;
    const auto place = static_cast<std::size_t>(places[static_cast<std::size_t>(entity->Index)]);
    // Places are not cleared between gatherings, so an entry may be stale. It counts only if it
    // lies in the list and the body there is this very entity.
    return place < bodies.size() && bodies[place].entity == entity ? &bodies[place] : nullptr;
}

// Visits at least the standing bodies that reach into the span from left to right, walking outwards from the body.
template <class Visit> void CrowdBodies::ForEachNear(const CrowdBody& body, float left, float right, Visit visit) {
    const auto walk = [&](int step) {
        for (int place = body.place + step; place >= 0 && place < std::ssize(bodies); place += step) {
            CrowdBody& other = bodies[static_cast<std::size_t>(place)];
            // Left edges are sorted but right edges are not, so the walk to the left allows for
            // the widest body. With a widest of 2 and a span from 10, a body that starts at 7.9
            // ends by 9.9, and so does any further left.
            if (other.line != body.line || (step < 0 ? other.box.min.x + widest < left : other.box.min.x > right))
                break;
            // Climbing bodies are passed over, so they neither carry nor block anyone in these
            // searches.
            if (!other.isClimbing) visit(other);
        }
    };
    walk(-1);
    walk(+1);
}

CrowdBody* CrowdBodies::HighestBelow(const CrowdBody& body) {
    CrowdBody* highest = nullptr;
    ForEachNear(body, body.box.min.x, body.box.max.x, [&](CrowdBody& other) {
        // A mere touch at the edge is no support: the shared width must exceed the footing. Of
        // several supports, the one with the highest top wins.
        if (other.IsBelow(body) && SharedWidth(body.box, other.box) > CrowdBody::footing &&
            (!highest || other.box.max.y > highest->box.max.y))
            highest = &other;
    });
    return highest;
}

CrowdBody* CrowdBodies::NearestInTheWay(const CrowdBody& body, float reach) {
    CrowdBody* nearest = nullptr;
    ForEachNear(body, body.box.min.x - reach, body.box.min.x, [&](CrowdBody& other) {
        // The widest span only narrows the walk; the gap decides. Among bodies within reach, the
        // one with the rightmost right edge is the nearest, as the body faces left.
        if (other.IsInFrontOf(body) && other.IsLevelWith(body) && body.GapTo(other) <= reach &&
            (!nearest || other.box.max.x > nearest->box.max.x))
            nearest = &other;
    });
    return nearest;
}

bool CrowdBodies::IsFree(const engine::Bounds& space, const CrowdBody& forBody) {
    // The probe carries only a box, for the level test. The line and the start of the walk come
    // from forBody, which is never visited and so cannot block its own space.
    const CrowdBody probe{.box = space};
    bool isFree = true;
    ForEachNear(forBody, space.min.x, space.max.x, [&](const CrowdBody& other) {
        if (other.IsLevelWith(probe) && SharedWidth(space, other.box) > CrowdBody::footing) isFree = false;
    });
    return isFree;
}

}   // namespace Systems
