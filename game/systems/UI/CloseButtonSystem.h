#pragma once

#include "Scripts/Components/UI/Views/Access/UIAccessMonoComponent.h"
#include "framework/core/Injected.h"

namespace Systems {

/// [UI] Hides its window when the button that the view lists as "Close" is clicked.
class CloseButtonSystem final : public SystemOf<CloseButtonSystem, BaseSystem, IAfterEntityInit> {
public:
    void AfterEntityInit() override;
    void Dispose() override { click.End(); }

private:
    Required<UIAccessProviderComponent> access{this};
    foundation::Subscription click;
};

}   // namespace Systems
