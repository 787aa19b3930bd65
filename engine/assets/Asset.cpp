/*
 * Hands out instance ids that count up from 1, keeps an asset's id in step with its name, and
 * reads its fields through its type record.
 */
#include "engine/assets/Asset.h"
#include "foundation/Fields.h"

namespace engine {

int NextInstanceId() {
    static int last = 0;
    return ++last;
}

void Asset::SetName(std::string newName) {
    name = std::move(newName);
    id = foundation::HashOfName(name);
}

void Asset::ReadJson(const foundation::Json& json, const foundation::Where& where) {
    const auto& record = GetTypeRecord();
    foundation::ReadFields(json, record.whole(this), record.fields(), where);
}

}   // namespace engine
