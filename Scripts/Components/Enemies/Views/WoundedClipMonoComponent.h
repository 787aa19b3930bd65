#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/actors/Actor.h"

#include <string>

namespace Components {

// Plays a clip once, when the unit on its object has lost half its health. The figure keeps the clip's last pose, so
// the viking stays without his shield.
class WoundedClipMonoComponent final : public BehaviourOf<WoundedClipMonoComponent> {
public:
    static FieldTable Fields();
    void OnStart() override { actor = Object().Get<Runhost::Actor>(); }
    void OnFrame() override;

private:
    Link<SkeletonAnimation> figure;
    std::string animation = "Wounded";
    int track = 5;

    Handle<Runhost::Actor> actor;
};

}   // namespace Components
