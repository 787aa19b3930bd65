// Long runs of the crowd with random spawns, deaths and resets. Each frame is held against the crowd's invariants.
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/Enemies/SpawnComponents.h"
#include "foundation/Random.h"
#include "tests/game/systems/Enemies/CrowdTest.h"

#include <map>
#include <sstream>

using namespace Components;
using foundation::Random;

namespace {

// The smallest step along the road that counts as movement. Shorter ones neither turn a body round
// nor count as a leap.
constexpr float pixel = 0.01f;
// A body is seen to hover if less than this share of its width has a head below it. Heads reach above their boxes.
constexpr float leastFooting = 0.25f, headAboveBox = 0.5f;

// The parameter is the number of frames a second. Limits and rates are given in seconds, so the
// same invariants hold at every frame rate tested.
class CrowdRunTest : public CrowdTest, public testing::WithParamInterface<int> {
protected:
    // A snapshot taken after the frame. With the boxes stored, all comparisons within a frame use
    // the same positions.
    struct Body {
        Entity* entity;
        engine::Bounds box;
        std::int32_t line;
        bool isClimbing;
    };
    // For how many seconds a body has been in a state that may only pass.
    struct History {
        // sinceTurn starts at 1 second, so the first turn of a new body is not taken for a quick
        // one.
        float x = 0, lastStep = 0, sinceTurn = 1;
        int quickTurns = 0;
        float unsupported = 0, hovering = 0, overlapping = 0, unshifted = 0;
    };

    void Gather() {
        bodies.clear();
        for (Entity* const entity : game.AllWith<ContactInfoComponent>())
            if (IsAliveAndNotDead(entity))
                bodies.push_back({entity, Box(*entity), entity->GetComponent<RoadLineComponent>()->LineId,
                                  Has<JumpingInProgressTagComponent>(*entity)});
    }

    // Rates become chances for a single frame: 3.5 spawns a second at 60 frames give about 0.058.
    // The victim comes from the bodies gathered after the previous frame, so Gather has to run
    // between two calls, or the list could name an entity already gone.
    void SpawnAndKill(float spawnsASecond, float deathsASecond) {
        constexpr const char* kinds[] = {"SatyrContainer",  "SatyrContainer",  "SatyrContainer",    "MeduzaContainer",
                                         "DrougrContainer", "VikingContainer", "MinotaurContainer", "TrollContainer"};
        if (!bodies.empty() && Random::Range(0.f, 1.f) < deathsASecond * frameTime) {
            Entity& victim =
                *bodies[static_cast<std::size_t>(Random::Range(0, static_cast<int>(bodies.size())))].entity;
            // Range leaves out its upper end, so three victims in four die by damage and the
            // fourth is destroyed on the spot. The crowd has to mend its links after both.
            Random::Range(0, 4) ? Kill(victim) : victim.VoskDestroy();
        }
        if (Random::Range(0.f, 1.f) < spawnsASecond * frameTime)
            game.Spawn(kinds[Random::Range(0, 8)], {6, 0}, Random::Range(0, 2));
    }

