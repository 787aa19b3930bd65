/*
 * Builds the type tables for these tests out of two lists, and describes the one field of the
 * drifting component that data can set. The headers come first because the tables need the types
 * that the lists name.
 */
#include "tests/framework/core/TestTypes.h"
#include "framework/core/components/CachedEntitiesGlobalHolderComponent.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/components/TimersHolderComponent.h"
#include "framework/core/systems/AwaitersUpdateSystem.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/core/systems/RemoveComponentWorldSystem.h"
#include "framework/core/systems/TimersGlobalSystem.h"
#include "framework/core/systems/WaitingCommandsSystems.h"
#include "framework/engine-binding/assets/AssetService.h"
#include "framework/engine-binding/assets/PoolableComponents.h"
#include "framework/engine-binding/assets/PoolingSystem.h"
#include "framework/engine-binding/components/ActorComponents.h"
#include "framework/engine-binding/components/ContainerHolders.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "framework/engine-binding/components/TransformComponents.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/components/ViewPoints.h"
#include "framework/engine-binding/systems/ActorSystems.h"
#include "framework/engine-binding/systems/SpawnViewSystem.h"
#include "framework/engine-binding/systems/TransformSystems.h"
#include "tests/framework/engine-binding/TestTypes.h"

// Both macros have to be defined before the include below them, which takes its lists from them.
#define COMPONENT_LIST "tests/framework/engine-binding/Components.inc"
#define SYSTEM_LIST "tests/framework/engine-binding/Systems.inc"
#include "framework/core/TypeTables.inc"

foundation::FieldTable Components::DriftComponent::Fields() {
    // The rows are static, so they outlive the call that returns a table made from them. This one
    // stands for the "speed" that a container sets in its values; without it the default from the
    // class applies.
    static constexpr foundation::FieldRow rows[] = {foundation::Field<&DriftComponent::speed>()};
    return rows;
}
