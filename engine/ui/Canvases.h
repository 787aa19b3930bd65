// All that stands on canvases: draws it, and hands the touches out.
//
// A touch goes to the topmost rectangle under it that takes touches, and up from there to the first behaviour that
// handles them. That one keeps the pointer until it is up, wherever it moves.
#pragma once

#include "engine/input/Input.h"
#include "engine/ui/RectTransform.h"

#include <vector>

namespace engine {

class Canvas;

class PointerHandler {
public:
    virtual void OnPointerDown(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) {}
    virtual void OnPointerUp(const PointerEvent&) {}
    virtual void OnClick() {}   // after the up, when the pointer is still over what the handler has

protected:
    ~PointerHandler() = default;
};

class Canvases {
public:
    // The picture in pixels; the inset in reference units from the left, top, right and bottom.
    explicit Canvases(glm::vec2 pictureSize, glm::vec4 safeInset = glm::vec4(0));
    ~Canvases() { current = previous; }
    Canvases(const Canvases&) = delete;
    static Canvases& Current();

    glm::vec2 PictureSize() const { return pictureSize; }
    float PixelsPerUnit() const { return pictureSize.y / 1920; }
    Bounds SafeArea() const;   // in pixels: where nothing of the device covers the picture

    void Draw(Painter& painter);
    // Whatever takes touches at this pixel, the topmost first.
    void Raycast(glm::vec2 point, std::vector<RectTransform*>& into);

private:
    friend class Canvas;
    struct Shown {
        const RectTransform* rect;
        const RectTransform* pressed;   // the button that it moves with
        float alpha;
        int order;
        int place;   // in the hierarchy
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
    void Collect(const SceneObject& object, Shown around, For purpose);

    void OnPointer(const PointerEvent& event);
    Press FindHandler(const PointerEvent& event);
    static void Tell(const Press& press, void (PointerHandler::*what)(const PointerEvent&), const PointerEvent& event);

    glm::vec2 pictureSize;
    glm::vec4 safeInset;
    std::vector<Canvas*> canvases;
    std::vector<Shown> shown;
    std::vector<RectTransform*> hits;
    std::vector<Press> presses;
    foundation::Subscription subscription;
    Canvases* previous;
    static Canvases* current;
};

}   // namespace engine
