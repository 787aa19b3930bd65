// The packed records of component masks and filters.
#pragma once

#include "foundation/PackedFields.h"
#include "framework/core/Filter.h"

namespace VOSKFramework::Core {

struct VOSKMaskResolver {
    static foundation::FieldTable Fields();
    VOSKMaskResolver In(const VOSKMask& mask) { return In(mask.TypeHashCode); }
    VOSKMaskResolver In(std::int32_t value) { return *this = {value}; }
    void Out(VOSKMask& mask) const;   // takes the index from this program's registry; an unknown hash is logged
    void Out(std::int32_t& value) const { value = TypeHashCode; }

    std::int32_t TypeHashCode = 0;
};

// Packs as the length followed by the seven masks. An array that ends after the sixth mask is read too.
struct FilterMaskResolver {
    FilterMaskResolver In(const Filter& filter);
    void Out(Filter& filter) const;

    int Length = 0;
    std::array<VOSKMaskResolver, 7> Masks;
};

}   // namespace VOSKFramework::Core

template <> struct foundation::PackCodec<VOSKFramework::Core::FilterMaskResolver> {
    static void Write(PackWriter& writer, const VOSKFramework::Core::FilterMaskResolver& value);
    static VOSKFramework::Core::FilterMaskResolver Read(PackedValue packed, const Where& where);
};
