/*
 * Creates one entity per rule container and passes each reward on to the rules meant for it. Init
 * fills DrawRulesEntites, which Draw then searches, so a reward drawn before Init reaches no rule.
 */
#include "Scripts/Components/Economy/DrawRuleEntitiesHolderComponent.h"

#include "framework/engine-binding/actors/ActorExtentions.h"

namespace Components {

void DrawRuleEntitiesHolderComponent::Init() {
    BaseContainerHolderComponent::Init();
    for (const EntityContainer* const container : containers)
        DrawRulesEntites.Add(&Runhost::GetEntity(*container).Init());
}

void DrawRuleEntitiesHolderComponent::Draw(const Commands::DrawGlobalResourceRewardCommand& command) {
    const Commands::GlobalResourceRewardCommand& reward = command.GlobalResourceRewardCommand;
    for (const AliveEntity rule : DrawRulesEntites) {
        // A rule that has died can still be in the list; it is skipped, as is one without the tag.
        const auto* const tag = rule.IsAlive() ? rule.Entity->GetComponent<DrawRuleTagComponent>() : nullptr;
        if (tag && tag->DrawRuleIdentifiers == reward.DrawRule && tag->CounterIdentifierContainers == reward.CounterID)
            rule.Entity->Command(command);
    }
}

}   // namespace Components
