// Runs an AnimatorController on the skeleton of its object.
#pragma once

#include "engine/animation/AnimatorController.h"
#include "engine/scene/Behaviour.h"
#include "foundation/Event.h"

#include <unordered_map>

namespace engine {

class Animator final : public BehaviourOf<Animator> {
public:
    static int ParameterId(std::string_view name);

    void SetBool(int parameter, bool value) { parameters[parameter] = {value ? 1.f : 0.f}; }
    void SetInteger(int parameter, int value) { parameters[parameter] = {static_cast<float>(value)}; }
    void SetFloat(int parameter, float value) { parameters[parameter] = {value}; }
    void SetFloat(int parameter, float value, float damping, float seconds);   // eases in over about `damping` seconds
    void SetTrigger(int parameter) { parameters[parameter] = {1, true}; }      // until an exit consumes it

    void Reset();      // to the initial parameters and states
    void Evaluate();   // takes the exits that are open

    const AnimatorController* Controller() const { return controller.get(); }
    float Length(int layer) const;           // the current clip's, in seconds
    float NormalisedTime(int layer) const;   // 1 when the clip first ends
    // A state that is playing the clip starts again with the new one.
    void ReplaceClip(const std::string& name, const Animation& by);

    foundation::Event<> moved;   // after each evaluation in a frame

    void OnCreated() override { Reset(); }
    void OnFrame() override;
    int ExecutionOrder() const override { return 1000; }   // after the behaviours that set parameters
    static foundation::FieldTable Fields();

private:
    struct Parameter {
        float value = 0;
        bool isTrigger = false;
    };
    struct Layer {
        const AnimatorLayerState* state = nullptr;
        float length = 0;
        double since = 0;
    };
    void Enter(std::size_t layer, const AnimatorLayerState& state);
    bool TryExit(const AnimatorLayerState::Exit& exit, std::size_t layer);

    AssetRef<const AnimatorController> controller;
    std::unordered_map<int, Parameter> parameters;
    std::map<std::string, const Animation*> replaced;
    std::vector<Layer> layers;
};

}   // namespace engine
