#include "tools/code-generator/containers/RequirementChecker.h"

#include "framework/core/BindingReport.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "tools/code-generator/CodeGenerator.h"

namespace VOSKFramework::Runhost {

namespace {

using Core::Generator::MemberFacts;
using Core::Generator::TypeFacts;

bool HasBluePrint(const RequirementChecker::Types& types, std::string_view baseName, std::string_view t) {
    return std::ranges::any_of(types, [&](const TypeFacts& type) {
        if (type.bases.empty()) return false;
        const auto& base = type.bases.front();
        return base.name.find(baseName) != base.name.npos && std::ranges::count(base.arguments, t) > 0;
    });
}

}   // namespace

std::vector<std::string_view> RequirementChecker::RequiredTypes(const EntityContainer& actorContainer) {
    std::vector<std::string_view> required;
    const auto add = [&](const auto& names) { required.insert(required.end(), names.begin(), names.end()); };
    for (const auto& system : actorContainer.Systems()) {
        add(system.Type().RequiredAtContainer);
        add(Core::BindingReport::RequiredComponents(*system.GetSystemInstance()));
    }
    for (const auto& component : actorContainer.Components()) add(component.Type().RequiredAtContainer);
    return required;
}

std::vector<std::string> RequirementChecker::RequiredAtContainerBPs(const EntityContainer& actorContainer,
                                                                    const Types& types) {
    std::vector<std::string> bluePrints;
    const auto addFirst = [&](const auto& matches) {
        const auto found = std::ranges::find_if(types, matches);
        if (found != types.end()) bluePrints.push_back(found->name + Core::Generator::CodeGenerator::BluePrint);
        return found != types.end();
    };
    for (const auto name : RequiredTypes(actorContainer)) {
        if (addFirst(
                [&](const TypeFacts& type) { return type.name == name && (type.IsComponent() || type.IsSystem()); }))
            continue;
        addFirst([&](const TypeFacts& type) { return type.IsComponent() && type.IsAssignableTo(name); });
        addFirst([&](const TypeFacts& type) { return type.IsSystem() && type.IsAssignableTo(name); });
    }
    return bluePrints;
}

bool RequirementChecker::IsAlrdyHaveComponentBluePrint(const Types& types, std::string_view t) {
    return HasBluePrint(types, "ComponentBluePrintContainer", t);
}
bool RequirementChecker::IsAlrdyHaveSystemBluePrint(const Types& types, std::string_view t) {
    return HasBluePrint(types, "SystemBluePrint", t);
}
bool RequirementChecker::IsAlrdyHaveAbilityuBluePrint(const Types& types, std::string_view t) {
    return HasBluePrint(types, "AbilityContainerBluePrint", t);
}

const Core::Generator::TypeReference& RequirementChecker::GetMemberUnderlyingType(const MemberFacts& member) {
    if (member.kind == MemberFacts::Kind::Method)
        throw std::invalid_argument("member: MemberInfo must be if type FieldInfo, PropertyInfo or EventInfo");
    return member.type;
}

}   // namespace VOSKFramework::Runhost
