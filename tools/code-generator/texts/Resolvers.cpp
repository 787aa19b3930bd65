// The resolver of each component: a record that copies the packed members in and out.
#include "tools/code-generator/CodeGenerator.h"
#include "tools/code-generator/syntax/SourceText.h"

#include <map>

namespace VOSKFramework::Core::Generator {

namespace {

// One member of the resolver struct. The queue becomes its MessagePack key. The namespace stays
// empty for lists and reactive values, and only plain members ask for a using through it.
struct CarriedMember {
    std::string name;
    int queue = 0;
    std::string declaredType, nameSpace;
    std::string valuePath;   // from the member to its value
    bool isList = false;
};

// Decides whether and how a member is serialised. One without a queue number or without public
// access is left out. The cases go from special to general, so a list that is a property falls
// through to the plain case.
std::optional<CarriedMember> Carried(const MemberFacts& member) {
    if (!member.queue || !member.isPublic) return std::nullopt;
    const auto& type = member.type;
    const auto isGeneric = [&](const char* word) {
        return !type.arguments.empty() && type.name.find(word) != type.name.npos;
    };
    const bool isField = member.kind == MemberFacts::Kind::Field;
    if (isField && isGeneric("List"))
        return CarriedMember{member.name, *member.queue, "List<" + type.arguments[0] + ">", {}, {}, true};
    // The resolver stores the inner value, not the wrapper. A property ReactiveValue<int> Health
    // becomes public int Health, read and written through Health.CurrentValue. It needs no setter
    // of its own, because only CurrentValue is assigned.
    if (!isField && isGeneric("ReactiveValue"))
        return CarriedMember{member.name, *member.queue, type.arguments[0], {}, ".CurrentValue"};
    // The written Out method assigns to the member, so a property that cannot be written is left
    // out.
    if (!isField && !member.isWritable) return std::nullopt;
    return CarriedMember{member.name, *member.queue, CodeGenerator::AdaptPrimitives(type.Spelled()), type.nameSpace};
}

// Two passes put the fields before the properties, each group in declaration order. The order
// affects only the written text, since the keys come from the queue numbers.
std::vector<CarriedMember> CarriedMembers(const TypeFacts& type) {
    std::vector<CarriedMember> members;
    for (const auto kind : {MemberFacts::Kind::Field, MemberFacts::Kind::Property})
        for (const auto& member : type.members)
            if (member.kind == kind)
                if (auto carried = Carried(member)) members.push_back(std::move(*carried));
    return members;
}

void WriteUsings(SourceText& text, const std::vector<CarriedMember>& members) {
    text.Add<UsingSyntax>("Components");
    text.Add<UsingSyntax>("System");
    for (const auto& member : members) {
        if (member.isList)
            text.Add<UsingSyntax>("System.Collections.Generic");   // repeated for every list
        else if (!member.nameSpace.empty())
            SyntaxHelper::AddUnique(*text.Root(), std::make_shared<UsingSyntax>(member.nameSpace));
    }
    text.Usings({"MessagePack"});
}

}   // namespace

// Fills containersSolve and needResolver as well as returning the files. GetResolverMap reads
// containersSolve, so this has to run before it, and only once, because a second call would append
// the same types again.
std::vector<NamedText> CodeGenerator::GetSerializationResolvers() {
    for (const auto& type : Gathered().componentTypes) {
        containersSolve.push_back(type);
        // A component with its own resolver gets no file here, but it stays in containersSolve, so
        // the resolvers map still refers to its resolver by name.
        if (!type.hasOwnResolver) needResolver.push_back(type);
    }
    std::vector<NamedText> files;
    for (const auto& type : needResolver) files.push_back({type.name + Resolver + Cs, GetResolver(type)->ToString()});
    return files;
}

// Writes a struct with one keyed field for each carried member. In copies from the component to
// the struct, and the two Out methods copy back, one of them by way of the entity.
Syntax CodeGenerator::GetResolver(const TypeFacts& c) {
    const auto members = CarriedMembers(c);
    const auto component = Lower(c.name);
    SourceText text;
    WriteUsings(text, members);
    text.OpenNamespace(DefaultNameSpace);
    text.Line("[MessagePackObject, Serializable]");
    text.Open("public struct {0}Resolver : IResolver<{0}>, IData", c.name);
    for (const auto& member : members) {
        text.Line("[Key({0})]", member.queue);
        text.Line("public {0} {1};", member.declaredType, member.name);
    }
    text.Blank();

    text.Open("public {0}Resolver In(ref {0} {1})", c.name, component);
    // BeforeSync has to come before the copying, so that the component can bring its members up to
    // date first. AfterSync below mirrors this and runs once the members have been assigned.
    if (c.IsAssignableTo("IBeforeSerializationComponent")) text.Line("{0}.BeforeSync();", component);
    // For a reactive member Health of the component health this writes this.Health =
    // health.Health.CurrentValue; and for a plain member the last part is empty.
    for (const auto& member : members) text.Line("this.{1} = {0}.{1}{2};", component, member.name, member.valuePath);
    text.Line("return this;");
    text.Close();

    text.Open("public void Out(ref Entity entity)");
    text.Add(GetOutToEntityVoidBody(c));
    text.Close();

    text.Open("public void Out(ref {0} {1})", c.name, component);
    for (const auto& member : members) text.Line("{0}.{1}{2} = this.{1};", component, member.name, member.valuePath);
    if (c.IsAssignableTo("IAfterSerializationComponent")) text.Line("{0}.AfterSync();", component);
    // Closes the method, the struct and the namespace.
    text.Close(3);
    return text.Root();
}

Syntax CodeGenerator::GetOutToEntityVoidBody(const TypeFacts& c) {
    SourceText text(3);
    // C# cannot pass the result of a call by ref, so the component goes into a local first. The
    // call then picks the Out overload that takes the component.
    text.Line("var local = entity.Get{0}();", c.name);
    text.Line("Out(ref local);");
    return text.Root();
}

// Only a whole name is matched: Int64 becomes long, while a name that is not in the table, such as
// UInt32, comes back unchanged.
std::string CodeGenerator::AdaptPrimitives(const std::string& typeName) {
    static const std::map<std::string, std::string> keywords{
        {"Int64", "long"}, {"String", "string"}, {"Double", "double"}, {"Int32", "int"},
        {"Byte", "byte"},  {"Boolean", "bool"},  {"Single", "float"}};
    const auto found = keywords.find(typeName);
    return found == keywords.end() ? typeName : found->second;
}

// Builds the constructor text from pairs of type and name. The pairs int Health and string Name
// give the parameters "int Health,string Name". A parameter has the same name as its field, hence
// the this. in each assignment.
Syntax CodeGenerator::DefaultConstructor(const TypeFacts& type,
                                         const std::vector<std::pair<std::string, std::string>>& data, ISyntax& fields,
                                         ISyntax& constructor) {
    std::string parameters;
    SourceText body(3);
    for (const auto& [memberType, name] : data) {
        parameters += (parameters.empty() ? "" : ",") + memberType + " " + name;
        body.Line("this.{0} = {0};", name);
    }
    if (data.empty()) {
        // A C# struct constructor without parameters has its own rules, so a type without data
        // gets a flag as its parameter and a matching field with key 0.
        parameters = "bool isTag";
        body.Line("IsTag = false;");
        fields.Tree.push_back(IsTagBool());
        constructor.Tree.push_back(body.Root());
    }
    SourceText text(2);
    text.Line("[SerializationConstructor]");
    text.Open("public {0}Resolver({1})", type.name, parameters);
    text.Add(body.Root());
    text.Close();
    return text.Root();
}

Syntax CodeGenerator::IsTagBool() {
    SourceText text(2);
    text.Line("[Key(0)]");
    text.Line("public bool IsTag;");
    return text.Root();
}

}   // namespace VOSKFramework::Core::Generator
