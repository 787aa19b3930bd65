// A sound, kept decoded, so that it starts at once and loops without a seam.
#pragma once

#include "engine/assets/Assets.h"
#include "engine/audio/SoundDevice.h"

#include <optional>

struct Mix_Chunk;

namespace engine {

class SoundClip final : public AssetOf<SoundClip> {
public:
    static constexpr std::string_view folder = "sound";
    std::string_view Extension() const override { return ".ogg"; }
    void ReadFile(const std::filesystem::path& file, const foundation::Where& where) override;
    ~SoundClip() override;

    float Length() const;   // in seconds

private:
    friend class AudioSource;
    std::optional<SoundDevice> device;
    Mix_Chunk* samples = nullptr;
};

}   // namespace engine
