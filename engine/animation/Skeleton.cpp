/*
 * Reads skeletons from data and makes them ready for playing. A skeleton first copies what its
 * base has, then merges its own entries over that, and last turns the names of bones and slots
 * into indices. Playback uses those indices and the order of the keys without further checks, so
 * mistakes in the data have to be caught here.
 */
#include "engine/animation/Skeleton.h"

#include "engine/animation/NamedCodec.h"
#include "foundation/Fields.h"

#include <utility>

namespace foundation {

template <class Value> struct ValueCodec<engine::Key<Value>> {
    static void Read(const Json& json, engine::Key<Value>& value, const Where& where) {
        // With two elements the ease stays what it was, InOutSine in a new key.
        if (!json.is_array() || json.size() < 2 || json.size() > 3)
            where.Fail("must be [time, value] or [time, value, ease]");
        ReadValue(json[0], value.time, where);
        ReadValue(json[1], value.value, where);
        if (json.size() == 3) ReadValue(json[2], value.ease, where);
    }
    static Json Write(const engine::Key<Value>& value) {
        return {WriteValue(value.time), WriteValue(value.value), WriteValue(value.ease)};
    }
};

// Splits at the first slash: "sounds/creak" is the asset "creak" in the folder "sounds". Further
// slashes belong to the name.
template <> struct ValueCodec<const engine::Asset*> {
    static void Read(const Json& json, const engine::Asset*& value, const Where& where) {
        const std::string text = detail::ReadText(json, where);
        const std::size_t slash = text.find('/');
        const std::string folder = text.substr(0, slash), name = slash == text.npos ? "" : text.substr(slash + 1);
        auto& assets = engine::Assets::Current();
        if (!assets.Exists(folder, name)) where.Fail("names \"" + text + "\", which is not there");
        value = &assets.Load(folder, name);
    }
    static Json Write(const engine::Asset* const& value) {
        return value ? Json(std::string(value->Folder()) + "/" + value->Name()) : Json();
    }
};

// In data a skin is directly the map from slot to sprite, without a field around it.
template <> struct ValueCodec<engine::Skin> {
    static void Read(const Json& json, engine::Skin& value, const Where& where) {
        ReadValue(json, value.sprites, where);
    }
    static Json Write(const engine::Skin& value) { return WriteValue(value.sprites); }
};

void ValueCodec<engine::AnimationRef>::Read(const Json& json, engine::AnimationRef& value, const Where& where) {
    const std::string text = detail::ReadText(json, where);
    const auto slash = text.find('/');
    engine::AssetRef<const engine::Skeleton> skeleton;
    ReadValue<engine::AssetRef<const engine::Skeleton>>(text.substr(0, slash), skeleton, where);
    // Both are plain pointers into the skeleton, so they hold only while it stays loaded and its
    // list of animations doesn't change.
    value.skeleton = skeleton.get();
    value.animation = slash == text.npos ? nullptr : skeleton->animations.Find(text.substr(slash + 1));
    if (!value.animation) where.Fail("names \"" + text + "\", which is no animation of that skeleton");
}

Json ValueCodec<engine::AnimationRef>::Write(const engine::AnimationRef& value) {
    return value ? Json(value.skeleton->Name() + "/" + value->name) : Json();
}

}   // namespace foundation

