#pragma once

#include "engine/scene/Behaviour.h"

#include <functional>

namespace Tarnwick::Core::Ui {

// The base of animation behaviours that report their play state: +1 when a play starts, -1 when it ends.
class UiBaseAnimUtil : public engine::Behaviour {
public:
    using PlayStateCallback = std::function<void(int step)>;

    virtual void Play(PlayStateCallback callback = {}) { ChangePlayState(callback, true); }
    virtual void PlayByIndex(int /*index*/, PlayStateCallback callback = {}) { ChangePlayState(callback, true); }
    virtual void PlayRandom(PlayStateCallback callback = {}) { ChangePlayState(callback, true); }
    virtual void PlayRandomRange(int /*first*/, int /*second*/, PlayStateCallback callback) {
        ChangePlayState(callback, true);
    }
    virtual void PlayQueue(PlayStateCallback callback) { ChangePlayState(callback, true); }
    virtual void Stop() {}
    virtual void StopByIndex(int /*index*/) {}
    virtual void Restart() {}

protected:
    static void OnPlayEnded(const PlayStateCallback& callback) { ChangePlayState(callback, false); }

private:
    static void ChangePlayState(const PlayStateCallback& callback, bool increase) {
        if (callback) callback(increase ? 1 : -1);
    }
};

}   // namespace Tarnwick::Core::Ui
