/*
 * Runs the generator's operations over one set of types and pairs each text with its path.
 * GatherAssembly has to come first, because the operations throw without its lists.
 */
#include "tools/code-generator/GeneratedFiles.h"

namespace VOSKFramework::Core::Generator {

std::vector<NamedText> GeneratedFiles(Types types) {
    const auto& extension = CodeGenerator::Cs;
    CodeGenerator generator;
    generator.GatherAssembly(std::move(types));

    std::vector<NamedText> files{
        {CodeGenerator::TypesMap, generator.GenerateTypesMap()},
        {CodeGenerator::ComponentsMask, generator.GenerateVoskMasks()},
        {"MaskProvider" + extension, generator.GenerateMaskProvider()},
        {CodeGenerator::ComponentsContext, generator.GetComponentContext()},
        {CodeGenerator::EntityGenericExtentions, generator.GenerateEntityExtentions()},
        {"SystemBinds" + extension, generator.GetSystemBinds()},
        {"BluePrintsProvider" + extension, generator.GetBluePrintsProvider()},
        {"Documentation" + extension, generator.GetDocumentation()},
    };
    // Takes the texts by value so that each can be moved into the result. The suffix is for names
    // that come bare: a predicate named Near becomes BluePrints/NearBluePrint.gen.
    const auto addFolder = [&](const char* folder, std::vector<NamedText> texts, const std::string& suffix = {}) {
        for (auto& [name, text] : texts) files.push_back({folder + name + suffix, std::move(text)});
    };
    // Called once only, as each call adds the component types to the generator's lists again.
    addFolder("Resolvers/", generator.GetSerializationResolvers());
    files.push_back({"ResolversMap" + extension, generator.GetResolverMap()});   // needs the list of the resolvers
    addFolder("BluePrints/", generator.GenerateComponentsBluePrints());
    addFolder("BluePrints/", generator.GenerateSystemsBluePrints());
    addFolder("BluePrints/", generator.GetPredicatesBluePrints(), CodeGenerator::BluePrint + extension);
    return files;
}

}   // namespace VOSKFramework::Core::Generator
