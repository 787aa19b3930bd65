/*
 * Plays animations on tracks and draws the resulting figure. Advance moves the tracks' times,
 * marks the pose as outdated and then delivers the events that were passed. The pose itself is
 * worked out only when someone asks for a bone, the bounds or a drawing, and is then kept until
 * the next Advance. It starts from the skeleton's rest position with the skin's sprites, applies
 * the tracks from low to high and finally places each bone on its parent. Methods that change
 * tracks or skin first finish the pose that is due, so that it still shows the old state.
 */
#include "engine/animation/SkeletonAnimation.h"

#include "engine/animation/Animations.h"
#include "engine/animation/NamedCodec.h"
#include "engine/render/Camera.h"
#include "engine/render/Painter.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

#include <glm/gtc/matrix_transform.hpp>
#include <glm/trigonometric.hpp>

#include <cmath>

namespace engine {

namespace {

// Needs at least one key. Between two keys the ease of the later one applies. Outside them a
// single run holds the nearest key, while a loop blends from the last key to the first.
template <class Value> Value ValueAt(const Keys<Value>& keys, float time, float length, bool isLooping) {
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key<Value>::time);
    const bool isFirst = next == keys.begin(), isLast = next == keys.end();
    if (!isLooping && (isFirst || isLast)) return isFirst ? keys.front().value : keys.back().value;
    const Key<Value>&a = isFirst ? keys.back() : next[-1], &b = isLast ? keys.front() : *next;
    // Moves one key by a round so that the two enclose the time. With keys at 0.2 and 0.8 and a
    // length of 1, time 0.1 lies between -0.2 and 0.2, and time 0.9 between 0.8 and 1.2.
    const float from = isFirst ? a.time - length : a.time, to = isLast ? b.time + length : b.time;
    // With keys at 0 and at the full length the way back takes no time, and the division would be
    // by zero.
    return to > from ? glm::mix(a.value, b.value, Eased(b.ease, (time - from) / (to - from))) : b.value;
}

}   // namespace

foundation::FieldTable SkeletonAnimation::Fields() {
    return foundation::TableOf<&SkeletonAnimation::skeleton, &SkeletonAnimation::skin, &SkeletonAnimation::fillColour,
                               foundation::BaseFields<SkeletonAnimation, Renderer>>();
}

// Without a skeleton the callers get an empty one, so their loops have nothing to do.
const Skeleton& SkeletonAnimation::GetSkeleton() const {
    static const Skeleton none;
    return skeleton ? *skeleton : none;
}

void SkeletonAnimation::CheckFields(const foundation::Where& where) const {
    if (skin.empty()) return;
    // The skeleton may still be loading: one of its events can refer to this prefab.
    Assets::Current().CheckLater([skeleton = &GetSkeleton(), skin = skin, place = where.Text()] {
        if (!skeleton->skins.Find(skin))
            foundation::Where(place + ".skin").Fail("names \"" + skin + "\", which is no skin of its skeleton");
    });
}

void SkeletonAnimation::OnCreated() {
    // The setup pose copies these slots, and drawing pairs them by index with the skeleton's, so
    // they must be filled first.
    if (skinSlots.empty()) SetSkin({});
    SetToSetupPose();
    if (skin.empty()) return;
    const Skin* named = GetSkeleton().skins.Find(skin);
    if (!named)
        throw foundation::DataError("the skeleton \"" + GetSkeleton().Name() + "\" has no skin \"" + skin + "\"");
    SetSkin(*named);
}

void SkeletonAnimation::OnEnabled() {
    Renderer::OnEnabled();
    if (Animations::current) Animations::current->playing.Add(this);
}

void SkeletonAnimation::OnDisabled() {
    Renderer::OnDisabled();
    // Events not yet delivered are dropped. This also ends the loop in Advance when a listener
    // disables the object.
    pendingEvents.clear();
    if (Animations::current)
        Animations::current->playing.RemoveFirst([this](const auto* other) { return other == this; });
}

void SkeletonAnimation::Play(int track, std::string_view name, bool isLooping) {
    const Animation* animation = GetSkeleton().animations.Find(name);
    if (!animation)
        return foundation::Log::Error(
            "the skeleton \"" + GetSkeleton().Name() + "\" has no animation \"" + std::string(name) + "\"",
            Object().NameInLog());
    if (track < 0 || track > lastTrack)
        return foundation::Log::Error("has no track " + std::to_string(track), Object().NameInLog());
    // The pose is worked out late from the tracks, so one still due must be finished before they
    // change.
    Pose();
    const auto index = static_cast<std::size_t>(track);
    // Tracks skipped over stay without an animation and are passed by.
    if (index >= tracks.size()) tracks.resize(index + 1);
    // A loop of length 0 would divide by zero when rounds are counted, so such an animation plays
    // as a still pose.
    tracks[index] = {animation, isLooping && animation->length > 0, foundation::Clock::Frame()};
}

