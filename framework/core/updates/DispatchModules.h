// Two modules for deferred callbacks. The framework creates neither: the owner of a module ticks it, or
// registers it for the updates of a world.
#pragma once

#include "foundation/SteadyList.h"
#include "framework/core/collections/ConcurrentQueue.h"
#include "framework/core/updates/Updates.h"

#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

namespace VOSKFramework::Core {

// Calls each predicate once in every tick, until it first returns true.
class PolledPredicates {
public:
    void Add(std::function<bool()> predicate) { predicates.Add(std::make_shared<Predicate>(std::move(predicate))); }
    void Tick();

private:
    using Predicate = const std::function<bool()>;
    foundation::SteadyList<std::shared_ptr<Predicate>> predicates;
};

class DispatchModule final : public IUpdatable {
public:
    // A function that returns something is a predicate. Any other runs once.
    template <class Function> void AddToDispatch(Function function) {
        if constexpr (std::is_void_v<std::invoke_result_t<Function>>)
            actions.TryAdd(std::move(function));
        else
            predicates.Add(std::move(function));
    }
    void UpdateLocal() override;

private:
    PolledPredicates predicates;
    ConcurrentQueue<std::function<void()>> actions;
};

struct DelayedAction {
    float TimeToRun = 0;   // seconds that are left
    std::function<void()> Action;
};
struct AddUpdateWithPredicate {
    std::function<bool()> Func;
};
struct DispatchGlobalCommand {
    std::function<void()> Action;
};

class UpdateModuleReacts {
public:
    void Register(const std::shared_ptr<DelayedAction>& action, bool add);
    void Register(AddUpdateWithPredicate predicate) { predicates.Add(std::move(predicate.Func)); }
    void Register(DispatchGlobalCommand command) { queue.TryAdd(std::move(command.Action)); }

    void UpdateLocal(float deltaTime);
    static void UpdateTimer(float& timer) { timer -= currentDeltaTime; }   // by the time of the last update

private:
    foundation::SteadyList<std::shared_ptr<DelayedAction>> delayedActions;
    PolledPredicates predicates;
    ConcurrentQueue<std::function<void()>> queue;
    inline static float currentDeltaTime = 0;
};

}   // namespace VOSKFramework::Core
