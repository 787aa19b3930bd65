/*
 * Checks how documentation attributes and rows are built and compared, and then the table of rows
 * as a whole. The table is held against the type lists, the union tags and two text files, so that
 * a lost row or an unused tag shows up as a failure.
 */
#include "framework/core/documentation/Documentation.h"

#include "framework/core/types/TypesMap.h"
#include "tests/Scripts/VOSKGenerated/KnownTypes.h"
#include "tests/UnionTags.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>

namespace {

using namespace VOSKFramework::Core;
using testing::ElementsAre;

// A repeated text is kept once, at its first place, so B, X, C, X after A gives A, B, X, C. No
// text means no comment, whereas an empty text is a comment that is empty.
TEST(DocumentationAttribute, TheLastTextIsTheComment) {
    const DocumentationAttribute several("A", {"B", "X", "C", "X"});
    EXPECT_THAT(several.SegmentType, ElementsAre("A", "B", "X", "C"));
    EXPECT_EQ(several.Comment, "X");
    EXPECT_EQ(DocumentationAttribute("UI").Comment, std::nullopt);
    EXPECT_EQ(DocumentationAttribute("UI", "").Comment, "");
}

TEST(DocumentationRepresentation, RowsAreEqualOnlyIfTheyShareTheirArrays) {
    const DocumentedType type{"A", DocumentationType::System, {{"UI", "text"}}};
    // Each call of Row() makes new arrays, while a copy of a row shares those of the row it came
    // from.
    const auto row = type.Row();
    auto copy = row;
    // The path takes no part in equality or in the hash.
    copy.FilePath = "A.h";
    EXPECT_TRUE(row.Equals(copy));
    EXPECT_EQ(row.GetHashCode(), copy.GetHashCode());
    EXPECT_FALSE(row.Equals(type.Row()));
    EXPECT_EQ(DocumentationRepresentation{.DocumentationType = DocumentationType::Component}.GetHashCode(), 524386797);
}

// The formatter may join a row's second bracketed line to the end of its first.
TEST(VOSKDocumentation, JoinsTheAttributesOfAType) {
    // The provider is a temporary that ends with this line. The rows are held in a local variable,
    // so the iterator found in them stays valid.
    const auto rows = VOSKDocumentation().Documentations;
    const auto row = std::ranges::find(rows, "ConditionalContainer", &DocumentationRepresentation::DataType);
    ASSERT_NE(row, rows.end());
    // Repeats are kept when attributes are joined, unlike within a single attribute.
    EXPECT_THAT(*row->SegmentTypes, ElementsAre("VOSK", "Containers", "VOSK", "Containers"));
    EXPECT_THAT(*row->Comments, ElementsAre(testing::EndsWith(" containers "), testing::StartsWith("we inject")));
}

// A row whose bracketed line is damaged would drop out silently, and packed data holds the tags.
TEST(VOSKDocumentation, NoRowNoListedTypeAndNoUnionTagIsLost) {
    FactsByType facts;
    // Facts are sets, so noting the same fact twice changes nothing. One type can gather facts
    // from several of the lists below.
    const auto note = [&](std::string_view type, const std::string& fact) { facts[std::string(type)].insert(fact); };
    for (const auto* const type : listedComponents) note(type->Name, "component");
    for (const auto* const type : listedSystems) note(type->Name, "system");
    for (const auto& [name, tag] : unionTags) note(name, "tag=" + std::to_string(tag));
    const std::map<DocumentationType, std::string> kinds{{DocumentationType::Common, "Common"},
                                                         {DocumentationType::Component, "Component"},
                                                         {DocumentationType::System, "System"}};
    // at() throws for a kind that is missing from the map, so a new kind cannot pass unnoticed.
    for (const auto& row : VOSKDocumentation().Documentations)
        note(row.DataType, "row=" + kinds.at(row.DocumentationType));

    const FactsByType known = KnownTypes();
    // With no known types the loop below would pass without checking anything.
    ASSERT_FALSE(known.empty());
    // A type that has gone from all the lists gets an empty set here, so each of its expected
    // facts is reported as missing. Extra facts are allowed.
    for (const auto& [name, expected] : known)
        EXPECT_THAT(facts[name], testing::IsSupersetOf(expected))
            << name << " has changed. If that is meant, change its line in tests/Scripts/VOSKGenerated/KnownTypes.txt.";
}

// Checks one direction only: a row may use a tag that the vocabulary does not list.
TEST(VOSKDocumentation, EveryTagOfTheVocabularyFindsARow) {
    std::set<std::string> used;
    for (const auto& row : VOSKDocumentation().Documentations)
        used.insert(row.SegmentTypes->begin(), row.SegmentTypes->end());
    std::istringstream vocabulary(foundation::ReadFile(SOURCE_FOLDER "/Scripts/VOSKGenerated/DocumentationTags.txt"));
    for (std::string line; std::getline(vocabulary, line);) {
        // Only a # in the first column makes a comment. Other lines are split at white space, so
        // an empty line gives no tags.
        if (line.starts_with('#')) continue;
        std::istringstream tags(line);
        for (std::string tag; tags >> tag;) EXPECT_TRUE(used.contains(tag)) << tag;
    }
}

TEST(VOSKDocumentation, HasItsFixedFirstAndLastRow) {
    const auto rows = VOSKDocumentation().Documentations;
    EXPECT_EQ(rows.front().DataType, "LocationConfigBluePrint");
    EXPECT_THAT(*rows.front().SegmentTypes, ElementsAre("Location", "Config"));
    EXPECT_THAT(*rows.front().Comments, ElementsAre("Config of location, contains info about spawn of monsters"));
    const auto& last = rows.back();
    EXPECT_EQ(last.DataType, "BakeAnimatorsWindow");
    EXPECT_EQ(last.DocumentationType, DocumentationType::Common);
    EXPECT_THAT(*last.SegmentTypes, ElementsAre("VOSK", "Animation", "Editor"));
    EXPECT_THAT(*last.Comments, ElementsAre("Window for generate Animator helpers"));
    EXPECT_EQ(last.FilePath, std::nullopt);
}

}   // namespace
