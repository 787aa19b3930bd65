// The base of the flights that the game waits for. Their draw rule holds a place in the visual queue for as long as
// one of its icons flies, so a battle ends only when its last coin has landed.
//
// An icon's view is made within the request, and only then counted in the lock. So neither a failed view nor a reset
// can leave a count behind that no landing will take off.
#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Economy/DrawRuleComponents.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "Scripts/Components/UI/VisualQueueComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/scene/Scene.h"
#include "framework/core/EntityManager.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "game/systems/Economy/Rewards/IconFlight.h"

#include <algorithm>

namespace Systems {

template <class Icon>
class QueuedFlightSystem
    : public Reacting<BaseSystem, ILateStart, IUpdatable, IReactCommand<DrawGlobalResourceRewardCommand>,
                      IReactGlobalCommand<ResetStateCommand>> {
public:
    void LateStart() final {
        if (const auto* const main = EntityManager::Default().GetSingleComponent<MainCameraComponent>())
            camera = main->Camera;
    }

    void CommandReact(const DrawGlobalResourceRewardCommand& command) final {
        const GlobalResourceRewardCommand& reward = command.GlobalResourceRewardCommand;
        if (reward.Amount <= 0) return;
        const std::optional<glm::vec3> start = DropPointOf(reward.From);
        SceneObject* const target = start && camera ? FindTarget(reward) : nullptr;
        const int amount = AmountPerIcon(reward.Amount, capacity->Capacity, resources.size());
        // A reward that cannot fly is shown at once, or the widget would stay behind the real amount.
        if (!target || amount == 0)
            return EntityManager::Command(UpdateVisualRewardCounterCommand{reward.CounterID, reward.Amount});

        for (int left = reward.Amount; left > 0; left -= amount) {
            SceneObject& view = Scene::Current().Instantiate(*iconView->ViewReference, *start);
            resources.push_back(PlanFlight({&view, reward.CounterID, std::min(left, amount)}, *start, *target));
            Owner->GetOrAddComponent<VisualQueueLockComponent>().AddToWaitQueue();
        }
    }

    void UpdateLocal() final {
        if (!camera || gameState->IsNeededState(Identifiers::ResetLocationState)) return;
        AdvanceIcons(resources, removeQueue, [this](Icon& icon) { return Advance(icon); });
        for (const Icon& icon : removeQueue) {
            icon.Land();
            if (auto* const lock = Owner->GetComponent<VisualQueueLockComponent>())
                lock->Remove();
            else
                VOSKDebug::LogError(MissingLockMessage());
        }
    }

    // The widgets close with the location, and the next ones start from the real amounts.
    void CommandGlobalReact(const ResetStateCommand&) final {
        for (const Icon& icon : resources)
            if (icon.Resource) icon.Resource->Destroy();
        resources.clear();
        Owner->RemoveComponent<VisualQueueLockComponent>();
    }

protected:
    virtual SceneObject* FindTarget(const GlobalResourceRewardCommand& reward) const = 0;   // null if there is none
    virtual Icon PlanFlight(const FlyingIcon& icon, const glm::vec3& start, SceneObject& target) const = 0;
    virtual bool Advance(Icon& icon) const = 0;   // returns whether the icon has arrived
    virtual const char* MissingLockMessage() const = 0;

    Handle<Camera> camera;

private:
    Required<ViewReferenceGameObjectComponent> iconView{this};
    Required<ParticleResourceCapacityComponent> capacity{this};
    Single<GameStateComponent> gameState{this};
    std::vector<Icon> resources, removeQueue;
};

}   // namespace Systems
