// A state machine that chooses a skeleton's animations. Its states change with parameters that the game sets:
//
//     {"parameters": {"Speed": 1},
//      "layers": [{"Stand": {"clip": "puppet/Stand", "exits": [{"to": "Run", "when": "Speed", "above": 2}]},
//                  "Run": {"clip": "puppet/Run", "exits": [{"to": "Stand", "when": "Speed", "below": 1}]},
//                  "Fall": {"clip": "puppet/Fall", "loops": false, "exits": [{"to": "Stand"}]}}]}
//
// The first state of a layer is where it starts; layers play on the skeleton's tracks in their order. A bool is 0 or 1.
// An exit without a parameter opens when the clip has ended.
#pragma once

#include "engine/animation/Skeleton.h"

#include <optional>

namespace engine {

struct AnimatorLayerState {
    struct Exit {
        std::string to, when;
        float above = 0.5f;
        std::optional<float> below;   // in place of `above`
        static foundation::FieldTable Fields();
    };
    std::string name;
    AnimationRef clip;
    bool loops = true;
    std::vector<Exit> exits;
    static foundation::FieldTable Fields();
};

class AnimatorController final : public AssetOf<AnimatorController> {
public:
    static constexpr std::string_view folder = "animators";
    static foundation::FieldTable Fields();
    void ReadJson(const foundation::Json& json, const foundation::Where& where) override;

    std::map<std::string, float> parameters;   // initial values; the default is 0
    std::vector<Named<AnimatorLayerState>> layers;
};

}   // namespace engine
