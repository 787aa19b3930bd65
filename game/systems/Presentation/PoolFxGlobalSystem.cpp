#include "game/systems/Presentation/PoolFxGlobalSystem.h"

#include "Scripts/Components/Presentation/Views/Skeletons/SpineAnimationExecutorComponent.h"
#include "foundation/Task.h"
#include "framework/core/SingleOf.h"
#include "framework/core/World.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"

namespace Systems {

namespace {

constexpr int startNumberOfFXinPool = 10;

// NOLINTNEXTLINE(*-reference-coroutine-parameters): an asset lives as long as the engine
foundation::Task<> SpawnFX(Ref<PoolingSystem> pools, const Prefab& effect, glm::vec3 place) {
    const PooledView view = co_await pools->GetViewFromPool(effect, place);
    if (auto* const figure = view.Object->Get<SpineAnimationExecutorComponent>()) figure->StartOnPooling();
}

}   // namespace

void PoolFxGlobalSystem::InitSystem() {
    auto& pools = SingleOf<PoolingSystem>(*Owner->World);
    for (const auto& link : fXHolder->FXLinks()) pools.Warmup(*link.AssetReference, startNumberOfFXinPool);
}

void PoolFxGlobalSystem::CommandGlobalReact(const SpawnFXToCoordCommand& command) {
    const Prefab* const effect = fXHolder->TryGetReferenceToFX(command.FXId);
    if (!effect) return VOSKDebug::LogError("dont have fx poolable for id " + std::to_string(command.FXId));
    SpawnFX(Owner->World->GetSingleSystem<PoolingSystem>(), *effect, command.Coord).Forget();
}

}   // namespace Systems
