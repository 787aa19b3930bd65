// The designer data of the tutorial's manager and of its views.
#pragma once

#include "Scripts/Components/Tutorial/TutorialDataBluePrint.h"
#include "engine/scene/Prefab.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <vector>

namespace Components {

// The steps in their order. A save knows the player's step by its index here.
class TutorialsDataHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const TutorialDataBluePrint* TryGetTutorialDataBluePrint(std::int32_t id) const;   // or null

    std::vector<foundation::Needed<AssetRef<TutorialDataBluePrint>>> Tutorials;
};

// The views that are spawned for a player who still has the tutorial ahead.
class TutorialsActorsHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::vector<foundation::Needed<AssetRef<ActorContainer>>> Containers;
};

// Names the step that a view belongs to.
class TutorialStageTagComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t TutorialId() const { return TutorialIdentifier; }

    Runhost::TutorialIdentifier TutorialIdentifier;
};

// No system of the game reads it.
class TutorialSelectorViewReferenceComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    AssetRef<Prefab> Selector;
};

}   // namespace Components