void SkeletonAnimation::ClearTracks() {
    Pose();
    tracks.clear();
}

void SkeletonAnimation::ClearTrack(int track) {
    Pose();
    if (const auto index = static_cast<std::size_t>(track); index < tracks.size()) tracks[index] = {};
}

void SkeletonAnimation::SetSkin(const Skin& newSkin) {
    Pose();
    // One entry for each slot of the skeleton, in its order. Slots already posed keep their
    // sprites until the pose is next rebuilt after Advance.
    skinSlots.clear();
    for (const Slot& slot : GetSkeleton().slots) {
        const auto own = newSkin.sprites.find(slot.name);
        skinSlots.push_back({(own == newSkin.sprites.end() ? slot.sprite : own->second).get()});
    }
}

void SkeletonAnimation::SetParameter(std::string_view name, float value) {
    if (name == "_FillPhase") fill = value;
}

// The tracks stay as they are, so the next Advance brings their animations back.
void SkeletonAnimation::SetToSetupPose() {
    bones.assign(GetSkeleton().bones.size(), {});
    slots = skinSlots;
    PlaceBones();
    isPosed = true;
}

void SkeletonAnimation::Advance() {
    for (Track& track : tracks) {
        if (!track.animation) continue;
        const double from = track.time;
        // An animation started earlier in this frame shows its beginning first, instead of
        // skipping a frame's time.
        const float passedTime = track.firstFrame == foundation::Clock::Frame() ? 0 : foundation::Clock::DeltaTime();
        // A time below 0 counts as 0 here, but `from` keeps it, so that an event at 0 still lies
        // after `from` and is delivered.
        track.time = std::max(from, 0.0) + passedTime;
        CollectEvents(track, from);
    }
    // Must come before the events, so that a listener who asks for a bone gets its place at the
    // new time.
    isPosed = false;
    // Listeners may play other animations, which is why the events were collected before any is
    // delivered. They may also empty this list, so the loop goes by index and asks for the size
    // each time.
    for (std::size_t i = 0; i < pendingEvents.size() && IsActive(); ++i)
        events.InvokeGuarded(Object().NameInLog(), *pendingEvents[i]);
    pendingEvents.clear();
}

// Takes events after `from` and up to the new time, so none comes twice when one step ends on it.
// In a loop of 0.5 seconds, going from 0.4 to 1.3 covers rounds 0 to 2, and an event at 0.2 is due
// at 0.7 and 1.2.
void SkeletonAnimation::CollectEvents(const Track& track, double from) {
    const double length = track.animation->length;
    const double last = track.isLooping ? std::floor(track.time / length) : 0;
    for (double round = track.isLooping ? std::floor(std::max(from, 0.0) / length) : 0; round <= last; ++round)
        for (const AnimationEvent& event : track.animation->events)
            if (const double moment = round * length + event.time; from < moment && moment <= track.time)
                pendingEvents.push_back(&event);
}

void SkeletonAnimation::Pose() const {
    if (std::exchange(isPosed, true)) return;
    bones.assign(GetSkeleton().bones.size(), {});
    slots = skinSlots;
    // Higher tracks come later and so override lower ones, or add to them.
    for (const Track& track : tracks)
        if (track.animation) Apply(track);
    PlaceBones();
}

void SkeletonAnimation::Apply(const Track& track) const {
    const Animation& animation = *track.animation;
    const auto time = static_cast<float>(track.isLooping ? std::fmod(track.time, animation.length) : track.time);
    // Parts without keys keep what the lower tracks gave them. Additive animations sum positions
    // and turns but multiply scales and alpha: a turn of 5 over 10 gives 15, a scale of 1.5 over 2
    // gives 3.
    const auto move = [&](auto& value, const auto& keys, auto combine) {
        if (keys.empty()) return;
        const auto now = ValueAt(keys, time, animation.length, track.isLooping);
        value = animation.adds ? combine(value, now) : now;
    };
    for (const BoneKeys& keys : animation.bones) {
        BonePose& pose = bones[static_cast<std::size_t>(keys.bone)];
        move(pose.at, keys.at, std::plus());
        move(pose.turn, keys.turn, std::plus());
        move(pose.scale, keys.scale, std::multiplies());
    }
    for (const SlotKeys& keys : animation.slots) {
        SlotPose& pose = slots[static_cast<std::size_t>(keys.slot)];
        move(pose.alpha, keys.alpha, std::multiplies());
        // Sprites can't be blended, so the latest key reached counts. Before the first key the
        // sprite from below stays, in a loop too.
        const auto next = std::ranges::upper_bound(keys.sprite, time, {}, &Key<AssetRef<const Sprite>>::time);
        if (next != keys.sprite.begin()) pose.sprite = next[-1].value.get();
    }
}

