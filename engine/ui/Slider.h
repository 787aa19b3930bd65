// Shows a number from 0 to 1 as the fill of an image.
#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Image.h"

namespace engine {

class Slider final : public BehaviourOf<Slider> {
public:
    float Value() const { return value; }
    void SetValue(float newValue);   // stored as given, clamped when drawn

    void OnCreated() override { SetValue(value); }
    static foundation::FieldTable Fields();

private:
    float value = 0;
    Link<Image> fill;
};

}   // namespace engine
