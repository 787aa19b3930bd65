// The resolvers map: the union of all resolvers, and four switches over the component type hash.
#include "tools/code-generator/CodeGenerator.h"
#include "tools/code-generator/syntax/SourceText.h"

namespace VOSKFramework::Core::Generator {

namespace {

// Opens a method and writes its switch. In the lines of a case, {0} is the type's name and {1} the same in lower case.
void OpenSwitchMethod(SourceText& text, const Types& types, const char* head, const char* hash,
                      std::initializer_list<const char*> caseLines) {
    text.Blank();
    text.Open("private {0}", head);
    text.Open("switch ({0})", hash);
    for (const auto& type : types) {
        // The hash is written as a number because a case label must be a constant. Two types with
        // the same hash would give two equal labels, which C# rejects.
        text.Line("case {0}:", type.Hash());
        text.Indent(1);
        for (const char* line : caseLines) text.Line(line, type.name, Lower(type.name));
        text.Indent(-1);
    }
    // Closes only the switch. The method stays open, so that the caller can add a final return
    // before closing it.
    text.Close();
}

// The sections of a C# switch share one scope, so each local carries the type's name to stay
// unique. The line also expects the method's parameter to be called dataContainerForResolving, as
// it is in both switches that use it.
constexpr char decode[] =
    "var {0}resolver = MessagePackSerializer.Deserialize<{0}Resolver>(dataContainerForResolving.Data);";

// The three methods assigned here are written by WritePack, WriteUnpackIntoEntity and WriteCreate.
// Their names appear only as text, so a change there has to be repeated here.
void WriteResolverMapConstructor(SourceText& text) {
    text.Open("public ResolversMap()");
    text.Line("GetComponentContainerFunc = GetContainerForComponentFuncProvider;");
    text.Line("ProcessResolverContainer = ProcessResolverContainerRealisation;");
    text.Line("GetComponentFromContainer = GetComponentFromContainerFuncRealisation;");
    text.Line("InitPartialCommandResolvers();");
    text.Close();
}

// Containers of type 0 hold components and go to the method that WriteUnpackByGuid writes. Other
// types pass through without effect. C# accepts this body only if another part of the class
// declares the partial method.
void WriteLoadDataFromContainerSwitch(SourceText& text) {
    text.Blank();
    text.Open(
        "partial void LoadDataFromContainerSwitch(ResolverDataContainer dataContainerForResolving, int worldIndex)");
    text.Open("switch (dataContainerForResolving.Type)");
    text.Line("case 0:");
    text.Line("\tProcessComponents(ref dataContainerForResolving, worldIndex);");
    text.Line("\tbreak;");
    text.Close(2);
}

// The cast with as turns the generic argument into the concrete class, and the result sits in a
// local because In takes its argument by ref. A hash without a case reaches the last line and
// returns the default container.
void WritePack(SourceText& text, const Types& types) {
    OpenSwitchMethod(text, types,
                     "ResolverDataContainer GetContainerForComponentFuncProvider<T>(T component) where T: IComponent",
                     "component.GetTypeHashCode",
                     {"var {1}resolver = component as {0};", "var {0}Data = new {0}Resolver().In(ref {1}resolver);",
                      "return PackComponentToContainer(component, {0}Data);"});
    text.Line("return default;");
    text.Close();
}

// The written lookup does not pass its world index on, so it searches world 0.
void WriteUnpackByGuid(SourceText& text, const Types& types) {
    // The data is deserialised before the entity is looked up. If no entity has the GUID, the case
    // ends without changing anything.
    OpenSwitchMethod(
        text, types, "void ProcessComponents(ref ResolverDataContainer dataContainerForResolving, int worldIndex)",
        "dataContainerForResolving.TypeHashCode",
        {decode, "if (EntityManager.TryGetEntityByID(dataContainerForResolving.EntityGuid, out var entityOf{0}))", "{",
         "\tvar {0}component = ({0})entityOf{0}.Get{0}();", "\t{0}resolver.Out(ref {0}component);", "}", "break;"});
    text.Close();
}

// Creates the component with its parameterless constructor and lets the resolver fill it, so
// AfterSync runs here too for types that have it. An unknown hash returns null, the default of an
// interface type.
void WriteCreate(SourceText& text, const Types& types) {
    OpenSwitchMethod(text, types,
                     "IComponent GetComponentFromContainerFuncRealisation(ResolverDataContainer resolverDataContainer)",
                     "resolverDataContainer.TypeHashCode",
                     {"var {0}new = new {0}();",
                      "var {0}data = MessagePackSerializer.Deserialize<{0}Resolver>(resolverDataContainer.Data);",
                      "{0}data.Out(ref {0}new);", "return {0}new;"});
    text.Line("\treturn default;");
    text.Close();
}

// Unlike the lookup by GUID, the caller supplies the entity. The component is fetched into a
// local, which Out can take by ref, and its members are overwritten in place, so nothing is added
// to the entity.
void WriteUnpackIntoEntity(SourceText& text, const Types& types) {
    OpenSwitchMethod(
        text, types,
        "void ProcessResolverContainerRealisation(ref ResolverDataContainer dataContainerForResolving, ref Entity "
        "entity)",
        "dataContainerForResolving.TypeHashCode",
        {decode, "var {0}component = ({0})entity.Get{0}();", "{0}resolver.Out(ref {0}component);", "break;"});
    text.Close();
}

}   // namespace

std::string CodeGenerator::GetResolverMap() const {
    SourceText text;
    text.Usings({"Components", DefaultNameSpace, "MessagePack"});
    // The union key is the position in containersSolve: 0, 1, 2 and so on. MessagePack stores this
    // key to recognise the concrete type, so a changed order makes data written earlier resolve to
    // other types.
    for (int key = 0; const auto& type : containersSolve)
        text.Line("[Union({0}, typeof({1}Resolver))]", key++, type.name);
    // Written before the namespace is opened, so IData lies in the global namespace, where the
    // resolver structs find it without a using.
    text.Line("public partial interface IData { }");
    text.Blank();
    text.OpenNamespace(DefaultNameSpace);
    text.Open("public partial class ResolversMap");
    WriteResolverMapConstructor(text);
    WriteLoadDataFromContainerSwitch(text);
    // All four switches take the same list as the union, so a type that can be packed can also be
    // unpacked.
    WritePack(text, containersSolve);
    WriteUnpackByGuid(text, containersSolve);
    WriteCreate(text, containersSolve);
    WriteUnpackIntoEntity(text, containersSolve);
    return text.Finish();
}

}   // namespace VOSKFramework::Core::Generator
