/*
 * Creates bodies at the spawner's own position and rotation, one after each interval, while
 * isSpawning is set. The buttons only start, stop or reset; OnFrame counts the time and calls
 * Spawn, which records each body so that ResetReact can destroy it.
 */
#include "game/developer/test-scenes/Spawner.h"

#include "engine/scene/Scene.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Random.h"
#include "game/developer/OnClick.h"

namespace Developer {

FieldTable Spawner::Fields() {
    return foundation::TableOf<&Spawner::view, &Spawner::prefab, &Spawner::spawnTime, &Spawner::layers,
                               &Spawner::startButton, &Spawner::stopButton, &Spawner::ResetButton,
                               &Spawner::countText>();
}

void Spawner::OnCreated() {
    startClick = OnClick(startButton, [this] { StartReact(); });
    stopClick = OnClick(stopButton, [this] { StopReact(); });
    resetClick = OnClick(ResetButton, [this] { ResetReact(); });
}

void Spawner::OnFrame() {
    if (!isSpawning) return;
    // With spawnTime 3 and frames of 0.5 seconds, six frames fill the interval and the seventh
    // spawns. Stopping keeps currentTime, so a restart goes on with the same interval.
    if (currentTime < spawnTime) {
        currentTime += foundation::Clock::DeltaTime();
        return;
    }
    Spawn();
    currentTime = 0;
}

void Spawner::Spawn() {
    if (layers.empty()) return;
    const Layer layer = layers[static_cast<std::size_t>(foundation::Random::Range(0, static_cast<int>(layers.size())))];
    SceneObject& body = InstantiateHere(*prefab);
    body.Get<TestMove>()->SetLayer(layer);
    spawnedObjects.push_back(&body);
    // Handles stay in the list until a reset, so this counts the bodies spawned since then,
    // including any already gone.
    if (countText) countText->SetText("Count: " + std::to_string(spawnedObjects.size()));
}

void Spawner::ResetReact() {
    isSpawning = false;
    // The list is emptied before the first Destroy, and bodies that no longer exist are skipped.
    for (const auto& body : std::exchange(spawnedObjects, {}))
        if (body) body->Destroy();
}

void Spawner::SpawnViewRef() const {
    // This body is not recorded in spawnedObjects, so a reset leaves it.
    if (view) InstantiateHere(*prefab, &InstantiateHere(*view));
}

SceneObject& Spawner::InstantiateHere(const Prefab& what, SceneObject* parent) const {
    return Scene::Current().Instantiate(what, GetTransform().Position(), GetTransform().Rotation(), parent);
}

std::vector<std::pair<int, std::string>> Spawner::GetLayerNames() {
    std::vector<std::pair<int, std::string>> named;
    for (int layer = 0; layer < Layers::count; ++layer)
        if (Layers::Index(Layers::Name(layer)) == layer) named.emplace_back(layer, Layers::Name(layer));
    return named;
}

}   // namespace Developer
