// What a system binds to, read from the listener lists that it enters and from its injected fields. For tools and
// tests.
#pragma once

#include "framework/core/System.h"

#include <string>
#include <string_view>
#include <vector>

namespace VOSKFramework::Core {

class BindingReport {
public:
    using Lines = std::vector<std::string>;
    using Names = std::vector<std::string_view>;

    // Binds the system to a temporary entity of the default world, and unbinds it again. It is not initialised.
    explicit BindingReport(const foundation::Ref<BaseSystem>& system);

    // The types of the system's Required fields, its own before those of its bases. This needs no world.
    static Names RequiredComponents(const BaseSystem& system);

    // "global ResetStateCommand", "local HealCommand", "provides IRequestProvider<int>", "required HealthComponent",
    // "single GameStateComponent"
    Lines Bound;
    Lines Unbound;   // the registrations that remained after unbinding; there should be none
    Names GlobalCommands, LocalCommands;

private:
    struct Registrations {
        Names global, local, provided;
        Lines AsLines() const;
    };

    static Registrations RegistrationsOf(const BaseSystem& system);
};

}   // namespace VOSKFramework::Core
