#pragma once

#include "Scripts/Commands/Tower.h"
#include "Scripts/Components/UI/LobbyComponents.h"
#include "game/systems/UI/Lobby/BaseLobbyWidgetSystem.h"

#include <optional>

namespace Systems {

// The pixel at which a UI point of a block is seen, if the block has that point.
std::optional<glm::vec3> ScreenPointOf(const Entity& block, std::int32_t uiPoint);

// A widget beside a block: it follows the block when the column is reordered, and hides while the block is dragged.
class BaseBlockWidgetSystem : public Reacting<BaseLobbyWidgetSystem, IReactGlobalCommand<RedrawTowerBlockCommand>,
                                              IReactGlobalCommand<StartDraggingTowerBlockCommand>,
                                              IReactGlobalCommand<EndDraggingTowerBlockCommand>> {
public:
    void CommandGlobalReact(const RedrawTowerBlockCommand&) final;
    void CommandGlobalReact(const StartDraggingTowerBlockCommand& command) final;
    void CommandGlobalReact(const EndDraggingTowerBlockCommand& command) final;

protected:
    virtual std::int32_t UIPoint() const = 0;
    Entity* Block() const { return target->TowerBlock.Get(); }   // null once it is gone
    // For BeforeDispose. A widget can end before it is initialised, when `target` is not filled yet.
    template <class Mark> void UnmarkBlock() const {
        const auto* const own = Owner->GetComponent<TargetBlockComponent>();
        if (Entity* const block = own ? own->TowerBlock.Get() : nullptr) block->RemoveComponent<Mark>();
    }

private:
    Required<TargetBlockComponent> target{this};
};

}   // namespace Systems
