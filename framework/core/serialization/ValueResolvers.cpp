/*
 * Converts component masks and filters to packed records and back. A mask is kept as its type hash
 * alone, and the rest is looked up in TypesMap when it is written out. A filter has its own codec,
 * which stores one flat array instead of a field table.
 */
#include "framework/core/serialization/ValueResolvers.h"

#include "framework/core/helpers/VOSKDebug.h"

namespace VOSKFramework::Core {

foundation::FieldTable VOSKMaskResolver::Fields() { return foundation::RecordOf<&VOSKMaskResolver::TypeHashCode>(); }

void VOSKMaskResolver::Out(VOSKMask& mask) const {
    // With an unknown hash the mask keeps its previous value.
    if (const auto* const type = TypesMap::GetComponentInfo(TypeHashCode))
        mask = type->ComponentsMask();
    else
        VOSKDebug::LogError("vosk mask resolver contains wrong mask " + std::to_string(TypeHashCode));
}

FilterMaskResolver FilterMaskResolver::In(const Filter& filter) {
    Length = filter.Lenght;
    // Copies all slots, also those beyond Length, so the record has the same size for every
    // filter.
    for (std::size_t i = 0; i < Masks.size(); ++i) Masks[i].In(filter.Masks[i]);
    return *this;
}

void FilterMaskResolver::Out(Filter& filter) const {
    filter.Lenght = Length;
    for (std::size_t i = 0; i < Masks.size(); ++i) Masks[i].Out(filter.Masks[i]);
}

}   // namespace VOSKFramework::Core

namespace foundation {

using VOSKFramework::Core::FilterMaskResolver;
using VOSKFramework::Core::VOSKMaskResolver;

void PackCodec<FilterMaskResolver>::Write(PackWriter& writer, const FilterMaskResolver& value) {
    // The announced count must match what follows: one length and seven masks make 8.
    writer.Array(1 + value.Masks.size());
    writer.Int(value.Length);
    for (const VOSKMaskResolver& mask : value.Masks) PackValue(writer, mask);
}

FilterMaskResolver PackCodec<FilterMaskResolver>::Read(PackedValue packed, const Where& where) {
    const auto elements = packed.Array(where);
    if (elements.size() != 7 && elements.size() != 8) where.Fail("must have 7 or 8 elements");
    FilterMaskResolver value{elements[0].Int(Where(where, "Length"))};
    // Rejects a length outside 0 to 7 before it can serve as a count of masks.
    detail::CheckRange(value.Length, 0, static_cast<double>(value.Masks.size()), Where(where, "Length"));
    const int masksPresent = static_cast<int>(elements.size()) - 1;
    // With 7 elements only 6 masks are present, so a stored length of 7 becomes 6. Otherwise the
    // filter would count a mask that was not read.
    value.Length = std::min(value.Length, masksPresent);
    // Element 0 is the length, so element i fills slot i - 1. In the shorter form the last slot
    // keeps its default hash of 0.
    for (std::size_t i = 1; i < elements.size(); ++i)
        value.Masks[i - 1] = UnpackValue<VOSKMaskResolver>(elements[i], Where(where, i));
    return value;
}

}   // namespace foundation
