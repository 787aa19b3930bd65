#include "framework/core/documentation/Documentation.h"

#include "foundation/TypeHash.h"

#include <functional>
#include <utility>

namespace VOSKFramework::Core {

DocumentationAttribute::DocumentationAttribute(std::string segmentType, std::string comment)
    : SegmentType{std::move(segmentType)}, Comment(std::move(comment)) {}

DocumentationAttribute::DocumentationAttribute(std::string tag, std::initializer_list<std::string> tagsAndComment)
    : SegmentType{std::move(tag)} {
    if (tagsAndComment.size() == 0) return;
    SegmentType.insert(SegmentType.end(), tagsAndComment.begin(), tagsAndComment.end() - 1);
    Comment = *(tagsAndComment.end() - 1);
}

bool DocumentationRepresentation::Equals(const DocumentationRepresentation& other) const {
    return SegmentTypes == other.SegmentTypes && Comments == other.Comments && DataType == other.DataType &&
           DocumentationType == other.DocumentationType;
}

std::int32_t DocumentationRepresentation::GetHashCode() const {
    const auto identity = [](const Strings& array) {
        return array ? static_cast<std::uint32_t>(std::hash<Strings>()(array)) : 0u;
    };
    return static_cast<std::int32_t>(524386796u + 844987449u * identity(SegmentTypes) -
                                     2087829359u * identity(Comments) -
                                     1521134295u * static_cast<std::uint32_t>(foundation::HashOfName(DataType)) +
                                     static_cast<std::uint32_t>(DocumentationType));
}

DocumentationRepresentation DocumentedType::Row() const {
    auto tags = std::make_shared<std::vector<std::string>>(), comments = std::make_shared<std::vector<std::string>>();
    for (const auto& attribute : Attributes) {
        for (const auto& tag : attribute.SegmentType)
            if (!tag.empty()) tags->push_back(tag);
        if (attribute.Comment && !attribute.Comment->empty()) comments->push_back(*attribute.Comment);
    }
    return {std::move(tags), std::move(comments), Name, Kind};
}

}   // namespace VOSKFramework::Core
