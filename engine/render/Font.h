// A glyph cache: each letter is rasterised when first drawn in a size, so texts may change every frame.
#pragma once

#include "engine/render/Atlas.h"

#include <filesystem>
#include <string_view>
#include <unordered_map>

struct FT_FaceRec_;
struct FT_LibraryRec_;

namespace engine {

class Font {
public:
    explicit Font(std::filesystem::path file) : file(std::move(file)) {}   // opened at the first text
    ~Font();
    Font(const Font&) = delete;

    // In shares of the font's size.
    float Advance(char32_t letter, char32_t next) const;   // includes kerning; `next` is 0 at the end
    float Width(std::string_view text) const;
    float LineHeight() const;

    struct Picture {   // in pixels, from the pen's place on the base line, y up
        Region region;
        glm::vec2 min{0}, size{0};
    };
    // White; with an outline it is the letter's shape, grown on all sides by that many quarters of a pixel.
    const Picture& Get(char32_t letter, int size, int outline) const;

private:
    FT_FaceRec_& Face() const;
    Picture Draw(char32_t letter, int size, int outline) const;

    std::filesystem::path file;
    mutable FT_LibraryRec_* library = nullptr;
    mutable FT_FaceRec_* face = nullptr;
    mutable std::unordered_map<std::uint64_t, float> advances;   // cached per pair of letters
    mutable std::unordered_map<std::uint64_t, Picture> pictures;
};

// Walks over a UTF-8 text: visit(letter, next), where next is 0 at the end. Invalid bytes count as U+FFFD.
char32_t TakeLetter(std::string_view& text);
template <class Visit> void ForEachLetter(std::string_view text, Visit visit) {
    for (char32_t letter = TakeLetter(text); letter;) {
        const char32_t next = TakeLetter(text);
        visit(letter, next);
        letter = next;
    }
}

}   // namespace engine
