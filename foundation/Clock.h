// Time as the game sees it: constant within a frame, advanced by the frame loop.
#pragma once

#include <atomic>
#include <compare>
#include <cstdint>
#include <ctime>

namespace foundation {

struct DateTime {
    std::int64_t unixMilliseconds = 0;   // UTC

    static DateTime Now();
    std::tm Local() const;
    friend auto operator<=>(const DateTime&, const DateTime&) = default;
};

struct ClockState {
    float delta = 0, unscaledDelta = 0, scale = 1;
    double time = 0, unscaledTime = 0;
    bool isHeld = false;
};

class Clock {
public:
    static float DeltaTime() { return current.delta; }   // seconds of game time, 0 while paused
    static float UnscaledDeltaTime() { return current.unscaledDelta; }
    static double Time() { return current.time; }   // sum of the scaled frame times
    static double UnscaledTime() { return current.unscaledTime; }
    static std::int64_t Frame() { return frame; }   // 0 in the first frame
    static float Scale() { return current.scale; }
    static void SetScale(float scale) { current.scale = scale < 0 ? 0 : scale; }

    // From the next frame on game time stands still, whatever its scale: something covers the game.
    static void Hold(bool isHeld) { current.isHeld = isHeld; }

    static void Restart(std::int64_t firstFrame = -1) {
        current = {};
        frame = firstFrame;
    }
    static void NextFrame(float seconds);

    // The wall clock stands at `start` and moves with the frames, so that a test decides what time it is.
    static void SimulateWallClock(DateTime start);
    static void UseRealWallClock() { simulatedStart = {-1}; }

private:
    friend struct DateTime;
    inline static ClockState current;
    inline static std::atomic<std::int64_t> frame = -1;   // the log names it, on any thread
    inline static DateTime simulatedStart{-1};
    inline static double simulatedSince = 0;
};

}   // namespace foundation
