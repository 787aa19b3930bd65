#pragma once

#include "Scripts/Commands/Enemies.h"
#include "Scripts/Components/Enemies/CrowdComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

/// [Enemy, Movement] Moves a column down by one row: each body takes over the neighbours of the body under it.
class ContactSystem final : public SystemOf<ContactSystem, BaseSystem, IReactCommand<UpdateAboveContactCommand>> {
public:
    void CommandReact(const UpdateAboveContactCommand& command) override;

private:
    Required<ContactInfoComponent> contacts{this};
};

}   // namespace Systems
