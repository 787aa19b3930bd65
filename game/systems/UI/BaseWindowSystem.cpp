#include "game/systems/UI/BaseWindowSystem.h"

#include "Scripts/Commands/UI.h"
#include "Scripts/Components/UI/WindowComponents.h"
#include "framework/core/EntityManager.h"

namespace Systems {

void BaseWindowSystem::OnClick(Button& button, std::function<void()> reaction) {
    clicks.push_back(button.clicked.Subscribe([this, reaction = std::move(reaction)] {
        if (IsOpen()) reaction();
    }));
}

void BaseWindowSystem::HideWindow() {
    const auto* const tag = Owner->GetComponent<UITagComponent>();
    if (!tag) return;
    isHidden = true;
    EntityManager::Command(HideUICommand{tag->ViewType});
}

}   // namespace Systems
