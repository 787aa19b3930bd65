// A painter that notes what it is asked to draw.
#pragma once

#include "engine/render/Painter.h"
#include "engine/render/Sprite.h"

#include <string>
#include <vector>

// Calls are kept in the order they are made, so a test can check what was drawn and what came
// before what. Positions and sizes are stored with the placement already applied, except for
// quads, whose corners are taken as they come. Clips leave no trace.
class RecordingPainter final : public engine::Painter {
public:
    struct Call {
        std::string what;   // a sprite's name, a text, or the kind of call
        glm::vec2 at{0}, size{0};
        engine::Colour colour;
    };
    std::vector<Call> calls;
    float lastFill = 0;   // the fill share of the last sprite that was drawn at its own size

    std::vector<std::string> Names() const {
        std::vector<std::string> names;
        for (const Call& call : calls) names.push_back(call.what);
        return names;
    }

    // Adds nothing to calls. Each such sprite overwrites the fill share of the one before.
    void DrawSprite(const engine::Sprite&, const glm::mat4&, const engine::Colour&, const Fill& fill) override {
        lastFill = fill.share;
    }
    void DrawSprite(const engine::Sprite& sprite, const glm::mat4& placement, glm::vec2 min, glm::vec2 size,
                    const engine::Colour& colour) override {
        Add(sprite.Name(), placement, min, size, colour);
    }
    void DrawQuad(const engine::Texture&, const std::array<glm::vec2, 4>& corners, const std::array<glm::vec2, 4>&,
                  const engine::Colour& colour) override {
        // Stores the diagonal from the first corner to the third, so for a turned quad size is not
        // its width and height.
        calls.push_back({"part", corners[0], corners[2] - corners[0], colour});
    }
    void DrawRectangle(const glm::mat4& placement, glm::vec2 min, glm::vec2 size,
                       const engine::Colour& colour) override {
        Add("rectangle", placement, min, size, colour);
    }
    void DrawText(std::string_view text, const engine::TextStyle& style, const glm::mat4& placement) override {
        // The width is left at 0, so only the height is recorded, scaled by the placement.
        Add(std::string(text), placement, {0, 0}, {0, style.size}, style.colour);
    }
    glm::vec2 MeasureText(std::string_view text, const engine::TextStyle& style) const override {
        // Each byte is half as wide as the text is high: four letters at size 10 measure (20, 10).
        return glm::vec2(static_cast<float>(text.size()) / 2, 1) * style.size;
    }
    void PushClip(glm::vec2, glm::vec2) override {}
    void PopClip() override {}

private:
    void Add(std::string what, const glm::mat4& placement, glm::vec2 min, glm::vec2 size,
             const engine::Colour& colour) {
        // The 1 lets the placement's shift take effect. Both corners are moved and then
        // subtracted, so the shift drops out of the size: scaling by 2 and then shifting by (5, 0)
        // turns min (1, 1) and size (3, 4) into at (7, 2) and size (6, 8).
        const glm::vec2 at(placement * glm::vec4(min, 0, 1));
        calls.push_back({std::move(what), at, glm::vec2(placement * glm::vec4(min + size, 0, 1)) - at, colour});
    }
};
