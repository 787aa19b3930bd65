#pragma once

#include "engine/scene/Layers.h"
#include "engine/scene/Prefab.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/developer/test-scenes/TestMove.h"

#include <vector>

namespace Developer {

// Fills the physics test scene with walking bodies, each on a random one of its layers.
class Spawner final : public BehaviourOf<Spawner> {
public:
    static FieldTable Fields();
    void OnCreated() override;
    void OnFrame() override;

    void StartReact() { isSpawning = true; }
    void StopReact() { isSpawning = false; }
    void ResetReact();

    void SpawnViewRef() const;                                         // one body inside `view`, to compare their sizes
    static std::vector<std::pair<int, std::string>> GetLayerNames();   // skips unnamed layers

private:
    void Spawn();
    SceneObject& InstantiateHere(const Prefab& what, SceneObject* parent = nullptr) const;

    AssetRef<Prefab> view;
    foundation::Needed<PrefabWith<TestMove>> prefab;
    float spawnTime = 3;
    std::vector<Layer> layers;
    Link<Button> startButton, stopButton, ResetButton;
    Link<Text> countText;

    float currentTime = 0;
    bool isSpawning = false;
    std::vector<Handle<SceneObject>> spawnedObjects;
    Subscription startClick, stopClick, resetClick;
};

}   // namespace Developer
