/*
 * Lists a material's fields for data and routes named values into one image's copy of it. The
 * names are themselves data of the material, so the setters compare against them at run time.
 */
#include "engine/ui/Material.h"

#include "foundation/Fields.h"
#include "foundation/Log.h"

template <> struct foundation::EnumNames<engine::Material::Way> {
    using enum engine::Material::Way;
    static constexpr std::pair<std::string_view, engine::Material::Way> names[] = {{"Blend", Blend},
                                                                                   {"Uncover", Uncover}};
};

namespace engine {

foundation::FieldTable Material::Fields() {
    return foundation::TableOf<&Material::shows, &Material::below, &Material::above, &Material::by>();
}

void MaterialCopy::SetTexture(std::string_view name, const Sprite* sprite) {
    // If both keys had the same name, the lower picture would take the sprite. A name that matches
    // neither changes nothing.
    if (name == material.below)
        below = sprite;
    else if (name == material.above)
        above = sprite;
    else
        foundation::Log::Warning("has no texture \"" + std::string(name) + "\"", material.Name());
}

void MaterialCopy::SetFloat(std::string_view name, float value) {
    // The number is stored as given, without a clamp.
    if (name == material.by)
        share = value;
    else
        foundation::Log::Warning("has no number \"" + std::string(name) + "\"", material.Name());
}

}   // namespace engine
