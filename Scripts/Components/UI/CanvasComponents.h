// The entities of the canvases. Their layout and drawing order are in the prefab "Canvases".
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <string_view>
#include <vector>

namespace Components {

/// [UI, Tag] Marks the canvas that windows are placed on, unless their blueprint names another.
class MainCanvasTagComponent final : public BaseComponent, public IWorldSingleComponent, public IHaveActor {
public:
    static constexpr std::string_view Features[] = {"MainCanvas"};
    static constexpr std::string_view RequiredAtContainer[] = {"RunhostTransformComponent", "AdditionalCanvasesSystem"};

    void GatherAdditionalCanvases();   // also sends CanvasReadyCommand

    std::vector<Handle<Runhost::Actor>> AdditionalCanvases;
};

/// [UI, Tag] Marks a canvas with a drawing order of its own, such as that of the popups or the health bars.
class AdditionalCanvasTagComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    foundation::Needed<Runhost::AdditionalCanvasIdentifier> AdditionalCanvasIdentifier;
};

// The actor of the first additional canvas with this identifier, or null.
Runhost::Actor* FindAdditionalCanvas(Core::World& world, std::int32_t canvasId);

}   // namespace Components
