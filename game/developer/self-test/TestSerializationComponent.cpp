/*
 * Defines how the test component is packed and hashed. The field table numbers the six members
 * from 0 to 5, with the lists going through a codec for shared vectors and two of the numbers
 * through CheckResolver. Hash and equality both work on Members(), so they cover the same values.
 */
#include "game/developer/self-test/TestSerializationComponent.h"

#include "foundation/PackedFields.h"

// Has to stand before Fields(), since a specialisation must be declared before its first use.
template <> struct foundation::PackCodec<Components::TestSerializationComponent::List> {
    using List = Components::TestSerializationComponent::List;
    static void Write(PackWriter& writer, const List& list) { list ? PackValue(writer, *list) : writer.Nil(); }
    static List Read(PackedValue packed, const Where& where) {
        return std::make_shared<std::vector<int>>(UnpackValue<std::vector<int>>(packed, where));
    }
};

namespace Components {

using foundation::ByResolver;
using foundation::Keyed;
using foundation::Runtime;

FieldTable CheckResolver::Fields() { return foundation::RecordOf<&CheckResolver::Data>(); }

TestSerializationComponent::TestSerializationComponent(int privateField, int privatePartialCheck, List array,
                                                       List collection, int partialCheck, int publicResolverCheck)
    : Array(std::move(array)),
      Collection(std::move(collection)),
      partialCheck(partialCheck),
      publicResolverCheck(publicResolverCheck),
      privateField(privateField),
      privatePartialCheck(privatePartialCheck) {}

FieldTable TestSerializationComponent::Fields() {
    using Self = TestSerializationComponent;
    // Array and Collection have the same type, so swapping keys 1 and 2 would compile and exchange
    // the lists in data packed before.
    return foundation::TableOf<
        Keyed<&Self::privateField, 0>, Keyed<Runtime<&Self::Array>, 1>, Keyed<Runtime<&Self::Collection>, 2>,
        Keyed<ByResolver<&Self::privatePartialCheck, CheckResolver>, 3>, Keyed<&Self::partialCheck, 4>,
        Keyed<ByResolver<&Self::publicResolverCheck, CheckResolver>, 5>>();
}

std::size_t TestSerializationComponent::GetHashCode() const {
    std::size_t hash = 0;
    // The order counts: member hashes 1 and 2 give 1 * 31 + 2 = 33, but 2 and 1 give 63. Lists
    // hash by pointer, as they compare.
    const auto add = [&]<class T>(const T& member) { hash = hash * 31 + std::hash<T>()(member); };
    std::apply([&](const auto&... members) { (add(members), ...); }, Members());
    return hash;
}

}   // namespace Components
