// test-scene NAME starts one of the scenes in assets/scenes.json, with a save folder apart from the player's.
#include "engine/Engine.h"
#include "foundation/Log.h"

#include <algorithm>
#include <iostream>

int main(int argumentCount, char** arguments) {
    const auto scenes = engine::Engine::SceneNames(ASSETS_FOLDER);
    const auto scene = std::ranges::find(scenes, argumentCount == 2 ? arguments[1] : "");
    if (scene == scenes.end()) {
        std::cerr << "usage: test-scene NAME, where NAME is one of\n";
        for (const std::string& name : scenes) std::cerr << "  " << name << '\n';
        return 2;
    }
    const bool isFine = foundation::Log::Guard("test-scene", [&] {
        engine::Engine engine({.name = "tower-test-scenes", .assets = ASSETS_FOLDER, .hasWindow = true});
        engine.ShowScene(static_cast<int>(scene - scenes.begin()));
        engine.Run();
    });
    return isFine ? 0 : 1;
}
