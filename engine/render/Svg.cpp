/*
 * Reads an SVG file as text, checks its size, finds metadata in its comments and has SDL_image
 * rasterise it. The constructor locates the attributes of the outermost tag; Rasterise replaces
 * them in a copy of the text, so one object can be drawn at several sizes.
 */
#include "engine/render/Svg.h"

#include "engine/render/CheckSdl.h"
#include "foundation/Files.h"

#include <SDL_image.h>

#include <charconv>
#include <cmath>
#include <memory>

namespace engine {

namespace {

// Fills `numbers` from blank-separated text, which must continue with `end`.
bool ReadNumbers(std::string_view text, std::span<float> numbers, std::string_view end) {
    // find_first_not_of gives npos when only blanks are left; the minimum then empties the text
    // instead of running past its end.
    const auto skipBlanks = [&text] { text.remove_prefix(std::min(text.find_first_not_of(" \t\n"), text.size())); };
    for (float& number : numbers) {
        skipBlanks();
        const auto [rest, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error != std::errc() || !std::isfinite(number)) return false;
        text.remove_prefix(static_cast<std::size_t>(rest - text.data()));
    }
    skipBlanks();
    return text.starts_with(end);
}

constexpr int largestSide = 8192;   // reference units; a larger picture fits no texture

// True if nothing but white space follows the end tag of the outermost element.
bool IsComplete(std::string_view text) {
    // For blank text npos + 1 wraps to 0, which leaves an empty string and so gives false.
    return text.substr(0, text.find_last_not_of(" \t\r\n") + 1).ends_with("</svg>");
}

std::uint32_t Premultiplied(std::uint32_t pixel) {
    const std::uint32_t alpha = pixel >> 24;
    std::uint32_t result = alpha << 24;
    // Adding 127 rounds to the nearest value: 201 at alpha 128 is 25728, and with 127 added,
    // divided by 255, that gives 101. At alpha 255 a channel stays as it is.
    for (int shift = 0; shift < 24; shift += 8) result |= ((pixel >> shift & 0xFF) * alpha + 127) / 255 << shift;
    return result;
}

}   // namespace

Svg::Svg(const std::filesystem::path& file) : text(foundation::ReadFile(file)) {
    headBegin = text.find("<svg");
    // If the tag is missing, headBegin is npos and this search fails too, so one check covers
    // both.
    headEnd = text.find('>', headBegin);
    if (headEnd == text.npos) throw std::runtime_error("is no SVG file");
    if (!IsComplete(text)) throw std::runtime_error("is cut off: it must end with </svg>");
    headBegin += 4;
    const std::string_view head = std::string_view(text).substr(headBegin, headEnd - headBegin);
    // Matched literally: the leading space, the double quote and an origin of 0 0 are all
    // required.
    constexpr std::string_view viewBox = " viewBox=\"0 0 ";
    const auto found = head.find(viewBox);
    if (found == head.npos || !ReadNumbers(head.substr(found + viewBox.size()), {&size.x, 2}, "\"") || size.x <= 0 ||
        size.y <= 0)
        throw std::runtime_error("needs a size: viewBox=\"0 0 WIDTH HEIGHT\"");
    if (size.x > largestSide || size.y > largestSide)
        throw std::runtime_error("has a viewBox with a side above " + std::to_string(largestSide));
}

bool Svg::FindComment(std::string_view name, std::span<float> numbers) const {
    constexpr std::string_view opening = "<!--";
    for (auto at = text.find(opening); at != text.npos; at = text.find(opening, at + 1)) {
        std::string_view comment = std::string_view(text).substr(at + opening.size());
        comment.remove_prefix(std::min(comment.find_first_not_of(' '), comment.size()));
        if (!comment.starts_with(name)) continue;
        comment.remove_prefix(name.size());
        // The numbers must run right up to the closing mark, so too many fail just as too few do.
        if (ReadNumbers(comment, numbers, "-->")) return true;
        // Without a digit it is a remark that begins with the same word: "frame and cross bar".
        if (comment.find_first_of("0123456789") < comment.find("-->"))
            throw std::runtime_error("needs " + std::to_string(numbers.size()) + " numbers in its \"" +
                                     std::string(name) + "\" comment");
    }
    return false;
}

Pixels Svg::Rasterise(int width, int height) const {
    // Exactly as many pixels as asked for: a rounded edge would show where two pictures meet.
    char head[160];
    std::snprintf(head, sizeof head, " width=\"%d\" height=\"%d\" viewBox=\"0 0 %g %g\" preserveAspectRatio=\"none\"",
                  width, height, static_cast<double>(size.x), static_cast<double>(size.y));
    // All attributes of the outermost tag go, and only the four in head remain. SDL reads this
    // string in place, so it must live until loading is done.
    const std::string sized = std::string(text).replace(headBegin, headEnd - headBegin, head);
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> drawn(
        CheckSdl(IMG_LoadTyped_RW(SDL_RWFromConstMem(sized.data(), static_cast<int>(sized.size())), true, "SVG")),
        &SDL_FreeSurface);
    Pixels pixels(width, height);
    // The target holds width by height pixels of 4 bytes, so the surface has to come out at
    // exactly that size.
    CheckSdl(SDL_ConvertPixels(drawn->w, drawn->h, drawn->format->format, drawn->pixels, drawn->pitch,
                               SDL_PIXELFORMAT_RGBA32, pixels.data.data(), width * 4));
    for (std::uint32_t& pixel : pixels.data) pixel = Premultiplied(pixel);
    return pixels;
}

}   // namespace engine
