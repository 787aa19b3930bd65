// The battle window's buttons for the hero's abilities. Each updates its own look every frame. They look the hero up at
// each use, because he may die while the window is still open.
#pragma once

#include "Scripts/Components/Strategies/PredicatesComponent.h"
#include "engine/scene/Prefab.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <cstdint>

namespace Components {

class BaseAbilityButton : public Behaviour {
public:
    static FieldTable Fields();

protected:
    void ShowCostOf(const Entity& ability);
    float Alpha(bool isEnabled) const { return isEnabled ? 1 : inactiveAlpha; }

    foundation::Needed<Link<Button>> button;
    foundation::Needed<Link<Text>> energyCostText;
    foundation::Needed<Link<Image>> energyIcon, abilityIcon;
    foundation::Subscription click;
    bool isInit = false;

private:
    float inactiveAlpha = 0.5f;
};

// A button for one of the hero's active abilities, such as the grenade. The battle window tells it which.
class AbilityButtonMonoComponent final : public BehaviourOf<AbilityButtonMonoComponent, BaseAbilityButton> {
public:
    static FieldTable Fields();
    void OnCreated() override;
    void OnFrame() override;

    void Init(std::int32_t index);
    std::int32_t AbilityIndex() const { return abilityIndex; }

private:
    bool IsPlayerHasEnoughEnergy() const;
    void SetInteractable(bool enable);
    void AbilityReact();

    std::int32_t abilityIndex = 0;
};

// A button for an ultimate. It disappears for good once its show predicates fail, as when its last weapon has fallen.
class TowerAbilityButtonMonoComponent final : public BehaviourOf<TowerAbilityButtonMonoComponent, BaseAbilityButton> {
public:
    static FieldTable Fields();
    void OnCreated() override;
    void OnStart() override;
    void OnFrame() override;

    std::int32_t AbilityIndex() const { return ability ? ability->ContainerIndex() : 0; }

private:
    bool HideIfNotOffered();
    bool IsAbilityReady() const;
    void SetInteractable(bool enable);
    void AbilityReact();

    AssetRef<Sprite> activeSprite, inactiveSprite;
    PredicatesComponent showPredicatesComponent;
    AssetRef<EntityContainer> ability;   // "abilityIndex" in the data
};

}   // namespace Components
