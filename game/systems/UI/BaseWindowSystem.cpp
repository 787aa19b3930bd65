#include "game/systems/UI/BaseWindowSystem.h"

#include "Scripts/Commands/UI.h"
#include "Scripts/Components/UI/WindowComponents.h"
#include "game/systems/UI/HideUISystem.h"

namespace Systems {

void BaseWindowSystem::OnClick(Button& button, std::function<void()> reaction) {
    clicks.push_back(button.clicked.Subscribe([this, reaction = std::move(reaction)] {
        if (IsOpen()) reaction();
    }));
}

// The global command would hide the first open window of this type, which may be another one.
void BaseWindowSystem::HideWindow() {
    if (const auto* const tag = Owner->GetComponent<UITagComponent>()) Owner->Command(HideUICommand{tag->ViewType});
}

bool BaseWindowSystem::IsOpen() const { return !IsDisposed && !IsHiding(*Owner); }

}   // namespace Systems
