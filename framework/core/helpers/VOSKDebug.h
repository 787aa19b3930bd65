// The logging calls of the framework and the game. Start-up installs a dispatcher that adds the frame's number; until
// then each message is a plain line on the standard output.
#pragma once

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

namespace VOSKFramework::Core {

class IDebugDispatcher {
public:
    virtual ~IDebugDispatcher() = default;
    virtual void LogDebug(std::string_view info, const void* context) = 0;
    virtual void Log(std::string_view info) = 0;
    virtual void LogWarning(std::string_view info) = 0;
    virtual void LogError(std::string_view info) = 0;
    virtual std::string NameOf(std::int32_t id) const { return std::to_string(id); }
};

class NullDebug final : public IDebugDispatcher {
public:
    void LogDebug(std::string_view info, const void*) override { Log(info); }
    void Log(std::string_view info) override;
    void LogWarning(std::string_view info) override { Log(info); }
    void LogError(std::string_view info) override { Log(info); }
};

struct AssertionException : std::runtime_error {
    explicit AssertionException(const std::string& message = {}) : std::runtime_error(message) {}
};

class VOSKDebug {
public:
    static void Init(std::unique_ptr<IDebugDispatcher> installed) { dispatcher = std::move(installed); }
    static IDebugDispatcher& Dispatcher() { return *dispatcher; }

    static void Log(std::string_view info) { dispatcher->Log(info); }
    static void LogDebug(std::string_view info, const void* context = nullptr) { dispatcher->LogDebug(info, context); }
    static void LogWarning(std::string_view info) { dispatcher->LogWarning(info); }
    static void LogError(std::string_view info) { dispatcher->LogError(info); }
    // For a message: the name of the identifier or asset with this hash, or else the number. It is a slow search.
    static std::string NameOf(std::int32_t id) { return dispatcher->NameOf(id); }

    static void AssertIsTrue(bool condition, const std::string& message) {
        if (!condition) throw AssertionException(message);
    }
    static void AssertNotNull(const auto& object, const std::string& message) {
        AssertIsTrue(static_cast<bool>(object), message);
    }

private:
    inline static std::unique_ptr<IDebugDispatcher> dispatcher = std::make_unique<NullDebug>();
};

}   // namespace VOSKFramework::Core
