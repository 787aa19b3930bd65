// The parts of a view by name, for the systems and strategies that drive it:
//
//     {"type": "UIAccessMonoComponent", "values": {
//         "Buttons": [{"UIAccessIdentifier": "Close", "Value": "Frame/Close"}]}}
//
// One name may stand for several parts.
#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "framework/core/collections/VOSKPooledArray.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

template <class T> struct AccessToIdentifier {
    static FieldTable Fields();
    Runhost::UIAccessIdentifier UIAccessIdentifier;
    Link<T> Value;
};
template <class T> using AccessList = std::vector<AccessToIdentifier<T>>;

/// [UI] Hands out the buttons, labels and images of a view by access identifier.
class UIAccessMonoComponent final : public BehaviourOf<UIAccessMonoComponent> {
public:
    template <class T> using Parts = Helpers::VOSKPooledArray<T*>;
    static FieldTable Fields();

    // The first part of that name, or null.
    Runhost::Actor* GetActor(std::int32_t id) const { return First(Actors, id); }
    Image* GetImage(std::int32_t id) const { return First(Images, id); }
    Button* GetButton(std::int32_t id) const { return First(Buttons, id); }
    CanvasGroup* GetCanvasGroup(std::int32_t id) const { return First(CanvasGroups, id); }
    engine::RectTransform* GetRectTransform(std::int32_t id) const { return First(RectTransforms, id); }
    Text* GetTextMeshProUGUI(std::int32_t id) const { return First(TextMeshProUGUIs, id); }
    UIAccessMonoComponent* GetUIAccess(std::int32_t id) const { return First(UIAccessMonoComponents, id); }

    // All parts of that name, in list order.
    Parts<Runhost::Actor> GetActors(std::int32_t id) const { return All(Actors, id); }
    Parts<Image> GetImages(std::int32_t id) const { return All(Images, id); }
    Parts<engine::RectTransform> GetRectTransforms(std::int32_t id) const { return All(RectTransforms, id); }
    Parts<UIAccessMonoComponent> GetUIAccessElements(std::int32_t id) const { return All(UIAccessMonoComponents, id); }

    // The behaviour of class or interface T on the first object of that name in GenericAccess, or on each of them.
    template <class T> T* GetGenericComponent(std::int32_t id) const {
        const SceneObject* const object = First(GenericAccess, id);
        return object ? object->Get<T>() : nullptr;
    }
    template <class T> Parts<T> GetGenericComponents(std::int32_t id) const {
        auto found = Parts<T>::GetArray(static_cast<int>(GenericAccess.size()));
        for (const SceneObject* const object : All(GenericAccess, id))
            if (T* const part = object->Get<T>()) found.Add(part);
        return found;
    }

    AccessList<Runhost::Actor> Actors;
    AccessList<Image> Images;
    AccessList<Button> Buttons;
    AccessList<CanvasGroup> CanvasGroups;
    AccessList<engine::RectTransform> RectTransforms;
    AccessList<Text> TextMeshProUGUIs;
    AccessList<SceneObject> GenericAccess;
    AccessList<UIAccessMonoComponent> UIAccessMonoComponents;   // sub-panels with parts of their own

private:
    template <class T> static T* First(const AccessList<T>& list, std::int32_t id) {
        for (const auto& access : list)
            if (access.UIAccessIdentifier == id) return access.Value.get();
        return nullptr;
    }
    template <class T> static Parts<T> All(const AccessList<T>& list, std::int32_t id) {
        auto found = Parts<T>::GetArray(static_cast<int>(list.size()));
        for (const auto& access : list)
            if (access.UIAccessIdentifier == id && access.Value) found.Add(access.Value.get());
        return found;
    }
};

/// [UI, Provider] Gives the systems of an entity the UIAccessMonoComponent of its view.
class UIAccessProviderComponent final : public BaseProviderComponent<UIAccessMonoComponent> {};

enum class UIAccessType { Actor, Image, Button, CanvasGroup, RectTransform, Text, Generic, UIAccess };

/// [UI, Tag] A designer's note on a part of a view: the access list and the name that it belongs under.
class UIAccessGenericTagMonoComponent final : public BehaviourOf<UIAccessGenericTagMonoComponent> {
public:
    static FieldTable Fields();
    Components::UIAccessType UIAccessType = Components::UIAccessType::Generic;
    Runhost::UIAccessIdentifier UIAccessIdentifier;
};

}   // namespace Components
