// Plays effects for what happens to its own object. Every field is optional:
//
//     {"type": "SoundMonoComponent", "values": {"onClick": "buy", "onRefusal": "denied",
//         "onScenario": [{"ActionIdentifier": "Upgrade", "Clip": "upgrade"}]}}
//
// Beside a SkeletonAnimation it also plays the clips that animation events name: {"object": "sound/laser"}.
#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/scene/Behaviour.h"
#include "foundation/Event.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

namespace Systems {

class SoundMonoComponent final : public BehaviourOf<SoundMonoComponent> {
public:
    static FieldTable Fields();
    void OnCreated() override;
    void OnLateFrame() override;
    void OnDisabled() override;

private:
    using Effect = AssetRef<const SoundClip>;
    struct ScenarioSound {
        static FieldTable Fields();
        Runhost::ActionIdentifier ActionIdentifier;
        Effect Clip;
    };
    void PlayScenarioSound(std::int32_t action) const;

    Effect onShow, onHide;
    Effect onClick, onRefusal;               // a press of the Button, usable or locked
    std::vector<ScenarioSound> onScenario;   // played with the TweenSequencer's scenarios

    bool isShown = false;
    std::vector<foundation::Subscription> subscriptions;
};

}   // namespace Systems
