// The vocabulary of the generated texts, and helpers that read lines of such a text.
#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace VOSKFramework::Core::Generator {

struct IRawSyntaxData;
struct ISyntax;

struct CParse {
    static constexpr char Using[] = "using", Void[] = "void", Class[] = "class", Struct[] = "struct",
                          Namespace[] = "namespace", Return[] = "return";
    static constexpr char Public[] = "public", Private[] = "private", Static[] = "static";
    static constexpr char Paragraph[] = "\r", Space[] = " ", Tab[] = "\t", LeftScope[] = "{", RightScope[] = "}",
                          Semicolon[] = ";", Comma[] = ",", Quote[] = "\"", Dot[] = ".";
    static constexpr std::array<std::string_view, 3> Modifiers{Public, Private, Static};

    // Removes every occurrence of the first of Modifiers that occurs. Null if none occurs.
    static std::shared_ptr<ISyntax> ExtractModifier(std::string& data);
    static bool IsContainModificator(std::string_view data);

    // Joins the statement that starts with the line `data`, and consumes its raw lines. Throws at a consumed line.
    static std::string GetObjectRecursive(std::string data, IRawSyntaxData& rawSyntaxData);
};

struct FieldMembers {
    // The first known type name that occurs anywhere in the text, even inside a longer word.
    static std::optional<std::string_view> TryGetKnownType(std::string_view data);
};

}   // namespace VOSKFramework::Core::Generator
