// The documentation table: one row for each type that has documentation attributes.
#include "tools/code-generator/CodeGenerator.h"
#include "tools/code-generator/syntax/SourceText.h"

#include <iomanip>
#include <sstream>

namespace VOSKFramework::Core::Generator {

namespace {

// Quotes and backslashes are escaped, so that a comment cannot end its own literal.
void WriteStringArray(SourceText& text, const char* name, const std::vector<std::string>& strings) {
    text.Open("{0} = new string[]", name);
    for (const auto& string : strings) text.Line("{0},", (std::ostringstream() << std::quoted(string)).str());
    text.CloseElement();
}

const char* GetDocumentationType(const TypeFacts& type) {
    return type.IsComponent() ? "Component" : type.IsSystem() ? "System" : "Common";
}

}   // namespace

std::string CodeGenerator::GetDocumentation() const {
    SourceText text;
    text.Usings({"System.Collections.Generic"});
    text.OpenNamespace(DefaultNameSpace);
    text.Open("public partial class VOSKDocumentation");
    text.Open("public VOSKDocumentation()");
    text.Open("Documentations = new List<DocumentationRepresentation>");
    for (const auto& type : Gathered().Assembly) {
        if (type.documentation.empty()) continue;
        const auto row = DocumentedType{.Attributes = type.documentation}.Row();
        text.Open("new DocumentationRepresentation");
        WriteStringArray(text, "SegmentTypes", *row.SegmentTypes);
        WriteStringArray(text, "Comments", *row.Comments);
        text.Line(R"(DataType = "{0}",)", type.name);
        text.Line("DocumentationType = DocumentationType.{0},", GetDocumentationType(type));
        text.CloseElement();
    }
    text.CloseStatement();
    return text.Finish();
}

}   // namespace VOSKFramework::Core::Generator
