// Names of the game's concepts, which designers choose from lists: weapons, counters, windows, animations.
//
// assets/identifiers.json has a list for each kind: {"WeaponIdentifier": ["LaserGun", "Saw"]}. A field takes the names
// of its own kind only. In code an identifier is the hash of its name, whatever its kind:
//
//     class WeaponTagComponent final : public BaseComponent {
//     public:
//         static FieldTable Fields();
//         WeaponIdentifier WeaponId;
//     };
//     if (tag.WeaponId == Identifiers::LaserGun) ...   // Scripts/VOSKGenerated/AssetNames.h
#pragma once

#include "foundation/FieldTable.h"
#include "foundation/TypeHash.h"

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

namespace VOSKFramework::Runhost {

struct IdentifierContainer {   // takes the names of all kinds
    std::int32_t Id = 0;       // 0: none
    constexpr operator std::int32_t() const { return Id; }
};

constexpr bool EqualsIdentifiers(IdentifierContainer a, IdentifierContainer b) { return a.Id == b.Id; }

struct AbilityTypeIdentifier : IdentifierContainer {};
struct ActionIdentifier : IdentifierContainer {};
struct AdPlacementIdentifier : IdentifierContainer {};
struct AdditionalAbilityIdentifier : IdentifierContainer {};
struct AdditionalCanvasIdentifier : IdentifierContainer {};
struct AnimationEventIdentifier : IdentifierContainer {};
struct AnimationIdentifier : IdentifierContainer {};
struct AnimatorParameterIdentifier : IdentifierContainer {};
/// [VOSK, Animation] Names a state of an animator in designer data.
struct AnimatorStateIdentifier : IdentifierContainer {};
struct CounterIdentifierContainer : IdentifierContainer {};
struct DamageIdentifier : IdentifierContainer {};
struct DrawRuleIdentifier : IdentifierContainer {};
struct EnemyTypeIdentifier : IdentifierContainer {};
struct FXIdentifier : IdentifierContainer {};
struct GameStateIdentifier : IdentifierContainer {};
struct InputIdentifier : IdentifierContainer {};
struct LayerIdentifier : IdentifierContainer {   // takes the names of the layers of scene objects
    int LayerID = -1;
};
struct MenuSectionIdentifier : IdentifierContainer {};
struct ModifierIdentifier : IdentifierContainer {};
struct ParsingIdentifier : IdentifierContainer {};
struct ParticlesTargetIdentifier : IdentifierContainer {};
struct PurchaseIdentifier : IdentifierContainer {};
struct RoadLineIdentifier : IdentifierContainer {};
struct ScenarioAnimationIdentifier : IdentifierContainer {};
struct SpawnPointTypeIdentifier : IdentifierContainer {};
/// [VOSK, Strategy] Names a strategy, so that data can choose one among those an entity holds.
struct StrategyIdentifier : IdentifierContainer {};
struct TimerIdentifier : IdentifierContainer {};
struct TutorialIdentifier : IdentifierContainer {};
struct TutorialPlaceIdentifier : IdentifierContainer {};
struct UIAccessIdentifier : IdentifierContainer {};
struct UIGroupIdentifier : IdentifierContainer {};
struct UIIdentifier : IdentifierContainer {};
struct UIPointIdentifier : IdentifierContainer {};
struct UpgradeIdentifier : IdentifierContainer {};
struct VisualStyleIdentifier : IdentifierContainer {};
struct WeaponIdentifier : IdentifierContainer {};

void ReadIdentifier(const foundation::Json& json, std::string_view kind, IdentifierContainer& value,
                    const foundation::Where& where);
std::string NameOfIdentifier(std::int32_t id);   // empty for an unknown id

}   // namespace VOSKFramework::Runhost

template <std::derived_from<VOSKFramework::Runhost::IdentifierContainer> T> struct foundation::ValueCodec<T> {
    static void Read(const Json& json, T& value, const Where& where) {
        VOSKFramework::Runhost::ReadIdentifier(json, TypeName<T>(), value, where);
    }
    static std::string Write(const T& value) { return VOSKFramework::Runhost::NameOfIdentifier(value.Id); }
};
template <> struct foundation::ValueCodec<VOSKFramework::Runhost::LayerIdentifier> {
    static void Read(const Json& json, VOSKFramework::Runhost::LayerIdentifier& value, const Where& where);
    static std::string Write(const VOSKFramework::Runhost::LayerIdentifier& value);
};
