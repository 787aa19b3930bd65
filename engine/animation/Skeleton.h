// Figures of movable parts, as designers write them:
//
//     {"bones": {"body": {"at": [0, 31]},
//                "head": {"on": "body", "at": [-2, 41]}},
//      "slots": {"body": {"sprite": "puppet-body"}, "head": {"sprite": "puppet-head"}},
//      "skins": {"festive": {"head": "puppet-hat"}},
//      "animations": {
//        "Nod": {"length": 0.5, "events": [{"time": 0.2, "name": "yes"}],
//                "bones": {"head": {"turn": [[0, 0], [0.2, 15, "OutBack"]]}}}}}
//
// Lengths are reference units with y up, angles degrees, times seconds. A bone stands where its parent carries it. A
// slot shows a sprite on a bone, that of its own name unless it says another; their list is the drawing order. Keys are
// [time, value, ease]: how far a part is from its place in the figure, and how it gets there from the key before. While
// an animation loops, its last key leads back to the first.
//
// With "base" a skeleton inherits from another one, and states only what differs.
#pragma once

#include "engine/animation/Named.h"
#include "engine/assets/Assets.h"
#include "engine/render/Sprite.h"
#include "engine/tween/Ease.h"

#include <glm/vec2.hpp>

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

template <class Value> struct Key {
    float time = 0;
    Value value{};
    Ease ease = Ease::InOutSine;
};
template <class Value> using Keys = std::vector<Key<Value>>;

struct Bone {
    std::string name, on;
    int parent = -1;
    glm::vec2 at{0}, scale{1};
    float turn = 0;
    static foundation::FieldTable Fields();
};

struct Slot {
    std::string name, on;
    int bone = -1;
    AssetRef<const Sprite> sprite;
    static foundation::FieldTable Fields();
};

// Replaces the sprites of some slots.
struct Skin {
    std::string name;
    std::map<std::string, AssetRef<const Sprite>> sprites;
    void Add(const Skin& other);
};

struct AnimationEvent {
    float time = 0;
    std::string name;
    const Asset* object = nullptr;   // in data "sounds/creak": any asset, by folder and name
    static foundation::FieldTable Fields();
};

struct BoneKeys {
    std::string name;
    int bone = -1;
    Keys<glm::vec2> at, scale;
    Keys<float> turn;
    static foundation::FieldTable Fields();
};

struct SlotKeys {
    std::string name;
    int slot = -1;
    Keys<AssetRef<const Sprite>> sprite;
    Keys<float> alpha;
    static foundation::FieldTable Fields();
};

struct Animation {
    std::string name;
    float length = 0;
    bool adds = false;   // additive: combines with lower tracks instead of overriding them
    Named<BoneKeys> bones;
    Named<SlotKeys> slots;
    std::vector<AnimationEvent> events;
    static foundation::FieldTable Fields();
};

class Skeleton final : public AssetOf<Skeleton> {
public:
    static constexpr std::string_view folder = "skeletons";
    void ReadJson(const foundation::Json& json, const foundation::Where& where) override;
    static foundation::FieldTable Fields();

    Named<Bone> bones;   // parents first
    Named<Slot> slots;
    Named<Skin> skins;
    Named<Animation> animations;

private:
    void ResolveNames(const foundation::Where& where);
    AssetRef<const Skeleton> base;
};

// An animation as data refers to it: "puppet/Nod".
class AnimationRef {
public:
    const Animation* get() const { return animation; }
    const Animation* operator->() const { return foundation::NotNull(animation); }
    const Animation& operator*() const { return *operator->(); }
    explicit operator bool() const { return animation != nullptr; }

private:
    template <class> friend struct foundation::ValueCodec;
    const Skeleton* skeleton = nullptr;
    const Animation* animation = nullptr;
};

}   // namespace engine

template <> struct foundation::ValueCodec<engine::AnimationRef> {
    static void Read(const Json& json, engine::AnimationRef& value, const Where& where);
    static Json Write(const engine::AnimationRef& value);
};
