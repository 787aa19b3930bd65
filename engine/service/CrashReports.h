// Stands in for a service that collects crashes, with events of its own beside them.
#pragma once

#include "engine/service/EventFile.h"
#include "foundation/Task.h"

namespace engine {

class CrashReports final : public EventFile {
public:
    using EventFile::EventFile;
    ~CrashReports();

    foundation::Task<bool> CheckAvailable();
    void CollectExceptions();   // from now on, all that the frame catches

private:
    bool isCollecting = false;
};

}   // namespace engine
