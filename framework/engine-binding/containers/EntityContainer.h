// A kind of entity as designers describe it: its components and its systems, in order.
//
//     assets/containers/Troll.json
//     {"components": ["EnemyTagComponent", {"type": "HealthComponent", "values": {"baseValue": 30}}],
//      "systems": ["HealthSystem", "MoveSystem"]}
//
// One may build on others. Its own entries come first and stand in place of theirs:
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

    // Fills the entity, which the caller then makes live. What needs an actor is left out when the entity has none:
    // so the actor comes first. `pure` spares that look.
    virtual void Init(Core::Entity& entity, bool pure = false) const;

    std::int32_t ContainerIndex() const { return Id(); }

    // With those that it takes over from others.
    const std::vector<ComponentBluePrint>& Components() const { return All().components; }
    const std::vector<SystemBaseBluePrint>& Systems() const { return All().systems; }

    // ---- what designers have set, read without an entity ----

    // The first that is a T, which may be a base or an interface; null when there is none.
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

protected:
    virtual const ComponentsSystemsHolder& All() const { return holder; }
    void Fill(Core::Entity& entity, bool pure) const;

    ComponentsSystemsHolder holder;
};

// What an Actor may name as its own: all kinds but the base.
class ActorContainer : public engine::AssetOf<ActorContainer, EntityContainer> {};

// Parts for others to build on; no entity is made of it.
class PresetContainer final : public engine::AssetOf<PresetContainer, EntityContainer> {};

class ActorReferenceContainer final : public engine::AssetOf<ActorReferenceContainer, ActorContainer> {
public:
    static foundation::FieldTable Fields();
    void OnLoaded() override;
    void Init(Core::Entity& entity, bool pure = false) const override;

    std::vector<engine::AssetRef<EntityContainer>> references;   // the first one with a type gives it

protected:
    const ComponentsSystemsHolder& All() const override;

private:
    void Merge() const;

    enum class Progress { None, Merging, Done };
    mutable Progress progress = Progress::None;   // on first use: a reference may still be read when this one is
    mutable ComponentsSystemsHolder merged;
};

// Fills an entity from the first of its containers whose predicates all agree, and then from its own lists.
class ConditionalContainer final : public engine::AssetOf<ConditionalContainer, ActorContainer> {
public:
    struct ConditionsAndContainer {
        static foundation::FieldTable Fields();
        std::vector<PredicateBluePrint> predicates;
        foundation::Needed<engine::AssetRef<EntityContainer>> container;
    };

    static foundation::FieldTable Fields();
    void Init(Core::Entity& entity, bool pure = false) const override;

    std::vector<ConditionsAndContainer> conditions;
};

}   // namespace VOSKFramework::Runhost
