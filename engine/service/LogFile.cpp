#include "engine/service/LogFile.h"

#include "engine/service/UtcTime.h"

#include <utility>

namespace engine {

using foundation::Log;

LogFile::LogFile(const std::filesystem::path& path)
    : file(path), terminal(Log::SetSink([this](const Log::Entry& entry) { Write(entry); })) {}

LogFile::~LogFile() { Log::SetSink(std::move(terminal)); }

void LogFile::Write(const Log::Entry& entry) {
    file.WriteLine(UtcTimeNow() + " " + entry.Line());
    file.Flush();   // the last lines before a crash are the ones that matter
    if (entry.level != Log::Level::Info) terminal(entry);
}

}   // namespace engine
