// Text on a canvas, in the middle of its rectangle's height. Letters stand around the line by the middle of the
// capitals.
//
// It knows <b>, <i>, <color=red>, <color=#FFE14D>, <size=40> and their ends, and line feeds. What is wider than a
// rectangle that has a width is drawn smaller.
#pragma once

#include "engine/ui/Image.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The look of letters beyond their colour.
class TextMaterial final : public AssetOf<TextMaterial> {
public:
    static constexpr std::string_view folder = "text-materials";
    static foundation::FieldTable Fields();

    Colour outline;
    float outlineWidth = 0;
};

class Text final : public BehaviourOf<Text, Graphic> {
public:
    enum class Align { Left, Centre, Right };

    const std::string& GetText() const { return text; }
    void SetText(std::string_view newText);

    AssetRef<TextMaterial> material;   // without one, the usual outline for the size

    void Draw(Painter& painter, const glm::mat4& placement, float alpha) const override;
    static foundation::FieldTable Fields();

private:
    struct Run {   // of one look, on one line
        std::string_view text;
        int line = 0;
        float size = 0, width = -1;   // measured when it is first drawn
        std::optional<Colour> colour;
        bool isBold = false, isItalic = false;
    };
    struct Line {
        std::size_t end = 0;   // of its runs
        float width = 0, size = 0;
    };

    void FindRuns() const;
    Line LineFrom(std::size_t first, const Painter& painter) const;
    void DrawRun(Painter& painter, const Run& run, glm::mat4 placement, float fit, const Colour& faded) const;

    std::string text;
    float fontSize = 40;
    Align align = Align::Centre;
    mutable std::vector<Run> runs;   // none when the text has changed
};

}   // namespace engine
