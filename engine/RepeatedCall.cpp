#include "engine/RepeatedCall.h"

#include "engine/scene/Scene.h"
#include "foundation/Task.h"

#include <memory>

namespace engine {

using foundation::Task;

namespace {

Task<> Repeat(Handle<Behaviour> owner, std::function<float()> interval, std::function<void()> call,
              std::shared_ptr<const bool> isWanted) {
    while (owner && *isWanted) {
        if (const float seconds = interval(); seconds > 0)
            co_await foundation::Delay(seconds);
        else
            co_await foundation::NextFrame();
        if (owner && *isWanted) Scene::Call(*owner, [&call](Behaviour&) { call(); });
    }
}

}   // namespace

foundation::Subscription CallRepeatedly(Behaviour& owner, std::function<float()> interval, std::function<void()> call) {
    // The callback may end its own subscription, so ending it only sets a flag and never destroys the running task.
    const auto isWanted = std::make_shared<bool>(true);
    Repeat(&owner, std::move(interval), std::move(call), isWanted).Forget();
    return foundation::Subscription([isWanted] { *isWanted = false; });
}

}   // namespace engine
