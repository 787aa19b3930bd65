/*
 * Translates layer names to indices and bits, and back, through one static table. Load has to fill
 * it before data that names layers is read. Reading a field fails on an unknown name, whereas Mask
 * skips it.
 */
#include "engine/scene/Layers.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace engine {

using foundation::Json;
using foundation::Where;

namespace {

struct LayerData {
    std::vector<std::string> names;
    std::map<std::string, std::vector<std::string>> meetings;

    static foundation::FieldTable Fields() { return foundation::TableOf<&LayerData::names, &LayerData::meetings>(); }
};

}   // namespace

void Layers::Load(const std::filesystem::path& file) {
    const Where where(file.string());
    LayerData data;
    foundation::ReadValue(foundation::ReadJsonFile(file, where), data, where);
    // A layer is one bit of a 32-bit mask, so index 31 is the last that can be shifted to.
    if (data.names.size() > count) Where(where, "names").Fail("holds more than 32 layers");
    // The names must be in place before the loop, because Index searches them.
    names = std::move(data.names);
    meetings = {};
    for (const auto& [name, others] : data.meetings) {
        for (const auto& other : others) {
            const int a = Index(name), b = Index(other);
            if (a < 0 || b < 0)
                Where(where, "meetings").Fail("names \"" + (a < 0 ? name : other) + "\", which is no layer");
            // Entered both ways, so Meet gives the same answer in either order. If Block is 1 and
            // PlayerShot is 2, row 2 gains bit 1 and row 1 gains bit 2.
            meetings[static_cast<std::size_t>(a)] |= 1u << b;
            meetings[static_cast<std::size_t>(b)] |= 1u << a;
        }
    }
}

int Layers::Index(std::string_view name) {
    const auto found = std::ranges::find(names, name);
    return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

std::string Layers::Name(int index) {
    return index >= 0 && static_cast<std::size_t>(index) < names.size() ? names[static_cast<std::size_t>(index)] : "";
}

std::uint32_t Layers::Mask(const std::vector<std::string>& layerNames) {
    std::uint32_t mask = 0;
    for (const auto& name : layerNames)
        if (const int index = Index(name); index >= 0) mask |= 1u << index;
    return mask;
}

int ReadLayer(const Json& json, const Where& where) {
    std::string name;
    foundation::ReadValue(json, name, where);
    const int index = Layers::Index(name);
    if (index < 0) where.Fail("names \"" + name + "\", which is no layer");
    return index;
}

}   // namespace engine

void foundation::ValueCodec<engine::LayerMask>::Read(const Json& json, engine::LayerMask& value, const Where& where) {
    if (!json.is_array()) where.Fail("must be a list of layers");
    // A mask starts with all bits set; clearing them first makes an empty list mean no layers.
    value.bits = 0;
    for (std::size_t i = 0; i < json.size(); ++i) value.bits |= 1u << engine::ReadLayer(json[i], Where(where, i));
}

foundation::Json foundation::ValueCodec<engine::LayerMask>::Write(const engine::LayerMask& value) {
    // Bits without a name are left out. With three names loaded, a full mask is written as those
    // three and reads back as 7.
    Json names = Json::array();
    for (int layer = 0; layer < engine::Layers::count; ++layer)
        if (value.Has(layer) && !engine::Layers::Name(layer).empty()) names.push_back(engine::Layers::Name(layer));
    return names;
}
