#pragma once

#include "engine/render/Renderer.h"
#include "foundation/Reachable.h"

#include <cstdint>
#include <vector>

namespace engine {

// The enabled renderers, in drawing order.
class Renderers : public foundation::Reachable<Renderers> {
public:
    // Draws the world through the main camera. Without a camera it draws nothing.
    void Draw(Painter& painter);

private:
    friend class Renderer;
    struct Entry {
        Renderer* renderer;
        std::int64_t rank;
        int place;
    };
    std::vector<Entry> entries;   // in the order of the last frame
};

}   // namespace engine
