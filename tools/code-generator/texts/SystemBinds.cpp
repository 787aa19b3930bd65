// The method that registers a system for each command that it reacts to.
#include "tools/code-generator/CodeGenerator.h"
#include "tools/code-generator/syntax/SourceText.h"

namespace VOSKFramework::Core::Generator {

// Writes one independent if for each command, not an else chain, because a system may react to
// several. Variables from an is pattern stay in scope after the if, so their names contain the
// command's name.
std::string CodeGenerator::GetSystemBinds() const {
    SourceText text;
    text.Usings({"Commands"});
    text.OpenNamespace(DefaultNameSpace);
    text.Open("public partial class RegisterService");
    text.Open("partial void BindSystem(ISystem system)");
    for (const auto& type : Gathered().globalSystemBind) {
        if (&type != &Gathered().globalSystemBind.front()) text.Blank();
        text.Line("if (system is IReactGlobalCommand<{0}> {0}GlobalCommandsReact)", type.name);
        text.Line("\tsystem.Owner.World.AddGlobalReactCommand<{0}>(system, {0}GlobalCommandsReact.CommandGlobalReact);",
                  type.name);
    }
    // Global commands are registered with the world, these with the owner's own command service.
    // The different suffix keeps the variables apart when a command is in both lists.
    for (const auto& type : Gathered().localSystemBind) {
        text.Blank();
        text.Line("if (system is IReactCommand<{0}> {0}CommandsReact)", type.name);
        text.Line("\tsystem.Owner.EntityCommandService.AddListener<{0}>(system, {0}CommandsReact.CommandReact);",
                  type.name);
    }
    return text.Finish();
}

}   // namespace VOSKFramework::Core::Generator
