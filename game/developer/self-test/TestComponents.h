// Components with fixed values, on which tests check the framework with the game's own type tables.
#pragma once

#include "engine/assets/Assets.h"
#include "framework/core/counters/CounterComponents.h"
#include "framework/engine-binding/Names.h"

namespace Strategies {
class Strategy;
}
namespace VOSKFramework::Runhost {
class EntityContainer;
}

namespace Components {

/// [Test]
class DrawTestTagComponent final : public BaseComponent, public IWorldSingleComponent {};

/// [Test, Weapon] Names a weapon that a developer wants to try on a tower block.
class WeaponForBlockTestComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    AssetRef<EntityContainer> WeaponContainer;
};

/// [NONE]
class CheckTwoComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float CheckValue = 2;
};

// The counter that StressTestReactsSystem watches.
class TestReactComponent final : public BaseComponent, public ICounter<> {
public:
    std::int32_t Id() const override { return 0; }
};

/// [Test] Shows whether the framework has initialised it.
class TestInitComponent final : public BaseComponent {
public:
    void Init() override { InitValue = true; }
    bool InitValue = false;
};

// A modifiable counter that counts the calls of its initialisation hooks.
class BaseTestCounterComponent : public ModifiableFloatCounterComponent {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return 10; }
    float SetupValue() const override { return 11; }
    void AfterInit() override { ++InitCount; }

    AssetRef<Strategies::Strategy> Strategy;
    int InitCount = 0;
};

/// [Test, Counters] Counts both Init and AfterInit, so a test expects 2 after one initialisation.
class TestComponent final : public BaseTestCounterComponent {
public:
    static FieldTable Fields();
    void Init() override {
        BaseTestCounterComponent::Init();
        ++InitCount;
    }
};

/// [Test, Counters] The test counter as a world's single component. It does not count Init.
class TestWorldSingleComponent final : public BaseTestCounterComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void AfterEntityInit() { ++InitCount; }
};

}   // namespace Components
