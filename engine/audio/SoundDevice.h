#pragma once

namespace engine {

// Keeps the sound device open while it lives. On a machine without a device, sounds play on a silent dummy.
class SoundDevice {
public:
    static constexpr int frequency = 44100, channels = 2, bytesPerSample = 2;

    SoundDevice();
    ~SoundDevice();
    SoundDevice(const SoundDevice&) = delete;
};

}   // namespace engine
