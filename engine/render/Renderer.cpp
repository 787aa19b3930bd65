#include "engine/render/Renderer.h"

#include "engine/render/Camera.h"
#include "engine/render/SortingLayers.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

#include <algorithm>
#include <tuple>
#include <utility>

namespace engine {

using foundation::Json;
using foundation::Where;

Renderers* Renderers::current = nullptr;

void Renderer::SetSortingLayer(std::string_view name) {
    const int id = SortingLayers::Index(name);
    if (id < 0)
        foundation::Log::Error("there is no sorting layer \"" + std::string(name) + "\"", Object().Name());
    else
        sortingLayer = id;
}

foundation::FieldTable Renderer::Fields() {
    static constexpr foundation::Codec byName{
        [](const Json& json, void* value, const Where& where) {
            const std::string name = foundation::detail::ReadText(json, where);
            const int id = SortingLayers::Index(name);
            if (id < 0) where.Fail("names \"" + name + "\", which is no sorting layer");
            *static_cast<int*>(value) = id;
        },
        [](const void* value) -> Json { return SortingLayers::Name(*static_cast<const int*>(value)); },
        foundation::codecOf<int>.Copy};
    constexpr auto layer = +[] {
        auto row = foundation::Field<&Renderer::sortingLayer>();
        row.codec = &byName;
        return row;
    };
    return foundation::TableOf<layer, &Renderer::sortingOrder>();
}

void Renderer::OnEnabled() {
    if (Renderers::current) Renderers::current->entries.push_back({this, 0, 0});
}

void Renderer::OnDisabled() {
    if (Renderers::current)
        std::erase_if(Renderers::current->entries, [this](const auto& entry) { return entry.renderer == this; });
}

Renderers::Renderers() : previous(std::exchange(current, this)) {}
Renderers::~Renderers() { current = previous; }

void Renderers::Draw(Painter& painter) {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    for (Entry& entry : entries) {
        const Renderer& renderer = *entry.renderer;
        entry.rank = std::int64_t{renderer.SortingLayer()} << 32 | (renderer.SortingOrder() ^ 0x8000'0000u);
        entry.place = renderer.Object().Place();
    }
    // Insertion sort: the entries are nearly sorted from the last frame.
    const auto isBehind = [](const Entry& a, const Entry& b) {
        return std::tie(a.rank, a.place) < std::tie(b.rank, b.place);
    };
    for (auto next = entries.begin(); next != entries.end(); ++next)
        if (next != entries.begin() && isBehind(*next, *std::prev(next)))
            std::rotate(std::upper_bound(entries.begin(), next, *next, isBehind), next, std::next(next));
    const glm::mat4 toPicture = camera->ToPicture();
    for (const Entry& entry : entries) {
        if (!entry.renderer->IsActive()) continue;   // destroyed in this frame
        try {
            entry.renderer->Draw(painter, toPicture);
        } catch (...) {
            foundation::Log::CurrentException(entry.renderer->Object().Name());
        }
    }
}

Bounds BoundsOf(const glm::mat4& matrix, glm::vec2 min, glm::vec2 size) {
    const glm::vec2 x = glm::vec2(matrix[0]) * size.x, y = glm::vec2(matrix[1]) * size.y;
    const glm::vec2 corner = glm::vec2(matrix * glm::vec4(min, 0, 1));
    Bounds bounds{corner, corner};
    for (const glm::vec2 other : {corner + x, corner + y, corner + x + y}) bounds.Include(other);
    return bounds;
}

}   // namespace engine
