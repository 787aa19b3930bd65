// Buttons that show how the ads manager is used. The game has its own, which go through commands.
#pragma once

#include "engine/ui/Button.h"
#include "game/services/Names.h"

#include <string>

namespace Ostrel {

// Reacts to the Button on its own object.
class SampleControl : public Behaviour {
public:
    void OnCreated() override;

protected:
    virtual void OnClick() = 0;
    Handle<Button> button;

private:
    Subscription click;
};

class AdButton final : public BehaviourOf<AdButton, SampleControl> {
public:
    static FieldTable Fields();
    std::string placement = "revive_hero";

private:
    void OnClick() override;
};

class InterstitialButton final : public BehaviourOf<InterstitialButton, SampleControl> {
    void OnClick() override;
};

class ShowBannerExample final : public BehaviourOf<ShowBannerExample, SampleControl> {
    void OnClick() override;
    bool isShown = false;
};

}   // namespace Ostrel
