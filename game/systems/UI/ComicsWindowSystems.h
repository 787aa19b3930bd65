// The windows of the two comics. Their game states open them, start them, and close them when they have passed.
#pragma once

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Comics/ComicsSequenceComponent.h"
#include "Scripts/Components/Comics/Views/FrameAnimator.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Injected.h"
#include "game/systems/UI/BaseWindowSystem.h"

namespace Systems {

class BaseComicsWindowSystem : public Reacting<WindowSystemOf<FrameAnimator>, IReactCommand<PlayAnimationCommand>> {
public:
    void CommandReact(const PlayAnimationCommand& command) final;
    void Dispose() override { completion.End(); }

protected:
    virtual std::int32_t Animation() const = 0;
    virtual void ReportPassed() = 0;

private:
    void InitWindow() final;
    void Skip();

    foundation::Subscription completion;
};

/// [UI, Animation] Plays the intro comic, and reports when the player has watched or skipped it.
class IntroComicsWindowSystem final : public SystemOf<IntroComicsWindowSystem, BaseComicsWindowSystem> {
private:
    std::int32_t Animation() const override { return Identifiers::IntroComics; }
    void ReportPassed() override;

    Required<ComicsSequenceComponent> comicsSequence{this};
};

// Plays the comic that follows a win.
class MiniComicsWindowSystem final : public SystemOf<MiniComicsWindowSystem, BaseComicsWindowSystem> {
private:
    std::int32_t Animation() const override { return Identifiers::MiniComics; }
    void ReportPassed() override;
};

}   // namespace Systems
