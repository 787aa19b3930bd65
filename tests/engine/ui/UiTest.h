// A canvas of 540 x 960 pixels, so that a reference unit is half a pixel.
#pragma once

#include "engine/assets/Assets.h"
#include "engine/render/Painter.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "foundation/Fields.h"
#include "tests/RecordingPainter.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <filesystem>
#include <fstream>

// Gives each test a folder of small assets, a scene with one root canvas, and an input and painter
// that tests drive by hand. Members are destroyed in reverse order, so the scene goes before the
// canvases, the input and the assets.
class UiTest : public testing::Test {
protected:
    // The files are all written before Assets is made over the folder, so it finds them whether it
    // reads early or late.
    UiTest() {
        std::filesystem::create_directories(root / "art");
        WriteSprite("icon", "<!-- pivot 10 40 -->");
        WriteSprite("bar", "<!-- slices 8 0 8 0 -->");
        std::ofstream(root / "materials.json")
            << R"({"Reveal": {"below": "_Second", "above": "_Main", "by": "_Progress"},
            "Path": {"shows": "Uncover", "below": "_Second", "above": "_Main", "by": "_Progress"}})";
        std::filesystem::create_directories(root / "prefabs");
        // The slider's fill value is the name of the prefab's only child, so the two texts must
        // change together.
        std::ofstream(root / "prefabs/Bar.json") << R"({"behaviours": [{"type": "RectTransform"},
            {"type": "Slider", "values": {"fill": "Fill"}}], "children": [{"name": "Fill",
            "behaviours": [{"type": "Image", "values": {"sprite": "bar", "size": [200, 50]}}]}]})";
        assets = std::make_unique<engine::Assets>(root);
        canvas = &Add<engine::Canvas>("canvas", nullptr);
    }
    ~UiTest() override { std::filesystem::remove_all(root); }

    // The comment goes inside the svg element. It carries the pivot or the slices, while the view
    // box stays 100 x 50 for each sprite.
    void WriteSprite(const std::string& name, const std::string& comment) {
        std::ofstream(root / "art" / (name + ".svg"))
            << "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 100 50\">" << comment << "</svg>";
    }
    engine::Sprite& LoadSprite(std::string_view name) { return assets->Load<engine::Sprite>(name); }

    // A new object with a behaviour of these fields.
    template <class T>
    T& Add(const std::string& name, engine::RectTransform* parent, const char* fields = "{}",
           glm::vec2 position = {0, 0}) {
        engine::SceneObject& object = scene.Create(name, parent ? &parent->Object() : nullptr);
        // The object is off until its fields and position are set, so the behaviour never becomes
        // active half filled.
        object.SetActive(false);
        T& added = object.Add<T>();
        foundation::ReadFields(foundation::Json::parse(fields), &added, T::Fields(), foundation::Where(name));
        object.GetTransform().SetAnchoredPosition({position, 0});
        object.SetActive(true);
        return added;
    }

    // Forgets the calls of earlier draws first, so the names returned are those of this draw
    // alone.
    std::vector<std::string> Drawn() {
        painter.calls.clear();
        canvases.Draw(painter);
        return painter.Names();
    }
    // Press and release share one point and go in before the single Deliver.
    void Tap(glm::vec2 point) {
        input.Down(engine::Input::mouse, point);
        input.Up(engine::Input::mouse, point);
        input.Deliver();
    }

    // Needs a running test: current_test_info() is null outside one. It stands before assets
    // because the constructor body uses it for everything that follows.
    std::filesystem::path root =
        std::filesystem::temp_directory_path() /
        (std::string("ui-test-") + testing::UnitTest::GetInstance()->current_test_info()->name());
    std::unique_ptr<engine::Assets> assets;
    engine::Input input;
    engine::Canvases canvases{{540, 960}, {0, 100, 0, 40}};
    engine::Scene scene;
    RecordingPainter painter;
    engine::Canvas* canvas = nullptr;
};
