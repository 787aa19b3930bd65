#include "engine/Engine.h"
#include "foundation/Log.h"

int main() {
    const bool isFine = foundation::Log::Guard("start", [] {
        engine::Engine engine({.name = "tower", .version = "1.0", .assets = ASSETS_FOLDER, .hasWindow = true});
        engine.ShowScene(0);
        engine.Run();
    });
    return isFine ? 0 : 1;
}
