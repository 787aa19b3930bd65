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
    const Skeleton& GetSkeleton() const;   // an empty one where the data names none

    // From its start, in place of what the track played. A finished one holds its last pose.
    void Play(int track, std::string_view animation, bool isLooping);
    void Play(int track, const Animation& animation, bool isLooping) { Play(track, animation.name, isLooping); }
    void ClearTrack(int track);
    void ClearTracks() { tracks.clear(); }
    void SetToSetupPose();   // what still plays moves it again in the next frame
    void SetSkin(const Skin& skin);

    // "_FillPhase": the share, from 0 to 1, by which the figure is drawn over in its fill colour.
    void SetParameter(std::string_view name, float value);

    // Called each time the moment of one is passed. Listeners may do with the skeleton what they like.
    foundation::Event<const AnimationEvent&> events;

    // A bone's axes and joint, in reference units of the figure; null when there is none of that name.
    const glm::mat3x2* PlaceOf(std::string_view bone) const;

    Bounds WorldBounds() const override;
    void Draw(Painter& painter, const glm::mat4& toPicture) override;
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
        double time = -1;   // not begun
    };
    // How far a bone is from its place in the figure.
    struct BonePose {
        glm::vec2 at{0}, scale{1};
        float turn = 0;
    };
    struct SlotPose {
        const Sprite* sprite = nullptr;
        float alpha = 1;
    };

    void Advance();
    void NoteEvents(const Track& track, double from);
    void Apply(const Track& track);
    void PlaceBones();
    template <class Visit> void ForEachShown(const Visit& visit) const;

    AssetRef<const Skeleton> skeleton;
    std::string skin;   // at the start
    Colour fillColour;
    float fill = 0;

    std::vector<Track> tracks;
    std::vector<SlotPose> dressed, slots;   // as the skin has them, and as they are now
    std::vector<BonePose> bones;
    std::vector<glm::mat3x2> places;   // of the bones, as above
    std::vector<const AnimationEvent*> passed;
};

// All that move.
class Animations {
public:
    Animations();
    ~Animations();
    Animations(const Animations&) = delete;

    void Tick();

private:
    friend class SkeletonAnimation;
    foundation::SteadyList<SkeletonAnimation*> playing;
    Animations* previous;
    static Animations* current;
};

}   // namespace engine
