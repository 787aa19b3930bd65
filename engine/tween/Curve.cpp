/*
 * Evaluates a curve piece by piece, each a cubic that meets the values and slopes of its two keys.
 * Read works out the slopes that the data leaves out, so At needs no more than the two keys around
 * a time.
 */
#include "engine/tween/Curve.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace engine {

float Curve::At(float time) const {
    if (keys.empty()) return 0;
    const auto next = std::ranges::upper_bound(keys, time, {}, &CurveKey::time);
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;
    // upper_bound gives a.time <= time < b.time, so the length is above 0.
    const CurveKey &a = next[-1], &b = *next;
    const float length = b.time - a.time;
    const float t = (time - a.time) / length, rest = 1 - t;
    return rest * rest * ((1 + 2 * t) * a.value + t * length * a.out) +
           t * t * ((3 - 2 * t) * b.value - rest * length * b.in);
}

}   // namespace engine

namespace foundation {

void ValueCodec<engine::Curve>::Read(const Json& json, engine::Curve& value, const Where& where) {
    if (!json.is_array()) where.Fail("must be a list of keys");
    std::vector<engine::CurveKey> keys;
    for (std::size_t i = 0; i < json.size(); ++i) {
        const bool isSmooth = json[i].is_array() && json[i].size() == 2;
        engine::CurveKey key;
        // Fills time, value, in and out through one pointer, so their order in CurveKey must stay.
        detail::ReadNumbers(json[i], &key.time, isSmooth ? 2 : 4, Where(where, i));
        if (i > 0 && key.time <= keys.back().time) Where(where, i).Fail("must be later than the key before it");
        keys.push_back(key);
    }
    // A second pass, since a smooth key's slope needs the key after it. [[0, 0], [0.5, 1.5], [1,
    // 1]] gets the slopes 3, 1 and -1. A lone key keeps 0; its division would be 0 by 0.
    for (std::size_t i = 0; i < keys.size(); ++i) {
        if (json[i].size() != 2 || keys.size() == 1) continue;
        const auto &before = keys[i > 0 ? i - 1 : 0], &after = keys[std::min(i + 1, keys.size() - 1)];
        keys[i].in = keys[i].out = (after.value - before.value) / (after.time - before.time);
    }
    value.keys = std::move(keys);
}

Json ValueCodec<engine::Curve>::Write(const engine::Curve& value) {
    Json json = Json::array();
    for (const auto& key : value.keys) json.push_back(detail::WriteNumbers(&key.time, 4));
    return json;
}

}   // namespace foundation
