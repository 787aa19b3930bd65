// The types provider with its four tables, and the factory of components and systems.
#include "tools/code-generator/CodeGenerator.h"
#include "tools/code-generator/syntax/SourceText.h"

namespace VOSKFramework::Core::Generator {

namespace {

// An interface whose name contains a component's name gets the same number as the component.
template <class NumberOf>
void WriteTypeTable(SourceText& text, const char* function, const Types& components, NumberOf numberOf) {
    text.Blank();
    text.Open("private Dictionary<Type, int> {0}()", function);
    text.Open("return new Dictionary<Type, int>()");
    // The index advances once for each component, however many interfaces are written with it.
    for (int index = 0; const auto& type : components) {
        const int number = numberOf(type, index++);
        // With a component Health at number 3, the interface IHealth is written with 3 as well.
        // The initialiser calls Add for each pair, which throws on a repeated key, so an interface
        // may match only one component.
        for (const auto& interface : type.interfaces)
            if (interface.find(type.name) != interface.npos) text.Line("{ typeof({0}), {1} },", interface, number);
        text.Line("{ typeof({0}), {1} },", type.name, number);
    }
    text.CloseStatement();
    text.Close();
}

// Lists the component classes without their interfaces, so a hash leads back to a type that can be
// created. The hashes have to differ, as a repeated key throws when the dictionary is built.
void WriteHashToTypeDictionary(SourceText& text, const Types& components) {
    text.Blank();
    text.Open("private Dictionary<int, Type> GetHashToTypeDictionary()");
    text.Open("return new Dictionary<int, Type>()");
    for (const auto& type : components) text.Line("{ {0}, typeof({1})},", type.Hash(), type.name);
    text.CloseStatement();
    text.Close();
}

// Writes one map entry with three nested braces: the pair, the ComponentMaskAndIndex and the
// VOSKMask. The scope below closes only the mask, and the final line closes the other two.
void WriteComponentForTypeMap(SourceText& text, const TypeFacts& type, Syntax maskInitializer) {
    text.Blank();
    // The entry's first line stands one level further out than the dictionary's content. The depth
    // is restored before the scope opens, which puts the mask's lines at the depth that
    // MaskInitializer uses.
    text.Indent(-1);
    text.Line(R"({ {0}, new ComponentMaskAndIndex {ComponentName = "{1}", ComponentsMask = new VOSKMask)", type.Hash(),
              type.name);
    text.Indent(1);
    text.OpenScope();
    text.Add(std::move(maskInitializer));
    text.Close();
    text.Add<TabSimpleSyntax>(3, "}},");
}

// The kind supplies both the interface and the method's name: Component gives IComponent and
// GetComponentFromFactoryFunc, the name that the factory's constructor assigns. A known hash gives
// a new object on each call, an unknown one null.
void WriteFactoryFunction(SourceText& text, const char* kind, const Types& types) {
    text.Blank();
    text.Open("private I{0} Get{0}FromFactoryFunc(int hashCodeType)", kind);
    text.Open("switch (hashCodeType)");
    for (const auto& type : types) {
        if (&type != &types.front()) text.Blank();
        text.Line("case {0}:", type.Hash());
        text.Line("\treturn new {0}();", type.name);
    }
    text.Close();
    text.Blank();
    text.Line("return default;");
    text.Close();
}

void WriteFactory(SourceText& text, const Types& components, const Types& systems) {
    text.Blank();
    text.Open("public partial class VOSKFactory");
    text.Open("public VOSKFactory()");
    text.Line("getComponentFromFactoryByHash = GetComponentFromFactoryFunc;");
    text.Line("getSystemFromFactoryByHash = GetSystemFromFactoryFunc;");
    text.Close();
    WriteFactoryFunction(text, "Component", components);
    WriteFactoryFunction(text, "System", systems);
    text.Close();
}

}   // namespace

std::string CodeGenerator::GenerateTypesMap() const {
    const auto& components = Gathered().componentTypes;
    SourceText text;
    text.Usings({"System.Collections.Generic", "Components", "System"});
    text.Usings({"Systems"});
    text.OpenNamespace(DefaultNameSpace);
    text.Open("public partial class TypesProvider");
    text.Open("public TypesProvider()");
    // One more than the number of components. The map of masks likewise starts with an entry that
    // belongs to no component.
    text.Line("Count = {0};", static_cast<int>(components.size()) + 1);
    text.Line("MapIndexes = GetMapIndexes();");
    text.Line("TypeToComponentIndex = GetTypeToComponentIndexes();");
    text.Line("HashToType = GetHashToTypeDictionary();");
    text.Line("TypeToHash = GetTypeToHash();");
    text.Line("VOSKFactory = new VOSKFactory();");
    text.Close();

    // Both tables have the same keys. One numbers the components by position from 0, the other
    // stores their hashes.
    WriteTypeTable(text, "GetTypeToComponentIndexes", components, [](const TypeFacts&, int index) { return index; });
    WriteTypeTable(text, "GetTypeToHash", components, [](const TypeFacts& type, int) { return type.Hash(); });
    WriteHashToTypeDictionary(text, components);

    text.Blank();
    text.Open("private Dictionary<int, ComponentMaskAndIndex> GetMapIndexes()");
    text.Open("return new Dictionary<int, ComponentMaskAndIndex>");
    // The key -1 stands for the empty mask and cannot clash with a position, but a component whose
    // hash was -1 would collide with it.
    text.Line(R"({ -1, new ComponentMaskAndIndex {  ComponentName = "DefaultEmpty", ComponentsMask = {0} }},)",
              "VOSKMask.Empty");
    // The keys are hashes, while the index for the mask is the position in componentTypesByClass,
    // not in componentTypes.
    for (int index = 0; const auto& type : Gathered().componentTypesByClass)
        WriteComponentForTypeMap(text, type, MaskInitializer(index++));
    text.CloseStatement();
    // Closes the method and the class, so the factory that follows is a separate class in the same
    // namespace.
    text.Close(2);

    WriteFactory(text, components, Gathered().systems);
    return text.Finish();
}

}   // namespace VOSKFramework::Core::Generator
