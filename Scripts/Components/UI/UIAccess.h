// The parts of a window by name, for the systems and strategies that drive it. Its view lists them:
//
//     {"type": "UIAccessMonoComponent", "values": {
//         "Buttons": [{"UIAccessIdentifier": "Button", "Value": "Frame/Close"}]}}
//
// One name may stand for several parts.
#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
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

class UIAccessMonoComponent final : public BehaviourOf<UIAccessMonoComponent> {
public:
    static FieldTable Fields();

    // The first part of that name, or null.
    Runhost::Actor* GetActor(std::int32_t id) const { return First(Actors, id); }
    Image* GetImage(std::int32_t id) const { return First(Images, id); }
    Button* GetButton(std::int32_t id) const { return First(Buttons, id); }
    engine::RectTransform* GetRectTransform(std::int32_t id) const { return First(RectTransforms, id); }
    Text* GetTextMeshProUGUI(std::int32_t id) const { return First(TextMeshProUGUIs, id); }
    UIAccessMonoComponent* GetUIAccess(std::int32_t id) const { return First(UIAccessMonoComponents, id); }

    AccessList<Runhost::Actor> Actors;
    AccessList<Image> Images;
    AccessList<Button> Buttons;
    AccessList<engine::RectTransform> RectTransforms;
    AccessList<Text> TextMeshProUGUIs;
    AccessList<UIAccessMonoComponent> UIAccessMonoComponents;   // parts that have parts

private:
    template <class T> static T* First(const AccessList<T>& list, std::int32_t id) {
        for (const auto& access : list)
            if (access.UIAccessIdentifier == id) return access.Value.get();
        return nullptr;
    }
};

class UIAccessProviderComponent final : public BaseProviderComponent<UIAccessMonoComponent> {};

// Templates that a view makes copies of, by name.
class UIAccessPrefabs final : public BehaviourOf<UIAccessPrefabs> {
public:
    struct UIAccessToPrefab {
        static FieldTable Fields();
        UIAccessIdentifier Identifier;
        engine::AssetRef<engine::Prefab> Prfb;
    };

    static FieldTable Fields();
    const engine::Prefab* GetPrefab(std::int32_t id) const;   // null, with an error in the log, when there is none
    std::vector<UIAccessToPrefab> UIAccessToPrefabs;
};

class UIAccessPrfbProviderComponent final : public BaseProviderComponent<UIAccessPrefabs> {};

}   // namespace Components
