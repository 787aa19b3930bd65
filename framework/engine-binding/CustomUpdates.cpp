/*
 * Has the current GameController call UpdateCustom repeatedly, at the interval asked for; without
 * a controller, or with a routine already running, nothing happens.
 */
#include "framework/engine-binding/CustomUpdates.h"

#include "engine/RepeatedCall.h"
#include "framework/engine-binding/GameController.h"

namespace VOSKFramework::Runhost {

void ICustomUpdatable::StartUpdates() {
    GameController* const controller = GameController::Current();
    if (controller && !routine)
        routine = engine::CallRepeatedly(*controller, [this] { return Interval(); }, [this] { UpdateCustom(); });
}

}   // namespace VOSKFramework::Runhost
