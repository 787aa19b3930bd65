// A wait ends the chain that it stands in, and begins a new one when its time is over. Meanwhile the entity may have
// died, or its AI may have decided anew.
#include "foundation/Clock.h"
#include "foundation/Random.h"
#include "framework/core/async/Jobs.h"
#include "game/strategies/components/StateContextComponent.h"
#include "game/strategies/components/StrategyComponents.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

namespace {

struct Wait {
    float RemainingTime = 0;   // seconds
    AliveEntity Waiting;       // the job ends early with this entity
    void Run() { RemainingTime -= foundation::Clock::DeltaTime(); }
    bool IsComplete() const { return RemainingTime <= 0 || !Waiting.IsAlive(); }
};

// If the chain behind a wait fails, the AI decides again, unless it has done so already.
void Continue(const Output& next, Entity& entity, int iteration) {
    try {
        next->Execute(entity);
    } catch (...) {
        auto* const context = entity.GetComponent<StateContextComponent>();
        if (!context || context->CurrentIteration != iteration) throw;
        context->AbandonDecision();
    }
}

foundation::Task<> ContinueAfter(float seconds, AliveEntity waiting, Output next) {
    auto* context = waiting.Entity->GetComponent<StateContextComponent>();
    const int iteration = context ? context->CurrentIteration : 0;
    const StrategyState before =
        context ? std::exchange(context->StrategyState, StrategyState::Pause) : StrategyState::Stop;

    co_await RunJob(Wait{seconds, waiting}, *waiting.Entity->World);
    if (!waiting.IsAlive()) co_return;
    context = waiting.Entity->GetComponent<StateContextComponent>();
    if (context && context->StrategyState == StrategyState::Pause && context->CurrentIteration == iteration)
        context->StrategyState = before;
    Continue(next, *waiting.Entity, iteration);
}

foundation::Task<> ContinueUnlessStale(float seconds, AliveEntity waiting, Output next) {
    auto* context = waiting.Entity->GetComponent<StateContextComponent>();
    const int iteration = context->CurrentIteration, strategy = context->CurrentStrategyIndex;
    const bool hasPaused = context->StrategyState == StrategyState::Run;
    if (hasPaused) context->StrategyState = StrategyState::Pause;

    co_await RunJob(Wait{seconds, waiting}, *waiting.Entity->World);
    context = waiting.IsAlive() ? waiting.Entity->GetComponent<StateContextComponent>() : nullptr;
    if (!context || context->CurrentIteration != iteration || context->CurrentStrategyIndex != strategy) co_return;
    if (hasPaused) context->StrategyState = StrategyState::Run;
    Continue(next, *waiting.Entity, iteration);
}

}   // namespace

// Continues even if the AI was stopped meanwhile. An AI that can be stopped should use WaitFloatGenericNode.
class WaitNode final : public NodeOf<WaitNode, InterDecision> {
public:
    static constexpr std::string_view title = "Wait";
    static FieldTable Fields() {
        return FieldsWith<foundation::AtLeast<&WaitNode::WaitTime, 0>,
                          foundation::AtLeast<&WaitNode::MaxWaitTime, 0>>();
    }
    float WaitTime = 1, MaxWaitTime = 1;   // seconds; the wait is a random time between the two

protected:
    void Run(Entity& entity) const override {
        ContinueAfter(foundation::Random::Range(WaitTime, MaxWaitTime), &entity, Next).Forget();
    }
};

// Continues only if the AI has not stopped, changed its strategy or decided again meanwhile.
class WaitFloatGenericNode final : public NodeOf<WaitFloatGenericNode, InterDecision> {
public:
    static FieldTable Fields() { return FieldsWith<&WaitFloatGenericNode::TimeForWait>(); }
    ValueInput<float> TimeForWait;   // seconds

protected:
    void Run(Entity& entity) const override {
        if (entity.ContainsMask<StateContextComponent>())
            ContinueUnlessStale(TimeForWait->Value(entity), &entity, Next).Forget();
    }
};

// ---- waits that a state polls in its update ---------------------------------------------------------

// Ends its chain: a designer may connect Next, but it never runs.
class SetWaitNode final : public NodeOf<SetWaitNode, LogNode> {
public:
    static constexpr std::string_view title = "SetWaitNode by float";
    static FieldTable Fields() { return FieldsWith<&SetWaitNode::parent, &SetWaitNode::Next, &SetWaitNode::Time>(); }
    SourceLink parent;
    OptionalOutput Next;
    ValueInput<float> Time;   // seconds

protected:
    void Run(Entity& entity) const override {
        entity.GetOrAddComponent<WaitStateComponent>().CurrentWaitTimer = Time->Value(entity);
    }
};

static bool CountDown(Entity& self) {
    float& timer = ComponentOf<WaitStateComponent>(self).CurrentWaitTimer;
    if (timer <= 0) return true;
    timer -= foundation::Clock::DeltaTime();
    return false;
}
/// [Strategy, VOSK, State] In a state's update, counts down the timer of SetWaitNode and takes Positive once it has run
/// out.
struct IsWaitStateComplete final : TestNode<IsWaitStateComplete, CountDown> {
    static constexpr std::string_view title = "Is wait state complete?";
};

}   // namespace Strategies
