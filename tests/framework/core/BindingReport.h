// What a system is bound to, read from the lists that it has entered and the fields that were filled:
// "local HealCommand", "global ResetStateCommand", "provides IRequestProvider<int>", "required HealthComponent",
// "single GameStateComponent".
#pragma once

#include "framework/core/Injected.h"
#include "framework/core/World.h"

#include <string>
#include <vector>

namespace VOSKFramework::Core {

class BindingReport {
public:
    using Lines = std::vector<std::string>;

    explicit BindingReport(const foundation::Ref<BaseSystem>& system) {
        Entity& entity = Entity::Get("Bound");
        system->Owner = &entity;   // no more than that: its hooks may ask for a whole game
        entity.Bind(*system);
        Bound = Registrations(*system);
        for (auto* field = system->firstField; field; field = field->next)
            Bound.push_back((field->source == InjectedField::Source::Owner ? "required " : "single ") +
                            std::string(field->type.Name));

        entity.Unbind(*system);
        Unbound = Registrations(*system);
        entity.Dispose();
    }

    Lines Bound, Unbound;   // the second is what it has failed to leave

private:
    static Lines Registrations(const BaseSystem& system) {
        Lines lines;
        const auto add = [&](std::string_view kind, const detail::Listener& listener) {
            if (listener.system == &system)
                lines.push_back(std::string(kind) + std::string(detail::MessageName(listener.message)));
        };
        World& world = *system.Owner->World;
        for (int message = 0; message < detail::MessageCount(); ++message)
            world.listeners[static_cast<std::size_t>(message)].ForEach([&](const auto& one) { add("global ", one); });
        system.Owner->listeners.ForEach([&](const auto& one) { add("local ", one); });
        for (const auto& one : world.requestProviders) add("provides ", one);
        return lines;
    }
};

}   // namespace VOSKFramework::Core
