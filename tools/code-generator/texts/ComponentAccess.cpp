// Typed access to an entity's components: the component context and the entity extensions.
#include "tools/code-generator/CodeGenerator.h"
#include "tools/code-generator/syntax/SourceText.h"

namespace VOSKFramework::Core::Generator {

namespace {

// In `assignment`, {0} is the type's name and {1} the variable of its case.
void WriteContextSwitch(SourceText& text, const Types& components, const char* method, const char* assignment) {
    text.Blank();
    text.Open("partial void {0}(IComponent component)", method);
    text.Open("switch (component)");
    for (const auto& type : components) {
        const auto local = Lower(type.name.substr(0, 1)) + type.name.substr(1);
        text.Line("case {0} {1}:", type.name, local);
        text.Indent(1);
        text.OpenScope();
        text.Line(assignment, type.name, local);
        text.Line("return;");
        text.Close();
        text.Indent(-1);
    }
    text.Close(2);
}

}   // namespace

std::string CodeGenerator::GetComponentContext() const {
    const auto& components = Gathered().componentTypes;
    SourceText text;
    for (const auto& type : components)
        if (!type.nameSpace.empty())
            SyntaxHelper::AddUnique(*text.Root(), std::make_shared<UsingSyntax>(type.nameSpace));
    text.Usings({"System"});
    text.Usings({"System.Runtime.CompilerServices"});
    text.Blank();
    text.OpenNamespace(DefaultNameSpace);
    text.Open("public partial class ComponentContext : IDisposable");
    for (const auto& type : components) text.Line("public {0} Get{0} { get; private set; }", type.name);
    WriteContextSwitch(text, components, "Add", "Get{0} = {1};");
    WriteContextSwitch(text, components, "Remove", "Get{0} = null;");
    text.Blank();
    text.Open("public void Dispose()");
    for (const auto& type : components) text.Line("Get{0} = null;", type.name);
    text.Close(3);

    text.Blank();
    text.OpenNamespace(DefaultNameSpace);
    text.Open("public static class EntityComponentExtentions");
    for (const auto& type : components) {
        if (&type != &components.front()) text.Blank();
        text.Line(AggressiveInline);
        text.Open("public static {0} Get{0}(this Entity entity)", type.name);
        text.Line("return entity.ComponentContext.Get{0};", type.name);
        text.Close();
    }
    return text.Finish();
}

std::string CodeGenerator::GenerateEntityExtentions() const {
    // {0} is the type's name, {1} the same in lower case.
    constexpr std::pair<const char*, const char*> methods[]{
        {"public static void Add{0}(this Character entity, {0} {1}Component)",
         "EntityManager.World(entity.WorldIndex).Add{0}Component({1}Component, ref entity);"},
        {"public static ref {0} Get{0}(this ref Character entity)",
         "return ref EntityManager.World(entity.WorldIndex).Get{0}Component(ref entity);"},
        {"public static void Remove{0}(this ref Character entity)",
         "EntityManager.World(entity.WorldIndex).Remove{0}Component(ref entity);"},
    };
    SourceText text;
    text.Usings({"Components"});
    text.Usings({"System.Runtime.CompilerServices"});
    text.Blank();
    text.OpenNamespace(DefaultNameSpace);
    text.Line("public static class EntityGenericExtentions");
    text.Add<LeftScopeSyntax>(1, true);   // the first method ends this line
    text.Indent(1);
    for (const auto& type : Gathered().componentTypes) {
        for (const auto& [head, body] : methods) {
            text.Blank();
            text.Line(AggressiveInline);
            text.Open(head, type.name, Lower(type.name));
            text.Line(body, type.name, Lower(type.name));
            text.Close();
        }
    }
    return text.Finish();
}

}   // namespace VOSKFramework::Core::Generator
