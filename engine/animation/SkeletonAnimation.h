// Shows a skeleton, and moves it by animations on tracks that play together, higher ones over lower.
#pragma once

#include "engine/animation/Skeleton.h"
#include "engine/render/Colour.h"
#include "engine/render/Renderer.h"
#include "foundation/Event.h"
#include "foundation/SteadyList.h"

#include <glm/mat3x2.hpp>

namespace engine {

class SkeletonAnimation final : public BehaviourOf<SkeletonAnimation, Renderer> {
public:
    static constexpr int lastTrack = 15;

    const Skeleton& GetSkeleton() const;   // an empty skeleton if the data names none

    // Replaces the track's animation and plays from the start. A finished animation holds its last pose.
    void Play(int track, std::string_view animation, bool isLooping);
    void Play(int track, const Animation& animation, bool isLooping) { Play(track, animation.name, isLooping); }
    void ClearTrack(int track);
    void ClearTracks();
    void SetToSetupPose();   // playing tracks apply again in the next frame
    void SetSkin(const Skin& skin);
    void SetTint(const Colour& colour) { tint = colour; }   // multiplies the colours of all parts

    // "_FillPhase": the share, from 0 to 1, by which the figure is drawn over in its fill colour.
    void SetParameter(std::string_view name, float value);

    // Raised whenever playback passes an animation event. Listeners may change or destroy the skeleton.
    foundation::Event<const AnimationEvent&> events;

    // A bone's axes and joint, in reference units of the figure; null when there is none of that name.
    const glm::mat3x2* PlaceOf(std::string_view bone) const;

    Bounds WorldBounds() const override;
    void Draw(Painter& painter, const glm::mat4& toPicture) override;
    void CheckFields(const foundation::Where& where) const override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    static foundation::FieldTable Fields();

private:
    friend class Animations;

    struct Track {
        const Animation* animation = nullptr;
        bool isLooping = false;
        std::int64_t firstFrame = 0;
        double time = -1;   // negative until the first frame
    };
    // A bone's offset from the setup pose.
    struct BonePose {
        glm::vec2 at{0}, scale{1};
        float turn = 0;
    };
    struct SlotPose {
        const Sprite* sprite = nullptr;
        float alpha = 1;
    };

    void Advance();
    void CollectEvents(const Track& track, double from);
    // Works out the pose of the last Advance, once, when somebody needs it: most of a large crowd is out of sight.
    // Whatever changes the tracks or the skin calls it first, so that the change shows only after the next Advance.
    void Pose() const;
    void Apply(const Track& track) const;
    void PlaceBones() const;
    bool IsFarOutOfSight() const;
    template <class Visit> void ForEachVisibleSlot(const Visit& visit) const;

    AssetRef<const Skeleton> skeleton;
    std::string skin;   // the initial skin
    Colour tint, fillColour;
    float fill = 0;

    std::vector<Track> tracks;
    std::vector<SlotPose> skinSlots;
    mutable bool isPosed = true;
    mutable std::vector<SlotPose> slots;   // the skin's slots, as the tracks have changed them
    mutable std::vector<BonePose> bones;
    mutable std::vector<glm::mat3x2> places;   // each bone's matrix, as PlaceOf returns it
    std::vector<const AnimationEvent*> pendingEvents;
};

}   // namespace engine
