// Works out what the contents of an entity container require. It changes no container and reports nothing:
// RequirementsTest holds the game's containers against its answers.
#pragma once

#include "tools/code-generator/TypeFacts.h"

#include <span>

namespace Systems {
class IAbility;
}

namespace VOSKFramework::Runhost {

class EntityContainer;

// Marks for editors. No type of the game carries them.
struct RequiredOnOwnerAttribute {};
struct RequiredPredicates {
    const std::vector<std::string> neededTypes;
};

class RequirementChecker {
public:
    using Types = Core::Generator::Types;

    RequirementChecker() = delete;

    // The names of the required types: for each system and then each component, its RequiredAtContainer and then its
    // Required fields, those of its bases last. Repeats and types that the container holds stay in, and requirements
    // are not followed further.
    static std::vector<std::string_view> RequiredTypes(const EntityContainer& actorContainer);

    // The blueprint class of each required type. A base or an interface stands for the first component and the first
    // system among `types` that derive from it; if there is none, it adds nothing.
    static std::vector<std::string> RequiredAtContainerBPs(const EntityContainer& actorContainer, const Types& types);

    // Whether one of `types` derives directly from the blueprint base of `t`.
    static bool IsAlrdyHaveComponentBluePrint(const Types& types, std::string_view t);
    static bool IsAlrdyHaveSystemBluePrint(const Types& types, std::string_view t);
    static bool IsAlrdyHaveAbilityuBluePrint(const Types& types, std::string_view t);

    // Throws unless the member is a field, a property or an event.
    static const Core::Generator::TypeReference& GetMemberUnderlyingType(const Core::Generator::MemberFacts& member);

    // Entry points for an editor that completes containers. They do nothing.
    static void CheckRequirements(const EntityContainer&) {}
    static void CheckRequiredOnOwnerComponent(std::span<Systems::IAbility* const>, std::string_view /*assetID*/) {}
};

}   // namespace VOSKFramework::Runhost
