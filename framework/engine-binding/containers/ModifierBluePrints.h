// Modifiers of counters as designers set them: {"value": 0.5, "calculationType": "Multiply"}
#pragma once

#include "engine/assets/Asset.h"
#include "framework/core/counters/Modifiers.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace VOSKFramework::Runhost {

// A component holds one as Ref<RunhostFloatModifier>, and each copy of the component has its own.
class RunhostFloatModifier final : public Core::BaseModifier<float> {
public:
    static foundation::FieldTable Fields();

    std::int32_t ModifierID() const override { return modifierIdentifier; }
    const foundation::Guid& ModifierGuid() const override;   // generated on first use, unless set in data
    void SetModifierGuid(const foundation::Guid& newGuid) { guid = newGuid; }
    Core::ModifierCalculationType GetCalculationType() const override { return calculationType; }
    Core::ModifierValueType GetModifierType() const override { return modifierType; }
    float GetValue() const override { return value; }
    void Modify(float& currentMod) const override;

    float value = 0;
    Core::ModifierCalculationType calculationType = Core::ModifierCalculationType::Add;
    Core::ModifierValueType modifierType = Core::ModifierValueType::Value;
    ModifierIdentifier modifierIdentifier;

private:
    mutable foundation::Guid guid;
};

// A modifier with a file and a name, which is its identifier: assets/modifiers/Frost.json
class ModifierBluePrintBase : public engine::Asset {
public:
    static constexpr std::string_view folder = "modifiers";
    virtual Core::IModifier<>* GetModifier() const = 0;
    template <class U> U* GetModifierWithCast() const {
        return dynamic_cast<U*>(GetModifier());
    }   // null for another type
};

class FloatModifierBluePrint final : public engine::AssetOf<FloatModifierBluePrint, ModifierBluePrintBase> {
public:
    static foundation::FieldTable Fields();
    void OnLoaded() override { modifier->modifierIdentifier.Id = Id(); }
    RunhostFloatModifier* GetModifier() const override { return modifier.get(); }

private:
    foundation::Ref<RunhostFloatModifier> modifier = new RunhostFloatModifier;
};

}   // namespace VOSKFramework::Runhost
