#include "Scripts/Commands/Animation.h"
#include "Scripts/Components/Presentation/Animator/AnimationCheckOutsHolderComponent.h"
#include "Scripts/Components/Presentation/Animator/ScenarioAnimationComponent.h"
#include "Scripts/Components/Presentation/Effects/AttackEmittersMapComponent.h"
#include "Scripts/Components/Presentation/Effects/DamageVisualizationHolderComponent.h"
#include "Scripts/Components/Presentation/Views/Hits/IDamageFX.h"
#include "Scripts/Components/Presentation/VisualComponents.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "game/systems/Presentation/UnitFXSystem.h"
#include "tests/RecordingPainter.h"
#include "tests/game/systems/GameTest.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr std::int32_t hit = foundation::HashOfName("Hit");

class ClipEventListener final : public SystemOf<ClipEventListener, BaseSystem, IReactCommand<AnimationEventCommand>,
                                                IReactCommand<EventStateAnimationCommand>> {
public:
    void CommandReact(const AnimationEventCommand& command) override { heard.emplace_back(command.Id, 0); }
    void CommandReact(const EventStateAnimationCommand& command) override {
        heard.emplace_back(command.AnimationId, command.StateId);
    }

    std::vector<std::pair<std::int32_t, std::int32_t>> heard;   // each event, with its state or 0
};

// A unit whose one-second clip has the event "Hit" halfway. A frame lasts an eighth of a second.
class UnitEffectsTest : public GameTest {
protected:
    UnitEffectsTest() {
        Write("identifiers", R"({"AnimationEventIdentifier": ["Hit", "Step"], "FXIdentifier": ["DeathPoof"],
            "ScenarioAnimationIdentifier": ["Combo"], "AnimatorStateIdentifier": ["Landing"],
            "AnimationIdentifier": ["Left", "Right"], "DamageIdentifier": ["Fire", "Frost"]})");
        Write("tween-params", R"({"Flash": {"data": {"StartFade": 0, "TargetFade": 1, "Duration": 0.5}},
            "Fill": {"data": {"StartFade": 1, "TargetFade": 0, "Duration": 0.5}}})");
        Write("animation-multi-events",
              R"({"Stomp": {"AnimationEvents": ["Step", "Hit"], "AnimationStateEvents": ["Land"]}})");
        Write("animation-state-events",
              R"({"Land": {"AnimationEvent": "Step", "AnimatorStateIdentifier": "Landing"}})");
        Write("skeletons/unit", R"({"bones": {"arm": {}}, "animations": {
            "Attack": {"length": 1, "events": [{"time": 0.5, "name": "Hit"}]},
            "Jump": {"length": 1, "events": [{"time": 0.25, "name": "Stomp"}]}}})");
        assetsFolder.Write("art/crack.svg", R"(<svg viewBox="0 0 8 8" width="8" height="8"></svg>)");
        Write("skeletons/figure", R"({"bones": {"arm": {}}, "slots": {"arm": {"sprite": "crack"}}})");
        Write("prefabs/FlashingFigure",
              R"({"behaviours": [{"type": "SkeletonAnimation", "values": {"skeleton": "figure"}},
            {"type": "DamagedFXForSpineMonoComponent", "values": {"fadeParamsBluePrint": "Fill"}}]})");
        Write("prefabs/Poof", R"({"behaviours": [{"type": "PoolableMonoComponent"},
            {"type": "FxSortingLayerMonoComponent"}, {"type": "ParticleRenderer", "values": {"sortingOrder": 2}}]})");
        Write("prefabs/UnitView", R"({"behaviours": [{"type": "Actor"}, {"type": "SpriteRenderer"},
            {"type": "DamagedFXMonoComponent", "values": {"fadeParamsBluePrint": "Flash"}},
            {"type": "SkeletonAnimation", "values": {"skeleton": "unit"}},
            {"type": "AnimationEventProvider", "values": {"multiEvents": ["Stomp"], "stateEvents": ["Land"]}}],
            "children": [
            {"name": "Sparks", "behaviours": [{"type": "ParticleRenderer", "values": {"rate": 1}},
                {"type": "ParticleFxMonoComponent", "values": {"animationEventIdentifier": "Hit"}}]},
            {"name": "Dust", "position": [0, 2, 0], "behaviours": [{"type": "DeathFxPointMonoComponent"},
                {"type": "ParticleRenderer", "values": {"rate": 1}},
                {"type": "ParticleFxMonoComponent", "values": {"animationEventIdentifier": "Step"}}]}]})");
        Write("containers/Unit", R"({"components": [
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "UnitView"}},
            {"type": "SortingOrderComponent", "values": {"SortingOrder": 40}},
            {"type": "FXReferenceHolderComponent", "values": {
                "fxContainers": [{"Identifier": "DeathPoof", "FXReference": "Poof"}]}},
            {"type": "ScenarioAnimationComponent", "values": {"ScenarioAnimations": [{"ScenarioIndex": "Combo",
                "AnimationSteps": [{"animationClip": "unit/Attack", "AnimationEvent": "Hit"},
                                   {"animationClip": "unit/Jump"}]}]}},
            {"type": "AttackEmittersMapComponent", "values": {"map": [{"EmitterOrder": 1, "AnimationId": "Right"},
                {"EmitterOrder": 0, "AnimationId": "Left"}, {"EmitterOrder": 2, "AnimationId": "Left"}]}},
            {"type": "DamageVisualizationHolderComponent", "values": {
                "DamageTypeVisuals": [{"Type": "Fire", "TextColor": "#FF0000"}],
                "DamageReactionVisuals": [{"ReactionType": "Weakness", "Icon": "crack"}]}},
            {"type": "AnimationCheckOutsHolderComponent", "values": {
                "animationDoneCheckOutInfos": [{"AnimationClip": "unit/Attack", "AnimationEventID": "Hit"}]}}],
            "systems": ["UnitFXSystem", "AnimationDoneCheckOutSystem"]})");
        Begin();
        unit = &SpawnActor("Unit");
    }

    engine::SceneObject& View() { return AsActor(*unit)->Object(); }
    bool IsPlaying(const char* child) { return View().FindChild(child)->Get<engine::ParticleRenderer>()->IsPlaying(); }
    void SendClipEvent(const char* name) {
        View().Get<engine::SkeletonAnimation>()->events.InvokeGuarded("test", engine::AnimationEvent{.name = name});
    }
    const AnimationCheckOutsHolderComponent& Holder() {
        return *unit->GetComponent<AnimationCheckOutsHolderComponent>();
    }
    std::function<void()> Note(std::string what) {
        return [this, what] { notes.push_back(what); };
    }

    Entity* unit = nullptr;
    std::vector<std::string> notes;
};

