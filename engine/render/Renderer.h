// Whatever shows an object in the world. Sorting layer first, then order, then the hierarchy decide what is in front.
#pragma once

#include "engine/scene/Behaviour.h"

#include <glm/vec2.hpp>

#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Painter;

struct Bounds {
    glm::vec2 min{0}, max{0};
    glm::vec2 Centre() const { return (min + max) * 0.5f; }
    glm::vec2 Size() const { return max - min; }
};

class Renderer : public Behaviour {
public:
    int SortingLayer() const { return sortingLayer; }
    void SetSortingLayer(int id) { sortingLayer = id; }
    void SetSortingLayer(std::string_view name);
    int SortingOrder() const { return sortingOrder; }
    void SetSortingOrder(int order) { sortingOrder = order; }

    virtual Bounds WorldBounds() const = 0;   // for the current transform
    // `toPicture` leads from the world to the picture.
    virtual void Draw(Painter& painter, const glm::mat4& toPicture) = 0;

    static foundation::FieldTable Fields();   // for the tables of derived types

private:
    int sortingLayer = 0;
    int sortingOrder = 0;
};

}  // namespace engine
