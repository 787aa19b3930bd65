#include "engine/Engine.h"
#include "foundation/Log.h"

#include <optional>

int main() {
    // Outlives the guard, so that a fatal error still reaches the engine's log file and crash reports.
    std::optional<engine::Engine> engine;
    const bool isFine = foundation::Log::Guard("game", [&engine] {
        engine.emplace(engine::Engine::Settings{.name = "tower",
                                                .title = "Tower",
                                                .icon = ASSETS_FOLDER "/art/weapons/saw-blade.svg",
                                                .version = "1.0",
                                                .assets = ASSETS_FOLDER,
                                                .hasWindow = true});
        engine->ShowScene(0);
        engine->Run();
    });
    return isFine ? 0 : 1;
}
