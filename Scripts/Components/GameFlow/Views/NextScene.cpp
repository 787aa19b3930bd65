#include "Scripts/Components/GameFlow/Views/NextScene.h"

#include "engine/Engine.h"
#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable NextScene::Fields() { return foundation::TableOf<&NextScene::sceneIndex, &NextScene::progressBar>(); }

void NextScene::OnStart() { Engine::Current().LoadScene(sceneIndex); }

void NextScene::OnFrame() {
    constexpr float allRead = 0.9f;   // the rest of the engine's progress is the switch of scenes
    if (progressBar) progressBar->SetValue(std::clamp(Engine::Current().LoadProgress() / allRead, 0.0f, 1.0f));
}

}   // namespace Components