    // The first invariant that the body breaks, or nothing.
    std::string Fault(const Body& body) {
        using Link = AliveEntity ContactInfoComponent::*;
        using C = ContactInfoComponent;
        // Each link is paired with its opposite. If A has B on its left, then B must have A on its
        // right. Links to the dead are skipped.
        for (const auto [link, back] : {std::pair<Link, Link>{&C::Left, &C::Right},
                                        {&C::Right, &C::Left},
                                        {&C::Under, &C::Above},
                                        {&C::Above, &C::Under}}) {
            const AliveEntity& neighbour = Links(*body.entity).*link;
            if (!IsAliveAndNotDead(neighbour)) continue;
            if ((Links(*neighbour.Entity).*back).Get() != body.entity) return "has a link that is not mutual";
            // A chain of living bodies cannot be longer than their number. One step more means
            // that some body was visited twice.
            std::size_t steps = 0;
            for (AliveEntity at = neighbour; IsAliveAndNotDead(at); at = Links(*at.Entity).*link)
                if (++steps > bodies.size()) return "is in a loop of links";
        }

        const float ground = game.Single<FieldInfoComponent>().GetGroundY(body.line);
        if (body.box.min.y < ground - 0.001f) return "has sunk into the road";
        if (body.box.min.x < barrierEdge - 0.001f) return "is inside the tower";

        const bool isOnGround = body.box.min.y < ground + 0.001f;
        bool isSupported = isOnGround, isOverlapping = false;
        float footing = 0;
        for (const Body& other : bodies) {
            // Climbers move through the space of others, so they count neither as support nor as
            // an overlap.
            if (&other == &body || other.line != body.line || other.isClimbing) continue;
            // Width and height of the common area, negative where there is a gap. Boxes from 0 to
            // 1 and from 0.75 to 1.75 share 0.25.
            const glm::vec2 shared = glm::min(body.box.max, other.box.max) - glm::max(body.box.min, other.box.min);
            isSupported |= shared.x > 0 && std::abs(other.box.max.y - body.box.min.y) < 0.021f;
            // Support asks for one back that is almost exactly at the feet. Footing is looser in
            // height and adds up the widths of all backs below: a body 1 wide with only 0.2 over a
            // back is supported, yet it hovers.
            if (shared.x > 0 && std::abs(other.box.max.y - body.box.min.y) < headAboveBox) footing += shared.x;
            // Of two overlapping bodies the one further from the tower is blamed, since it is the
            // one that should have stopped.
            isOverlapping |= shared.x > 0.25f && shared.y > 0.05f && other.box.min.x <= body.box.min.x;
        }
        const bool isHovering = !isOnGround && footing < leastFooting * body.box.Size().x;
        const Entity* const rider = Links(*body.entity).Above.Get();
        // A body at the front on the ground has to step back once its rider has reached the
        // barrier, or the rider could never come down.
        const bool shouldShift = isOnGround && body.box.min.x < barrierEdge + 0.01f && IsAliveAndNotDead(rider) &&
                                 Has<StopedByBarrierTagComponent>(*rider);

        // The generation is part of the key, so an entity that is used again for another enemy
        // starts with a fresh history.
        const auto [entry, isNew] = histories.try_emplace({body.entity, body.entity->Generation});
        History& past = entry->second;
        // Adds the frame's time while the state lasts and drops to 0 in the first frame without
        // it. Brief lapses are therefore allowed, and only unbroken ones reach the limits below.
        const auto count = [&](float& seconds, bool goesOn) { return seconds = goesOn ? seconds + frameTime : 0; };
        // True when the body moved away from the tower faster than 3 units a second. Such a body
        // may overlap others for as long as it is being pushed.
        const bool isPushedBack = body.box.min.x > past.x + 3 * frameTime;
        if (count(past.unsupported, !isSupported && !body.isClimbing) > 0.9f) return "floats";
        if (count(past.hovering, isHovering && !body.isClimbing) > 2) return "hovers on a sliver of a back";
        if (count(past.overlapping, isOverlapping && !body.isClimbing && !isPushedBack) > 1.5f)
            return "stays inside another body";
        if (count(past.unshifted, shouldShift) > 0.5f) return "does not make way for its rider";

        past.sinceTurn += frameTime;
        // A new body has no earlier position, as its x is still 0, so its first step is not
        // judged.
        if (const float step = body.box.min.x - past.x; !isNew && std::abs(step) > pixel) {
            // The limit is a speed of 12 plus a small allowance: at 60 frames a second, 0.2 + 0.02
            // = 0.22 a frame.
            if (std::abs(step) > 12 * frameTime + 0.02f) return "leaps by " + std::to_string(step);
            // A negative product means that the direction has changed. A turn less than 0.07
            // seconds after the one before adds to the count and a slower one clears it, so it
            // takes four quick turns in a row to be called trembling.
            if (step * past.lastStep < 0)
                past.quickTurns = std::exchange(past.sinceTurn, 0) < 0.07f ? past.quickTurns + 1 : 0;
            past.lastStep = step;
        }
        past.x = body.box.min.x;
        return past.quickTurns > 3 ? "trembles" : "";
    }

    // Writes out the whole line for a failure message, with x measured from the barrier. A link to
    // nobody, or to a dead body, shows as -1.
    std::string Describe(std::int32_t line) {
        std::ostringstream text;
        const auto index = [](const AliveEntity& link) { return IsAliveAndNotDead(link) ? link.Entity->Index : -1; };
        for (const Body& body : bodies) {
            if (body.line != line) continue;
            const ContactInfoComponent& links = Links(*body.entity);
            text << '\n'
                 << body.entity->Index << ": x " << body.box.min.x - barrierEdge << ".." << body.box.max.x - barrierEdge
                 << ", y " << body.box.min.y << ".." << body.box.max.y << ", left " << index(links.Left) << ", right "
                 << index(links.Right) << ", under " << index(links.Under) << ", above " << index(links.Above)
                 << (body.isClimbing ? ", climbing" : "");
        }
        return text.str();
    }

