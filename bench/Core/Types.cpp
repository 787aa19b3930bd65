/*
 * Supplies the type tables for the core benchmark from bench/Core's own lists. The two macros tell
 * TypeTables.inc which lists to read, so they must be defined before it is included.
 */
#include "bench/Core/Types.h"

#include "framework/core/components/CachedEntitiesGlobalHolderComponent.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/components/TimersHolderComponent.h"
#include "framework/core/systems/AwaitersUpdateSystem.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/core/systems/RemoveComponentWorldSystem.h"
#include "framework/core/systems/TimersGlobalSystem.h"
#include "framework/core/systems/WaitingCommandsSystems.h"

#define COMPONENT_LIST "bench/Core/Components.inc"
#define SYSTEM_LIST "bench/Core/Systems.inc"
#include "framework/core/TypeTables.inc"
