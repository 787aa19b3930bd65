/*
 * Checks how animation commands to an entity reach the animator of its view, and what the entity
 * remembers by itself. The state component mirrors the parameters and outlives a view, whereas an
 * animator belongs to one view and starts afresh with it. GiveView attaches a view, a test sends
 * commands or changes components, and ClipLength runs a frame and tells by the length of the clip
 * which state the animator is in. Tests that look at the animator need GiveView first, as the
 * pointer is null until then.
 */
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Presentation/Animator/AnimatorManager.h"
#include "Scripts/Components/Presentation/Animator/AnimatorParameter.h"
#include "Scripts/Components/Presentation/Animator/AnimatorStateComponent.h"
#include "Scripts/Components/Presentation/Animator/OverrideAnimatorComponent.h"
#include "Scripts/Components/Presentation/Views/Animator/OnAnimatorMoveUpdateProviderMonoComponent.h"
#include "tests/game/systems/GameTest.h"

using namespace Commands;
using namespace Components;
using namespace engine;

namespace {

// One count per call, so the total shows both missing and doubled moves.
struct MoveCounter final : SystemOf<MoveCounter, BaseSystem, IUpdateOnAnimatorMove> {
    void UpdateOnAnimatorMove() override { ++moves; }
    int moves = 0;
};

class AnimatorTest : public GameTest {
protected:
    // Each state has a clip of another length, which tells where the animator is.
    AnimatorTest() {
        Write("identifiers", R"({"AnimatorStateIdentifier": ["Waving", "Unknown"]})");
        Write("skeletons/puppet", R"({"animations": {
            "Stand": {"length": 1}, "Run": {"length": 2}, "Wave": {"length": 3}, "Bow": {"length": 4}}})");
        // Stand leads to Wave by Greet and to Run by a Speed above 2. Lengths of 1, 2 and 3
        // therefore mean Stand, Run and Wave, and 4 means that Bow has replaced a clip.
        Write("animators/puppet", R"({"layers": [{
            "Stand": {"clip": "puppet/Stand", "exits": [{"to": "Wave", "when": "Greet"}, {"to": "Run", "when": "Speed", "above": 2}]},
            "Run": {"clip": "puppet/Run"}, "Wave": {"clip": "puppet/Wave"}}]})");
        Write("prefabs/Body", R"({"behaviours": [{"type": "Actor"}]})");
        Write("prefabs/View", R"({"behaviours": [{"type": "Animator", "values": {"controller": "puppet"}}]})");
        Write("containers/Puppet", R"({"systems": ["AnimationSystem", "InjectAnimatorMoveUpdateSystem"], "components": [
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "Body"}},
            {"type": "ViewReferenceGameObjectComponent", "values": {"ViewReference": "View"}},
            {"type": "OverrideAnimatorComponent", "values": {"overrideAnimatonClips": [
                {"AnimatorStateIdentifier": "Waving", "AnimationClip": "puppet/Bow"},
                {"AnimatorStateIdentifier": "Unknown", "AnimationClip": "puppet/Run"}]}}]})");
        Begin();
        puppet = &SpawnActor("Puppet");
    }
    // The helpers are static and would stay for the next test, where a missing helper is expected
    // to throw.
    ~AnimatorTest() override { AnimatorManager::animhelpers.clear(); }

    // Changes the view in the order the systems rely on: they let go of the old one, the new one
    // is made under the actor, and then they are told of it. From here on animator points to the
    // new view.
    void GiveView() {
        AfterViewService::ProcessReset(*puppet);
        SceneObject& view = scene->Instantiate(Load<Prefab>("View"), &AsActor(*puppet)->Object());
        animator = view.Get<Animator>();
        AfterViewService::ProcessAfterView(*puppet, view);
    }
    float ClipLength() {
        // Parameters take effect when the animator updates, so a frame is run before the clip is
        // looked at.
        RunFrame();
        return animator->Length(0);
    }
    AnimatorState& State() const { return puppet->GetComponent<AnimatorStateComponent>()->State; }

    const int greet = Animator::ParameterId("Greet"), speed = Animator::ParameterId("Speed");
    Entity* puppet = nullptr;
    Animator* animator = nullptr;
};

