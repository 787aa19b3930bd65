// A kind of entity as designers describe it: its components and its systems, in order.
//
//     assets/containers/Troll.json
//     {"components": ["EnemyTagComponent", {"type": "HealthComponent", "values": {"baseValue": 30}}],
//      "systems": ["HealthSystem", "MoveSystem"]}
//
// A container may inherit from others. Its own entries come first and override inherited ones:
//
//     {"type": "ActorReferenceContainer", "references": ["Troll"],
//      "components": [{"type": "HealthComponent", "values": {"baseValue": 300}}]}
#pragma once

#include "engine/assets/Assets.h"
#include "framework/engine-binding/containers/BluePrints.h"

#include <vector>

namespace VOSKFramework::Runhost {

struct ComponentsSystemsHolder {
    static foundation::FieldTable Fields();
    std::vector<ComponentBluePrint> components;
    std::vector<SystemBaseBluePrint> systems;
};

class EntityContainer : public engine::AssetOf<EntityContainer> {
public:
    static constexpr std::string_view folder = "containers";
    static foundation::FieldTable Fields();
    bool IsUsualType() const override;
    void OnLoaded() override;

    // Fills the entity; the caller initialises it. Components and systems that need an actor are skipped if the entity
    // has none, so bind the actor first. If `pure`, skip the check for an actor.
    virtual void Init(Core::Entity& entity, bool pure = false) const;

    std::int32_t ContainerIndex() const { return Id(); }

    // These lists include inherited entries.
    const std::vector<ComponentBluePrint>& Components() const { return All().components; }
    const std::vector<SystemBaseBluePrint>& Systems() const { return All().systems; }

    // ---- what designers have set, read without an entity ----

    // The first component that is a T, which may be a base class or an interface; null if there is none.
    template <class T> const T* GetComponent() const {
        return GetComponent<T>([](const T&) { return true; });
    }
    template <class T, class Matches> const T* GetComponent(Matches matches) const {
        for (const ComponentBluePrint& bluePrint : Components())
            if (const auto* found = dynamic_cast<const T*>(&bluePrint.GetVOSKComponent()); found && matches(*found))
                return found;
        return nullptr;
    }
    template <class T> std::vector<const T*> GetComponents() const {
        std::vector<const T*> found;
        GetComponent<T>([&](const T& component) { return found.push_back(&component), false; });
        return found;
    }
    template <class T> bool IsHaveComponent() const { return GetComponent<T>() != nullptr; }
    bool ContainsComponent(std::int32_t typeHash, bool checkOnlyThisContainer = false) const;
    bool IsHaveSystem(std::int32_t typeHash) const;                                 // in its own list
    const ComponentBluePrint* GetComponentBluePrint(std::int32_t typeHash) const;   // from its own list

    // New objects for the entries of the container's own lists.
    std::vector<foundation::Ref<Core::BaseComponent>> GetComponentsInstances() const;
    std::vector<foundation::Ref<Core::BaseSystem>> GetSystemsInstances() const;

    // ---- editing ----

    // Take the entry of the element's type off the container's own list; an inherited one stays. A container that
    // inherits from this one follows after its RemoveReferences.
    void RemoveComponent(const ComponentBluePrint& element);
    void RemoveSystem(const SystemBaseBluePrint& element);

protected:
    virtual const ComponentsSystemsHolder& All() const { return holder; }
    virtual void OnEdited() {}
    void Fill(Core::Entity& entity, bool pure) const;

    ComponentsSystemsHolder holder;
};

// The base of the containers that an Actor can name.
class ActorContainer : public engine::AssetOf<ActorContainer, EntityContainer> {};

// Shared entries for other containers to inherit. No entity is made from a preset.
class PresetContainer final : public engine::AssetOf<PresetContainer, EntityContainer> {};

/// [VOSK, Containers] Inherits the components and systems of other containers; its own entries override theirs.
class ActorReferenceContainer final : public engine::AssetOf<ActorReferenceContainer, ActorContainer> {
public:
    static foundation::FieldTable Fields();
    void OnLoaded() override;
    void Init(Core::Entity& entity, bool pure = false) const override;

    void RemoveReferences() { progress = Progress::None; }   // the next read merges the lists again

    std::vector<engine::AssetRef<EntityContainer>> references;   // earlier references win

protected:
    const ComponentsSystemsHolder& All() const override;
    void OnEdited() override { RemoveReferences(); }

private:
    void Merge() const;

    enum class Progress { None, Merging, Done };
    mutable Progress progress = Progress::None;   // merged lazily: a reference may still be loading
    mutable ComponentsSystemsHolder merged;
};

/// [VOSK, Containers] "this container can inject containers depends from predicates, attention pls - we not overlook is
/// have components in conditionals containers "
/// [VOSK, Containers] we inject first container with all predicates ready
class ConditionalContainer final : public engine::AssetOf<ConditionalContainer, ActorContainer> {
public:
    struct ConditionsAndContainer {
        static foundation::FieldTable Fields();
        std::vector<PredicateBluePrint> predicates;
        foundation::Needed<engine::AssetRef<EntityContainer>> container;
    };

    static foundation::FieldTable Fields();
    void OnLoaded() override;
    void Init(Core::Entity& entity, bool pure = false) const override;

    std::vector<ConditionsAndContainer> conditions;

private:
    void CheckForCycles(std::vector<const ConditionalContainer*> path) const;
};

}   // namespace VOSKFramework::Runhost
