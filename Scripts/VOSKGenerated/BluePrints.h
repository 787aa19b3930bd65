// The blueprints of all listed components and systems by name: `HealthComponentBluePrint`.
#pragma once

#include "framework/engine-binding/containers/BluePrints.h"

namespace Components {
// Declarations are enough here, because the aliases below only name these classes as template
// arguments.
#define COMPONENT(name) class name;
#include "Scripts/VOSKGenerated/Components.inc"
#undef COMPONENT
// The hand-written aliases at the end need these two names declared. Repeating a class declaration
// is harmless.
class AlreadyHaveWeaponUITagComponent;
class MainCameraComponent;
}   // namespace Components

namespace Systems {
// Systems have a namespace of their own, so the aliases below must qualify them differently from
// components.
#define SYSTEM(name) class name;
#include "Scripts/VOSKGenerated/Systems.inc"
#undef SYSTEM
class PurchaseCostHolderSystem;
}   // namespace Systems

namespace VOSKFramework::Runhost {

// The name is pasted together: HealthComponent gives HealthComponentBluePrint, which stands for
// ComponentBluePrintContainer<Components::HealthComponent>.
#define COMPONENT(name) using name##BluePrint = ComponentBluePrintContainer<Components::name>;
#include "Scripts/VOSKGenerated/Components.inc"
#undef COMPONENT
#define SYSTEM(name) using name##BluePrint = SystemBluePrint<Systems::name>;
#include "Scripts/VOSKGenerated/Systems.inc"
#undef SYSTEM

// Alternative names of three blueprints.
using AlreadyHaveBuyWeaponUITagComponentBluePrint =
    ComponentBluePrintContainer<Components::AlreadyHaveWeaponUITagComponent>;
using CameraComponentBluePrint = ComponentBluePrintContainer<Components::MainCameraComponent>;
using PurchaseCostHolderSystemSystemBluePrint = SystemBluePrint<Systems::PurchaseCostHolderSystem>;

}   // namespace VOSKFramework::Runhost
