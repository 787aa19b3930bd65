#include "framework/core/documentation/Documentation.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>

namespace {

using namespace VOSKFramework::Core;
using testing::ElementsAre;

TEST(DocumentationAttribute, TheLastTextIsTheComment) {
    const DocumentationAttribute several("A", {"B", "X", "C", "X"});
    EXPECT_THAT(several.SegmentType, ElementsAre("A", "B", "X", "C"));
    EXPECT_EQ(several.Comment, "X");
    EXPECT_EQ(DocumentationAttribute("UI").Comment, std::nullopt);
    EXPECT_EQ(DocumentationAttribute("UI", "").Comment, "");
}

TEST(DocumentationRepresentation, RowsAreEqualOnlyIfTheyShareTheirArrays) {
    const DocumentedType type{"A", DocumentationType::System, {{"UI", "text"}}};
    const auto row = type.Row();
    auto copy = row;
    copy.FilePath = "A.h";
    EXPECT_TRUE(row.Equals(copy));
    EXPECT_EQ(row.GetHashCode(), copy.GetHashCode());
    EXPECT_FALSE(row.Equals(type.Row()));
    EXPECT_EQ(DocumentationRepresentation{.DocumentationType = DocumentationType::Component}.GetHashCode(), 524386797);
}

// The formatter may join a row's second bracketed line to the end of its first.
TEST(VOSKDocumentation, JoinsTheAttributesOfAType) {
    const auto rows = VOSKDocumentation().Documentations;
    const auto row = std::ranges::find(rows, "ConditionalContainer", &DocumentationRepresentation::DataType);
    ASSERT_NE(row, rows.end());
    EXPECT_THAT(*row->SegmentTypes, ElementsAre("VOSK", "Containers", "VOSK", "Containers"));
    EXPECT_THAT(*row->Comments, ElementsAre(testing::EndsWith(" containers "), testing::StartsWith("we inject")));
}

TEST(VOSKDocumentation, HasItsFixedFirstAndLastRow) {
    const auto rows = VOSKDocumentation().Documentations;
    EXPECT_EQ(rows.front().DataType, "LocationConfigBluePrint");
    const auto& last = rows.back();
    EXPECT_EQ(last.DataType, "BakeAnimatorsWindow");
    EXPECT_EQ(last.DocumentationType, DocumentationType::Common);
    EXPECT_THAT(*last.SegmentTypes, ElementsAre("VOSK", "Animation", "Editor"));
    EXPECT_THAT(*last.Comments, ElementsAre("Window for generate Animator helpers"));
    EXPECT_EQ(last.FilePath, std::nullopt);
}

}   // namespace
