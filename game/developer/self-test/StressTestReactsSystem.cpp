/*
 * Turns each reaction into a flag that a test can read afterwards. A reaction first asserts that
 * its argument is not null, then sets the Add or the Remove flag, as isAdded decides. Nothing here
 * sets a flag back to false, so a second check on the same system needs the test to clear it
 * first.
 */
#include "game/developer/self-test/StressTestReactsSystem.h"

#include "framework/core/Filter.h"
#include "framework/core/World.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace Systems {

void StressTestReactsSystem::AfterEntityInit() { Owner->GetOrAddComponent<TestInitComponent>(); }

void StressTestReactsSystem::ComponentReact(const TestReactComponent* component, bool isAdded) {
    VOSKDebug::AssertNotNull(component, "Component null or not alive");
    (isAdded ? ReactComponentLocalAdd : ReactComponentLocalRemove) = true;
}

void StressTestReactsSystem::ComponentReactGlobal(const TestReactComponent* component, bool isAdded) {
    VOSKDebug::AssertNotNull(component, "Component null or not alive");
    if (!isAdded) {
        EntitiesFilter& holders = Owner->World->GetFilter<TestReactComponent>();
        // The filter is updated before it is counted, so that the check sees the current holders.
        // It covers the whole world: another entity that still has the component also logs the
        // error, and the Remove flag is set all the same.
        holders.ForceUpdateFilter();
        if (holders.Count() > 0) VOSKDebug::LogError("in remove component we have problems");
    }
    (isAdded ? ReactGlobalAdd : ReactGlobalRemove) = true;
}

void StressTestReactsSystem::GenericReactLocal(const ICounter<>* counter, bool isAdded) {
    VOSKDebug::AssertNotNull(counter, "Generic component null");
    (isAdded ? GenericLocalAdd : GenericLocalRemove) = true;
}

void StressTestReactsSystem::GenericReactGlobal(const ICounter<>* counter, bool isAdded) {
    VOSKDebug::AssertNotNull(counter, "Generic component null");
    (isAdded ? GenericGlobalAdd : GenericGlobalRemove) = true;
}

}   // namespace Systems
