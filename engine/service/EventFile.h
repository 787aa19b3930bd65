// Stands in for a service that collects events: they go into a file, one line each, with their parameters in order.
// The events of earlier runs are kept.
//
//     {"time":"2031-05-04T12:00:07Z","event":"level_start","parameters":{"try_number":1}}
#pragma once

#include "engine/service/RotatingFile.h"
#include "foundation/FieldTable.h"

#include <filesystem>
#include <string_view>

namespace engine {

class EventFile {
public:
    explicit EventFile(const std::filesystem::path& path) : file(path) {}

    // Notes the options of this session as an event "session_start". The key is a secret, and is never written.
    void StartSession(std::string_view key, const foundation::Json& options);
    void Report(std::string_view event);
    void Report(std::string_view event, const foundation::Json& parameters);
    void Flush() { file.Flush(); }

private:
    RotatingFile file;
};

}   // namespace engine
