#pragma once

#include "Scripts/Components/UI/Views/Access/UIAccessMonoComponent.h"
#include "framework/core/Injected.h"

namespace Systems {

/// [UI] Hides its window when the button that the view lists as "Close" is clicked.
class CloseButtonSystem final : public SystemOf<CloseButtonSystem, BaseSystem, IAfterEntityInit> {
public:
    static constexpr std::int32_t Close = foundation::HashOfName("Close");

    void AfterEntityInit() override;
    void Dispose() override { click.End(); }

private:
    Required<UIAccessProviderComponent> access{this};
    foundation::Subscription click;
};

}   // namespace Systems