TEST_F(UnitEffectsTest, AClipEventPlaysOnlyItsOwnEffects) {
    SendClipEvent("Hit");
    EXPECT_TRUE(IsPlaying("Sparks"));
    EXPECT_FALSE(IsPlaying("Dust"));
    SendClipEvent("Stomp");
    EXPECT_TRUE(IsPlaying("Dust"));
}

TEST_F(UnitEffectsTest, AMultiEventSendsItsPlainEventsBeforeThoseWithAState) {
    constexpr std::int32_t step = foundation::HashOfName("Step"), landing = foundation::HashOfName("Landing");
    const foundation::Ref<ClipEventListener> listener = new ClipEventListener;
    unit->AddVoskSystem(listener);
    SendClipEvent("Land");
    EXPECT_FALSE(IsPlaying("Dust")) << "an event with a state starts no effect";
    View().Get<engine::SkeletonAnimation>()->Play(0, "Jump", false);
    RunFrames(3);
    using testing::Pair;
    EXPECT_THAT(listener->heard, ElementsAre(Pair(step, landing), Pair(step, 0), Pair(hit, 0), Pair(step, landing)));
}

TEST_F(UnitEffectsTest, TheDesignersTablesGiveTheirFirstMatchOrNothing) {
    using foundation::HashOfName;
    const auto& emitters = *unit->GetComponent<AttackEmittersMapComponent>();
    EXPECT_EQ(emitters.TryGetAnimationIdByEmitterOrder(1), HashOfName("Right"));
    EXPECT_EQ(emitters.TryGetEmitterOrderByAnimationId(HashOfName("Left")), 0);
    EXPECT_FALSE(emitters.TryGetAnimationIdByEmitterOrder(3));
    EXPECT_FALSE(emitters.TryGetEmitterOrderByAnimationId(hit));

    const auto& visuals = *unit->GetComponent<DamageVisualizationHolderComponent>();
    EXPECT_THAT(visuals.TryGetDamageTypeColor(HashOfName("Fire")), testing::Pointee(engine::Colour{1, 0, 0, 1}));
    EXPECT_FALSE(visuals.TryGetDamageTypeColor(HashOfName("Frost")));
    EXPECT_EQ(visuals.TryGetDamageReactionIcon(DamageReactionType::Weakness), &Load<engine::Sprite>("crack"));
    EXPECT_FALSE(visuals.TryGetDamageReactionIcon(DamageReactionType::None));
}

