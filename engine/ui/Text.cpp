/*
 * Draws marked-up text as runs of one style each. After a change of text, the next Draw() has
 * ParseMarkup() cut it into runs, and LineFrom() measures them and sums up a line. Draw() goes
 * over the lines twice: first for the whole size and the factor that makes the text fit, then to
 * place the lines and draw their runs. The runs are views into the text, so they hold only while
 * it stays unchanged.
 */
#include "engine/ui/Text.h"

#include "engine/render/Painter.h"
#include "foundation/Fields.h"

#include <algorithm>
#include <charconv>

#include <glm/gtc/matrix_transform.hpp>

template <> struct foundation::EnumNames<engine::Text::Align> {
    using enum engine::Text::Align;
    static constexpr std::pair<std::string_view, engine::Text::Align> names[] = {
        {"Left", Left}, {"Centre", Centre}, {"Right", Right}};
};

namespace engine {

foundation::FieldTable TextMaterial::Fields() {
    return foundation::TableOf<&TextMaterial::outline,
                               foundation::Renamed<foundation::Within<&TextMaterial::outlineWidth, 0, 100>, "width">>();
}

foundation::FieldTable Text::Fields() {
    return foundation::TableOf<&Text::text, foundation::Within<&Text::fontSize, 1, 1000>, &Text::align, &Text::material,
                               &Text::icon, foundation::BaseFields<Text, Graphic>>();
}

void Text::SetText(std::string_view newText) {
    // Setting the same text again keeps the parsed runs and their measured widths.
    if (text == newText) return;
    text = newText;
    runs.clear();
}

namespace {

constexpr float lineHeight = 1.2f;          // in shares of the size
constexpr float middleOfCapitals = 0.27f;   // above the base line
constexpr float iconAdvance = 1.2f;         // the icon and the gap after it
constexpr float boldShift = 0.03f;          // bold text is drawn twice, this far apart
constexpr float italicSlant = 0.2f;         // how far the top leans over, in shares of the height

// The default outline. Larger letters take a heavier one.
float OutlineWidthFor(float fontSize) {
    constexpr float smallFont = 36, largeFont = 64;
    return fontSize <= smallFont ? 4 : fontSize < largeFont ? 5 : 6;
}

std::optional<Colour> FindColour(std::string_view text) {
    static constexpr std::pair<std::string_view, std::string_view> names[] = {
        {"black", "#000000"}, {"white", "#FFFFFF"},  {"red", "#FF0000"},    {"green", "#00FF00"},
        {"blue", "#0000FF"},  {"yellow", "#FFFF00"}, {"orange", "#FF8000"}, {"purple", "#A020F0"}};
    for (const auto& [name, value] : names)
        if (name == text) return Colour::Parse(value);
    // Whatever is not a listed name must parse as a colour value, or the tag counts as unknown.
    return Colour::Parse(text);
}

// The tags that are open at a position in the text.
struct Markup {
    // Counted rather than flagged, so that after two opening b tags and one end tag the text is
    // still bold. The lists below work as stacks: an end tag brings back the outer colour or size.
    int bold = 0, italic = 0;
    std::vector<Colour> colours;
    std::vector<float> sizes;

    // Returns false for an unknown tag, which is then shown as text.
    bool ApplyTag(std::string_view tag) {
        if (tag == "b" || tag == "/b") return Count(bold, tag);
        if (tag == "i" || tag == "/i") return Count(italic, tag);
        if (tag == "/color") return Close(colours);
        if (tag == "/size") return Close(sizes);
        if (tag.starts_with("color=")) {
            const auto colour = FindColour(tag.substr(6));
            if (colour) colours.push_back(*colour);
            return colour.has_value();
        }
        float size = 0;
        // The number must use up the rest of the tag: "size=40" is taken, "size=40px" is not. With
        // nothing after the equals sign, size stays 0 and is refused; the negated comparison
        // refuses NaN as well.
        if (!tag.starts_with("size=") ||
            std::from_chars(tag.data() + 5, tag.data() + tag.size(), size).ptr != tag.data() + tag.size() ||
            !(size > 0))
            return false;
        sizes.push_back(size);
        return true;
    }

private:
    static bool Count(int& open, std::string_view tag) {
        // A stray end tag stops at zero; a negative count would swallow the next opening tag.
        open = std::max(0, open + (tag[0] == '/' ? -1 : 1));
        return true;
    }
    static bool Close(auto& open) {
        // An end tag with nothing open has no effect, but still counts as known and so disappears
        // from the text.
        if (!open.empty()) open.pop_back();
        return true;
    }
};

}   // namespace

void Text::ParseMarkup() const {
    Markup markup;
    int line = 0;
    std::size_t begin = 0;
    // Closes the run before `at` in the style in force and begins the next one at `next`, behind
    // the tag or line feed between them.
    const auto end = [&](std::size_t at, std::size_t next) {
        runs.push_back({.text = std::string_view(text).substr(begin, at - begin),
                        .line = line,
                        .size = markup.sizes.empty() ? fontSize : markup.sizes.back(),
                        .colour = markup.colours.empty() ? std::nullopt : std::optional(markup.colours.back()),
                        .isBold = markup.bold > 0,
                        .isItalic = markup.italic > 0});
        begin = next;
    };
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '\n') {
            end(i, i + 1);
            ++line;
        } else if (text[i] == '<') {
            const std::size_t close = text.find('>', i);
            // The tag is tried on a copy, because the run before it must still be closed in the
            // old style. If it is refused, the bracket stays in the text and the search goes on
            // with the next character, so a real tag further on is still found.
            Markup next = markup;
            if (close == text.npos || !next.ApplyTag(std::string_view(text).substr(i + 1, close - i - 1))) continue;
            end(i, close + 1);
            markup = std::move(next);
            i = close;
        }
    }
    // The last run is added even if it is empty, so a line feed at the end still makes a line with
    // a height.
    end(text.size(), text.size());
}

