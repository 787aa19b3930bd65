#pragma once

#include "engine/assets/Assets.h"
#include "engine/render/Sprite.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

namespace Components {

/// [UI, Visual] The picture of an ability, a purchase or a reward, for buttons and the stage bar.
class IconComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    AssetRef<Sprite> Icon;
};

}   // namespace Components
