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
    std::string first;
    tags >> first;
    std::vector<std::string> rest(std::istream_iterator<std::string>{tags}, {});
    rest.emplace_back(line.comment);
    return DocumentationAttribute(std::move(first), std::move(rest));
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
