#include "framework/core/helpers/ReflectionHelpers.h"

namespace Helpers {

namespace {

enum class Kind { Field, Property, Method };

struct Found {
    const foundation::FieldRow* row = nullptr;
    void* object = nullptr;   // the part of the object that the row belongs to
};

Kind KindOf(const foundation::FieldRow& row) {
    return !row.called ? Kind::Field : row.called->isProperty ? Kind::Property : Kind::Method;
}

Found Find(void* object, foundation::FieldTable fields, Kind kind, std::string_view name) {
    for (const auto& row : fields) {
        if (!row.base) {
            if (row.name == name && KindOf(row) == kind) return {&row, object};
        } else if (const auto found = Find(row.member(object), row.base(), kind, name); found.row) {
            return found;
        }
    }
    return {};
}

}   // namespace

void* ReflectionHelpers::FindField(Object object, std::string_view name, const std::type_info& type) {
    const auto [row, part] = Find(object.whole, object.fields, Kind::Field, name);
    if (!row) return nullptr;
    if (!row->type || *row->type != type) throw std::bad_cast();
    return row->member(part);
}

void ReflectionHelpers::SetPrivatePropertyValue(Object objectWithValue, std::string_view nameOfField,
                                                const std::any& value) {
    const auto [row, part] = Find(objectWithValue.whole, objectWithValue.fields, Kind::Property, nameOfField);
    if (row) row->called->Call(part, {&value, 1});
}

void ReflectionHelpers::CallPrivateMethod(Object invokeMethodObject, std::string_view methodName,
                                          const std::vector<std::any>& args) {
    const auto [row, part] = Find(invokeMethodObject.whole, invokeMethodObject.fields, Kind::Method, methodName);
    if (row) row->called->Call(part, args);
}

}   // namespace Helpers
