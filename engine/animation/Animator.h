// Chooses the animations of its object's skeleton by states, which change with parameters that the game sets:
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
#include "engine/scene/Behaviour.h"
#include "foundation/Event.h"

#include <optional>
#include <unordered_map>

namespace engine {

struct AnimatorState {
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
    void OnLoaded() override;

    std::map<std::string, float> parameters;   // at the start; others are 0
    std::vector<Named<AnimatorState>> layers;
};

class Animator final : public BehaviourOf<Animator> {
public:
    static int ParameterId(std::string_view name);

    void SetBool(int parameter, bool value) { parameters[parameter] = {value ? 1.f : 0.f}; }
    void SetInteger(int parameter, int value) { parameters[parameter] = {static_cast<float>(value)}; }
    void SetFloat(int parameter, float value) { parameters[parameter] = {value}; }
    void SetFloat(int parameter, float value, float damping, float seconds);   // on the way for about `damping` seconds
    void SetTrigger(int parameter) { parameters[parameter] = {1, true}; }      // until an exit has taken it

    void Reset();      // to the parameters and states of the start
    void Evaluate();   // takes the exits that are open

    const AnimatorController* Controller() const { return controller.get(); }
    float Length(int layer) const;           // of the current state
    float NormalisedTime(int layer) const;   // 1 at its first end
    void ReplaceClip(const std::string& name, const Animation& by) { replaced[name] = &by; }

    foundation::Event<> moved;   // after each evaluation in a frame

    void OnCreated() override { Reset(); }
    void OnFrame() override;
    int ExecutionOrder() const override { return 1000; }   // after whoever sets parameters
    static foundation::FieldTable Fields();

private:
    struct Parameter {
        float value = 0;
        bool isTrigger = false;
    };
    struct Layer {
        const AnimatorState* state = nullptr;
        float length = 0;
        double since = 0;
    };
    void Enter(std::size_t layer, const AnimatorState& state);
    bool Takes(const AnimatorState::Exit& exit, std::size_t layer);

    AssetRef<const AnimatorController> controller;
    std::unordered_map<int, Parameter> parameters;
    std::map<std::string, const Animation*> replaced;
    std::vector<Layer> layers;
};

}   // namespace engine
