/*
 * Sends the core's debug messages to the foundation log, each prefixed with the current frame
 * number, and turns numeric ids into readable text. LogDebug passes through Log, so both come out
 * at info level and the context pointer is dropped.
 */
#pragma once

#include "engine/assets/Assets.h"
#include "foundation/Clock.h"
#include "foundation/Log.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <string>

namespace VOSKFramework::Runhost {

// Writes to the engine's log, with the number of the frame: "[120] text".
class VOSKDebugRunhostSide final : public Core::IDebugDispatcher {
public:
    void LogDebug(std::string_view info, const void*) override { Log(info); }
    void Log(std::string_view info) override { foundation::Log::Info(InFrame(info)); }
    void LogWarning(std::string_view info) override { foundation::Log::Warning(InFrame(info)); }
    void LogError(std::string_view info) override { foundation::Log::Error(InFrame(info)); }

    // An asset name wins over an identifier with the same id. An id known to neither, say 42,
    // comes back as "42".
    std::string NameOf(std::int32_t id) const override {
        if (const std::string* const asset = engine::Assets::Current().NameOf(id)) return *asset;
        const std::string identifier = NameOfIdentifier(id);
        return identifier.empty() ? std::to_string(id) : identifier;
    }

private:
    static std::string InFrame(std::string_view info) {
        return "[" + std::to_string(foundation::Clock::Frame()) + "] " + std::string(info);
    }
};

}   // namespace VOSKFramework::Runhost
