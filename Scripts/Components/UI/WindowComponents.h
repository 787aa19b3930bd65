// What the UI manager reads from the entity of a window.
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <string_view>
#include <vector>

namespace Components {

/// [UI, Tag] Marks an entity as a window and names it. The UI manager finds the open windows by this tag.
class UITagComponent final : public BaseComponent {
public:
    static constexpr std::string_view RequiredAtContainer[] = {"RunhostTransformComponent",
                                                               "RunhostRectTransformComponent"};
    static FieldTable Fields();
    UIIdentifier ViewType;
};

/// [UI, Tag] The groups that a window is shown and hidden with.
class UIGroupTagComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    bool IsHaveGroupIndex(std::int32_t group) const;
    std::vector<UIGroupIdentifier> Groups;
};

/// [UI] Orders the windows of one canvas: a higher priority is drawn above.
class UIPriorityIndexComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t Priority = 0;
};

/// [UI, Tag] For a window's own logic, to remember that it is showing. The UI manager ignores it.
class UIShowedTagComponent final : public BaseComponent {};

/// [UI, Tag] On the UI manager's entity until it is ready, and during a locked show. UI commands wait meanwhile.
class UIBusyTagComponent final : public BaseComponent {};

}   // namespace Components
