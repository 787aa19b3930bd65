/*
 * Checks the text that the code generator writes for a catalogue of types, and the bit masks that
 * it gives to components. A small catalogue with one type per rule is compared whole with a stored
 * text, while the other tests call single methods on a generator filled by WithComponents. Types
 * must be gathered before anything is generated. The generated text ends its lines with carriage
 * returns, so the expected pieces contain \r and no line feeds.
 */
#include "tools/code-generator/GeneratedFiles.h"

#include "foundation/Files.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Core::Generator;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

using Kind = TypeFacts::Kind;
constexpr auto property = MemberFacts::Kind::Property;

// One type for each rule of the generator, and one for each kind of type that it leaves out.
Types TinyCatalogue() {
    // The third value of a member is its queue number. The numbers are out of order on purpose, so
    // that the sorting shows, and "Unmarked" has none.
    return {
        {.name = "Tag", .interfaces = {"IComponent", "ITag"}, .kind = Kind::Value, .hasOwnResolver = true},
        {.name = "LevelComponent",
         .nameSpace = "Components",
         .interfaces = {"IComponent", "IBeforeSerializationComponent", "IAfterSerializationComponent"},
         .bases = {{"BaseComponent"}},
         .members = {{"Gold", {"ReactiveValue`1", "Helpers", {"Int32"}}, 5, property, true, false},
                     {"Speed", {"Single", "System"}, 2},
                     {"Stages", {"List`1", "System.Collections.Generic", {"Int32"}}, 0},
                     {"Names", {"List`1", "System.Collections.Generic", {"String"}}, 1},
                     {"Start", {"Point", "Geometry"}, 3},
                     {"End", {"Point", "Geometry"}, 6, property},
                     {"Costs", {"Dictionary`2", "System.Collections.Generic", {"String", "Int32"}}, 4},
                     {"Unmarked", {"Int32", "System"}},
                     {.name = "hidden", .type = {"Int32"}, .queue = 7, .isPublic = false},
                     {"ReadOnly", {"Int32"}, 8, property, true, false}},
         .documentation = {DocumentationAttribute("UI", {"Tower", R"(a "b" \ {0})"}), {"UI", "second"}}},
        {.name = "AbstractComponent", .interfaces = {"IComponent"}, .isAbstract = true},
        {.name = "GenericComponent`1", .interfaces = {"IComponent"}, .isGeneric = true},
        {.name = "ITag", .interfaces = {"IComponent"}, .kind = Kind::Interface},
        {.name = "MoveSystem", .interfaces = {"ISystem"}, .documentation = {DocumentationAttribute("AI")}},
        {.name = "AbstractSystem", .interfaces = {"ISystem"}, .isAbstract = true},
        {.name = "Hit", .interfaces = {"ICommand"}, .kind = Kind::Value, .documentation = {{"Damage", "common"}}},
        {.name = "Save", .interfaces = {"IGlobalCommand", "ICommand"}, .kind = Kind::Value},
        {.name = "Load`1", .interfaces = {"IGlobalCommand", "ICommand"}, .kind = Kind::Value, .isGeneric = true},
        {.name = "ClassCommand", .interfaces = {"ICommand"}},
        {.name = "IsFalse", .interfaces = {"IPredicate"}},
        {.name = "AbstractPredicate", .interfaces = {"IPredicate"}, .isAbstract = true},
    };
}

// Gathers C0, C1 and so on, bare components without members. Only the count matters to the mask
// tests, and 0 is allowed.
CodeGenerator WithComponents(int count) {
    Types types;
    for (int i = 0; i < count; ++i) types.push_back({.name = "C" + std::to_string(i), .interfaces = {"IComponent"}});
    CodeGenerator generator;
    generator.GatherAssembly(types);
    return generator;
}

// TinyCatalogue.txt has line feeds where the texts have carriage returns, so that it can be read and compared.
TEST(CodeGenerator, WritesEveryTextToTheCharacter) {
    std::string all;
    for (const auto& [name, text] : GeneratedFiles(TinyCatalogue())) all += "==== " + name + "\r" + text;
    // Checked before the replacement below, which would otherwise hide a stray line feed.
    EXPECT_EQ(all.find('\n'), all.npos);
    std::ranges::replace(all, '\r', '\n');
    EXPECT_EQ(all, foundation::ReadFile(SOURCE_FOLDER "/tests/tools/code-generator/TinyCatalogue.txt"));
}

TEST(CodeGenerator, NeedsTheTypesGatheredFirst) { EXPECT_THROW(CodeGenerator().GenerateTypesMap(), std::logic_error); }

