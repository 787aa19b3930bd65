// Stands in for a service that collects crashes and custom events.
#pragma once

#include "engine/service/EventFile.h"
#include "foundation/Task.h"

namespace engine {

class CrashReports final : public EventFile {
public:
    explicit CrashReports(const std::filesystem::path& path) : EventFile(path) {}
    ~CrashReports();

    bool isAvailable = true;   // what CheckAvailable answers

    foundation::Task<bool> CheckAvailable();
    void CollectExceptions();   // from now on, reports every exception that is logged

private:
    bool isCollecting = false;
};

}   // namespace engine
