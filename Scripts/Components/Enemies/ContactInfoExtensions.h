// Reads and writes the links between the bodies of the crowd.
#pragma once

#include "Scripts/Components/Enemies/CrowdComponents.h"
#include "engine/scene/Bounds.h"
#include "framework/core/components/SharedComponents.h"

#include <optional>

namespace Components::ContactInfoExtensions {

// A walk along the links gives up after this many bodies, in case they form a loop.
inline constexpr int longestWalk = 50;

// Null for an empty handle, and for an entity that is no member of the crowd. It does not test for life.
ContactInfoComponent* GetContactInfo(const AliveEntity& body);
std::optional<engine::Bounds> TryGetBodyBounds(const AliveEntity& body);
bool GetRandomBool();   // true 49 times in 100

ContactInfoComponent& FindLeftEdgeRecursive(ContactInfoComponent& from);    // the front of the row
ContactInfoComponent& FindAboveEdgeRecursive(ContactInfoComponent& from);   // the top of the column
// Down the column, the first body that has a neighbour in front, or else the bottom one.
ContactInfoComponent& FindUnderLeftTopEdgeRecursive(ContactInfoComponent& from);

// These four write both ends of a link, and release the neighbours that they replace.
void LinkInRow(ContactInfoComponent& front, ContactInfoComponent& rear);
void LinkInColumn(ContactInfoComponent& lower, ContactInfoComponent& upper);
void UnlinkLeft(ContactInfoComponent& body);
void UnlinkUnder(ContactInfoComponent& body);

}   // namespace Components::ContactInfoExtensions
