// The blueprint class of each component, system and predicate, and the provider that lists the first two kinds.
#include "tools/code-generator/CodeGenerator.h"
#include "tools/code-generator/syntax/SourceText.h"

namespace VOSKFramework::Core::Generator {

namespace {

constexpr char bluePrintNameSpace[] = "VOSKFramework.Runhost";

void WriteBluePrintsDictionary(SourceText& text, const char* name, const Types& types) {
    text.Open("{0} = new Dictionary<Type, Type>", name);
    for (const auto& type : types) text.Line(" { typeof({0}), typeof({0}BluePrint) },", type.name);
    text.CloseStatement();
}

std::vector<NamedText> BluePrintFiles(const Types& types, const char* base, const std::vector<std::string>& usings) {
    std::vector<NamedText> files;
    for (const auto& type : types) {
        SourceText text;
        text.Usings(usings);
        text.OpenNamespace(bluePrintNameSpace);
        text.Open("public class {0}BluePrint : {1}<{0}>", type.name, base);
        files.push_back({type.name + CodeGenerator::BluePrint + CodeGenerator::Cs, text.Finish()});
    }
    return files;
}

// The menu attribute, the class head and the opening brace share one line.
NamedText GetPredicatesBluePrint(const TypeFacts& type) {
    SourceText text;
    text.Usings({bluePrintNameSpace, "Predicates", "RunhostEngine"});
    text.Add<SimpleSyntax>(
        Format(R"([NewAssetEntry(file = "{0}BluePrint", menu = "BluePrints/Predicates/{0}")])", {type.name}));
    text.Add<SimpleSyntax>(Format("public class {0}BluePrint : PredicateBluePrintContainer<{0}>", {type.name}));
    text.OpenScope();
    return {type.name, text.Finish()};
}

}   // namespace

std::string CodeGenerator::GetBluePrintsProvider() const {
    SourceText text;
    text.Usings({"Components", "System", "Systems", "System.Collections.Generic"});
    text.OpenNamespace(bluePrintNameSpace);
    text.Open("public partial class BluePrintsProvider");
    text.Open("public BluePrintsProvider()");
    text.Indent(-1);
    WriteBluePrintsDictionary(text, "Components", Gathered().componentTypes);
    text.Blank();
    WriteBluePrintsDictionary(text, "Systems", Gathered().systems);
    text.Indent(1);
    return text.Finish();
}

std::vector<NamedText> CodeGenerator::GenerateSystemsBluePrints() const {
    return BluePrintFiles(Gathered().systems, "SystemBluePrint", {"Systems"});
}

std::vector<NamedText> CodeGenerator::GenerateComponentsBluePrints() const {
    return BluePrintFiles(Gathered().componentTypes, "ComponentBluePrintContainer",
                          {"Components", "System", "System.Collections.Generic"});
}

std::vector<NamedText> CodeGenerator::GetPredicatesBluePrints() const {
    std::vector<NamedText> texts;
    for (const auto& type : Gathered().Assembly)
        if (type.IsAssignableTo("IPredicate") && type.IsConcrete()) texts.push_back(GetPredicatesBluePrint(type));
    return texts;
}

}   // namespace VOSKFramework::Core::Generator
