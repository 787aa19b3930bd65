/*
 * Describes to the field tables how an animator's states, exits and parameters are read, and
 * checks the result. Once the fields are read, each exit must lead to a state of its own layer,
 * because the animator follows exits without looking for a missing target.
 */
#include "engine/animation/AnimatorController.h"

#include "engine/animation/NamedCodec.h"
#include "foundation/Fields.h"

namespace engine {

using foundation::FieldTable;

FieldTable AnimatorLayerState::Exit::Fields() {
    return foundation::TableOf<&Exit::to, &Exit::when, &Exit::above, &Exit::below>();
}

FieldTable AnimatorLayerState::Fields() {
    return foundation::TableOf<&AnimatorLayerState::clip, &AnimatorLayerState::loops, &AnimatorLayerState::exits>();
}

FieldTable AnimatorController::Fields() {
    return foundation::TableOf<&AnimatorController::parameters, &AnimatorController::layers>();
}

void AnimatorController::ReadJson(const foundation::Json& json, const foundation::Where& where) {
    Asset::ReadJson(json, where);
    const foundation::Where inLayers(where, "layers");
    for (std::size_t i = 0; i < layers.size(); ++i) {
        const foundation::Where inLayer(inLayers, i);
        // Exits can name states that come later in the layer, so this waits until the whole layer
        // is read.
        for (const AnimatorLayerState& state : layers[i])
            for (const AnimatorLayerState::Exit& exit : state.exits)
                if (!layers[i].Find(exit.to))
                    foundation::Where(inLayer, state.name)
                        .Fail("leads to \"" + exit.to + "\", which is no state of its layer");
    }
}

}   // namespace engine
