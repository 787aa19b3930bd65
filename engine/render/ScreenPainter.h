// Turns what is drawn into batches of triangles; a batch ends where the texture or the clip changes. The batches are
// kept until the next picture begins, so a picture can be submitted more than once.
#pragma once

#include "engine/render/Font.h"
#include "engine/render/Painter.h"

#include <SDL.h>

#include <optional>
#include <vector>

namespace engine {

class Screen;

class ScreenPainter final : public Painter {
public:
    ScreenPainter(Screen& screen, const std::filesystem::path& font) : screen(screen), gameFont(font) {}

    void DrawSprite(const Sprite& sprite, const glm::mat4& placement, const Colour& colour, const Fill& fill) override;
    void DrawSprite(const Sprite& sprite, const glm::mat4& placement, glm::vec2 min, glm::vec2 size,
                    const Colour& colour) override;
    void DrawQuad(const Texture& texture, const std::array<glm::vec2, 4>& corners,
                  const std::array<glm::vec2, 4>& parts, const Colour& colour) override;
    void DrawRectangle(const glm::mat4& placement, glm::vec2 min, glm::vec2 size, const Colour& colour) override;
    void DrawText(std::string_view text, const TextStyle& style, const glm::mat4& placement) override;
    glm::vec2 MeasureText(std::string_view text, const TextStyle& style) const override;
    void PushClip(glm::vec2 min, glm::vec2 size) override;
    void PopClip() override;

    void Begin();
    void Submit(SDL_Renderer& target);

private:
    struct Batch {
        SDL_Texture* texture;
        std::optional<SDL_Rect> clip;
        std::size_t end;   // in `vertices`; it begins where the batch before it ends
    };
    using Corners = std::array<glm::vec2, 4>;
    void AddQuad(SDL_Texture* texture, const Corners& corners, const Corners& parts, SDL_Color colour);
    void AddRegion(const Region& region, const glm::mat4& placement, glm::vec2 min, glm::vec2 size, SDL_Color colour);
    void AddLetters(std::string_view text, const TextStyle& style, const glm::mat4& placement, glm::vec2 shift,
                    float outline, SDL_Color colour);
    void EndBatch();

    Screen& screen;
    Font gameFont;
    SDL_Texture* texture = nullptr;   // the current batch's texture
    std::vector<SDL_Vertex> vertices;
    std::vector<Batch> batches;
    std::vector<int> indices;   // grows with the largest batch, always the same pattern
    std::vector<SDL_Rect> clips;
};

}   // namespace engine
