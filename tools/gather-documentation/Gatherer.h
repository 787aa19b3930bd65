// Gathers the documentation rows that stand above the types in the sources:
//
//     /// [Tower, Weapon] What the type is for,
//     /// and who reads it.
//     class WeaponHolder ...
//
// Each bracketed line is one attribute, and a line without brackets continues its comment. A comment in double quotes
// keeps the blanks at its ends. It also lists the commands, for the code generator.
//
// This tool runs before the game is built, so it uses only the standard library.
#pragma once

#include <functional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace Documentation {

struct Attribute {
    std::vector<std::string> tags;
    std::string comment;
};

struct Row {
    std::string name;   // a generic type's name ends in a backtick and the number of its parameters
    std::string kind;   // Common, Component or System
    std::vector<Attribute> attributes;
    std::string place;   // file:line
};

class Gatherer {
public:
    // The arguments are the texts of DocumentationTags.txt, Components.inc and Systems.inc.
    Gatherer(std::string_view tagList, std::string_view componentList, std::string_view systemList);

    // Below a row stands a declaration or, for a type without a class, its kind and name: `System AssetsServiceSystem`.
    void Read(const std::string& file, std::string_view text);

    const std::vector<Row>& Rows() const { return rows; }
    const std::vector<std::string>& Errors() const { return errors; }   // each starts with file and line

    // One initialiser of DocumentationLine for each attribute.
    std::string Table() const;
    // A string for each struct in the namespace Commands whose name ends in Command, sorted.
    std::string CommandNames() const;

private:
    using Names = std::set<std::string, std::less<>>;

    void ReadCommands(std::string_view text);
    void ReadLine(Row& row, std::string_view line, const std::string& place);
    void Add(Row row, std::string_view declaration);

    Names tags, components, systems, commands;
    std::vector<Row> rows;
    std::vector<std::string> errors;
};

}   // namespace Documentation
