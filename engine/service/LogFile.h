// While it lives, every log entry is appended to a file of bounded size, and only warnings and errors go on to the
// terminal.
#pragma once

#include "engine/service/RotatingFile.h"
#include "foundation/Log.h"

namespace engine {

class LogFile {
public:
    explicit LogFile(const std::filesystem::path& path);
    ~LogFile();
    LogFile(const LogFile&) = delete;

private:
    void Write(const foundation::Log::Entry& entry);

    RotatingFile file;
    foundation::Log::Sink terminal;
};

}   // namespace engine
