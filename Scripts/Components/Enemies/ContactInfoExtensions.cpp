/*
 * Follows and edits the links that hold the crowd together. The searches share Walk, which steps
 * from body to body through living neighbours, while the linking functions share Join and Unlink,
 * which keep the two ends of a link in agreement.
 */
#include "Scripts/Components/Enemies/ContactInfoExtensions.h"

#include "foundation/Random.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/components/Views/BodyBoundsComponents.h"

namespace Components::ContactInfoExtensions {

namespace {

using Link = AliveEntity ContactInfoComponent::*;
// Member pointers let the same code serve rows and columns. Left pairs with right and above with
// under, and callers must pass such a pair.
constexpr Link above = &ContactInfoComponent::Above, left = &ContactInfoComponent::Left,
               under = &ContactInfoComponent::Under, right = &ContactInfoComponent::Right;

ContactInfoComponent* Live(const AliveEntity& link) { return IsAliveAndNotDead(link) ? GetContactInfo(link) : nullptr; }

// Under a limit of 50, a row of 50 bodies ends quietly after 49 moves. A loop uses up the limit,
// logs the error and still returns the body reached, so callers always get a valid reference.
template <class Next>
ContactInfoComponent& Walk(ContactInfoComponent& from, int mostMoves, const char* error, Next nextOf) {
    ContactInfoComponent* body = &from;
    for (int moves = 0; moves < mostMoves; ++moves) {
        ContactInfoComponent* const next = nextOf(*body);
        if (!next) return *body;
        body = next;
    }
    VOSKDebug::LogError(error);
    return *body;
}

void Unlink(ContactInfoComponent& body, Link link, Link back) {
    ContactInfoComponent* const neighbour = (body.*link).IsAlive() ? GetContactInfo(body.*link) : nullptr;
    // The neighbour may already be linked to another body, and that newer link must survive. Only
    // a link that leads back here is cleared.
    if (neighbour && (neighbour->*back).Get() == body.Owner) neighbour->*back = {};
    body.*link = {};
}

void Join(ContactInfoComponent& body, Link link, ContactInfoComponent& neighbour, Link back) {
    // Both old links go first, or the replaced neighbours would still point here. If A has B
    // behind it and C takes that place, B loses its link to A before A and C are joined.
    Unlink(body, link, back);
    Unlink(neighbour, back, link);
    body.*link = neighbour.Owner;
    neighbour.*back = body.Owner;
}

}   // namespace

ContactInfoComponent* GetContactInfo(const AliveEntity& body) {
    return body.Entity ? body.Entity->GetComponent<ContactInfoComponent>() : nullptr;
}

std::optional<engine::Bounds> TryGetBodyBounds(const AliveEntity& body) {
    const auto* const provider = body.Entity ? body.Entity->GetComponent<BodyBoundsProviderComponent>() : nullptr;
    const BodyBoundsMonoComponent* const part = provider ? provider->Get() : nullptr;
    return part ? std::optional(part->Bounds()) : std::nullopt;
}

bool GetRandomBool() { return foundation::Random::Range(0, 100) > 50; }

ContactInfoComponent& FindLeftEdgeRecursive(ContactInfoComponent& from) {
    return Walk(from, longestWalk, "FindLeftEdgeRecursive is looping", [](auto& body) { return Live(body.Left); });
}

ContactInfoComponent& FindAboveEdgeRecursive(ContactInfoComponent& from) {
    return Walk(from, longestWalk, "FindAboveEdgeRecursive is looping", [](auto& body) { return Live(body.Above); });
}

ContactInfoComponent& FindUnderLeftTopEdgeRecursive(ContactInfoComponent& from) {
    // A living neighbour in front ends the walk by returning null, even if there is a body below.
    return Walk(from, 15, "FindAboveLeftTopEdgeRecursive is looping",
                [](auto& body) { return Live(body.Left) ? nullptr : Live(body.Under); });
}

void LinkInRow(ContactInfoComponent& front, ContactInfoComponent& rear) { Join(front, right, rear, left); }
void LinkInColumn(ContactInfoComponent& lower, ContactInfoComponent& upper) { Join(lower, above, upper, under); }
void UnlinkLeft(ContactInfoComponent& body) { Unlink(body, left, right); }
void UnlinkUnder(ContactInfoComponent& body) { Unlink(body, under, above); }

}   // namespace Components::ContactInfoExtensions
