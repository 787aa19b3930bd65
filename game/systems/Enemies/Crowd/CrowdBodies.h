// The bodies of the crowd as they stand at the start of a frame, and who is next to whom.
#pragma once

#include "Scripts/Components/Enemies/CrowdComponents.h"
#include "engine/scene/Bounds.h"
#include "framework/core/Filter.h"

#include <span>
#include <vector>

namespace Components {
class FieldInfoComponent;
}

namespace Systems {

struct CrowdBody {
    // Two bodies are level when they share more height than this. Otherwise one passes over the other.
    static constexpr float levelTolerance = 0.02f;
    // A body needs this much of another's top to land on it. It is more than bodies in a moving row overlap.
    static constexpr float footing = 0.2f;

    bool IsLevelWith(const CrowdBody& other) const {
        return std::min(box.max.y, other.box.max.y) - std::max(box.min.y, other.box.min.y) > levelTolerance;
    }
    bool IsBelow(const CrowdBody& other) const { return box.max.y <= other.box.min.y + levelTolerance; }
    bool IsInFrontOf(const CrowdBody& other) const { return line == other.line && place < other.place; }
    float GapTo(const CrowdBody& front) const { return box.min.x - front.box.max.x; }   // negative when they overlap
    float GapAfterMoveOf(const CrowdBody& front) const { return GapTo(front) - (front.next.x - front.position.x); }
    float HalfWidth() const { return position.x - box.min.x; }
    bool HasBounds() const { return box.max.x > box.min.x; }
    const AliveEntity* HoldingBarrier() const;   // null when none holds it

    Core::Entity* entity = nullptr;
    ContactInfoComponent* links = nullptr;
    engine::Bounds box;   // a point at its feet when it has no bounds
    glm::vec2 position{0};
    glm::vec2 next{0};   // where the frame will put it
    std::int32_t line = 0;
    float ground = 0;    // the height of its road line
    float support = 0;   // the height that it stands at, or falls to
    int place = 0;       // in the order of all bodies: by line, then from the tower backwards
    bool isClimbing = false;
};

class CrowdBodies {
public:
    void Gather(EntitiesFilter& members, const FieldInfoComponent& field);

    std::span<CrowdBody> All() { return bodies; }
    CrowdBody* Find(const Entity* entity);   // null for an entity that is dead, or no member
    CrowdBody* Find(const AliveEntity& link) { return Find(link.Get()); }

    // For how many more seconds the body reels from a push. Unlike the body's other values, it outlasts the frame.
    float& Stagger(const CrowdBody& body) { return staggers[static_cast<std::size_t>(body.entity->Index)]; }
    void ClearStaggers() { staggers.assign(staggers.size(), 0); }

    // These look at the body's own road line only, and see through climbers.
    CrowdBody* HighestBelow(const CrowdBody& body);
    CrowdBody* NearestInTheWay(const CrowdBody& body, float reach);
    bool IsFree(const engine::Bounds& space, const CrowdBody& forBody);

private:
    template <class Visit> void ForEachNear(const CrowdBody& body, float left, float right, Visit visit);

    std::vector<CrowdBody> bodies;
    std::vector<int> places;       // by entity index; an entry is stale unless the body there names the entity
    std::vector<float> staggers;   // by entity index
    float widest = 0;
};

}   // namespace Systems
