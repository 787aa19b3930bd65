// Writes the framework's type-specific tables as source texts for an editor host. The texts are not C++ and the game
// does not use them: it derives its own tables from its declarations. Nothing is validated, so repeated names and
// hashes are written as they come. The operations are defined by topic in texts/.
#pragma once

#include "tools/code-generator/TypeFacts.h"
#include "tools/code-generator/syntax/Syntax.h"

namespace VOSKFramework::Core::Generator {

struct NamedText {
    std::string name, text;
};

class CodeGenerator {
public:
    static inline const std::string Cs = ".gen";   // the extension of the generated files
    static inline const std::string Resolver = "Resolver", BluePrint = "BluePrint";
    static inline const std::string DefaultNameSpace = "VOSKFramework.Core";

    // Where the host stores the texts.
    static inline const std::string DefaultPath = "/Scripts/VOSKGenerated/", ComponentsPath = "/Scripts/Components/";
    static inline const std::string TypesMap = "TypesMap" + Cs, ComponentID = "ComponentID" + Cs;
    static inline const std::string ComponentsMask = "ComponentsMask" + Cs, ComponentsContext = "ComponentContext" + Cs;
    static inline const std::string PartialWorld = "WorldPart" + Cs;
    static inline const std::string EntityGenericExtentions = "EntityGenericExtentions" + Cs;

    // Sorts the program's types into lists, keeping their order. An operation that needs a list throws before this.
    void GatherAssembly(Types assembly);
    void StartGeneration() {}   // there is nothing to prepare

    std::string GenerateTypesMap() const;
    std::string GenerateVoskMasks() const;
    std::string GenerateMaskProvider() const;
    std::string GetComponentContext() const;
    std::string GenerateEntityExtentions() const;
    std::string GetSystemBinds() const;
    std::string GetDocumentation() const;

    // Appends the component types to needResolver and containersSolve. A second call lists every type twice.
    std::vector<NamedText> GetSerializationResolvers();
    std::string GetResolverMap() const;   // covers containersSolve

    std::string GetBluePrintsProvider() const;
    std::vector<NamedText> GenerateSystemsBluePrints() const;
    std::vector<NamedText> GenerateComponentsBluePrints() const;
    std::vector<NamedText> GetPredicatesBluePrints() const;   // named by the bare type name

    // Places a component position in the mask words: 63 for each word before its own, its bit there, then 0. The result
    // has one more entry than there are words.
    static std::vector<int> CalculateIndexesForMask(int index, int fieldCounts);

    static Syntax GetResolver(const TypeFacts& c);
    static Syntax GetOutToEntityVoidBody(const TypeFacts& c);
    static std::string AdaptPrimitives(const std::string& typeName);

    // A resolver's constructor over pairs of type and member name. If there are none, the placeholder member IsTag is
    // also appended to `fields` and `constructor`.
    static Syntax DefaultConstructor(const TypeFacts& type,
                                     const std::vector<std::pair<std::string, std::string>>& data, ISyntax& fields,
                                     ISyntax& constructor);
    static Syntax IsTagBool();

    Types needResolver, containersSolve;

private:
    static constexpr char AggressiveInline[] = "[MethodImpl(MethodImplOptions.AggressiveInlining)]";

    struct Lists {
        Types Assembly, componentTypes, componentTypesByClass, globalSystemBind, localSystemBind, systems;
    };

    const Lists& Gathered() const;
    int ComponentsCount() const;               // the number of mask words
    Syntax MaskInitializer(int index) const;   // the lines between the braces of one mask

    std::optional<Lists> lists;
};

}   // namespace VOSKFramework::Core::Generator
