// The only file that is compiled again when a documentation row changes.
#include "framework/core/documentation/Documentation.h"

#include <iterator>
#include <sstream>

namespace VOSKFramework::Core {

namespace {

// One attribute. The lines of a type follow each other.
struct DocumentationLine {
    const char* type;
    DocumentationType kind;
    const char* tags;   // separated by blanks
    const char* comment;
};

constexpr DocumentationLine lines[]{
#include <DocumentationRows.inc>   // written by tools/gather-documentation
};

DocumentationAttribute AttributeOf(const DocumentationLine& line) {
    std::istringstream tags(line.tags);
    DocumentationAttribute attribute("", line.comment);
    attribute.SegmentType.assign(std::istream_iterator<std::string>(tags), {});
    return attribute;
}

}   // namespace

std::vector<DocumentedType> DocumentedTypes() {
    std::vector<DocumentedType> types;
    for (const auto& line : lines) {
        if (types.empty() || types.back().Name != line.type) types.push_back({line.type, line.kind});
        types.back().Attributes.push_back(AttributeOf(line));
    }
    return types;
}

}   // namespace VOSKFramework::Core