// The list of resolvers grows with each call: two components give 2 entries, then 4, so C1Resolver
// ends up at index 3. The map has no Union lines until the list has been filled.
TEST(CodeGenerator, ListsTheResolversAgainAtEachCall) {
    auto generator = WithComponents(2);
    EXPECT_THAT(generator.GetResolverMap(), testing::Not(HasSubstr("Union")));
    generator.GetSerializationResolvers();
    EXPECT_EQ(generator.GetSerializationResolvers().size(), 4u);
    EXPECT_THAT(generator.GetResolverMap(), HasSubstr("[Union(3, typeof(C1Resolver))]"));
}

// The two nodes are filled by the call. With members given they stay empty, and only the second
// call adds the IsTag placeholder to them.
TEST(CodeGenerator, AResolverConstructorWithoutMembersGetsAPlaceholder) {
    TreeSyntaxNode fields, constructor;
    EXPECT_EQ(CodeGenerator::DefaultConstructor({"A"}, {{"int", "x"}, {"bool", "y"}}, fields, constructor)->ToString(),
              "\t\t[SerializationConstructor]\r\t\tpublic AResolver(int x,bool y)\r\t\t{\r"
              "\t\t\tthis.x = x;\r\t\t\tthis.y = y;\r\t\t}\r");
    EXPECT_THAT(CodeGenerator::DefaultConstructor({"A"}, {}, fields, constructor)->ToString(),
                HasSubstr("(bool isTag)\r\t\t{\r\t\t\tIsTag = false;\r"));
    EXPECT_EQ(fields.ToString(), "\t\t[Key(0)]\r\t\tpublic bool IsTag;\r");
    EXPECT_EQ(constructor.ToString(), "\t\t\tIsTag = false;\r");
}

TEST(MaskWords, HoldSixtyOnePositionsAfterTheFirst) {
    // Bits start at 2 in the first word, which holds positions 0 to 61, and at 3 in later words,
    // which hold 61 each. Words already passed stand at 63. For 300: 300 - 62 = 238 = 3 * 61 + 55,
    // so four words are full and the fifth has 3 + 55 = 58. Position -1 gives zeros throughout.
    const std::pair<int, std::vector<int>> cases[]{
        {-1, {0, 0, 0, 0, 0, 0, 0}},       {0, {2, 0, 0, 0, 0, 0, 0}},         {61, {63, 0, 0, 0, 0, 0, 0}},
        {62, {63, 3, 0, 0, 0, 0, 0}},      {122, {63, 63, 0, 0, 0, 0, 0}},     {123, {63, 63, 3, 0, 0, 0, 0}},
        {300, {63, 63, 63, 63, 58, 0, 0}}, {329, {63, 63, 63, 63, 63, 26, 0}},
    };
    for (const auto& [position, entries] : cases)
        EXPECT_EQ(CodeGenerator::CalculateIndexesForMask(position, 6), entries);
    // The result has one entry more than the second argument.
    EXPECT_THAT(CodeGenerator::CalculateIndexesForMask(62, 1), ElementsAre(63, 0));
    EXPECT_THAT(CodeGenerator::CalculateIndexesForMask(5, 0), ElementsAre(0));
}

TEST(MaskWords, AComponentInTheLastWordClearsTheOthers) {
    const auto masks = WithComponents(63).GenerateVoskMasks();
    EXPECT_THAT(masks,
                HasSubstr("Index = 61,\r\t\t\t\t\tMask01 = 1ul << 63,\r\t\t\t\t\tMask02 = 1ul << 0,\r\t\t\t\t};"));
    // CalculateIndexesForMask gives 63 and 3 for position 62, but in the written mask the first
    // word falls back to bit 0.
    EXPECT_THAT(masks,
                HasSubstr("Index = 62,\r\t\t\t\t\tMask01 = 1ul << 0,\r\t\t\t\t\tMask02 = 1ul << 3,\r\t\t\t\t};"));
}

TEST(MaskWords, TheProviderCoversEveryWord) {
    // Up to 61 components make do with one word, and none at all still gets one.
    EXPECT_EQ(WithComponents(0).GenerateMaskProvider(), WithComponents(61).GenerateMaskProvider());
    // The 62nd component brings in the second word, so equality, hash and overlap must all cover
    // Mask02.
    const auto provider = WithComponents(62).GenerateMaskProvider();
    for (const char* part : {
             "otherMask && mask.Mask01 == otherMask.Mask01 && mask.Mask02 == otherMask.Mask02;\r",
             "\t\t\t\thash += (6 * mask.Mask02.GetHashCode());\r",
             "(original.Mask01 & other.Mask01) != 0\r\t\t\t\t\t\t&&(original.Mask02 & other.Mask02) != 0;\r",
             "\t{\r\t\tpublic ulong Mask02;\r\t}\r",
         })
        EXPECT_THAT(provider, HasSubstr(part));
    // 550 = 9 * 61 + 1 needs a tenth word. Its name is "Mask0" followed by the number, so Mask010
    // and not Mask10.
    EXPECT_THAT(WithComponents(550).GenerateMaskProvider(), HasSubstr("public ulong Mask010;"));
}

}   // namespace
