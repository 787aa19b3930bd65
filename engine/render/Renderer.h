// Whatever shows an object in the world. Sorting layer first, then order, then the hierarchy decide what is in front.
#pragma once

#include "engine/scene/Behaviour.h"
#include "engine/scene/Bounds.h"

#include <glm/mat4x4.hpp>

#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

class Painter;

constexpr float referenceUnit = 0.01f;   // in the world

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

    // Whoever overrides them calls these too.
    void OnEnabled() override;
    void OnDisabled() override;

    static foundation::FieldTable Fields();   // for the tables of derived types

private:
    int sortingLayer = 0;
    int sortingOrder = 0;
};

// All that is to be seen in the world.
class Renderers {
public:
    Renderers();
    ~Renderers();
    Renderers(const Renderers&) = delete;

    // As the main camera sees it; nothing without one.
    void Draw(Painter& painter);

private:
    friend class Renderer;
    struct Entry {
        Renderer* renderer;
        std::int64_t rank;
        int place;
    };
    std::vector<Entry> entries;   // in the order of the last frame
    Renderers* previous;
    static Renderers* current;
};

// The corners of a rectangle in an object's own space, and what they span in the world.
Bounds BoundsOf(const glm::mat4& matrix, glm::vec2 min, glm::vec2 size);

}   // namespace engine
