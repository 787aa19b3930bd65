// Draws all canvases and dispatches pointer events to them.
//
// A touch goes to the topmost rectangle under it that takes touches, and up from there to the first behaviour that
// handles them. That handler captures the pointer until its release, wherever it moves.
#pragma once

#include "engine/input/Input.h"
#include "engine/ui/RectTransform.h"
#include "foundation/Reachable.h"

#include <vector>

namespace engine {

class Canvas;

class PointerHandler {
public:
    virtual void OnPointerDown(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) {}
    virtual void OnPointerUp(const PointerEvent&) {}
    virtual void OnClick() {}   // after OnPointerUp, if the pointer is still over the handler

protected:
    ~PointerHandler() = default;
};

class Canvases : public foundation::Reachable<Canvases> {
public:
    // The picture in pixels; the inset in reference units from the left, top, right and bottom.
    explicit Canvases(glm::vec2 pictureSize, glm::vec4 safeInset = glm::vec4(0));

    glm::vec2 PictureSize() const { return pictureSize; }
    float PixelsPerUnit() const { return pictureSize.y / 1920; }
    Bounds SafeArea() const;   // in pixels: where nothing of the device covers the picture

    void Draw(Painter& painter);
    // Finds the rectangles that take touches at this pixel, the topmost first.
    void Raycast(glm::vec2 point, std::vector<RectTransform*>& into);

private:
    friend class Canvas;
    struct Element {
        const RectTransform* rect;
        const RectTransform* pressed;   // the pressed button that it belongs to, if any
        float alpha;
        int order;
        int place;   // index in hierarchy order
    };
    struct Press {
        int pointer;
        Handle<Behaviour> behaviour;
        PointerHandler* handler;
    };
    enum class For { Drawing, Touching };

    void Add(Canvas& canvas) { canvases.push_back(&canvas); }
    void Remove(Canvas& canvas) { std::erase(canvases, &canvas); }
    void Collect(For purpose);
    void Collect(const SceneObject& object, Element inherited, For purpose);

    void OnPointer(const PointerEvent& event);
    Press FindHandler(const PointerEvent& event);
    static void CallHandler(const Press& press, void (PointerHandler::*what)(const PointerEvent&),
                            const PointerEvent& event);

    glm::vec2 pictureSize;
    glm::vec4 safeInset;
    std::vector<Canvas*> canvases;
    std::vector<Element> elements;
    std::vector<RectTransform*> hits;
    std::vector<Press> presses;
    foundation::Subscription subscription;
};

}   // namespace engine
