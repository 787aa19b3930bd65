/*
 * Translates the C++ spelling of a type into the names that the generated texts use. TakeType
 * reads the spelling from left to right, calls itself for each argument and shortens the view as
 * it goes, while WithoutArguments renames or splits the part before the bracket. Spelled turns the
 * result back into text.
 */
#include "tools/code-generator/TypeNames.h"

#include <map>

namespace VOSKFramework::Core::Generator {

namespace {

constexpr char collections[] = "System.Collections.Generic";

// The keys carry no arguments, since these are cut off before the lookup.
const std::map<std::string_view, TypeReference> standardTypes{
    {"bool", {"Boolean", "System"}},
    {"unsigned char", {"Byte", "System"}},
    {"int", {"Int32", "System"}},
    {"long", {"Int64", "System"}},
    {"float", {"Single", "System"}},
    {"double", {"Double", "System"}},
    {"std::basic_string", {"String", "System"}},
    {"foundation::DateTime", {"DateTime", "System"}},
    {"foundation::Guid", {"Guid", "System"}},
    {"std::vector", {"List", collections}},
    {"std::set", {"HashSet", collections}},
    {"std::map", {"Dictionary", collections}},
    {"std::unordered_map", {"Dictionary", collections}},
};

TypeReference WithoutArguments(std::string_view qualified) {
    if (const auto known = standardTypes.find(qualified); known != standardTypes.end()) return known->second;
    TypeReference type;
    // Each scope moves into the namespace: A::B::C becomes the name C in A.B.
    for (auto scope = qualified.find("::"); scope != qualified.npos; scope = qualified.find("::")) {
        type.nameSpace.append(type.nameSpace.empty() ? "" : ".").append(qualified.substr(0, scope));
        qualified.remove_prefix(scope + 2);
    }
    type.name = qualified;
    return type;
}

// Removes one type, with its arguments, from the start of the text.
TypeReference TakeType(std::string_view& text) {
    const auto qualified = text.substr(0, text.find_first_of("<,>"));
    text.remove_prefix(qualified.size());
    std::vector<TypeReference> arguments;
    if (text.starts_with('<')) {
        while (!text.empty() && !text.starts_with('>')) {
            // Drops the opening bracket before the first argument, or the comma and space before a
            // later one.
            text.remove_prefix(text.starts_with(", ") ? 2 : 1);
            arguments.push_back(TakeType(text));
        }
        text.remove_prefix(text.empty() ? 0 : 1);
    }
    // The texts have no type for a value that may be absent or is shared.
    if (qualified == "std::optional" || qualified == "std::shared_ptr") return arguments.at(0);
    // A vector of bytes becomes an array, while other vectors become a List`1.
    if (qualified == "std::vector" && arguments.at(0).name == "Byte") return {"Byte[]", "System"};

    auto type = WithoutArguments(qualified);
    // A string's character type is an argument in C++ only, so it is dropped.
    if (arguments.empty() || qualified == "std::basic_string") return type;
    // std::map<int, std::vector<float>> becomes Dictionary`2 with the arguments Int32 and
    // List<Single>. Inner types are kept as spelled text, not as references.
    type.name += "`" + std::to_string(arguments.size());
    for (const auto& argument : arguments) type.arguments.push_back(argument.Spelled());
    return type;
}

}   // namespace

// The view is a copy, so the caller's own isn't shortened.
TypeReference ParseTypeName(std::string_view spelled) { return TakeType(spelled); }

std::string TypeReference::Spelled() const {
    if (arguments.empty()) return name;
    std::string list;
    for (const auto& argument : arguments) list += (list.empty() ? "" : ", ") + argument;
    // Cuts the count off again, so Dictionary`2 is written as Dictionary<Int32, List<Single>>.
    return name.substr(0, name.find('`')) + "<" + list + ">";
}

}   // namespace VOSKFramework::Core::Generator
