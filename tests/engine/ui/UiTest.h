// A canvas of 540 x 960 pixels, so that a reference unit is half a pixel, and a painter that writes down what it gets.
#pragma once

#include "engine/assets/Assets.h"
#include "engine/render/Painter.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "foundation/Fields.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <filesystem>
#include <fstream>

class RecordingPainter final : public engine::Painter {
public:
    struct Call {
        std::string what;   // a sprite's name, a text, or the kind of call
        glm::vec2 at{0}, size{0};
        engine::Colour colour;
    };
    std::vector<Call> calls;

    std::vector<std::string> Names() const {
        std::vector<std::string> names;
        for (const Call& call : calls) names.push_back(call.what);
        return names;
    }

    void DrawSprite(const engine::Sprite&, const glm::mat4&, const engine::Colour&, const Fill&) override {}
    void DrawSprite(const engine::Sprite& sprite, const glm::mat4& placement, glm::vec2 min, glm::vec2 size,
                    const engine::Colour& colour) override {
        Add(sprite.Name(), placement, min, size, colour);
    }
    void DrawQuad(const engine::Texture&, const std::array<glm::vec2, 4>& corners, const std::array<glm::vec2, 4>&,
                  const engine::Colour& colour) override {
        calls.push_back({"part", corners[0], corners[2] - corners[0], colour});
    }
    void DrawRectangle(const glm::mat4& placement, glm::vec2 min, glm::vec2 size,
                       const engine::Colour& colour) override {
        Add("rectangle", placement, min, size, colour);
    }
    void DrawText(std::string_view text, const engine::TextStyle& style, const glm::mat4& placement) override {
        Add(std::string(text), placement, {0, 0}, {0, style.size}, style.colour);
    }
    glm::vec2 MeasureText(std::string_view text, const engine::TextStyle& style) const override {
        return glm::vec2(static_cast<float>(text.size()) / 2, 1) * style.size;
    }
    void PushClip(glm::vec2, glm::vec2) override {}
    void PopClip() override {}

private:
    void Add(std::string what, const glm::mat4& placement, glm::vec2 min, glm::vec2 size,
             const engine::Colour& colour) {
        const glm::vec2 at(placement * glm::vec4(min, 0, 1));
        calls.push_back({std::move(what), at, glm::vec2(placement * glm::vec4(min + size, 0, 1)) - at, colour});
    }
};

class UiTest : public testing::Test {
protected:
    UiTest() {
        std::filesystem::create_directories(root / "art");
        WriteSprite("icon", "<!-- pivot 10 40 -->");
        WriteSprite("bar", "<!-- slices 8 0 8 0 -->");
        std::ofstream(root / "materials.json")
            << R"({"Reveal": {"below": "_Second", "above": "_Main", "by": "_Progress"},
            "Path": {"shows": "Uncover", "below": "_Second", "above": "_Main", "by": "_Progress"}})";
        std::filesystem::create_directories(root / "prefabs");
        std::ofstream(root / "prefabs/Bar.json") << R"({"behaviours": [{"type": "RectTransform"},
            {"type": "Slider", "values": {"fill": "Fill"}}], "children": [{"name": "Fill",
            "behaviours": [{"type": "Image", "values": {"sprite": "bar", "size": [200, 50]}}]}]})";
        assets = std::make_unique<engine::Assets>(root);
        canvas = &Add<engine::Canvas>("canvas", nullptr);
    }
    ~UiTest() override { std::filesystem::remove_all(root); }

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
        object.SetActive(false);
        T& added = object.Add<T>();
        foundation::ReadFields(foundation::Json::parse(fields), &added, T::Fields(), foundation::Where(name));
        object.GetTransform().SetAnchoredPosition({position, 0});
        object.SetActive(true);
        return added;
    }

    std::vector<std::string> Drawn() {
        painter.calls.clear();
        canvases.Draw(painter);
        return painter.Names();
    }
    void Tap(glm::vec2 point) {
        input.Down(engine::Input::mouse, point);
        input.Up(engine::Input::mouse, point);
        input.Deliver();
    }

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