// Each place is a matrix with the bone's x axis, y axis and position as columns, in reference
// units of the figure. Parents stand first in the list, so theirs is ready when a child needs it.
void SkeletonAnimation::PlaceBones() const {
    places.clear();
    for (std::size_t i = 0; i < bones.size(); ++i) {
        const Bone& bone = GetSkeleton().bones[i];
        const BonePose& pose = bones[i];
        const glm::mat3x2 above = bone.parent < 0 ? glm::mat3x2(1) : places[static_cast<std::size_t>(bone.parent)];
        const float angle = glm::radians(bone.turn + pose.turn);
        const glm::vec2 right(std::cos(angle), std::sin(angle)), up(-right.y, right.x);
        const glm::vec2 scale = bone.scale * pose.scale, at = bone.at + pose.at;
        // Turns and scales by the parent but doesn't move, so the parent's position is added for
        // the origin alone. On a parent at (0, 31) turned by 90 degrees, a child at (10, 0) lands
        // at (0, 41).
        const auto carried = [&](glm::vec2 way) { return above[0] * way.x + above[1] * way.y; };
        places.emplace_back(carried(right * scale.x), carried(up * scale.y), carried(at) + above[2]);
    }
}

const glm::mat3x2* SkeletonAnimation::PlaceOf(std::string_view bone) const {
    Pose();
    const Named<Bone>& all = GetSkeleton().bones;
    const Bone* found = all.Find(bone);
    // Points into a list that the next pose rebuilds, so callers should read it at once and not
    // keep it.
    return found && !places.empty() ? &places[static_cast<std::size_t>(found - all.data())] : nullptr;
}

// Visits in the order of the skeleton's slots, which is the drawing order. Slots without a sprite
// or with no alpha left are passed over.
template <class Visit> void SkeletonAnimation::ForEachVisibleSlot(const Visit& visit) const {
    Pose();
    for (std::size_t i = 0; i < slots.size(); ++i) {
        if (!slots[i].sprite || slots[i].alpha <= 0) continue;
        const glm::mat3x2& place = places[static_cast<std::size_t>(GetSkeleton().slots[i].bone)];
        visit(slots[i], glm::mat4(glm::vec4(place[0], 0, 0), glm::vec4(place[1], 0, 0), glm::vec4(0, 0, 1, 0),
                                  glm::vec4(place[2], 0, 1)));
    }
}

Bounds SkeletonAnimation::WorldBounds() const {
    const glm::mat4 toWorld = glm::scale(GetTransform().Matrix(), glm::vec3(referenceUnit));
    // Starts as a point at the object's position, so a figure that shows nothing still has bounds,
    // and the position always lies within them.
    Bounds all{GetTransform().Position(), GetTransform().Position()};
    ForEachVisibleSlot([&](const SlotPose& slot, const glm::mat4& place) {
        const Bounds one = BoundsOf(toWorld * place, slot.sprite->FrameMin(), slot.sprite->FrameSize());
        all = {glm::min(all.min, one.min), glm::max(all.max, one.max)};
    });
    return all;
}

// The margin beyond the picture's side is nearly a picture's width, which no figure reaches across.
bool SkeletonAnimation::IsFarOutOfSight() const {
    // Without a main camera nothing counts as out of sight. With a half height of 5 the limit is
    // 7.5 to either side.
    const Camera* const camera = Camera::Main();
    return camera &&
           std::abs(GetTransform().Position().x - camera->GetTransform().Position().x) > 1.5f * camera->halfHeight;
}

void SkeletonAnimation::Draw(Painter& painter, const glm::mat4& toPicture) {
    if (IsFarOutOfSight()) return;
    // Read from the right: bone places in reference units are scaled to world units, put where the
    // object is and then taken to the picture.
    const glm::mat4 placement = glm::scale(toPicture * GetTransform().Matrix(), glm::vec3(referenceUnit));
    ForEachVisibleSlot([&](const SlotPose& slot, const glm::mat4& place) {
        painter.DrawSprite(*slot.sprite, placement * place, tint.Faded(slot.alpha), {fillColour, fill});
    });
}

}   // namespace engine
