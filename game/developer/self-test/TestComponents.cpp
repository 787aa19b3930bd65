/*
 * Lists the members of the test components for the field tables. The two counters derived from
 * BaseTestCounterComponent add no members of their own, and take over its list through BaseFields.
 */
#include "game/developer/self-test/TestComponents.h"

#include "foundation/Fields.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "game/strategies/graph/Strategy.h"

namespace Components {

using foundation::BaseFields;
using foundation::TableOf;

FieldTable WeaponForBlockTestComponent::Fields() { return TableOf<&WeaponForBlockTestComponent::WeaponContainer>(); }

FieldTable CheckTwoComponent::Fields() { return TableOf<&CheckTwoComponent::CheckValue>(); }

// InitCount is not listed, so the table covers Strategy alone.
FieldTable BaseTestCounterComponent::Fields() { return TableOf<&BaseTestCounterComponent::Strategy>(); }

FieldTable TestComponent::Fields() { return TableOf<BaseFields<TestComponent, BaseTestCounterComponent>>(); }

FieldTable TestWorldSingleComponent::Fields() {
    return TableOf<BaseFields<TestWorldSingleComponent, BaseTestCounterComponent>>();
}

}   // namespace Components
