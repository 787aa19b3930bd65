/*
 * Gives test graphs four nodes that leave a trace in marks, fail on demand or end their entity, so
 * a test can see how far a chain got.
 */
#include "game/strategies/graph/RuleNodes.h"
#include "tests/game/strategies/GraphTest.h"

namespace Strategies {

struct Mark final : StepNode<Mark, [](Entity&, Setting<std::string> text) { marks += text.value; }, "Text"> {};
struct LastMark final : FinalNode<LastMark, [](Entity&, Setting<std::string> text) { marks += text.value; }, "Text"> {};
struct MarkOrFail final : FinalNode<MarkOrFail, [](Entity&) {
    if (isBroken) throw std::runtime_error("a broken node");
    marks += "!";
}> {};
struct EndEntity final : StepNode<EndEntity, [](Entity& self) { self.Dispose(); }> {};

}   // namespace Strategies
