// What the systems of all windows share: they find their view, wire its buttons once, and close themselves.
//
//     class ShopWindowSystem final : public SystemOf<ShopWindowSystem, WindowSystemOf<ShopWindowMonoComponent>> {
//         void InitWindow() override {
//             OnClick(view->CloseButton(), [this] { HideWindow(); });
//         }
//     };
//
// A window also needs a prefab with a UIActor on its root, a container that includes "WindowPreset", and a blueprint
// in assets/UIBluePrints/.
#pragma once

#include "engine/ui/Button.h"
#include "framework/core/System.h"
#include "framework/engine-binding/actors/Actor.h"

#include <functional>
#include <vector>

namespace Systems {

class BaseWindowSystem : public Reacting<BaseSystem, IHaveActor> {
protected:
    // The reaction is no longer called once the window hides or is gone, so it may capture `this`.
    void OnClick(Button& button, std::function<void()> reaction);

    // Guards, as OnClick does, an answer that may come after the window is gone, such as an advertisement's.
    template <class Callback> auto WhileOpen(Callback callback) {
        return [self = Ref<BaseWindowSystem>(this), callback](auto... answer) {
            if (self->IsOpen()) callback(answer...);
        };
    }

    void HideWindow();
    bool IsOpen() const;

private:
    std::vector<foundation::Subscription> clicks;
};

// View is the behaviour that holds the parts of the window, or of a widget. Without one, InitWindow is not called.
template <class View, class Base = BaseWindowSystem> class WindowSystemOf : public Base {
public:
    void InitSystem() final {
        view = this->Actor ? this->Actor->template TryGetComponent<View>(true) : nullptr;
        if (view) InitWindow();
    }

protected:
    virtual void InitWindow() {}

    Handle<View> view;
};

}   // namespace Systems