TEST_F(UnitEffectsTest, EachCheckOutFiresOnceAtItsEventOrItsTimer) {
    EXPECT_FALSE(Holder().TryGetCheckout(77, {}));
    unit->Command(*Holder().TryGetCheckout(hit, Note("first")));
    unit->Command(*Holder().TryGetCheckout(hit, Note("second")));
    unit->Command(AnimationDoneCheckOut{hit, 0.125f, Note("short")});
    RunFrames(3);
    EXPECT_THAT(notes, ElementsAre("short"));
    SendClipEvent("Hit");
    EXPECT_THAT(notes, ElementsAre("short", "first"));
    RunFrames(1);
    SendClipEvent("Hit");
    EXPECT_THAT(notes, ElementsAre("short", "first", "second"));
}

TEST_F(UnitEffectsTest, ACycleCheckOutRunsItsCyclesAndMayRegisterAgainAtTheEnd) {
    const auto again = [&] { unit->Command(*Holder().TryGetCheckoutCycle(hit, 0, {}, Note("never"), Note("done"))); };
    unit->Command(*Holder().TryGetCheckoutCycle(hit, 9, Note("replaced"), {}, {}));
    unit->Command(*Holder().TryGetCheckoutCycle(hit, 2, Note("action"), Note("cycle"), again));
    RunFrames(3);
    EXPECT_THAT(notes, IsEmpty());
    RunFrames(20);
    EXPECT_THAT(notes, ElementsAre("action", "cycle", "action"));
    RunFrames(1);
    EXPECT_THAT(notes, ElementsAre("action", "cycle", "action", "done"));
}

TEST_F(UnitEffectsTest, AScenarioStepLastsToItsEventOrToTheEndOfItsClip) {
    auto& scenarios = *unit->GetComponent<ScenarioAnimationComponent>();
    EXPECT_EQ(scenarios.TryGetScenarioLenght(foundation::HashOfName("Combo")), 1.5f);
    EXPECT_FALSE(scenarios.TryGetScenarioLenght(hit));
    EXPECT_TRUE(scenarios.IsValid());
    scenarios.ScenarioAnimations[0].AnimationSteps.emplace_back();
    const foundation::Log::Capture log;
    EXPECT_FALSE(scenarios.IsValid());
    EXPECT_EQ(log.entries.at(0).Line(), "error: Combo: we dont have animation clip here");
}

TEST_F(UnitEffectsTest, ValidationFillsTheTimingsThatAreReadWithoutAnEntity) {
    const auto& bluePrint =
        *Load<EntityContainer>("Unit").GetComponentBluePrint(foundation::typeHash<AnimationCheckOutsHolderComponent>);
    const auto component = bluePrint.GetComponentInstance();
    auto& holder = dynamic_cast<AnimationCheckOutsHolderComponent&>(*component);
    EXPECT_EQ(holder.TryGetCheckoutInfo(hit)->Timing, 0);
    EXPECT_TRUE(holder.IsValid());
    EXPECT_EQ(holder.TryGetCheckoutInfo(hit)->Timing, 0.5f);
}

TEST_F(UnitEffectsTest, AHitFlashRestartsWithEachHitAndEndsWhenItsViewIsHidden) {
    IDamageFX& flash = *View().Get<IDamageFX>();
    const engine::Colour& colour = View().Get<engine::SpriteRenderer>()->colour;
    flash.PlayAnimation();
    RunFrames(2);
    EXPECT_EQ(colour, (engine::Colour{1, 0.5f, 1, 1}));
    flash.PlayAnimation();
    EXPECT_EQ(colour.g, 0);
    RunFrames(5);
    EXPECT_EQ(colour.g, 1);
    flash.PlayAnimation();
    View().SetActive(false);
    EXPECT_EQ(colour.g, 1);
}

TEST_F(UnitEffectsTest, ASkeletonsFlashRampsItsFill) {
    engine::SceneObject& figure = Make("FlashingFigure");
    const auto drawnFill = [&] {
        RecordingPainter painter;
        figure.Get<engine::SkeletonAnimation>()->Draw(painter, glm::mat4(1));
        return painter.lastFill;
    };
    figure.Get<IDamageFX>()->PlayAnimation();
    EXPECT_EQ(drawnFill(), 1);
    RunFrames(1);
    EXPECT_EQ(drawnFill(), 0.75f);
    RunFrames(3);
    EXPECT_EQ(drawnFill(), 0);
}

TEST_F(UnitEffectsTest, TheDeathEffectAppearsAtTheDeathPointInTheUnitsOrder) {
    unit->GetSystem<Systems::UnitFXSystem>()->SpawnDeathFx();
    const engine::SceneObject& poof = *scene->Objects().back();
    EXPECT_EQ(poof.GetTransform().Position(), glm::vec3(0, 2, 0));
    EXPECT_EQ(poof.Get<engine::ParticleRenderer>()->SortingOrder(), 42);
}

}   // namespace
