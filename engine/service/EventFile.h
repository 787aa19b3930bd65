// Stands in for a service that collects events: they go into a file, one line each, with their parameters in order.
//
//     {"time":"2031-05-04T12:00:07Z","event":"level_start","parameters":{"try_number":1}}
//
// Each run of the game starts the file anew.
#pragma once

#include "foundation/FieldTable.h"

#include <filesystem>
#include <fstream>
#include <string_view>

namespace engine {

class EventFile {
public:
    explicit EventFile(const std::filesystem::path& file);

    void Report(std::string_view event);
    void Report(std::string_view event, const foundation::Json& parameters);
    void Flush() { stream.flush(); }   // what was reported is in the file by now

private:
    std::ofstream stream;
};

}   // namespace engine
