/*
 * Declares a widget that needs no calls from other code: it fills its linked text in OnCreated.
 */
#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Text.h"
#include "framework/engine-binding/Names.h"

namespace Components {

class AppVersionWidget final : public BehaviourOf<AppVersionWidget> {
public:
    static FieldTable Fields();
    void OnCreated() override;

private:
    foundation::Needed<Link<Text>> textField;
};

}   // namespace Components
