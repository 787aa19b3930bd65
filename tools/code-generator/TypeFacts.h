// What the tools know about a type, as plain records. ProgramTypes.h fills them from the game; tests write their own.
#pragma once

#include "foundation/TypeHash.h"
#include "framework/core/documentation/Documentation.h"

#include <algorithm>
#include <optional>
#include <string>
#include <vector>

namespace VOSKFramework::Core::Generator {

struct TypeReference {
    std::string name;   // without namespace; a generic type's name ends in a backtick and its parameter count
    std::string nameSpace;
    std::vector<std::string> arguments;   // the names of a generic type's arguments

    std::string Spelled() const;   // as a declaration names it: Dictionary<String, Int32>
};

struct MemberFacts {
    enum class Kind { Field, Property, Event, Method };

    std::string name;
    TypeReference type;
    std::optional<int> queue;   // the key in the packed record; absent if the member is not packed
    Kind kind = Kind::Field;
    bool isPublic = true, isWritable = true;
};

struct TypeFacts {
    enum class Kind { Class, Interface, Value };

    std::string name, nameSpace;
    std::vector<std::string> interfaces;   // inherited ones included
    std::vector<TypeReference> bases;      // nearest first
    Kind kind = Kind::Class;
    bool isAbstract = false, isGeneric = false, hasOwnResolver = false;
    std::vector<MemberFacts> members;
    std::vector<DocumentationAttribute> documentation;

    std::int32_t Hash() const { return foundation::HashOfName(name); }
    bool IsConcrete() const { return !isAbstract && !isGeneric && kind != Kind::Interface; }
    bool DerivesFrom(std::string_view base) const {
        return std::ranges::find(bases, base, &TypeReference::name) != bases.end();
    }
    bool IsAssignableTo(std::string_view other) const {
        return name == other || DerivesFrom(other) || std::ranges::find(interfaces, other) != interfaces.end();
    }

    bool IsComponent() const { return IsAssignableTo("IComponent") && IsConcrete(); }
    bool IsSystem() const { return IsAssignableTo("ISystem") && kind == Kind::Class && !isAbstract; }
};

using Types = std::vector<TypeFacts>;

}   // namespace VOSKFramework::Core::Generator
