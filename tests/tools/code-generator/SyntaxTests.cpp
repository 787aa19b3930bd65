/*
 * Checks the nodes from which the generator builds its text, and the helpers that take text apart.
 * Nodes are rendered with ToString, alone or within a tree whose children are read only at that
 * moment. The CParse helpers change what they are given: a found modifier is cut out of the
 * string, and consumed lines turn to nullopt.
 */
#include "tools/code-generator/syntax/Syntax.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core::Generator;
using std::make_shared;
using std::nullopt;
using testing::ElementsAre;

namespace {

TEST(Syntax, NodesRenderTheirTexts) {
    const auto closedWithComma = make_shared<RightScopeSyntax>(1, true);
    closedWithComma->IsCommaNeeded = true;
    const auto declaration = make_shared<SyntaxClassDeclaration>();
    declaration->TabSpace = 1;
    declaration->Type = "A";
    declaration->Modificators = {make_shared<ModificatorSyntax>("public")};

    // Counts may be negative: -2 tabs write none, and -1 leaves a using without a line end, where
    // 1 gives it two.
    const std::pair<Syntax, const char*> cases[]{
        {make_shared<TabSpaceSyntax>(), "\t"},
        {make_shared<TabSimpleSyntax>(-2, "a"), "a\r"},
        {make_shared<UsingSyntax>("A", 1), "using A;\r\r"},
        {make_shared<UsingSyntax>("A", -1), "using A;"},
        {make_shared<CompositeSyntax>(make_shared<SpaceSyntax>(), std::vector<Syntax>{make_shared<ReturnSyntax>()}),
         " return;\r"},
        {closedWithComma, "\t};,\r"},
        {declaration, "\tpublic  class A\r"},
    };
    for (const auto& [node, text] : cases) EXPECT_EQ(node->ToString(), text);
}

TEST(Syntax, ASubtreeMayBeFilledAfterItIsAttached) {
    TreeSyntaxNode root;
    const auto subtree = make_shared<TreeSyntaxNode>();
    root.Add(subtree);
    root.Add(make_shared<SimpleSyntax>("b"));
    subtree->Add(make_shared<SimpleSyntax>("a"));
    EXPECT_EQ(root.ToString(), "ab");
    // Add accepts a null child. It is the rendering that throws, even for a child deep in a
    // subtree.
    subtree->Add(nullptr);
    EXPECT_THROW(root.ToString(), std::invalid_argument);
}

TEST(CParse, FindsWordsInTheOrderOfItsLists) {
    std::string data = "static private int privateCount";
    // The order of the modifier list decides, not that of the text, so private is found before
    // static. Each occurrence is cut, which also turns privateCount into Count.
    EXPECT_EQ(CParse::ExtractModifier(data)->ToString(), "private ");
    EXPECT_EQ(data, "static  int Count");
    EXPECT_TRUE(CParse::IsContainModificator(data));
    data = "int count";
    EXPECT_EQ(CParse::ExtractModifier(data), nullptr);
    EXPECT_EQ(FieldMembers::TryGetKnownType("int List"), "List");
    EXPECT_EQ(FieldMembers::TryGetKnownType("float"), nullopt);
}

TEST(CParse, ConsumesTheLinesOfAStatement) {
    IRawSyntaxData raw{{"first", "a", "b", "c;", "d"}};
    // A statement that already ends in a semicolon leaves its line in place, or the next call
    // couldn't join "c;" to the others.
    EXPECT_EQ(CParse::GetObjectRecursive("c;", raw), "c;");
    EXPECT_EQ(CParse::GetObjectRecursive("a", raw), "abc;");
    EXPECT_THAT(raw.RawData, ElementsAre("first", nullopt, nullopt, nullopt, "d"));
    EXPECT_THROW(CParse::GetObjectRecursive("first", raw), std::logic_error);

    raw = {{"first", "a", "b"}};
    // A text that is none of the lines goes on from the second line. Running out of lines ends it
    // without an error.
    EXPECT_EQ(CParse::GetObjectRecursive("unknown ", raw), "unknown ab");
}

}   // namespace
