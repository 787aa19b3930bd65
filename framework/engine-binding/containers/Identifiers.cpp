/*
 * Turns the identifier names in designer JSON into hashes, and hashes back into names.
 * ReadIdentifier and NameOfIdentifier both search through VisitNames, which walks one kind's list,
 * or the lists of all kinds when the kind is IdentifierContainer itself. Layer identifiers bypass
 * these lists, because the engine's layer table supplies their number and name.
 */
#include "framework/engine-binding/containers/Identifiers.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Layers.h"
#include "foundation/Fields.h"

#include <algorithm>

namespace VOSKFramework::Runhost {

namespace {

// The list of names of one kind of identifier. The asset is named after the kind.
class IdentifierNames final : public engine::AssetOf<IdentifierNames> {
public:
    static constexpr std::string_view folder = "identifiers";
    void ReadJson(const foundation::Json& json, const foundation::Where& where) override {
        foundation::ReadValue(json, names, where);
    }
    std::vector<std::string> names;
};

// Visits the names of the kind, or of all kinds, until the callback returns true.
template <class Visit> bool VisitNames(std::string_view kind, Visit isMatch) {
    auto& assets = engine::Assets::Current();
    if (kind == foundation::TypeName<IdentifierContainer>())
        return std::ranges::any_of(assets.LoadAll<IdentifierNames>(),
                                   [&](const auto* list) { return std::ranges::any_of(list->names, isMatch); });
    // A kind without a list gives false before Load is reached, so ReadIdentifier reports the name
    // as unlisted.
    return assets.Exists(IdentifierNames::folder, kind) &&
           std::ranges::any_of(assets.Load<IdentifierNames>(kind).names, isMatch);
}

}   // namespace

void ReadIdentifier(const foundation::Json& json, std::string_view kind, IdentifierContainer& value,
                    const foundation::Where& where) {
    std::string name;
    foundation::ReadValue(json, name, where);
    if (!VisitNames(kind, [&](const std::string& other) { return other == name; }))
        where.Fail("names \"" + name + "\", which assets/identifiers.json lists under no " + std::string(kind));
    value.Id = foundation::HashOfName(name);
}

// A hash cannot be turned back, so this hashes the listed names again until one equals the id; the
// cost grows with the lists.
std::string NameOfIdentifier(std::int32_t id) {
    std::string found;
    VisitNames(foundation::TypeName<IdentifierContainer>(), [&](const std::string& name) {
        if (foundation::HashOfName(name) == id) found = name;
        return !found.empty();
    });
    return found;
}

}   // namespace VOSKFramework::Runhost

namespace foundation {

using VOSKFramework::Runhost::LayerIdentifier;

void ValueCodec<LayerIdentifier>::Read(const Json& json, LayerIdentifier& value, const Where& where) {
    value.LayerID = engine::ReadLayer(json, where);
    // Hashing the layer's name, not its number, lets the Id compare like other identifiers. Write
    // goes by LayerID and ignores Id.
    value.Id = HashOfName(engine::Layers::Name(value.LayerID));
}

std::string ValueCodec<LayerIdentifier>::Write(const LayerIdentifier& value) {
    return engine::Layers::Name(value.LayerID);
}

}   // namespace foundation
