/*
 * Plays a tween by moving it from one moment to another, forwards or backwards. Play applies the
 * value and passes the span to PlayRounds, which cuts it into rounds; PlayParts then moves each
 * part in its own time, again through Play. The tree is built first; Start adds it to a running
 * list and shows the first values. isTaken keeps a node from being started or joined twice, and
 * hasEnded ends it even in the middle of a step.
 */
#include "engine/tween/Tween.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/TweenNode.h"
#include "engine/tween/Tweens.h"
#include "foundation/Clock.h"
#include "foundation/Log.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <vector>

namespace engine {

double Tween::Node::Rounds() const {
    if (length <= 0) return 1;   // an endless loop of nothing would never return
    return loops < 0 ? std::numeric_limits<double>::infinity() : std::max(loops, 1);
}

// The last moment belongs to the last round: with a length of 2 and 3 loops, 6 / 2 = 3 is clamped
// to 2, so ShareAt gets 3 - 2 = 1 and not 0.
double Tween::Node::RoundAt(double moment) const {
    return length <= 0 ? 0 : std::clamp(std::floor(moment / length), 0.0, Rounds() - 1);
}

float Tween::Node::ShareAt(double moment) const {
    const double round = RoundAt(moment);
    auto share = static_cast<float>(length > 0 ? std::clamp(moment / length - round, 0.0, 1.0) : moment >= 0);
    if (loop == Loop::BackAndForth && std::fmod(round, 2) == 1) share = 1 - share;
    share = curve.keys.empty() ? Eased(ease, share) : curve.At(share);
    // Incremental rounds add up: half-way through the third, a linear tween gives 2.5.
    return share + static_cast<float>(loop == Loop::Incremental ? carried + round : carried);
}

void Tween::Node::Play(double from, double to, bool isSilent) {
    if (hasEnded || IsOrphaned()) return;
    const double end = End();
    // Start plays from below 0, so a delayed tween still shows its first value; then nothing is
    // applied until the delay is over.
    const bool isWaiting = from >= 0 && std::max(from, to) < delay;
    if (apply && !isWaiting) Call(apply, ShareAt(to - delay));
    if (!parts.empty() && std::max(from, to) >= delay) PlayRounds(from - delay, to - delay, isSilent);
    // Backwards, only a tween without length completes, so a callback in a sequence fires on the
    // way back too.
    const bool isDone = from < end && to >= end, isPassedBackwards = length <= 0 && from > end && to <= end;
    if (isSilent || hasEnded || !(isDone || isPassedBackwards)) return;
    // Stopped first, so that its callback finds it no longer running. A part isn't stopped, since
    // a later round may play it again.
    if (!isPart) Stop();
    Call(onComplete);
}

void Tween::Node::PlayRounds(double from, double to, bool isSilent) {
    const int step = to < from ? -1 : 1;
    const double first = RoundAt(from), last = RoundAt(to);
    // A round ends a little beyond its parts, or rounding would skip a callback at the very end.
    const double start = step > 0 ? before : length - before, stop = length - start;
    if (to >= length * Rounds()) to -= before;
    for (double round = first;; round += step) {
        double begin = round == first ? from - round * length : start;
        double end = round == last ? to - round * length : stop;
        if (loop == Loop::BackAndForth) {
            if (round != first)
                begin = std::clamp(start, 0.0, length);   // a callback on the turning point has already fired
            if (std::fmod(round, 2) == 1) {
                // Odd rounds are mirrored: 0.5 into a round of 2 becomes 1.5.
                begin = length - begin;
                end = length - end;
            }
        }
        PlayParts(begin, end, isSilent);
        if (round == last || hasEnded) return;
        // Rewinds the parts silently: their values return to the round's start, but no callback
        // fires.
        if (loop == Loop::Restart) PlayParts(stop, start, true);
        if (loop == Loop::Incremental) CarryOn(step);
    }
}

void Tween::Node::PlayParts(double from, double to, bool isSilent) {
    const auto play = [&](const Part& part) { part.node->Play(from - part.start, to - part.start, isSilent); };
    // Forwards, a part that ended exactly at `from` is left out, as it has had its last value.
    // Backwards the order is reversed, so where parts set the same thing, the earliest has the
    // last word.
    if (from <= to) {
        for (const Part& part : parts)
            if (to - part.start >= 0 && from - part.start < part.node->End()) play(part);
    } else {
        for (auto part = parts.rbegin(); part != parts.rend(); ++part)
            if (from - part->start > 0 && to - part->start <= part->node->End()) play(*part);
    }
}

void Tween::Node::CarryOn(double rounds) {
    // What the node itself gains in one round of its parent: 3 for an incremental loop of 3, 0 for
    // 2 rounds back and forth, which end where they began, else 1.
    carried += rounds * (loop == Loop::Incremental ? Rounds() : loop == Loop::BackAndForth && loops % 2 == 0 ? 0 : 1);
    for (const Part& part : parts) part.node->CarryOn(rounds);
}

template <class Function, class... Values> void Tween::Node::Call(const Function& function, Values... values) const {
    if (!function) return;
    try {
        function(values...);
    } catch (...) {
        foundation::Log::CurrentException(owner ? owner->NameInLog() : "");
    }
}

void Tween::Node::Stop() {
    hasEnded = true;
    for (const Part& part : parts) part.node->Stop();
}

// Callbacks often hold a handle of their own tween.
void Tween::Node::Forget() {
    apply = nullptr;
    onComplete = nullptr;
    for (const Part& part : parts) part.node->Forget();
}

Tween::Tween() = default;
Tween::Tween(const Tween&) = default;
Tween& Tween::operator=(const Tween&) = default;
Tween::~Tween() = default;

Tween::Tween(float seconds, std::function<void(float)> apply) : node(new Node) {
    node->length = std::max(seconds, 0.f);
    node->apply = std::move(apply);
}

Tween& Tween::SetEase(Ease ease) {
    node->ease = ease;
    return *this;
}

Tween& Tween::SetEase(Curve curve) {
    node->curve = std::move(curve);
    return *this;
}

Tween& Tween::SetDelay(float seconds) {
    node->delay = std::max(seconds, 0.f);
    return *this;
}

Tween& Tween::SetLoops(int count, Loop loop) {
    node->loops = count;
    node->loop = loop;
    return *this;
}

Tween& Tween::SetUnscaled() {
    node->isUnscaled = true;
    return *this;
}

Tween& Tween::SetLate() {
    node->isLate = true;
    return *this;
}

Tween& Tween::TieTo(const SceneObject& object) {
    node->owner = &object;
    node->isTied = true;
    return *this;
}

Tween& Tween::OnComplete(std::function<void()> callback) {
    node->onComplete = std::move(callback);
    return *this;
}

Tween& Tween::Start() {
    if (std::exchange(node->isTaken, true)) return *this;
    node->firstFrame = foundation::Clock::Frame();
    Tweens& all = Tweens::Current();
    (node->isLate ? all.runningLate : all.running).Add(node);
    // Silent, so a callback at time 0 doesn't fire inside Start.
    node->Play(Node::before, 0, true);
    return *this;
}

void Tween::Kill() {
    if (node) node->Stop();
}

bool Tween::IsRunning() const { return node && node->isTaken && !node->hasEnded && !node->IsOrphaned(); }

Sequence& Sequence::Append(const Tween& tween) {
    lastStart = node->length;
    return Join(tween);
}

// Starts beside the last appended tween: appending 2 seconds, joining 3 and appending 1 gives the
// starts 0, 0 and 3 and a length of 4. The tween's end is read here, so set its delay and loops
// before.
Sequence& Sequence::Join(const Tween& tween) {
    if (node->isTaken || !tween.node || std::exchange(tween.node->isTaken, true)) return *this;
    tween.node->isPart = true;
    node->parts.push_back({tween.node, lastStart});
    node->length = std::max(node->length, lastStart + tween.node->End());
    return *this;
}

Sequence& Sequence::Call(std::function<void()> callback) {
    return Append(Tween(0, nullptr).OnComplete(std::move(callback)));
}

}   // namespace engine
