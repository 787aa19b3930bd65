/*
 * Loads the layer names from a JSON file and translates between a name and its place in the list.
 * A repeated name resolves to its first place, and an id outside the list gives an empty name.
 */
#include "engine/render/SortingLayers.h"
#include "foundation/Fields.h"

#include <algorithm>

namespace engine {

void SortingLayers::Load(const std::filesystem::path& file) {
    const foundation::Where where(file.string());
    foundation::ReadValue(foundation::ReadJsonFile(file, where), names, where);
}

int SortingLayers::Index(std::string_view name) {
    const auto found = std::ranges::find(names, name);
    return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

std::string SortingLayers::Name(int id) {
    return id >= 0 && static_cast<std::size_t>(id) < names.size() ? names[static_cast<std::size_t>(id)] : "";
}

}   // namespace engine
