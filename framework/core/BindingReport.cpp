/*
 * Reports what a system registers when it is bound. The constructor binds the system to a
 * temporary entity, collects its listeners, request providers and injected fields, then unbinds it
 * and collects again. RequiredComponents binds nothing and only walks the field list.
 */
#include "framework/core/BindingReport.h"

#include "framework/core/Injected.h"
#include "framework/core/World.h"

namespace VOSKFramework::Core {

BindingReport::BindingReport(const foundation::Ref<BaseSystem>& system) {
    Entity& entity = Entity::Get("Bound");
    system->Owner = &entity;   // the system is not added to the entity, because its InitSystem may need a whole game
    entity.Bind(*system);
    const auto registrations = RegistrationsOf(*system);
    GlobalCommands = registrations.global;
    LocalCommands = registrations.local;
    Bound = registrations.AsLines();
    for (const auto* field = system->firstField; field; field = field->next)
        Bound.push_back((field->source == InjectedField::Source::Owner ? "required " : "single ") +
                        std::string(field->type.Name));

    // The second lookup shows which registrations outlast Unbind. It must run before Dispose,
    // since it reaches the world and the local listeners through the owner.
    entity.Unbind(*system);
    Unbound = RegistrationsOf(*system).AsLines();
    entity.Dispose();
}

BindingReport::Names BindingReport::RequiredComponents(const BaseSystem& system) {
    Names names;
    const auto add = [&](const InjectedField* field, const InjectedField* end) {
        for (; field != end; field = field->next)
            if (field->source == InjectedField::Source::Owner) names.push_back(field->type.Name);
    };
    // The fields form one chain, and ownFields points to a link in it. The part from there on is
    // named first, then the part before it: with A, B, C and the link at C, the order is C, A, B.
    add(*system.ownFields, nullptr);
    add(system.firstField, *system.ownFields);
    return names;
}

BindingReport::Registrations BindingReport::RegistrationsOf(const BaseSystem& system) {
    Registrations found;
    const auto add = [&](Names& names, const detail::Listener& listener) {
        // The lists hold entries of other systems too, so each is matched by address.
        if (listener.system == &system) names.push_back(detail::MessageName(listener.message));
    };
    World& world = *system.Owner->World;
    for (int message = 0; message < detail::MessageCount(); ++message)
        world.listeners[static_cast<std::size_t>(message)].ForEach([&](const auto& one) { add(found.global, one); });
    system.Owner->listeners.ForEach([&](const auto& one) { add(found.local, one); });
    for (const auto& one : world.requestProviders) add(found.provided, one);
    return found;
}

BindingReport::Lines BindingReport::Registrations::AsLines() const {
    Lines lines;
    for (const auto name : global) lines.push_back("global " + std::string(name));
    for (const auto name : local) lines.push_back("local " + std::string(name));
    for (const auto name : provided) lines.push_back("provides " + std::string(name));
    return lines;
}

}   // namespace VOSKFramework::Core
