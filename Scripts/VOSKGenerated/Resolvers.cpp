/*
 * Wraps a component record with a small integer tag that tells its type, and unwraps it again.
 * Both directions search one table of tags and type hashes, so a type can be read back only while
 * its tag stays the same.
 */
#include "Scripts/VOSKGenerated/Resolvers.h"

#include "foundation/PackedFields.h"

namespace VOSKFramework::Core {

namespace {

struct UnionMember {
    int tag;
    std::int32_t typeHash;
};

constexpr UnionMember members[]{
#define UNION_TAG(tag, name) {tag, foundation::HashOfName(#name)},
#include "Scripts/VOSKGenerated/UnionTags.inc"
#undef UNION_TAG
};

}   // namespace

foundation::Bytes PackAsUnion(const ComponentRecord& record) {
    const auto member = std::ranges::find(members, record.Type().TypeHashCode, &UnionMember::typeHash);
    if (member == std::end(members)) throw std::logic_error(std::string(record.Type().Name) + " has no union tag");
    foundation::Bytes bytes;
    foundation::PackWriter writer(bytes);
    // The record's data is already packed, so it is appended unchanged as the second element,
    // after the array header and the tag.
    writer.Array(2);
    writer.Int(member->tag);
    bytes.insert(bytes.end(), record.Data().begin(), record.Data().end());
    return bytes;
}

ComponentRecord UnpackUnion(foundation::ByteSpan bytes) {
    const foundation::Where where("IData");
    const foundation::PackedDocument document(bytes, where);
    const auto elements = document.Root().Array(where);
    if (elements.size() != 2) where.Fail("must be a tag and a record");
    const auto member = std::ranges::find(members, elements[0].Int(where), &UnionMember::tag);
    // Null stands for two failures: a tag without a row, and a row whose type hash the TypesMap
    // doesn't know.
    const auto* const type = member == std::end(members) ? nullptr : TypesMap::GetComponentInfo(member->typeHash);
    if (!type) where.Fail("has an unknown tag");
    return ComponentRecord(*type, elements[1].Encoded());
}

}   // namespace VOSKFramework::Core
