#include "tools/code-generator/syntax/Syntax.h"

#include <algorithm>
#include <stdexcept>

namespace VOSKFramework::Core::Generator {

namespace {

std::string Render(const Syntax& node) {
    if (!node) throw std::invalid_argument("a syntax node is null");
    return node->ToString();
}

std::string Render(const std::vector<Syntax>& nodes, std::string_view afterEach = {}) {
    std::string text;
    for (const auto& node : nodes) text.append(Render(node)).append(afterEach);
    return text;
}

}   // namespace

std::string Repeated(std::string_view text, int count) {
    std::string repeated;
    for (int i = 0; i < count; ++i) repeated += text;
    return repeated;
}

std::string TreeSyntaxNode::ToString() const { return Render(Tree); }
std::string CompositeSyntax::ToString() const { return Render(Tree); }

std::string SyntaxClassDeclaration::ToString() const {
    return Tabs(TabSpace) + Render(Modificators, CParse::Space) + StringValue + CParse::Space + Type +
           CParse::Paragraph;
}

void SyntaxHelper::AddUnique(ISyntax& syntax, Syntax add) {
    const auto isEqual = [text = Render(add)](const Syntax& node) { return Render(node) == text; };
    if (std::ranges::none_of(syntax.Tree, isEqual)) syntax.Tree.push_back(std::move(add));
}

}   // namespace VOSKFramework::Core::Generator
