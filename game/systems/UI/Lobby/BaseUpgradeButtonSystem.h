#pragma once

#include "Scripts/Commands/Economy.h"
#include "game/systems/UI/Lobby/BaseBlockWidgetSystem.h"

#include <string>

namespace Systems {

// The upgrade button of a block or of its weapon. It ends itself when that is gone.
class BaseUpgradeButtonSystem
    : public Reacting<BaseBlockWidgetSystem, IUpdatable, IReactGlobalCommand<UpdateVisualRewardCounterCommand>,
                      IReactGlobalCommand<RedrawUpgradeUICommand>> {
public:
    void UpdateLocal() final;
    void CommandGlobalReact(const UpdateVisualRewardCounterCommand& command) final;
    void CommandGlobalReact(const RedrawUpgradeUICommand&) final;

protected:
    virtual Entity* Target() const = 0;   // what the button upgrades; null once it is gone
    virtual std::int32_t UpgradeId(const Entity& target) const = 0;
    virtual void Draw(const Entity& target) = 0;

    void InitButton();
    void DrawOffer(const Entity& target, std::int32_t affordableStyle) const;
    static std::string LevelText(int level) { return "LV " + std::to_string(level); }

private:
    void Redraw();

    bool isDirty = false;
};

}   // namespace Systems