    // The order matters: changes first, then the frame, then a fresh snapshot and barrier edge to
    // judge it by. An assertion that fails here leaves only this function, so callers wrap it in
    // ASSERT_NO_FATAL_FAILURE to stop as well.
    void Run(float seconds, float spawnsASecond, float deathsASecond) {
        for (float time = 0; time < seconds; time += frameTime) {
            SpawnAndKill(spawnsASecond, deathsASecond);
            game.RunFrames(1);
            Gather();
            barrierEdge = game.BarrierEdge();
            for (const Body& body : bodies) {
                const std::string fault = Fault(body);
                ASSERT_TRUE(fault.empty())
                    << body.entity->Index << ' ' << fault << " at " << time << Describe(body.line);
                highestFeet = std::max(highestFeet, body.isClimbing ? 0 : body.box.min.y - game.Ground(0));
            }
        }
    }

    // Must stay above the game, whose settings use it. The seed depends on the frame rate too, so
    // each rate plays a different but repeatable run.
    const float frameTime = 1.0f / static_cast<float>(GetParam());
    StagedBattle game{
        {.frameTime = frameTime, .seed = static_cast<std::uint64_t>(GetParam() + GTEST_FLAG_GET(random_seed))}};
    std::vector<Body> bodies;
    std::map<std::pair<Entity*, int>, History> histories;
    float barrierEdge = 0, highestFeet = 0;
};

// Other runs: --gtest_random_seed=N
TEST_P(CrowdRunTest, KeepsItsInvariants) {
    game.Begin();
    // The second length shrinks as the rate grows: 20 seconds at 30 frames, about 13.3 at 60 and
    // 6.9 at 144.
    for (const float seconds : {6.0f, 1200.0f / static_cast<float>(GetParam() + 30)}) {
        game.Disarm();
        ASSERT_NO_FATAL_FAILURE(Run(seconds, 3.5f, 0.7f));
        // Here deaths outnumber spawns, so the heap built up before loses its supports and has to
        // collapse in good order.
        ASSERT_NO_FATAL_FAILURE(Run(seconds / 3, 2, 5));

        game.BeginNext();
        Gather();
        EXPECT_TRUE(bodies.empty());
        // Enemies at the barrier slow the tower. A speed of 1 shows that the reset took back all
        // they had done.
        EXPECT_EQ(Speed(game.Tower()).Value(), 1);
    }
    EXPECT_GT(highestFeet, 2) << "the heap never grew three high";
    EXPECT_EQ(game.Complaints(), "");
}

// The rider reaches the barrier above a low body, with its heels still on the tall one behind.
TEST_P(CrowdRunTest, ARiderComesDownFromATallBackOntoALowBodyAtTheBarrier) {
    game.Begin();
    for (const char* const low : {"MeduzaContainer", "SatyrContainer", "VikingContainer"}) {
        SCOPED_TRACE(low);
        game.Disarm();
        // A tower that stands still keeps the barrier in place while the three bodies are set up.
        Speed(game.Tower()).Setup(0);
        Entity& front = game.Spawn(low, {0, 0});   // the barrier pushes it out to its edge
        Entity& carrier = game.Spawn("MinotaurContainer", {Box(front).Size().x + 0.75f, 0});
        // The rider has the same x as the carrier and starts at the height of its back.
        Entity& rider = game.Spawn("SatyrContainer", {Box(front).Size().x + 0.75f, Box(carrier).Size().y});
        ASSERT_NO_FATAL_FAILURE(Run(3, 0, 0));
        // At least half a unit below the tall back, so the rider has left it and not merely stayed
        // put.
        EXPECT_LT(Box(rider).min.y, Box(carrier).max.y - 0.5f);
        game.BeginNext();
    }
}

INSTANTIATE_TEST_SUITE_P(FramesASecond, CrowdRunTest, testing::Values(30, 60, 144), testing::PrintToStringParamName());

}   // namespace
