#include "engine/Engine.h"
#include "foundation/Log.h"

#include <optional>

int main() {
    // Outlives the guard, so that a fatal error still reaches the engine's log file and crash reports.
    std::optional<engine::Engine> engine;
    try {
        engine.emplace(engine::Engine::Settings{.name = "tower",
                                                .title = "Tower",
                                                .icon = ASSETS_FOLDER "/art/weapons/saw-blade.svg",
                                                .version = "1.0",
                                                .assets = ASSETS_FOLDER,
                                                .hasWindow = true});
    } catch (const std::exception& error) {
        engine::Engine::TellPlayer(error.what());
        return 1;
    }
    int exitCode = 1;
    foundation::Log::Guard("game", [&] {
        engine->ShowScene(0);
        exitCode = engine->Run();
    });
    return exitCode;
}
