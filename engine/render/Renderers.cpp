/*
 * Draws the enabled renderers from back to front through the main camera. Each frame refreshes the
 * sort keys, then repairs the order and only then draws; a renderer that throws is logged and the
 * rest still get their turn.
 */
#include "engine/render/Renderers.h"

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Log.h"

#include <algorithm>
#include <tuple>

namespace engine {

void Renderers::Draw(Painter& painter) {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    for (Entry& entry : entries) {
        const Renderer& renderer = *entry.renderer;
        // The layer fills the upper 32 bits, the order the lower. Flipping the order's sign bit
        // makes negatives sort first: -1 becomes 0x7FFFFFFF and 0 becomes 0x80000000.
        entry.rank = std::int64_t{renderer.SortingLayer()} << 32 | (renderer.SortingOrder() ^ 0x8000'0000u);
        entry.place = renderer.Object().Place();
    }
    // Insertion sort: the entries are nearly sorted from the last frame.
    const auto isBehind = [](const Entry& a, const Entry& b) {
        return std::tie(a.rank, a.place) < std::tie(b.rank, b.place);
    };
    // upper_bound puts an entry behind its equals, so ties keep their order from frame to frame.
    for (auto next = entries.begin(); next != entries.end(); ++next)
        if (next != entries.begin() && isBehind(*next, *std::prev(next)))
            std::rotate(std::upper_bound(entries.begin(), next, *next, isBehind), next, std::next(next));
    const glm::mat4 toPicture = camera->ToPicture();
    for (const Entry& entry : entries) {
        if (!entry.renderer->IsActive()) continue;   // destroyed in this frame
        try {
            entry.renderer->Draw(painter, toPicture);
        } catch (...) {
            foundation::Log::CurrentExceptionOnce(entry.renderer->Object().NameInLog());
        }
    }
}

}   // namespace engine
