/*
 * Fills a pool for each linked effect at the start, then answers SpawnFXToCoordCommand by taking a
 * view from the pool of the requested effect. It keeps no record of the views it has taken.
 */
#include "game/systems/Presentation/PoolFxGlobalSystem.h"

#include "Scripts/Components/Presentation/Views/Skeletons/SpineAnimationExecutorComponent.h"
#include "framework/core/SingleOf.h"
#include "framework/core/World.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"

namespace Systems {

namespace {

constexpr int startNumberOfFXinPool = 10;

void SpawnFX(PoolingSystem& pools, const Prefab& effect, const glm::vec3& place) {
    const PooledView view = pools.TakeView(effect, place);
    // A pooled object is used again and again, so its Spine animation is started at each taking.
    // Effects without that component are only placed.
    if (auto* const figure = view.Object->Get<SpineAnimationExecutorComponent>()) figure->StartOnPooling();
}

}   // namespace

void PoolFxGlobalSystem::InitSystem() {
    auto& pools = SingleOf<PoolingSystem>(*Owner->World);
    // Made ahead of time, so that the first effects of a battle need not wait for new objects.
    for (const auto& link : fXHolder->FXLinks()) pools.Warmup(*link.AssetReference, startNumberOfFXinPool);
}

void PoolFxGlobalSystem::CommandGlobalReact(const SpawnFXToCoordCommand& command) {
    const Prefab* const effect = fXHolder->TryGetReferenceToFX(command.FXId);
    // An unknown id is logged and spawns nothing.
    if (!effect) return VOSKDebug::LogError("dont have fx poolable for id " + std::to_string(command.FXId));
    SpawnFX(SingleOf<PoolingSystem>(*Owner->World), *effect, command.Coord);
}

}   // namespace Systems
