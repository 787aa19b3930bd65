// The base of all behaviours that draw in the world. Sorting layer first, then order, then the hierarchy decide what is
// in front.
#pragma once

#include "engine/scene/Behaviour.h"
#include "engine/scene/Bounds.h"

#include <glm/mat4x4.hpp>

#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

class Painter;

constexpr float referenceUnit = 0.01f;   // in world units

class Renderer : public Behaviour {
public:
    int SortingLayer() const { return sortingLayer; }
    void SetSortingLayer(int id) { sortingLayer = id; }
    void SetSortingLayer(std::string_view name);
    int SortingOrder() const { return sortingOrder; }
    void SetSortingOrder(int order) { sortingOrder = order; }

    virtual Bounds WorldBounds() const = 0;   // for the current transform
    // `toPicture` transforms world coordinates to pixels.
    virtual void Draw(Painter& painter, const glm::mat4& toPicture) = 0;

    // An override of these hooks must call the base.
    void OnEnabled() override;
    void OnDisabled() override;

    static foundation::FieldTable Fields();   // for the tables of derived types

private:
    int sortingLayer = 0;
    int sortingOrder = 0;
};

// The world bounds of a rectangle given in an object's local space.
Bounds BoundsOf(const glm::mat4& matrix, glm::vec2 min, glm::vec2 size);

}   // namespace engine