namespace engine {

using foundation::FieldTable;
using foundation::Where;

FieldTable Bone::Fields() { return foundation::TableOf<&Bone::on, &Bone::at, &Bone::turn, &Bone::scale>(); }

FieldTable Slot::Fields() { return foundation::TableOf<&Slot::on, &Slot::sprite>(); }

FieldTable AnimationEvent::Fields() {
    return foundation::TableOf<&AnimationEvent::time, &AnimationEvent::name, &AnimationEvent::object>();
}

FieldTable BoneKeys::Fields() { return foundation::TableOf<&BoneKeys::at, &BoneKeys::turn, &BoneKeys::scale>(); }

FieldTable SlotKeys::Fields() { return foundation::TableOf<&SlotKeys::sprite, &SlotKeys::alpha>(); }

FieldTable Animation::Fields() {
    return foundation::TableOf<foundation::AtLeast<&Animation::length, 0>, &Animation::adds, &Animation::events,
                               &Animation::bones, &Animation::slots>();
}

FieldTable Skeleton::Fields() {
    return foundation::TableOf<&Skeleton::base, &Skeleton::bones, &Skeleton::slots, &Skeleton::skins,
                               &Skeleton::animations>();
}

// Where both skins name a slot, the other one wins; the remaining slots keep their sprites.
void Skin::Add(const Skin& other) {
    for (const auto& [slot, sprite] : other.sprites) sprites[slot] = sprite;
}

void Skeleton::ReadJson(const foundation::Json& json, const Where& where) {
    // The base has to be copied before the fields are read, because reading merges by name into
    // what is there. Inherited bones thus come first, and new ones can hang on them.
    if (json.contains("base")) {
        ReadValue(json["base"], base, Where(where, "base"));
        if (base->bones.empty()) Where(where, "base").Fail("names \"" + base->Name() + "\", which has no bones yet");
        bones = base->bones;
        slots = base->slots;
        skins = base->skins;
        animations = base->animations;
    }
    Asset::ReadJson(json, where);
    // Copied indices are worked out again too, since this skeleton may have added elements or
    // changed what they are on.
    ResolveNames(where);
}

namespace {

template <class T> int IndexOf(const Named<T>& all, std::string_view name, const Where& where) {
    if (const T* found = all.Find(name)) return static_cast<int>(found - all.data());
    where.Fail("needs \"" + std::string(name) + "\", which is not there");
}

template <class Moment> void CheckTimes(const std::vector<Moment>& moments, float length, const Where& where) {
    float last = 0;
    for (const Moment& moment : moments)
        if (moment.time < std::exchange(last, moment.time) || moment.time > length)
            where.Fail("must lie in order between 0 and the animation's length");
}

}   // namespace

void Skeleton::ResolveNames(const Where& where) {
    const Where inBones(where, "bones"), inSlots(where, "slots"), inSkins(where, "skins"), inAll(where, "animations");
    for (Bone& bone : bones) {
        if (bone.on.empty()) continue;
        bone.parent = IndexOf(bones, bone.on, Where(inBones, bone.name));
        // Bones are placed in a single pass that reads the parent's finished place, so a parent
        // must stand earlier in the list. This also refuses a bone that is on itself.
        if (&bones[static_cast<std::size_t>(bone.parent)] >= &bone)
            Where(inBones, bone.name).Fail("must come after \"" + bone.on + "\", which carries it");
    }
    for (Slot& slot : slots)
        slot.bone = IndexOf(bones, slot.on.empty() ? slot.name : slot.on, Where(inSlots, slot.name));
    for (const Skin& skin : skins)
        for (const auto& [slot, sprite] : skin.sprites) IndexOf(slots, slot, Where(inSkins, skin.name));
    for (Animation& animation : animations) {
        const Where here(inAll, animation.name), itsBones(here, "bones"), itsSlots(here, "slots");
        // A frame steps through every round of a loop that it passes.
        if (animation.length > 0 && animation.length < 0.001f)
            Where(here, "length").Fail("must be 0 or at least 0.001");
        CheckTimes(animation.events, animation.length, Where(here, "events"));
        for (BoneKeys& keys : animation.bones) {
            const Where at(itsBones, keys.name);
            // An animation can move only bones that the skeleton has, so playback can index its
            // poses directly.
            keys.bone = IndexOf(bones, keys.name, at);
            CheckTimes(keys.at, animation.length, Where(at, "at"));
            CheckTimes(keys.turn, animation.length, Where(at, "turn"));
            CheckTimes(keys.scale, animation.length, Where(at, "scale"));
        }
        for (SlotKeys& keys : animation.slots) {
            const Where at(itsSlots, keys.name);
            keys.slot = IndexOf(slots, keys.name, at);
            CheckTimes(keys.sprite, animation.length, Where(at, "sprite"));
            CheckTimes(keys.alpha, animation.length, Where(at, "alpha"));
        }
    }
}

}   // namespace engine
