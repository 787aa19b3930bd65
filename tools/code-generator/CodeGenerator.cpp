/*
 * Sorts a program's types into the lists that the texts are generated from, and refuses access to
 * them until that is done.
 */
#include "tools/code-generator/CodeGenerator.h"

#include <stdexcept>

namespace VOSKFramework::Core::Generator {

void CodeGenerator::GatherAssembly(Types assembly) {
    Lists sorted;
    for (const auto& type : assembly) {
        if (type.IsComponent()) {
            sorted.componentTypes.push_back(type);
            if (type.name != "BaseComponent" && type.DerivesFrom("BaseComponent"))
                sorted.componentTypesByClass.push_back(type);
        }
        if (type.kind == TypeFacts::Kind::Value) {
            // These tests are independent, so a type with both interfaces lands in both lists.
            if (type.IsAssignableTo("IGlobalCommand")) sorted.globalSystemBind.push_back(type);
            if (type.IsAssignableTo("ICommand")) sorted.localSystemBind.push_back(type);
        }
        if (type.IsSystem()) sorted.systems.push_back(type);
    }
    // Moved only after the loop, which still reads it. A further call replaces all lists at once.
    sorted.Assembly = std::move(assembly);
    lists = std::move(sorted);
}

const CodeGenerator::Lists& CodeGenerator::Gathered() const {
    if (!lists) throw std::logic_error("GatherAssembly has not been called");
    return *lists;
}

}   // namespace VOSKFramework::Core::Generator
