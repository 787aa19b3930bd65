// Builds a syntax tree line by line, and keeps track of the indentation.
#pragma once

#include "tools/code-generator/syntax/Syntax.h"

#include <initializer_list>

namespace VOSKFramework::Core::Generator {

// A text or a number to insert into a pattern.
struct Inserted : std::string {
    Inserted(std::string text) : std::string(std::move(text)) {}
    Inserted(const char* text) : std::string(text) {}
    Inserted(int number) : std::string(std::to_string(number)) {}
};

// Replaces {0}, {1} and so on by the values. All other braces are ordinary characters.
std::string Format(std::string_view pattern, std::initializer_list<Inserted> values);

std::string Lower(std::string text);

class SourceText {
public:
    explicit SourceText(int depth = 0) : depth(depth) {}

    void Add(Syntax node) { root->Add(std::move(node)); }
    template <class Node, class... Arguments> void Add(Arguments... arguments) {
        Add(std::make_shared<Node>(std::move(arguments)...));
    }

    // A line for each name, then an empty line.
    void Usings(const std::vector<std::string>& names);
    void Blank() { Add<ParagraphSyntax>(); }
    template <class... Values> void Line(std::string_view pattern, const Values&... values) {
        Add<TabSimpleSyntax>(depth, Format(pattern, {values...}));
    }

    // These three write an opening brace and indent what follows.
    void OpenScope() { Add<LeftScopeSyntax>(depth++); }
    void OpenNamespace(std::string name);
    template <class... Values> void Open(std::string_view head, const Values&... values) {
        Line(head, values...);
        OpenScope();
    }

    void Close(int scopes = 1);
    void CloseStatement() { Add<RightScopeSyntax>(--depth, true); }   // with a semicolon
    void CloseElement() { Add<RightScopeSyntax>(--depth, false); }    // with a comma
    void Indent(int levels) { depth += levels; }

    // Closes the scopes that are still open, and renders the text.
    std::string Finish();
    Syntax Root() const { return root; }

private:
    std::shared_ptr<TreeSyntaxNode> root = std::make_shared<TreeSyntaxNode>();
    int depth;
};

}   // namespace VOSKFramework::Core::Generator
