/*
 * Collects facts about the game's types from the running program: components are created and cast,
 * systems are bound to report their commands, and predicates come from their registry.
 * ProgramTypes joins the parts into one list. Commands are gathered in a list of their own, so
 * that sorting them leaves the components and systems in their listed order. FindOrAdd looks a
 * type up by name, which lets several sources add to one record.
 */
#include "tools/code-generator/ProgramTypes.h"

#include "Scripts/Commands/Combat.h"
#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Gestures.h"
#include "Scripts/Commands/Overlays.h"
#include "Scripts/Commands/Tutorial.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Strategies/ActionsHolderComponents.h"
#include "foundation/Log.h"
#include "foundation/PackedFields.h"
#include "framework/core/BindingReport.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "tools/code-generator/TypeNames.h"

#include <set>

namespace VOSKFramework::Core::Generator {

namespace {

// The reference points into the vector and is valid only until the next type is added. A backtick
// in the name, as in AfterCommand`1, marks a generic type.
TypeFacts& FindOrAdd(Types& types, const std::string& name) {
    const auto found = std::ranges::find(types, name, &TypeFacts::name);
    if (found != types.end()) return *found;
    return types.emplace_back(TypeFacts{.name = name, .isGeneric = name.find('`') != name.npos});
}

// Casts a real instance, so interfaces that the component inherits are found too. A cast that
// yields null adds nothing.
template <class... Interfaces> void AddInterfaces(TypeFacts& facts, const BaseComponent& component) {
    const auto add = [&](const void* part, std::string_view name) {
        if (part) facts.interfaces.emplace_back(name);
    };
    (add(dynamic_cast<const Interfaces*>(&component), foundation::TypeName<Interfaces>()), ...);
}

TypeFacts ComponentFacts(const ComponentMaskAndIndex& type) {
    // IComponent and BaseComponent are given to each one outright, and only the interfaces named
    // below are tested for.
    TypeFacts facts{std::string(type.Name), "Components", {"IComponent"}, {{"BaseComponent"}}};
    // The texts depend on the packing hooks, and on interfaces whose names contain a component's name.
    AddInterfaces<IBeforeSerializationComponent, IAfterSerializationComponent, Components::IActionsHolderComponent,
                  Components::IAsyncActionsHolderComponent, Components::IItemTagComponent>(
        facts, *foundation::Ref<BaseComponent>(type.Create()));
    // Only packed members are listed, each with its key, so all of them have a queue.
    for (const auto* member : foundation::PackedMembers(type.Fields()))
        facts.members.push_back({std::string(member->name), ParseTypeName(member->typeName), member->key});
    return facts;
}

// May be called repeatedly for one command, as several systems can hear it. The record is made
// once and gathers the markers, so a command heard both ways ends up with both.
void AddCommand(Types& types, std::string_view name, const char* interface) {
    auto& command = FindOrAdd(types, ParseTypeName(name).name);
    command.nameSpace = "Commands";
    // GatherAssembly looks for commands among value types only.
    command.kind = TypeFacts::Kind::Value;
    // The test inside the loop prevents repeats, also when the interface is ICommand itself and
    // the loop meets it twice.
    for (const char* marker : {"ICommand", interface})
        if (!command.IsAssignableTo(marker)) command.interfaces.emplace_back(marker);
}

template <class... Commands> void AddCommands(Types& types, const char* interface) {
    (AddCommand(types, foundation::TypeName<Commands>(), interface), ...);
}

constexpr std::string_view commandNames[]{
#include <CommandNames.inc>   // written by tools/gather-documentation
};

// No binding tells that these commands go to worlds. Any other that no system hears counts as one to entities.
void AddUnheardCommands(Types& types) {
    using namespace Commands;
    // The int arguments are arbitrary: only the generic name is kept, so AfterCommand<int> is
    // recorded as AfterCommand`1.
    AddCommands<AbilityOnCooldownCommand, ActorViewDisposedCommand, AfterCommand<int>, ApplicationFocusChangedCommand,
                ComponentReactByTypeGlobalCommand<int>, ForceProcessPurchaseCommand, HideAllUIExceptCommand,
                RemoveComponentReactByTypeGlobalCommand<int>, ResetCooldownsCommand, ScreenDragCommand,
                ScreenZoomCommand, ShowHPBarCommand, ShowUIAndHideOthersCommand, StartTutorialStepCommand,
                TutorialFinishedCommand, UpgradeEnergyCommand>(types, "IGlobalCommand");
    // Changes nothing for commands already recorded, since each has ICommand by then. Only names
    // new to the list become commands to entities.
    for (const auto name : commandNames) AddCommand(types, name, "ICommand");
}

// Sorted by name, because the order in which a system reports its commands depends on the linker.
Types CommandTypes() {
    Types commands;
    const foundation::Log::Capture ignored;   // the systems report that the empty world lacks their single components
    for (const auto* type : listedSystems) {
        const BindingReport report(type->Create());
        for (const auto name : report.GlobalCommands) AddCommand(commands, name, "IGlobalCommand");
        for (const auto name : report.LocalCommands) AddCommand(commands, name, "ICommand");
    }
    // Has to follow the loop over the systems and precede the sort, so that these commands are put
    // in order too.
    AddUnheardCommands(commands);
    std::ranges::sort(commands, {}, &TypeFacts::name);
    return commands;
}

void AddPredicates(Types& types) {
    // The registry is keyed by hash. The set puts the names in order and drops repeats.
    std::set<std::string> names;
    for (const auto& [hash, record] : foundation::Registry<Runhost::IPredicate>::All()) names.emplace(record.name);
    for (const auto& name : names) types.push_back({name, "Predicates", {"IPredicate"}});
}

// A component or system that is documented but not listed is no type of this program, and is left out.
void AddDocumentation(Types& types) {
    // Common types are added if they are new, while the other kinds must match a name already in
    // the list. If a type is documented twice, the later attributes replace the earlier.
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
    std::ranges::move(CommandTypes(), std::back_inserter(types));
    AddPredicates(types);
    // Runs last, because it compares the documented names with all the types gathered above.
    AddDocumentation(types);
    return types;
}

}   // namespace VOSKFramework::Core::Generator
