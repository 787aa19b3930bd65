// Graphic, the base of coloured UI elements, and Image.
#pragma once

#include "engine/render/Colour.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Material.h"
#include "engine/ui/RectTransform.h"

#include <memory>

namespace engine {

class Graphic : public RectTransform {
public:
    Colour colour;

    static foundation::FieldTable Fields();
};

// A sprite stretched to the rectangle, in nine slices where it has them; without a sprite, a plain rectangle.
// An image without a size of its own has that of its sprite, which then stands on its own pivot.
class Image final : public BehaviourOf<Image, Graphic> {
public:
    Sprite* GetSprite() const { return sprite.get(); }
    void SetSprite(Sprite* newSprite);

    // The visible share, from the left. A sliced sprite shrinks and keeps its ends; any other is cut off.
    float fillAmount = 1;
    bool isRaycastTarget = true;

    // This image's instance of the material, made at the first call; until then the sprite is drawn as it is.
    MaterialCopy& OwnMaterial();

    Bounds Rect() const override;
    bool TakesTouches() const override { return isRaycastTarget; }
    void Draw(Painter& painter, const glm::mat4& placement, float alpha) const override;

    static foundation::FieldTable Fields();

private:
    bool HasSizeOfSprite() const { return sprite && SizeDelta() == glm::vec2(0) && anchors.min == anchors.max; }
    void DrawMaterial(Painter& painter, const glm::mat4& placement, const Bounds& rect, const Colour& faded) const;

    AssetRef<Sprite> sprite;
    AssetRef<Material> material;
    std::unique_ptr<MaterialCopy> ownMaterial;
};

}   // namespace engine
