// Names of the object layers, 0 to 31, and which of them collide. They stand in assets/layers.json:
//
//     {"names": ["Nothing", "Block", "PlayerShot"], "meetings": {"PlayerShot": ["Block"]}}
#pragma once

#include "foundation/FieldTable.h"

#include <array>
#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Layers {
public:
    static constexpr int count = 32;

    static void Load(const std::filesystem::path& file);
    static int Index(std::string_view name);   // -1 when unknown
    static std::string Name(int index);
    static std::uint32_t Mask(const std::vector<std::string>& names);   // unknown names add nothing
    static bool Meet(int a, int b) { return meetings[static_cast<std::size_t>(a)] >> b & 1; }

private:
    inline static std::vector<std::string> names;
    inline static std::array<std::uint32_t, count> meetings{};
};

// Reads a layer's name and returns its index.
int ReadLayer(const foundation::Json& json, const foundation::Where& where);

struct Layer {
    int index = 0;
    operator int() const { return index; }
};

// A set of layers, in data a list of their names.
struct LayerMask {
    std::uint32_t bits = ~0u;
    bool Has(int layer) const { return bits >> layer & 1; }
};

}   // namespace engine

template <> struct foundation::ValueCodec<engine::Layer> {
    static void Read(const Json& json, engine::Layer& value, const Where& where) {
        value.index = engine::ReadLayer(json, where);
    }
    static std::string Write(const engine::Layer& value) { return engine::Layers::Name(value); }
};

template <> struct foundation::ValueCodec<engine::LayerMask> {
    static void Read(const Json& json, engine::LayerMask& value, const Where& where);
    static Json Write(const engine::LayerMask& value);
};