// Needs `first` to be a valid index. The run there matches its own line, so `end` comes out beyond
// `first` and the loops in Draw() move on.
Text::Line Text::LineFrom(std::size_t first, const Painter& painter) const {
    Line line{.end = first, .width = icon && first == 0 ? fontSize * iconAdvance : 0};
    for (; line.end < runs.size() && runs[line.end].line == runs[first].line; ++line.end) {
        Run& run = runs[line.end];
        // A negative width marks a run not measured yet. It is measured at its full size, before
        // any fitting, so the second pass of Draw() can reuse it.
        if (run.width < 0) run.width = run.text.empty() ? 0 : painter.MeasureText(run.text, {.size = run.size}).x;
        line.width += run.width;
        line.size = std::max(line.size, run.size);
    }
    return line;
}

void Text::Draw(Painter& painter, const glm::mat4& placement, float alpha) const {
    const Colour faded = colour.Faded(alpha);
    if (text.empty() || faded.a <= 0) return;
    if (runs.empty()) ParseMarkup();

    Line line;
    float width = 0, height = 0;
    for (std::size_t i = 0; i < runs.size(); i = line.end) {
        line = LineFrom(i, painter);
        width = std::max(width, line.width);
        height += line.size * lineHeight;
    }
    const Bounds rect = Rect();
    // One factor serves the whole text: a widest line of 300 in a room of 200 shrinks every line
    // to two thirds. The height is not limited.
    const float room = rect.Size().x, fit = room > 0 && width > room ? room / width : 1;
    // The pen starts at the top of the block, half its height above the centre, and moves down
    // line by line.
    glm::vec2 pen(0, rect.Centre().y + height * fit / 2);
    for (std::size_t i = 0; i < runs.size();) {
        line = LineFrom(i, painter);
        // In a rectangle without width this is negative, so centred text spreads evenly around the
        // point and right-aligned text ends there.
        const float free = room - line.width * fit;
        pen.x = rect.min.x + (align == Align::Left ? 0 : align == Align::Right ? free : free / 2);
        // The line's middle is half a line height below the pen, and the base line lies lower
        // still, so that the capitals are centred on that middle. At size 40 without shrinking it
        // is 24 + 10.8 = 34.8 below the pen.
        const float baseLine = pen.y - line.size * fit * (lineHeight / 2 + middleOfCapitals);
        if (icon && i == 0) {
            // The icon follows the font size, not that of a size tag, and advances the pen by the
            // same share that LineFrom() reserved for it.
            const float side = fontSize * fit, middle = pen.y - line.size * fit * lineHeight / 2;
            painter.DrawSprite(*icon, placement, {pen.x, middle - side / 2}, glm::vec2(side), Colour{}.Faded(faded.a));
            pen.x += side * iconAdvance;
        }
        for (; i < line.end; ++i) {
            DrawRun(painter, runs[i], glm::translate(placement, {pen.x, baseLine, 0}), fit, faded);
            pen.x += runs[i].width * fit;
        }
        pen.y -= line.size * fit * lineHeight;
    }
}

void Text::DrawRun(Painter& painter, const Run& run, glm::mat4 placement, float fit, const Colour& faded) const {
    if (run.text.empty()) return;
    TextStyle style{.size = run.size * fit, .colour = faded};
    if (run.colour) style.colour = run.colour->Faded(faded.a);
    // Chosen by the size before fitting and scaled with the fit below, so shrunk text keeps its
    // proportions.
    style.outlineWidth = OutlineWidthFor(run.size);
    if (material) {
        style.outline = material->outline;
        style.outlineWidth = material->outlineWidth;
    }
    style.outlineWidth *= fit;
    // Leans the y axis towards x: a point 10 above the base line moves 2 to the right, while the
    // base line stays in place.
    if (run.isItalic) placement[1] += placement[0] * italicSlant;
    painter.DrawText(run.text, style, placement);
    if (!run.isBold) return;
    // The second copy goes without an outline, which would otherwise be drawn over the first
    // copy's letters. At size 40 it is 1.2 to the right.
    style.outlineWidth = 0;
    painter.DrawText(run.text, style, glm::translate(placement, {style.size * boldShift, 0, 0}));
}

}   // namespace engine
