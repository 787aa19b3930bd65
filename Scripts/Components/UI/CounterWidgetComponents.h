// The settings of a widget that shows one of the player's counters.
#pragma once

#include "framework/core/Component.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <glm/vec3.hpp>

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Components {

/// [UI, Counters, Tag] Names the counter that a widget shows. Flying coins find their widget by it.
class CounterUITagComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    Runhost::CounterIdentifierContainer CounterIdentifierContainer;
};

// The first living widget of this counter, or null.
Entity* FindCounterWidget(Core::World& world, std::int32_t counterId);

/// [UI, Text] What a widget writes after its value, such as "/s".
class TextPostfixComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const std::string& Postfix() const { return postfix; }

private:
    std::string postfix;
};

/// [UI, Visual] The pulse that DrawIconScaleSystem plays on a widget's icon.
class ScaleConfigComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    glm::vec3 startScale{1.5f};
    float duration = 0.5f;
    glm::vec3 targetScale{1};
};

struct ResourceInTextTag {
    static FieldTable Fields();
    Runhost::CounterIdentifierContainer ResourceCounter;
    std::string TextTag;
};

/// [UI, Resources, Text] The markup that stands for each resource inside a text. No system reads it.
class ResourceInTextTagProviderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    std::string_view GetResourceInTextTag(std::int32_t counterId) const;   // empty for an unlisted counter

private:
    std::vector<ResourceInTextTag> resourceInTextTags;
};

}   // namespace Components
