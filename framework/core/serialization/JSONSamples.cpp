#include "framework/core/serialization/JSONSamples.h"

#include "foundation/SavedFields.h"

namespace VOSKFramework::Core {

using foundation::ByResolver;
using foundation::FieldTable;
using foundation::Saved;
using foundation::TableOf;

namespace {

// Stores a CheckThrowResolver under other member names: T1 = 3 and T2 = 4 are held as TT1 = 3 and
// TT2 = 4.
struct CheckThrow {
    static FieldTable Fields() { return TableOf<Saved<&CheckThrow::TT1>, Saved<&CheckThrow::TT2>>(); }
    CheckThrow In(const CheckThrowResolver& data) { return *this = {data.T1, data.T2}; }
    void Out(CheckThrowResolver& data) const { std::tie(data.T1, data.T2) = std::tie(TT1, TT2); }
    int TT1 = 0, TT2 = 0;
};

struct TestPrivateResolver {
    static FieldTable Fields() { return TableOf<Saved<&TestPrivateResolver::Data>>(); }
    TestPrivateResolver In(int data) { return *this = {data}; }
    void Out(int& data) const { data = Data; }
    int Data = 0;
};

}   // namespace

FieldTable CheckThrowResolver::Fields() {
    return TableOf<Saved<&CheckThrowResolver::T1>, Saved<&CheckThrowResolver::T2>>();
}

FieldTable JSONTestSerializeParent::Fields() { return TableOf<Saved<&JSONTestSerializeParent::Data2>>(); }

FieldTable JSONTestSerialize::Fields() {
    using Self = JSONTestSerialize;
    // Private members can be listed because Fields is itself a member. The parent's Data2 comes in
    // through BaseFields.
    return TableOf<Saved<&Self::Data>, Saved<&Self::Check>, Saved<&Self::PartialData>,
                   Saved<ByResolver<&Self::CheckThrowResolver, CheckThrow>>,
                   foundation::BaseFields<Self, JSONTestSerializeParent>, Saved<&Self::common, "Common">,
                   Saved<ByResolver<&Self::checkData, TestPrivateResolver>, "CheckData">>();
}

// Runs before any field is written, so saving ends here without a text.
void JSONTestSerialize::BeforeSync() { throw std::logic_error("JSONTestSerialize::BeforeSync is not implemented"); }
void JSONTestSerialize::AfterSync() { throw std::logic_error("JSONTestSerialize::AfterSync is not implemented"); }

}   // namespace VOSKFramework::Core
