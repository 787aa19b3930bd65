#include "tools/code-generator/ProgramTypes.h"

#include "Scripts/Components/Strategies/ActionsHolderComponents.h"
#include "foundation/Log.h"
#include "framework/core/BindingReport.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/containers/BluePrints.h"

#include <set>

namespace VOSKFramework::Core::Generator {

namespace {

// "DamageCommand<float>" becomes "DamageCommand`1".
std::string ShortName(std::string_view name) {
    int depth = 0, arguments = 0;
    for (const char letter : name) {
        depth += (letter == '<') - (letter == '>');
        if (depth == 1 && (letter == '<' || letter == ',')) ++arguments;
    }
    return std::string(name.substr(0, name.find('<'))) + (arguments ? "`" + std::to_string(arguments) : "");
}

TypeFacts& FindOrAdd(Types& types, const std::string& name) {
    const auto found = std::ranges::find(types, name, &TypeFacts::name);
    if (found != types.end()) return *found;
    return types.emplace_back(TypeFacts{.name = name, .isGeneric = name.find('`') != name.npos});
}

template <class... Interfaces> void AddInterfaces(TypeFacts& facts, const BaseComponent& component) {
    const auto add = [&](const void* part, std::string_view name) {
        if (part) facts.interfaces.emplace_back(name);
    };
    (add(dynamic_cast<const Interfaces*>(&component), foundation::TypeName<Interfaces>()), ...);
}

TypeFacts ComponentFacts(const ComponentMaskAndIndex& type) {
    TypeFacts facts{std::string(type.Name), "Components", {"IComponent"}, {{"BaseComponent"}}};
    // The texts depend on the packing hooks, and on interfaces whose names contain a component's name.
    AddInterfaces<IBeforeSerializationComponent, IAfterSerializationComponent, Components::IActionsHolderComponent,
                  Components::IItemTagComponent>(facts, *foundation::Ref<BaseComponent>(type.Create()));
    return facts;
}

void AddCommand(Types& types, std::string_view name, const char* interface) {
    auto& command = FindOrAdd(types, ShortName(name));
    command.nameSpace = "Commands";
    command.kind = TypeFacts::Kind::Value;
    for (const char* marker : {"ICommand", interface})
        if (!command.IsAssignableTo(marker)) command.interfaces.emplace_back(marker);
}

void AddCommands(Types& types) {
    const foundation::Log::Capture ignored;   // the systems report that the empty world lacks their single components
    for (const auto* type : listedSystems) {
        const BindingReport report(type->Create());
        for (const auto name : report.GlobalCommands) AddCommand(types, name, "IGlobalCommand");
        for (const auto name : report.LocalCommands) AddCommand(types, name, "ICommand");
    }
}

void AddPredicates(Types& types) {
    std::set<std::string> names;
    for (const auto& [hash, record] : foundation::Registry<Runhost::IPredicate>::All()) names.emplace(record.name);
    for (const auto& name : names) types.push_back({name, "Predicates", {"IPredicate"}});
}

// A component or system that is documented but not listed is no type of this program, and is left out.
void AddDocumentation(Types& types) {
    for (auto& type : DocumentedTypes())
        if (type.Kind == DocumentationType::Common || std::ranges::count(types, type.Name, &TypeFacts::name))
            FindOrAdd(types, type.Name).documentation = std::move(type.Attributes);
}

}   // namespace

Types ProgramTypes() {
    Types types;
    for (const auto* type : listedComponents) types.push_back(ComponentFacts(*type));
    for (const auto* type : listedSystems)
        types.push_back({std::string(type->Name), "Systems", {"ISystem"}, {{"BaseSystem"}}});
    AddCommands(types);
    AddPredicates(types);
    AddDocumentation(types);
    return types;
}

}   // namespace VOSKFramework::Core::Generator
