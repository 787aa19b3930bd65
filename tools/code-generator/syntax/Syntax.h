// The nodes that a generated text is made of. Lines end in a lone carriage return, and are indented by tabs.
// Nodes are shared and are rendered only at the end, so a subtree may be filled after it has been attached.
#pragma once

#include "tools/code-generator/syntax/CParse.h"

#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace VOSKFramework::Core::Generator {

using Syntax = std::shared_ptr<ISyntax>;

// Empty for a count of 0 or less.
std::string Repeated(std::string_view text, int count);
inline std::string Tabs(int count) { return Repeated(CParse::Tab, count); }

struct ISyntax {
    explicit ISyntax(std::string stringValue = {}) : StringValue(std::move(stringValue)) {}
    virtual ~ISyntax() = default;
    virtual std::string ToString() const = 0;

    mutable std::string StringValue;   // the node's own text; TabSpaceSyntax writes it while it renders
    std::vector<Syntax> Tree;
};

struct IRawSyntaxData {
    std::vector<std::optional<std::string>> RawData;   // source lines; a consumed one is absent
};

// ---- nodes that render nothing ----

struct SyntaxNode : ISyntax {
    using ISyntax::ISyntax;
    std::string ToString() const override { return {}; }
};
struct FieldMember final : SyntaxNode, IRawSyntaxData {
    using SyntaxNode::SyntaxNode;
};
struct TypeSyntax final : SyntaxNode {};
struct EmptySpaceSyntax final : SyntaxNode {
    EmptySpaceSyntax() : SyntaxNode(CParse::Space) {}
};

// ---- nodes that render their children, and throw at a null child ----

struct TreeSyntaxNode final : ISyntax, IRawSyntaxData {
    TreeSyntaxNode() : ISyntax("MainTree") {}
    void Add(Syntax syntax) { Tree.push_back(std::move(syntax)); }
    std::string ToString() const override;
};

struct CompositeSyntax final : ISyntax {
    explicit CompositeSyntax(std::vector<Syntax> tree) { Tree = std::move(tree); }
    CompositeSyntax(Syntax syntax, std::vector<Syntax> syntaxes) : CompositeSyntax(std::move(syntaxes)) {
        Tree.insert(Tree.begin(), std::move(syntax));
    }
    std::string ToString() const override;
};

// ---- pieces of a line ----

struct SimpleSyntax final : SyntaxNode {
    explicit SimpleSyntax(std::string data = {}) : Data(std::move(data)) {}
    std::string ToString() const override { return Data; }
    std::string Data;
};

struct ParagraphSyntax final : SyntaxNode {
    ParagraphSyntax() : SyntaxNode(CParse::Paragraph) {}
    std::string ToString() const override { return StringValue; }
};

struct SpaceSyntax final : ISyntax {
    SpaceSyntax() : ISyntax(CParse::Space) {}
    std::string ToString() const override { return StringValue; }
};

struct TabSpaceSyntax final : ISyntax {
    explicit TabSpaceSyntax(int tabCount = 1) : TabCount(tabCount) {}
    std::string ToString() const override { return StringValue = Tabs(TabCount); }
    int TabCount;
};

struct ModificatorSyntax final : ISyntax {
    using ISyntax::ISyntax;
    std::string ToString() const override { return StringValue + CParse::Space; }
};

// ---- whole lines ----

struct TabSimpleSyntax final : ISyntax {
    TabSimpleSyntax(int tab, std::string data) : ISyntax(std::move(data)), index(tab) {}
    std::string ToString() const override { return Tabs(index) + StringValue + CParse::Paragraph; }

private:
    int index;
};

struct ReturnSyntax final : ISyntax {
    std::string ToString() const override { return "return;\r"; }
};

struct NameSpaceSyntax final : SyntaxNode {
    explicit NameSpaceSyntax(std::string name = {}) : SyntaxNode(CParse::Namespace), Name(std::move(name)) {}
    std::string ToString() const override { return StringValue + CParse::Space + Name + CParse::Paragraph; }
    std::string Name;
};

struct UsingSyntax final : SyntaxNode {
    explicit UsingSyntax(std::string name, int paragraphAfter = 0)
        : SyntaxNode(CParse::Using), Name(std::move(name)), paragraphCount(1 + paragraphAfter) {}
    std::string ToString() const override {
        return StringValue + CParse::Space + Name + CParse::Semicolon + Repeated(CParse::Paragraph, paragraphCount);
    }
    std::string Name;

private:
    int paragraphCount;
};

struct LeftScopeSyntax final : ISyntax {
    explicit LeftScopeSyntax(int tabSpace = 0, bool isWithoutParagraph = false)
        : ISyntax(Tabs(tabSpace) + CParse::LeftScope), IsWithoutParagraph(isWithoutParagraph) {}
    std::string ToString() const override { return StringValue + (IsWithoutParagraph ? "" : CParse::Paragraph); }
    bool IsWithoutParagraph;
};

struct RightScopeSyntax final : ISyntax {
    explicit RightScopeSyntax(int tabSpace = 0) : ISyntax(Tabs(tabSpace) + CParse::RightScope) {}
    RightScopeSyntax(int tabSpace, bool isClosed) : RightScopeSyntax(tabSpace) {
        StringValue += isClosed ? CParse::Semicolon : CParse::Comma;
    }
    std::string ToString() const override {
        return StringValue + (IsCommaNeeded ? CParse::Comma : "") + CParse::Paragraph;
    }
    bool IsCommaNeeded = false;
};

struct SyntaxClassDeclaration final : ISyntax {
    SyntaxClassDeclaration() : ISyntax(CParse::Class) {}
    std::string ToString() const override;
    void AddTabulation(int) {}   // has no effect: set TabSpace
    std::string Type;
    int TabSpace = 0;
    std::vector<Syntax> Modificators;
};

struct SyntaxHelper {
    // Appends `add` to the children of `syntax`, unless one of them renders the same text.
    static void AddUnique(ISyntax& syntax, Syntax add);
};

}   // namespace VOSKFramework::Core::Generator
