/*
 * Feeds short C++ sources to the documentation gatherer and checks the rows, command names and
 * errors that come out. Gather builds a gatherer that knows three tags, one component and one
 * system, and reads the source under the name A.h, which the expected errors repeat.
 */
#include "tools/gather-documentation/Gatherer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

using testing::ElementsAre;

Documentation::Gatherer Gather(std::string_view source) {
    Documentation::Gatherer gatherer("# Comment\nTower UI\nAI\n", "// The list.\nCOMPONENT(Health)\n",
                                     "SYSTEM(Move)\n");
    gatherer.Read("A.h", source);
    return gatherer;
}

TEST(Gatherer, WritesOneLineForEachAttribute) {
    // The lines of one attribute are joined with a blank. Quotes around a whole text are dropped
    // while its blanks stay, but quotes inside a text are kept and escaped, as are backslashes and
    // question marks. LocationConfigBluePrint stands in neither list, so it is Common and moves
    // ahead of the components, although the source names it last.
    const auto gatherer = Gather(R"(
/// [Tower, UI] Holds  "hit"
/// points\?
/// [AI] "Keeps its blank "
class Health final : public Base {};
// An ordinary comment.
class Undocumented {};
    /// [UI]
    struct Move;
/// [AI] Has no class.
System Gone
/// [AI] Comes first.
class LocationConfigBluePrint;)");
    EXPECT_THAT(gatherer.Errors(), ElementsAre());
    EXPECT_EQ(gatherer.Table(), R"({"LocationConfigBluePrint", DocumentationType::Common, "AI", "Comes first."},
{"Health", DocumentationType::Component, "Tower UI", "Holds  \"hit\" points\\\?"},
{"Health", DocumentationType::Component, "AI", "Keeps its blank "},
{"Move", DocumentationType::System, "UI", ""},
{"Gone", DocumentationType::System, "AI", "Has no class."},
)");
}

TEST(Gatherer, ListsTheCommands) {
    // StopCommand and ChangeCommand are the only structs defined inside the namespace, and they
    // come out sorted. WaitingCommand is a class, Payload is merely declared, and the first and
    // last types lie outside.
    const auto gatherer = Gather(R"(
struct OtherCommand {};
namespace Commands {
struct StopCommand {};
struct Payload;
class WaitingCommand {};
/// [AI]
template <class T> struct ChangeCommand {
    T Value;
};
}   // namespace Commands
class IReactCommand {};)");
    EXPECT_EQ(gatherer.CommandNames(), "\"ChangeCommand`1\",\n\"StopCommand\",\n");
}

TEST(Gatherer, NamesGenericTypesByTheirParameterCount) {
    // Self isn't counted, nor are a parameter with a default and a pack, so Pair is left with two
    // parameters and Ability with none. The comma inside Like<int, int> separates no parameters.
    const std::pair<std::string, std::string> cases[]{
        {"template <class T> struct Wait {};", "Wait`1"},
        {"template <class Self, Like<int, int> T,\n class U>\n    requires Small<T>\nclass Pair", "Pair`2"},
        {"template <class Self, class Base = Of<int>, class... Reactions> class Ability", "Ability"},
        {"template <class T> using Alias = Other<T>;", "Alias`1"},
        {"enum class Side {};", "Side"},
    };
    for (const auto& [declaration, name] : cases)
        EXPECT_THAT(Gather("/// [UI]\n" + declaration).Rows(),
                    ElementsAre(testing::Field(&Documentation::Row::name, name)));
}

TEST(Gatherer, ErrorsNameFileAndLine) {
    const std::pair<const char*, const char*> cases[]{
        {"\n/// [UI, Comment] x\nclass A;", "A.h:2: the tag 'Comment' is not in DocumentationTags.txt"},
        {"/// [] x\nclass A;", "A.h:1: the tag '' is not in DocumentationTags.txt"},
        {"/// [UI]\nclass A;\n/// [AI]\nCommon A", "A.h:3: A already has a row at A.h:1"},
        {"/// x\nclass A;", "A.h:1: a documentation row starts with [Tags]"},
        {"/// [UI]\nvoid F();", "A.h:1: no type is declared directly below this row"},
        {"/// [UI]\n\nclass A;", "A.h:1: no type is declared directly below this row"},
        {"/// [UI]", "A.h:1: no type is declared directly below this row"},
    };
    for (const auto& [source, error] : cases) EXPECT_THAT(Gather(source).Errors(), ElementsAre(error));
}

}   // namespace
