/*
 * Lists each renderer for drawing while it is enabled, and translates its sorting layer between a
 * name and the index held in memory. An unknown name is handled in two ways: the setter logs it
 * and keeps the layer as it was, while reading it from stored fields fails.
 */
#include "engine/render/Renderer.h"

#include "engine/render/Renderers.h"
#include "engine/render/SortingLayers.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

#include <algorithm>

namespace engine {

using foundation::Json;
using foundation::Where;

void Renderer::SetSortingLayer(std::string_view name) {
    const int id = SortingLayers::Index(name);
    if (id < 0)
        foundation::Log::Error("there is no sorting layer \"" + std::string(name) + "\"", Object().NameInLog());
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
        // The row holds only the codec's address, which is why byName is static.
        row.codec = &byName;
        return row;
    };
    return foundation::TableOf<layer, &Renderer::sortingOrder>();
}

void Renderer::OnEnabled() {
    // The zeros are placeholders: Renderers::Draw fills in rank and place before it sorts.
    if (Renderers::current) Renderers::current->entries.push_back({this, 0, 0});
}

void Renderer::OnDisabled() {
    if (Renderers::current)
        std::erase_if(Renderers::current->entries, [this](const auto& entry) { return entry.renderer == this; });
}

Bounds BoundsOf(const glm::mat4& matrix, glm::vec2 min, glm::vec2 size) {
    const glm::vec2 x = glm::vec2(matrix[0]) * size.x, y = glm::vec2(matrix[1]) * size.y;
    const glm::vec2 corner = glm::vec2(matrix * glm::vec4(min, 0, 1));
    Bounds bounds{corner, corner};
    // Rotation can make any corner the extreme one, so all four count: a 2 by 1 rectangle turned
    // by 90 degrees has bounds 1 wide and 2 high.
    for (const glm::vec2 other : {corner + x, corner + y, corner + x + y}) bounds.Include(other);
    return bounds;
}

}   // namespace engine
