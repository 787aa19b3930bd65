/*
 * Tests designer predicates and carries them through packing as bytes. BeforeSync turns the
 * predicates into MessagePack of their JSON form, and AfterSync builds them anew from it.
 * FastPredicateResolver does the same for a single predicate on request.
 */
#include "Scripts/Components/Strategies/PredicatesComponent.h"

#include "foundation/PackedFields.h"

namespace Components {

using foundation::Json;

namespace {

// Packs the JSON form of designer data, so that unpacking can only create registered predicates.
template <class T> std::vector<std::uint8_t> Pack(const T& value) {
    return Json::to_msgpack(foundation::WriteValue(value));
}
template <class T> T Unpack(const std::vector<std::uint8_t>& bytes) {
    const foundation::Where where("packed predicates");
    const foundation::PackedDocument checked(bytes, where);   // limits the nesting, which the JSON reader does not
    T value;
    try {
        foundation::ReadValue(Json::from_msgpack(bytes), value, where);
    } catch (const Json::exception& error) {
        where.Fail(error.what());
    }
    return value;
}

}   // namespace

FieldTable PredicatesComponent::Fields() {
    using Self = PredicatesComponent;
    return foundation::TableOf<&Self::Predicates, foundation::Keyed<foundation::Runtime<&Self::savePredicates>, 0>>();
}

bool PredicatesComponent::IsReady(Entity* target, Entity* owner) const {
    return AreAllReady(Predicates, target, owner);
}

void PredicatesComponent::BeforeSync() { savePredicates = Pack(Predicates); }
void PredicatesComponent::AfterSync() {
    // Even an empty list packs to at least one byte, so no bytes means that nothing was packed,
    // and the present predicates stay.
    if (!savePredicates.empty()) Predicates = Unpack<std::vector<PredicateBluePrint>>(savePredicates);
}

void FastPredicateResolver::SavePredicate(const PredicateBluePrint& predicate) { data = Pack(predicate); }
// The bytes must be filled beforehand, as there is no test for emptiness here. Each call builds a
// new predicate.
PredicateBluePrint FastPredicateResolver::GetPredicate() const { return Unpack<PredicateBluePrint>(data); }

}   // namespace Components
