#pragma once

#include "engine/scene/Prefab.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

// The templates that a view makes copies of, by access identifier.
class UIAccessPrefabs final : public BehaviourOf<UIAccessPrefabs> {
public:
    struct UIAccessToPrefab {
        static FieldTable Fields();
        UIAccessIdentifier Identifier;
        AssetRef<Prefab> Prfb;
    };

    static FieldTable Fields();
    const Prefab* GetPrefab(std::int32_t id) const;   // null, with an error in the log, when there is none

    std::vector<UIAccessToPrefab> UIAccessToPrefabs;
};

/// [UI, Provider] Gives the systems of an entity the templates that its view lists.
class UIAccessPrfbProviderComponent final : public BaseProviderComponent<UIAccessPrefabs> {};

}   // namespace Components
