// Names of the sorting layers, back to front. They stand in assets/sorting-layers.json, a list; an id is a place in it.
// The first layer is the default.
#pragma once

#include <filesystem>
#include <vector>
#include "foundation/FieldTable.h"

namespace engine {

class SortingLayers {
public:
    static void Load(const std::filesystem::path& file);
    static int Index(std::string_view name);   // -1 when unknown
    static std::string Name(int id);

private:
    inline static std::vector<std::string> names;
};

}   // namespace engine
