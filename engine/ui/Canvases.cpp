/*
 * Flattens the canvas hierarchies into one list sorted from bottom to top, which drawing walks
 * forwards and hit tests walk backwards. The list is rebuilt for each draw and each raycast, so
 * nothing in it may be kept between them. A pointer press is matched to a handler once and
 * remembered by pointer id; later moves and the release go to that handler, and a click needs a
 * second hit test that finds it again.
 */
#include "engine/ui/Canvases.h"

#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"

#include <algorithm>
#include <tuple>

#include <glm/gtc/matrix_transform.hpp>

namespace engine {

// The subscription is the last member, so the lists that OnPointer uses exist before it is made
// and are destroyed after it.
Canvases::Canvases(glm::vec2 pictureSize, glm::vec4 safeInset)
    : pictureSize(pictureSize),
      safeInset(safeInset),
      subscription(Input::Current().pointerChanged.Subscribe([this](const PointerEvent& event) { OnPointer(event); })) {
}

Bounds Canvases::SafeArea() const {
    // The y axis points up, so the bottom inset (w) raises the minimum and the top inset (y)
    // lowers the maximum. With a picture of 1080 by 1920 and insets of 100 at the top and 50 at
    // the bottom, y runs from 50 to 1820.
    const glm::vec4 inset = safeInset * PixelsPerUnit();
    return {{inset.x, inset.w}, {pictureSize.x - inset.z, pictureSize.y - inset.y}};
}

// Lists what is to be drawn, or to be touched, from the bottom to the top.
void Canvases::Collect(For purpose) {
    elements.clear();
    for (const Canvas* canvas : canvases)
        if (canvas->IsActive() && canvas->IsOutermost())
            Collect(canvas->Object(), {nullptr, nullptr, 1, 0, 0}, purpose);
    // The sort is not stable, so the place in the hierarchy has to settle equal orders.
    std::ranges::sort(elements, {}, [](const Element& one) { return std::tuple(one.order, one.place); });
}

void Canvases::Collect(const SceneObject& object, Element inherited, For purpose) {
    if (const auto* group = object.Get<CanvasGroup>(); group && group->IsActive()) {
        // Returning here leaves out the whole subtree. The two purposes differ: a group with alpha
        // 0 is not drawn but can still be touched.
        if (purpose == For::Drawing ? group->alpha <= 0 : !group->blocksRaycasts) return;
        inherited.alpha *= group->alpha;
    }
    if (const RectTransform* rect = RectTransform::Of(object)) {
        inherited.rect = rect;
        // Orders add up on the way down: a canvas of order 3 inside one of order 2 sorts at 5.
        if (const auto* canvas = object.Get<Canvas>()) inherited.order += canvas->order;
        if (const auto* button = object.Get<Button>(); button && button->IsPressed()) inherited.pressed = rect;
        inherited.place = static_cast<int>(elements.size());
        // An inactive rectangle is not listed itself, but its children are still visited and
        // inherit from it.
        if (rect->IsActive()) elements.push_back(inherited);
    }
    for (const auto& child : object.Children())
        if (child->IsActiveItself()) Collect(*child, inherited, purpose);
}

namespace {

// A pressed button goes down by 6 units and shrinks a little. This affects drawing only, not hit tests.
glm::mat4 Pressed(const RectTransform& button) {
    const glm::mat4& placement = button.GetTransform().Matrix();
    const glm::vec3 centre(button.Rect().Centre(), 0);
    const glm::mat4 move = glm::translate(glm::mat4(1), centre + glm::vec3(0, -6, 0)) *
                           glm::scale(glm::mat4(1), glm::vec3(0.96f)) * glm::translate(glm::mat4(1), -centre);
    // Goes back into the button's own space, moves there, and returns, so that descendants shrink
    // around the button's centre and not around their own.
    return placement * move * glm::inverse(placement);
}

}   // namespace

void Canvases::Draw(Painter& painter) {
    Collect(For::Drawing);
    for (const Element& one : elements) {
        const glm::mat4& placement = one.rect->GetTransform().Matrix();
        one.rect->Draw(painter, one.pressed ? Pressed(*one.pressed) * placement : placement, one.alpha);
    }
}

void Canvases::Raycast(glm::vec2 point, std::vector<RectTransform*>& into) {
    into.clear();
    Collect(For::Touching);
    // Counting down in the condition also copes with an empty list, as the index is unsigned.
    for (std::size_t i = elements.size(); i-- > 0;)
        if (elements[i].rect->TakesTouches() && elements[i].rect->Contains(point))
            into.push_back(const_cast<RectTransform*>(elements[i].rect));
}

Canvases::Press Canvases::FindHandler(const PointerEvent& event) {
    Raycast(event.position, hits);
    // Only the topmost hit is followed upwards. If none of its ancestors handles touches,
    // rectangles beneath it get no chance.
    for (const SceneObject* object = hits.empty() ? nullptr : &hits.front()->Object(); object;
         object = object->Parent())
        for (const auto& behaviour : object->Behaviours())
            if (auto* handler = dynamic_cast<PointerHandler*>(behaviour.get()); handler && behaviour->IsActive())
                return {event.id, behaviour.get(), handler};
    return {event.id, nullptr, nullptr};
}

void Canvases::CallHandler(const Press& press, void (PointerHandler::*what)(const PointerEvent&),
                           const PointerEvent& event) {
    // The handler is a plain pointer, so it is used only after the handle beside it has been
    // tested.
    if (press.behaviour && press.behaviour->IsActive())
        Scene::Call(*press.behaviour, [&](Behaviour&) { (press.handler->*what)(event); });
}

void Canvases::OnPointer(const PointerEvent& event) {
    if (event.kind == PointerEvent::Kind::Down) {
        const Press press = FindHandler(event);
        if (press.behaviour) presses.push_back(press);
        return CallHandler(press, &PointerHandler::OnPointerDown, event);
    }
    const auto found = std::ranges::find(presses, event.id, &Press::pointer);
    if (found == presses.end()) return;
    // Copied because the erase below invalidates the iterator, and the press is still needed for
    // the release and the click.
    const Press press = *found;
    if (event.kind == PointerEvent::Kind::Move) return CallHandler(press, &PointerHandler::OnDrag, event);
    presses.erase(found);
    CallHandler(press, &PointerHandler::OnPointerUp, event);
    // The handle is tested again because OnPointerUp may have destroyed the behaviour. A lost
    // pointer gets its release but no click.
    if (!event.isLost && press.behaviour && FindHandler(event).behaviour == press.behaviour)
        Scene::Call(*press.behaviour, [&](Behaviour&) { press.handler->OnClick(); });
}

}   // namespace engine
