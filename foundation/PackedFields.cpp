/*
 * Packs an object as an array of its keyed members and reads it back. Both ways begin with
 * InKeyOrder, which flattens the field table together with its base tables, pairs each keyed
 * member with the part of the object that holds it, and sorts by key. The members' own Write and
 * Read then do the work; with a null object they write zeros or only check.
 */
#include "foundation/PackedFields.h"

namespace foundation {

namespace {

struct BoundMember {
    const PackedMember* member;
    void* part;   // the part of the object that holds the member; null without an object
};

void Collect(FieldTable fields, void* object, std::vector<BoundMember>& members) {
    for (const FieldRow& row : fields) {
        if (row.base)
            Collect(row.base(), object ? row.member(object) : nullptr, members);
        else if (row.packed)
            members.push_back({row.packed, object});
    }
}

std::vector<BoundMember> InKeyOrder(FieldTable fields, void* object) {
    std::vector<BoundMember> members;
    Collect(fields, object, members);
    std::ranges::sort(members, {}, [](const BoundMember& bound) { return bound.member->key; });
    // Once sorted, the keys must count up from 0: with 0, 1, 1 the third is compared with 2 and
    // refused.
    for (int key = 0; const auto& [member, part] : members)
        if (member->key != key++)
            throw std::logic_error("the key of " + std::string(member->name) + " repeats another, or leaves a gap");
    return members;
}

}   // namespace

std::vector<const PackedMember*> PackedMembers(FieldTable fields) {
    std::vector<const PackedMember*> members;
    for (const BoundMember& bound : InKeyOrder(fields, nullptr)) members.push_back(bound.member);
    return members;
}

std::size_t PackFields(PackWriter& writer, const void* object, FieldTable fields) {
    const auto members = InKeyOrder(fields, const_cast<void*>(object));
    writer.Array(members.size());
    for (const auto& [member, part] : members) member->Write(writer, part);
    return members.size();
}

void UnpackFields(PackedValue packed, void* object, FieldTable fields, const Where& where) {
    const auto members = InKeyOrder(fields, object);
    const auto elements = packed.Array(where);
    if (elements.size() != members.size()) where.Fail("must have " + std::to_string(members.size()) + " elements");

    const auto read = [&](const PackedMember& member, void* part) {
        // The key is a valid index, since InKeyOrder has shown the keys to be 0 to n - 1 and there
        // are n elements.
        member.Read(elements[static_cast<std::size_t>(member.key)], part, Where(where, member.name));
    };
    // Each member is decoded once without a target, so that a bad one throws before the object has
    // been changed.
    for (const auto& [member, part] : members) read(*member, nullptr);
    if (object)
        for (const auto& [member, part] : members) read(*member, part);
}

Guid PackCodec<Guid>::Read(PackedValue packed, const Where& where) {
    const auto guid = Guid::Parse(packed.Text(where));
    if (!guid) where.Fail("must be a GUID");
    return *guid;
}

}   // namespace foundation
