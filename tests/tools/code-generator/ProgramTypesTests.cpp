/*
 * Runs the code generator on the program's own types and checks the C# text it writes. Each
 * fixture test gets a fresh generator that has already gathered the types. The tests look up
 * written hashes in TypesMap, compare the tests for commands with the structs declared in the
 * source folders, and search the resolvers for single lines. The written text ends its lines with
 * \r, which Cases relies on. ParseTypeName is tested without a generator.
 */
#include "tools/code-generator/ProgramTypes.h"

#include "foundation/Files.h"
#include "framework/core/EntityManager.h"
#include "tools/code-generator/CodeGenerator.h"
#include "tools/code-generator/TypeNames.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <regex>
#include <sstream>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Core::Generator;
using testing::HasSubstr;

namespace {

class ProgramTypesTest : public testing::Test {
protected:
    ProgramTypesTest() { generator.GatherAssembly(ProgramTypes()); }

    // Members are built before the constructor's body runs, so the manager exists by the time the
    // types are gathered.
    EntityManager manager;
    CodeGenerator generator;
};

// Each case label of a text, with the line that follows it.
std::vector<std::pair<int, std::string>> Cases(const std::string& text) {
    std::vector<std::pair<int, std::string>> cases;
    std::istringstream stream(text);
    std::string word, line;
    // In "case 7:\r\treturn new X();\r" the hash is 7, the next word is the colon, std::ws skips
    // the line end and the tab, and getline stops at the next \r. A label of 0 is read but left
    // out. A label that isn't a number fails the stream and ends the search.
    for (int hash; stream >> word;)
        if (word == "case" && stream >> hash >> word >> std::ws && std::getline(stream, line, '\r') && hash != 0)
            cases.emplace_back(hash, line);
    return cases;
}

TEST_F(ProgramTypesTest, EachWrittenHashFindsItsNameAndFactory) {
    const auto factory = Cases(generator.GenerateTypesMap());
    ASSERT_EQ(factory.size(), listedComponents.size() + listedSystems.size());
    // The components are written before the systems, so the index tells which kind a hash belongs
    // to. The size check above keeps that split exact.
    for (std::size_t i = 0; i < factory.size(); ++i) {
        const auto& [hash, line] = factory[i];
        const bool isComponent = i < listedComponents.size();
        // Both results become bool because the two arms of the conditional need a common type.
        ASSERT_TRUE(isComponent ? !!TypesMap::GetComponentFromFactory(hash) : !!TypesMap::GetSystemFromFactory(hash))
            << line;
        const auto name = isComponent ? TypesMap::GetComponentInfo(hash)->Name : TypesMap::GetSystemInfo(hash)->Name;
        EXPECT_EQ(line, "return new " + std::string(name) + "();");
    }

    // The result is dropped: the call is made for what it leaves in the generator before
    // GetResolverMap runs.
    generator.GetSerializationResolvers();
    const auto switches = Cases(generator.GetResolverMap());
    // Each component has a label in four switches.
    EXPECT_EQ(switches.size(), 4 * listedComponents.size());
    for (const auto& [hash, line] : switches) {
        ASSERT_TRUE(TypesMap::GetComponentInfo(hash)) << line;
        EXPECT_THAT(line, HasSubstr(std::string(TypesMap::GetComponentInfo(hash)->Name)));
    }
}

TEST_F(ProgramTypesTest, FactsComeFromTheDeclarations) {
    for (const char* interface : {"IItemTagComponent", "IActionsHolderComponent", "IAsyncActionsHolderComponent"})
        EXPECT_THAT(generator.GenerateTypesMap(), HasSubstr("typeof(" + std::string(interface) + ")"));
    const auto binds = generator.GetSystemBinds();
    EXPECT_THAT(binds, HasSubstr("IReactCommand<DamageCommand`1>"));
    EXPECT_THAT(binds, HasSubstr("IReactGlobalCommand<ResetStateCommand>"));
    EXPECT_THAT(binds, HasSubstr("IReactCommand<ResetStateCommand>"));
    EXPECT_THAT(generator.GetPredicatesBluePrints(),
                testing::Contains(testing::Field(&NamedText::name, "HasComponentPredicate")));
    EXPECT_THAT(generator.GetDocumentation(), HasSubstr(R"(DataType = "BakeAnimatorsWindow")"));
}

// Also for those that no system hears.
TEST_F(ProgramTypesTest, SystemBindsTestForEveryCommand) {
    const auto binds = generator.GetSystemBinds();
    // Matches a struct that starts its line, ends its name in Command and opens its brace at once,
    // with or without one plain type parameter. Indented structs and those with a base don't
    // count.
    const std::regex declaration(R"(\n(?:template <class T> )?struct (\w+Command) \{)");
    std::vector<std::string> missing;
    int commands = 0;
    for (const char* folder : {"/framework", "/Scripts", "/game"})
        for (const auto& file : std::filesystem::recursive_directory_iterator(SOURCE_FOLDER + std::string(folder))) {
            if (file.path().extension() != ".h") continue;
            const auto text = foundation::ReadFile(file.path());
            if (text.find("namespace Commands {") == text.npos) continue;
            // The iterator refers to both the text and the expression, so both are variables that
            // outlive it. The search includes the closing bracket, so a longer name with the same
            // beginning can't hide a missing one.
            for (std::sregex_iterator one(text.begin(), text.end(), declaration), end; one != end; ++one, ++commands)
                if (const auto test = "is IReactCommand<" + one->str(1);
                    binds.find(test + ">") == binds.npos && binds.find(test + "`1>") == binds.npos)
                    missing.push_back(one->str(1));
        }
    // Without this, a walk that finds no commands would leave nothing missing and pass.
    EXPECT_GT(commands, 100);
    EXPECT_THAT(missing, testing::IsEmpty());

    std::vector<std::string> order;   // one that doesn't depend on the linker
    // Captures up to the first closing bracket, so a template keeps its `1 in the comparison.
    const std::regex test("is IReactCommand<([^>]+)>");
    for (std::sregex_iterator one(binds.begin(), binds.end(), test), end; one != end; ++one)
        order.push_back(one->str(1));
    EXPECT_TRUE(std::ranges::is_sorted(order));
}

TEST_F(ProgramTypesTest, AResolverCarriesTheKeyedMembers) {
    const auto files = generator.GetSerializationResolvers();
    const auto file = std::ranges::find(files, "TowerStateComponentResolver.gen", &NamedText::name);
    ASSERT_NE(file, files.end());
    EXPECT_THAT(file->text, HasSubstr("\t\t[Key(0)]\r\t\tpublic Dictionary<Int32, BlockData> BlocksData;\r"));
    EXPECT_THAT(file->text, HasSubstr("towerstatecomponent.BeforeSync();"));
}

TEST_F(ProgramTypesTest, AMemberThatIsPackedAsAnotherRecordIsDeclaredWithItsOwnType) {
    // The lines may stand in different files, so all texts are searched as one.
    std::string texts;
    for (const auto& file : generator.GetSerializationResolvers()) texts += file.text;
    for (const char* line : {"public AnimatorState State;", "public int publicResolverCheck;"})
        EXPECT_NE(texts.find(line), texts.npos) << line;
}

TEST_F(ProgramTypesTest, NoResolverNamesATypeOfTheCppLibrary) {
    for (const auto& [name, text] : generator.GetSerializationResolvers())
        EXPECT_THAT(text, testing::Not(HasSubstr("using std"))) << name << " needs a row in TypeNames.cpp";
}

TEST(TypeNames, AreTranslatedFromTheCompilersSpelling) {
    const auto map = ParseTypeName("std::map<std::basic_string<char>, A::B::Pair<int, float>>");
    EXPECT_EQ(map.name, "Dictionary`2");
    EXPECT_THAT(map.arguments, testing::ElementsAre("String", "Pair<Int32, Single>"));
    EXPECT_EQ(ParseTypeName("A::B::Point").nameSpace, "A.B");
    // An optional and a shared pointer are written as what they hold. A vector becomes a List, but
    // one of unsigned char becomes an array of Byte.
    EXPECT_EQ(ParseTypeName("std::optional<bool>").name, "Boolean");
    EXPECT_EQ(ParseTypeName("std::shared_ptr<std::vector<int>>").Spelled(), "List<Int32>");
    EXPECT_EQ(ParseTypeName("std::vector<unsigned char>").Spelled(), "Byte[]");
}

}   // namespace
