/*
 * Follows commands from AddToQueue, which may be called on another thread, to the global listeners
 * that hear them when the world ends its frame. NumberSystem queues further commands while it is
 * being served, which shows where one frame's batch ends. Static assertions fix which types may
 * wait in the queue.
 */
#include "foundation/Log.h"
#include "framework/core/commands/CommandQueueManager.h"
#include "framework/core/commands/GenericCommands.h"

#include <gmock/gmock.h>

#include <thread>

using namespace VOSKFramework::Core;
using testing::ElementsAre;

namespace {

struct Number {
    int Value = 0;
};

class NumberSystem final : public SystemOf<NumberSystem, BaseSystem, IReactGlobalCommand<Number>> {
public:
    void CommandGlobalReact(const Number& command) override {
        Heard.push_back(command.Value);
        // Only values below 10 are queued again, so 1 leads to 10 and the chain stops there.
        if (command.Value < 10) CommandQueueManager::AddToQueue(Number{command.Value * 10});
    }
    std::vector<int> Heard;
};

}   // namespace

struct Report {
    std::string Text;
    AliveEntity About;
    BaseComponent* Cause = nullptr;
};
struct Gift {
    float Value = 0;
    foundation::Guid To;
    foundation::Ref<BaseComponent> Present;
};
struct Word {
    std::string Text;
    AliveEntity Speaker;
    std::function<void()> Answer;
};
static_assert(Queueable<Number> && Queueable<Word>);
// An AliveEntity alone is no obstacle, as Word shows. A component held by pointer or by Ref is,
// even deep inside a wrapped command.
static_assert(!Queueable<Report> && !Queueable<Gift>);
static_assert(!Queueable<AddComponentReactGlobalCommand<BaseComponent>>);
static_assert(!Queueable<AfterCommand<AddComponentReactGlobalCommand<BaseComponent>>>);

TEST(CommandQueueManager, DeliversAtTheEndOfTheFrame) {
    EntityManager manager;
    World& world = EntityManager::Default();
    Entity& entity = Entity::Get("Listener");
    entity.AddVoskSystem(new NumberSystem);
    const auto& heard = entity.GetSystem<NumberSystem>()->Heard;
    entity.Init();

    std::thread([] {
        CommandQueueManager::AddToQueue(Number{1});
        CommandQueueManager::AddToQueue(Number{2});
    }).join();
    EXPECT_THAT(heard, ElementsAre());
    world.EndFrame();
    EXPECT_THAT(heard, ElementsAre(1, 2));
    world.EndFrame();
    // 10 and 20 were queued during the previous delivery and had to wait for this one.
    EXPECT_THAT(heard, ElementsAre(1, 2, 10, 20));

    foundation::Log::Capture log;
    world.Dispose();
    CommandQueueManager::AddToQueue(Number{3});
    EXPECT_TRUE(log.Has(foundation::Log::Level::Info, "[CommandQueueManager] we try send command to dead world"));
}
