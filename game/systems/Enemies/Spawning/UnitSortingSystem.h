#pragma once

#include "Scripts/Commands/Enemies.h"
#include "Scripts/Components/Presentation/VisualComponents.h"
#include "framework/core/Injected.h"
#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"

namespace Systems {

/// [Enemy, Visual] Keeps the renderers of a unit's view at the drawing order that the spawner gave the unit.
class UnitSortingSystem final
    : public SystemOf<UnitSortingSystem, BaseSystem, IHaveActor, IInitAfterView, IReactCommand<SetSortingCommand>> {
public:
    void InitSystem() override { InitAfterView(); }
    void InitAfterView() override;
    void Reset() override { sortingTags.clear(); }
    void Dispose() override { Reset(); }
    void CommandReact(const SetSortingCommand& command) override;

private:
    void Apply();

    Required<SortingOrderComponent> sortingOrder{this};
    std::vector<Handle<IHaveRendererSorting>> sortingTags;
};

}   // namespace Systems