TEST_F(AnimatorTest, CommandsReachAReadyViewAndANewViewStartsFromItsDefaults) {
    // There is no view yet. The command is dropped altogether and leaves no trace in the mirror
    // either.
    puppet->Command(BoolAnimationCommand{greet, true});
    EXPECT_EQ(State().TryGetBool(greet), std::nullopt);

    GiveView();
    puppet->Command(BoolAnimationCommand{greet, true});
    EXPECT_EQ(ClipLength(), 3);

    // The new animator is back in Stand, although the mirror still holds Greet as true: the
    // remembered values are not played into a new view.
    GiveView();
    EXPECT_EQ(ClipLength(), 1);
    EXPECT_EQ(State().TryGetBool(greet), true);
    // The mirror takes the target value 3 at once. The animator only approaches it, and after one
    // frame it has not passed the 2 that leads to Run.
    puppet->Command(FloatAnimationCommand{speed, 3, 10});
    EXPECT_EQ(ClipLength(), 1);   // damped
    EXPECT_EQ(State().TryGetFloat(speed), 3);
    puppet->Command(FloatAnimationCommand{speed, 3});
    EXPECT_EQ(ClipLength(), 2);
}

TEST_F(AnimatorTest, AParameterObjectSetsTheAnimatorOnlyWhenItIsSet) {
    GiveView();
    FloatParameter parameter(speed, 5);
    // Neither the value given to the constructor nor the assignment of an animator sends anything,
    // so it stays in Stand.
    parameter.Animator = animator;
    EXPECT_EQ(ClipLength(), 1);
    // The value equals the one already held, and still it is passed on and marks the parameter
    // dirty. Skipping equal values here would leave the animator without its 5.
    parameter.Set(5);
    EXPECT_EQ(ClipLength(), 2);
    EXPECT_TRUE(parameter.IsDirty);
}

TEST_F(AnimatorTest, OverridesNeedTheHelperOfTheController) {
    GiveView();
    auto& overrides = *puppet->GetComponent<OverrideAnimatorComponent>();
    // No helper is registered for the controller "puppet" yet, and without one an identifier
    // cannot be matched to a state.
    EXPECT_THROW(overrides.SetupOverrideAnimator(), std::runtime_error);

    // The helper leads from Waving to Wave, so Greet still enters Wave but plays Bow, of length 4
    // instead of 3. It has no entry for Unknown, and that override must not make the setup fail.
    AnimatorManager::animhelpers.emplace("puppet", AnimatorHelper({{foundation::HashOfName("Waving"), "Wave"}}));
    overrides.SetupOverrideAnimator();
    puppet->Command(TriggerAnimationCommand{greet});
    EXPECT_EQ(ClipLength(), 4);

    EXPECT_TRUE(overrides.IsValid());
    // One entry without a clip is enough to make the whole component invalid.
    overrides.overrideAnimatonClips[1].AnimationClip = {};
    EXPECT_FALSE(overrides.IsValid());
}

TEST_F(AnimatorTest, SystemsFollowTheMovesOfTheCurrentViewOnly) {
    // The Ref keeps the counter alive after its removal from the entity, so the count can still be
    // read.
    const Ref<MoveCounter> counter = new MoveCounter;
    puppet->AddVoskSystem(counter);
    GiveView();
    RunFrames(2);
    GiveView();
    RunFrames(3);
    puppet->RemoveVoskSystem(*counter);
    RunFrames(2);
    // 2 frames with the first view and 3 with the second. Were the first still followed, the last
    // 3 would count twice and give 8; the 2 frames after the removal add nothing.
    EXPECT_EQ(counter->moves, 5);
}

TEST_F(AnimatorTest, ARecordLoadsIntoTheMirrorOfAnEntityAndLeavesItsAnimatorAlone) {
    GiveView();
    // A record writes to the mirror alone, so the animator stays in Stand. Values are kept by type
    // too: the same id holds a bool here and no float.
    AnimatorStateResolver{.BoolStates = {{greet, {true}}}}.Out(*puppet);
    EXPECT_EQ(State().TryGetBool(greet), true);
    EXPECT_EQ(State().TryGetFloat(greet), std::nullopt);
    EXPECT_EQ(ClipLength(), 1);
}

}   // namespace
