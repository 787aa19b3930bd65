// Objects and entities as JSON text. A type's JSON record is made of the Saved rows of its field table.
#pragma once

#include "foundation/FieldTable.h"
#include "foundation/Ref.h"
#include "foundation/TypeHash.h"
#include "framework/core/serialization/Resolving.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace VOSKFramework::Core {

class Entity;

// Converts the objects of one type to and from the text of their record. T is the type as the caller sees it. A text
// that doesn't fit the record throws a DataError and changes nothing. One with misspelt keys throws too, once the
// object has all that could be read. An object of another type is logged.
class JSONResolverProvider {
public:
    template <class T> std::optional<std::string> SerializeToJSON(T& data) const {
        if (typeid(data) == *Class) return Write(data);
        LogWrongSerialization(Name, foundation::TypeName<T>());
        return std::nullopt;
    }

    template <class T> foundation::Ref<T> JSONDeserialize(std::string_view data) const {
        const foundation::Ref<foundation::Counted> object = Create();
        Read(object.get(), data, foundation::TypeName<T>());
        auto* const asked = dynamic_cast<T*>(object.get());
        if (!asked) LogWrongCast(Name, foundation::TypeName<T>());
        return asked;
    }

    template <class T> void DeserializeJSONTo(T* obj, std::string_view data) const {
        Read(obj, data, foundation::TypeName<T>());
    }

    std::string_view Name;
    std::int32_t TypeCode = 0;
    const std::type_info* Class = nullptr;
    foundation::FieldTable Fields;
    std::function<foundation::Counted*()> Create;

private:
    std::string Write(foundation::Counted& object) const;
    void Read(foundation::Counted* object, std::string_view data, std::string_view askedType) const;
};

// One element of a save: a type hash and the text of that type's record.
struct JSONContainer {
    static foundation::FieldTable Fields();
    static JSONContainer Parse(std::string_view text);
    std::string Text() const;

    std::int32_t TypeIndex = 0;
    std::string JSON;
};

// An entity as a save file holds it. Each element is the text of a JSONContainer.
class JSONEntityContainer {
public:
    using Faults = std::vector<std::string>;

    JSONEntityContainer& SerializeEntitySavebleOnly(const Entity& entity);
    JSONEntityContainer& SerializeEntity(const Entity& entity);
    std::string Text() const;

    // Both keep all that is readable, and return what was wrong with the rest. `intactTypes` gets the types of the
    // components that were read in full.
    [[nodiscard]] Faults Parse(std::string_view text);
    [[nodiscard]] Faults DeserializeToEntity(Entity& entity, std::set<std::int32_t>* intactTypes = nullptr) const;

    std::vector<std::string> Components, Systems;
};

}   // namespace VOSKFramework::Core
