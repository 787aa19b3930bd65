/*
 * Turns a configured action into a global ShowUICommand or HideUICommand, sent to the world of the
 * entity that runs it.
 */
#include "Scripts/Commands/UI.h"
#include "foundation/Fields.h"
#include "framework/core/World.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Systems {

/// [UI, Action] Lets designers show or hide a window from an entity's actions.
struct ShowHideUIAction final : ActionOf<ShowHideUIAction> {
    static FieldTable Fields() {
        // Fields listed here are the ones the table offers for configuration; a new field has to
        // be added to it as well.
        return foundation::TableOf<&ShowHideUIAction::UIIdentifier, &ShowHideUIAction::IsMultyple,
                                   &ShowHideUIAction::Show>();
    }
    void Action(Entity& entity) const override {
        if (Show)
            entity.World->Command(ShowUICommand{.UIViewType = UIIdentifier, .MultyView = IsMultyple});
        else
            entity.World->Command(HideUICommand{UIIdentifier});
    }

    foundation::Needed<Runhost::UIIdentifier> UIIdentifier;
    // Matters only while Show is true, since the hide command does not carry it.
    bool IsMultyple = false;
    bool Show = true;
};

}   // namespace Systems
