// How an image draws two pictures, by a number from 0 to 1:
//
//     {"shows": "Blend", "below": "_RevealTex", "above": "_MainTex", "by": "_RevealProgress"}
//
// The names are the keys of SetTexture and SetFloat. The lower picture is drawn whole; of the upper one a blend
// shows that share of its opacity, and "Uncover" that share of its height, from below.
#pragma once

#include "engine/assets/Asset.h"

#include <string>
#include <string_view>

#include <glm/vec2.hpp>

namespace engine {

class Sprite;

class Material final : public AssetOf<Material> {
public:
    static constexpr std::string_view folder = "materials";
    enum class Way { Blend, Uncover };

    Way shows = Way::Blend;
    std::string below, above, by;

    static foundation::FieldTable Fields();
};

// One image's instance of a material. The upper picture defaults to the image's sprite.
class MaterialCopy {
public:
    explicit MaterialCopy(const Material& material) : material(material) {}

    void SetTexture(std::string_view name, const Sprite* sprite);
    void SetFloat(std::string_view name, float value);

    const Material& material;
    const Sprite* below = nullptr;
    const Sprite* above = nullptr;
    float share = 0;
};

}   // namespace engine
