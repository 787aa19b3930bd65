#pragma once

#include "engine/render/Colour.h"
#include "engine/render/Renderer.h"
#include "engine/render/Sprite.h"

#include <optional>

namespace engine {

class SpriteRenderer final : public BehaviourOf<SpriteRenderer, Renderer> {
public:
    const Sprite* GetSprite() const { return sprite.get(); }
    // With a null sprite the renderer shows nothing and keeps the last sprite's size.
    void SetSprite(const Sprite* newSprite);

    // In world units, before the transform's scale: the sprite's size by default.
    glm::vec2 Size() const;
    void SetSize(glm::vec2 newSize) { size = newSize; }

    Bounds WorldBounds() const override;
    void Draw(Painter& painter, const glm::mat4& toPicture) override;
    static foundation::FieldTable Fields();

    Colour colour;   // multiplies the sprite's colours

private:
    glm::vec2 Min() const;   // the drawn rectangle's lower left corner, relative to the pivot

    AssetRef<const Sprite> sprite, last;
    std::optional<glm::vec2> size;
};

}   // namespace engine
