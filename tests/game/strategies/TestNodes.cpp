#include "game/strategies/Forms.h"
#include "tests/game/strategies/GraphTest.h"

namespace Strategies {

struct Mark final
    : StepNode<Mark, [](Entity&, Setting<std::string> text) { marks += *text.operator->(); }, "Text"> {};
struct LastMark final
    : FinalNode<LastMark, [](Entity&, Setting<std::string> text) { marks += *text.operator->(); }, "Text"> {};

}   // namespace Strategies
