/*
 * Reads a font file through FreeType, measures text and rasterises letters into the atlas. The
 * file is opened when Face is first called. Advance and Get keep their results, so a letter costs
 * FreeType work once per pair for measuring, and once per size and outline for drawing. Text is
 * taken apart by TakeLetter.
 */
#include "engine/render/Font.h"

#include "engine/render/Screen.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <algorithm>
#include <bit>
#include <memory>
#include <stdexcept>

namespace engine {

namespace {

void Check(FT_Error error, const std::filesystem::path& file) {
    if (error) throw std::runtime_error(file.string() + ": the font can't be read");
}

}   // namespace

// Takes one letter off the front of the text. 0 means that the text has ended, so a zero byte
// within it ends ForEachLetter as well.
char32_t TakeLetter(std::string_view& text) {
    if (text.empty()) return 0;
    const auto byteAt = [text](std::size_t i) { return static_cast<unsigned char>(text[i]); };
    const auto lead = byteAt(0);
    const auto length = static_cast<std::size_t>(std::countl_one(lead));   // 0 for ASCII
    // The leading ones of the first byte tell the length, and the bits after them begin the
    // letter: C3 A9 has length 2, gives 3, then 3 << 6 | 29 hex, which is E9, an é.
    char32_t letter = length == 0 ? lead : lead & 0x7Fu >> length;
    std::size_t taken = 1;
    // Stops at a byte that doesn't continue the letter and leaves it for the next call, so a
    // broken letter doesn't swallow the one after it.
    for (; taken < length && taken < text.size() && (byteAt(taken) & 0xC0) == 0x80; ++taken)
        letter = letter << 6 | (byteAt(taken) & 0x3Fu);
    text.remove_prefix(taken);
    // Length 1 is a continuation byte without a start, and more than 4 doesn't occur in UTF-8. At
    // least one byte has been removed in any case, so the walk always moves on.
    return length == 1 || length > 4 || (length > 1 && taken < length) ? U'\uFFFD' : letter;
}

// This discards the library's faces too, so the face needs no call of its own.
Font::~Font() { FT_Done_FreeType(library); }

FT_FaceRec_& Font::Face() const {
    if (!face) {
        if (!library) Check(FT_Init_FreeType(&library), file);
        Check(FT_New_Face(library, file.c_str(), 0, &face), file);
    }
    return *face;
}

float Font::Advance(char32_t letter, char32_t next) const {
    const auto [place, isNew] = advances.try_emplace(static_cast<std::uint64_t>(letter) << 32 | next, 0.0f);
    if (isNew) {
        FT_Face font = &Face();
        // Unscaled font units, divided by the units per em below, make one cached value good for
        // every size: 1024 of 2048 units is 0.5, or 18 pixels at size 36.
        Check(FT_Load_Char(font, letter, FT_LOAD_NO_SCALE), file);
        FT_Vector kerning{};
        if (next)
            FT_Get_Kerning(font, FT_Get_Char_Index(font, letter), FT_Get_Char_Index(font, next), FT_KERNING_UNSCALED,
                           &kerning);
        place->second = static_cast<float>(font->glyph->metrics.horiAdvance + kerning.x) / font->units_per_EM;
    }
    return place->second;
}

float Font::Width(std::string_view text) const {
    float width = 0;
    ForEachLetter(text, [&](char32_t letter, char32_t next) { width += Advance(letter, next); });
    return width;
}

float Font::LineHeight() const { return static_cast<float>(Face().height) / static_cast<float>(Face().units_per_EM); }

const Font::Picture& Font::Get(char32_t letter, int size, int outline) const {
    // Size and outline have 16 bits each, so both must stay between 0 and 65535 or different
    // pictures would share a key.
    const auto key = static_cast<std::uint64_t>(letter) << 32 | static_cast<std::uint64_t>(size) << 16 |
                     static_cast<std::uint64_t>(outline);
    const auto [place, isNew] = pictures.try_emplace(key);
    if (isNew) place->second = Draw(letter, size, outline);
    // The map doesn't move its elements when it grows, so the reference outlives later calls.
    return place->second;
}

Font::Picture Font::Draw(char32_t letter, int size, int outline) const {
    FT_Face font = &Face();
    Check(FT_Set_Pixel_Sizes(font, 0, static_cast<FT_UInt>(size)), file);
    Check(FT_Load_Char(font, letter, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP), file);
    FT_Glyph glyph = nullptr;
    Check(FT_Get_Glyph(font->glyph, &glyph), file);
    if (outline > 0) {
        FT_Stroker stroker = nullptr;
        Check(FT_Stroker_New(library, &stroker), file);
        // FreeType counts in 64ths of a pixel, so 16 is a quarter: an outline of 8 becomes 128,
        // two pixels.
        FT_Stroker_Set(stroker, outline * 16, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        // Replaces the glyph with its outer border and frees the old one.
        FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
        FT_Stroker_Done(stroker);
    }
    FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true);
    // Taken over only now, because the calls above exchange the glyph for another.
    const std::unique_ptr<FT_GlyphRec, decltype(&FT_Done_Glyph)> drawn(glyph, &FT_Done_Glyph);

    const auto* at = reinterpret_cast<FT_BitmapGlyph>(glyph);
    const FT_Bitmap& bitmap = at->bitmap;
    // A space, for example, has nothing to draw and yields a picture without a texture.
    if (bitmap.width == 0 || bitmap.rows == 0) return {};
    Pixels pixels(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows));
    for (int y = 0; y < static_cast<int>(bitmap.rows); ++y)
        for (int x = 0; x < static_cast<int>(bitmap.width); ++x)
            pixels.At(x, y) = bitmap.buffer[y * bitmap.pitch + x] * 0x0101'0101u;
    // FreeType gives the top edge above the base line, while a picture wants its bottom: a top of
    // 20 and a height of 25 put it at -5.
    return {
        Screen::Current().GetAtlas().Add(pixels), {at->left, at->top - pixels.height}, {pixels.width, pixels.height}};
}

}   // namespace engine
