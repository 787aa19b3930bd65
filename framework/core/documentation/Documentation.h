// Tags and short comments that describe types, and the table of all described types. Only tools read them.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace VOSKFramework::Core {

// One bracketed line of the comment above a type. The build gathers these lines: see tools/gather-documentation.
struct DocumentationAttribute {
    DocumentationAttribute(std::string segmentType, std::string comment);
    // The last of `tagsAndComment` is the comment. If there is none, the attribute has no comment.
    explicit DocumentationAttribute(std::string tag, std::initializer_list<std::string> tagsAndComment = {});

    std::vector<std::string> SegmentType;   // the tags
    std::optional<std::string> Comment;
};

// Marks a step of a named scenario.
struct ScenarioAttribute {
    std::string ScenarioName;
    float ScenarioStep = 0;
    std::string Comment;
};

enum class DocumentationType : std::int32_t { Common, Component, System };

// A row of the table. Copies of a row share its two arrays, and rows are equal only if they share them.
struct DocumentationRepresentation {
    using Strings = std::shared_ptr<const std::vector<std::string>>;

    Strings SegmentTypes, Comments;
    std::string DataType;
    Core::DocumentationType DocumentationType = Core::DocumentationType::Common;
    std::optional<std::string> FilePath;   // neither compared nor hashed

    bool Equals(const DocumentationRepresentation& other) const;
    std::int32_t GetHashCode() const;
};

// A type with its attributes, in the order of their lines.
struct DocumentedType {
    std::string Name;
    DocumentationType Kind = DocumentationType::Common;
    std::vector<DocumentationAttribute> Attributes;

    // Joins the tags and the comments of the attributes, without the empty ones.
    DocumentationRepresentation Row() const;
};

// The program defines this beside its type tables.
std::vector<DocumentedType> DocumentedTypes();

class VOSKDocumentation {
public:
    VOSKDocumentation() {
        for (const auto& type : DocumentedTypes()) Documentations.push_back(type.Row());
    }

    std::vector<DocumentationRepresentation> Documentations;
};

}   // namespace VOSKFramework::Core
