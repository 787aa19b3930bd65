// Text on a canvas, centred vertically in its rectangle by the middle of the
// capitals.
//
// It knows <b>, <i>, <color=red>, <color=#FFE14D>, <size=40> and their end tags, and line feeds. Text wider than a
// rectangle that has a width is drawn smaller. An icon stands before the first line and is aligned with it.
#pragma once

#include "engine/ui/Image.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The outline of a text.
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

    AssetRef<TextMaterial> material;   // the default is an outline that suits the size

    void Draw(Painter& painter, const glm::mat4& placement, float alpha) const override;
    static foundation::FieldTable Fields();

private:
    struct Run {   // a stretch of text in one style, on one line
        std::string_view text;
        int line = 0;
        float size = 0, width = -1;   // measured when it is first drawn
        std::optional<Colour> colour;
        bool isBold = false, isItalic = false;
    };
    struct Line {
        std::size_t end = 0;   // index after its last run
        float width = 0, size = 0;
    };

    void ParseMarkup() const;
    Line LineFrom(std::size_t first, const Painter& painter) const;
    void DrawRun(Painter& painter, const Run& run, glm::mat4 placement, float fit, const Colour& faded) const;

    std::string text;
    float fontSize = 40;
    Align align = Align::Centre;
    AssetRef<Sprite> icon;           // drawn as a square of the font's size
    mutable std::vector<Run> runs;   // a cache, cleared when the text changes
};

}   // namespace engine
