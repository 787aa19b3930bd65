// The parts of a scene object: sprites, colliders and scripts alike are behaviours.
//
//     class Wheel final : public BehaviourOf<Wheel> {
//     public:
//         void OnFrame() override;
//         static foundation::FieldTable Fields();
//         float radius = 1;
//     };
//
// The declaration is all: prefabs name the type, and only hooks that it overrides are called.
#pragma once

#include "engine/scene/Handle.h"
#include "foundation/Registry.h"

#include <cstdint>
#include <type_traits>

namespace engine {

class Collider;
class Contact;
class Placement;
class SceneObject;
class Transform;

class Behaviour : public Living {
public:
    SceneObject& Object() const { return *object; }
    Transform& GetTransform() const;

    // Enabled, and its object and all ancestors are active.
    bool IsActive() const { return isActive && IsAlive(); }
    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool enabled);

    virtual void OnCreated() {}   // once, at the first activation, within the call that activates it
    virtual void OnEnabled() {}
    virtual void OnStart() {}   // once, before the first of the three hooks below
    virtual void OnPhysicsStep() {}
    virtual void OnFrame() {}
    virtual void OnLateFrame() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}   // only after OnCreated

    // If true, OnDestroyed is called even when the object was never active.
    virtual bool AlwaysHearsOfDestruction() const { return false; }

    virtual void OnCollisionBegin(const Contact&) {}
    virtual void OnCollisionEnd(const Contact&) {}
    virtual void OnTriggerBegin(Collider&) {}
    virtual void OnTriggerEnd(Handle<Collider>) {}   // null when the other one was destroyed

    virtual void OnApplicationFocus(bool /*hasFocus*/) {}
    virtual void OnApplicationPause(bool /*isPaused*/) {}
    virtual void OnApplicationQuit() {}   // before anything is disabled

    // Called on a prefab's behaviour when it loads, with a variant's overrides applied. Fails if its fields disagree.
    virtual void CheckFields(const foundation::Where&) const {}

    virtual const foundation::TypeRecord& GetTypeRecord() const = 0;
    virtual std::uint32_t Hooks() const = 0;
    virtual int ExecutionOrder() const { return 0; }   // lower ones are called earlier, then the hierarchy decides
    virtual const Placement* GetPlacement() const {
        return nullptr;
    }   // non-null if the behaviour positions its object

private:
    friend class Prefab;
    friend class Scene;
    friend class SceneObject;

    SceneObject* object = nullptr;   // null in a template
    bool isEnabled = true;
    bool isActive = false;
    bool isCreated = false;
    bool isStarted = false;
};

enum Hook : std::uint32_t {
    PhysicsStepHook = 1,
    FrameHook = 2,
    LateFrameHook = 4,
    StartHook = 8,
    ApplicationHook = 16,
};

template <class Self, class Base = Behaviour> class BehaviourOf : public foundation::Listed<Self, Behaviour, Base> {
public:
    std::uint32_t Hooks() const override {
        return (Overrides<decltype(&Self::OnPhysicsStep)>() ? PhysicsStepHook : 0) |
               (Overrides<decltype(&Self::OnFrame)>() ? FrameHook : 0) |
               (Overrides<decltype(&Self::OnLateFrame)>() ? LateFrameHook : 0) |
               (Overrides<decltype(&Self::OnStart)>() ? StartHook : 0) |
               (OverridesApplicationHook() ? ApplicationHook : 0);
    }

private:
    // The address of a member function names the class that declared it last.
    template <class Member> static constexpr bool Overrides() { return !std::is_same_v<Member, void (Behaviour::*)()>; }
    static constexpr bool OverridesApplicationHook() {
        return Overrides<decltype(&Self::OnApplicationQuit)>() ||
               !std::is_same_v<decltype(&Self::OnApplicationFocus), void (Behaviour::*)(bool)> ||
               !std::is_same_v<decltype(&Self::OnApplicationPause), void (Behaviour::*)(bool)>;
    }
};

}   // namespace engine
