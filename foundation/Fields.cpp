/*
 * Moves values between JSON and objects by walking tables of rows. Reading goes through the names
 * in the JSON and looks up a row for each, while writing and copying go through the table itself.
 * A row with a base leads to a nested table, for which the object pointer is first moved to the
 * matching part; otherwise the row's codec handles the member. Faults are thrown through a Where,
 * whose chain of parents gives the path to the bad value.
 */
#include "foundation/Fields.h"

#include <cmath>
#include <fstream>
#include <set>
#include <sstream>

namespace foundation {

// Builds the path from the root down: a file "a.json", its field "size" and element 2 give
// "a.json: size[2]". An empty name marks a list element.
std::string Where::Text() const {
    if (!parent) return file;
    if (name.empty()) return parent->Text() + "[" + std::to_string(index) + "]";
    return parent->Text() + (parent->parent ? "." : ": ") + std::string(name);
}

void Where::Fail(std::string_view what) const { throw DataError(Text() + " " + std::string(what)); }

Json ParseJson(std::string_view text, const Where& where, const ParseObserver& observer) {
    constexpr int maxDepth = 64;   // copying, comparing and printing a value all recurse
    const auto limitDepth = [&](int depth, Json::parse_event_t event, const Json& parsed) {
        // Checked during the parse, so that a value nested too deeply is never built in full.
        if (depth > maxDepth) where.Fail("is nested too deeply");
        if (observer) observer(depth, event, parsed);
        return true;
    };
    try {
        return Json::parse(text, limitDepth);
    } catch (const Json::parse_error& error) {
        const std::string message = error.what();   // line, column and reason, and then a piece of the text
        where.Fail("is no JSON: " + message.substr(0, message.find("; last read")));
    } catch (const Json::out_of_range&) {
        where.Fail("is no JSON: a number is too large");
    }
}

Json ReadJsonFile(const std::filesystem::path& file, const Where& where) {
    std::ifstream stream(file);
    // On Linux a folder can be opened as a stream and fails only when read, so it is asked for
    // separately.
    if (!stream || std::filesystem::is_directory(file)) where.Fail("can't be opened");
    std::ostringstream text;
    text << stream.rdbuf();
    return ParseJson(text.view(), where, RefuseDoubles(where));
}

// Keeps a stack with one set of names per open object. In {"a": {"a": 1}, "a": 2} the inner "a" is
// fine, as it has its own set, and the last one fails. The observer refers to `where`, which must
// outlive it.
ParseObserver RefuseDoubles(const Where& where) {
    using Event = Json::parse_event_t;
    return [&where, names = std::vector<std::set<std::string>>()](int, Event event, const Json& parsed) mutable {
        if (event == Event::object_start) names.emplace_back();
        if (event == Event::object_end) names.pop_back();
        if (event == Event::key && !names.back().insert(parsed).second)
            where.Fail("has two \"" + std::string(parsed) + "\" in one object");
    };
}

namespace {

// Finds the row of a name, in bases too, and moves `object` to the part that the row belongs to.
const FieldRow* FindRow(FieldTable fields, std::string_view name, void*& object) {
    for (const FieldRow& row : fields) {
        if (!row.base) {
            // A row without a codec is passed over, so its name counts as unknown in the data.
            if (row.codec && row.name == name) return &row;
            continue;
        }
        // A local pointer, so that a search that fails in this base leaves `object` as it was for
        // the next rows.
        void* part = row.member(object);
        if (const FieldRow* found = FindRow(row.base(), name, part)) {
            object = part;
            return found;
        }
    }
    return nullptr;
}

// Base rows are checked against the same JSON object, because the fields of a base stand beside
// the others and not in an object of their own.
void CheckNeeded(const Json& json, FieldTable fields, const Where& where) {
    for (const FieldRow& row : fields) {
        if (row.base)
            CheckNeeded(json, row.base(), where);
        else if (row.isNeeded && !json.contains(row.name))
            where.Fail("needs \"" + std::string(row.name) + "\"");
    }
}

// A codec that gives null, as for an empty optional, leaves its name out of the JSON.
void WriteInto(Json& json, const void* object, FieldTable fields) {
    for (const FieldRow& row : fields) {
        if (!row.base && !row.codec) continue;
        const void* member = row.member(const_cast<void*>(object));   // only its address is taken
        if (row.base)
            WriteInto(json, member, row.base());
        else if (Json value = row.codec->Write(member); !value.is_null())
            json[std::string(row.name)] = std::move(value);
    }
}

}   // namespace

void ReadFields(const Json& json, void* object, FieldTable fields, const Where& where) {
    // Comes first, so that JSON of another kind is reported as no object and not as one that lacks
    // a name.
    OverrideFields(json, object, fields, where);
    CheckNeeded(json, fields, where);
}

// Changes just the members that the JSON names; the others keep their values. If a later name
// fails, the members read before it stay changed.
void OverrideFields(const Json& json, void* object, FieldTable fields, const Where& where) {
    if (!json.is_object()) where.Fail("must be an object");
    for (const auto& [name, value] : json.items()) {
        void* part = object;
        const FieldRow* row = FindRow(fields, name, part);
        if (!row) where.Fail("has no field \"" + name + "\"");
        // The check below looks at the stored member, so a value out of range is already in the
        // object when it throws.
        row->codec->Read(value, row->member(part), Where(where, name));
        if (row->check) row->check(row->member(part), Where(where, name));
    }
}

Json WriteFields(const void* object, FieldTable fields) {
    // Starts as an object, so that a table that writes nothing gives {} and not null.
    Json json = Json::object();
    WriteInto(json, object, fields);
    return json;
}

void CopyFields(const void* from, void* to, FieldTable fields) {
    for (const FieldRow& row : fields) {
        // Members without a codec are not copied; `to` keeps its own.
        if (!row.base && !row.codec) continue;
        const void* source = row.member(const_cast<void*>(from));
        if (row.base)
            CopyFields(source, row.member(to), row.base());
        else
            row.codec->Copy(source, row.member(to));
    }
}

void ValueCodec<Guid>::Read(const Json& json, Guid& value, const Where& where) {
    const auto parsed = Guid::Parse(detail::ReadText(json, where));
    if (!parsed) where.Fail("must be a GUID such as \"0f8fad5b-d9cb-469f-a165-70867728950e\"");
    value = *parsed;
}

namespace detail {

std::int64_t ReadInteger(const Json& json, std::int64_t min, std::int64_t max, const Where& where) {
    if (!json.is_number_integer()) where.Fail("must be a whole number");
    // As a signed number, 9223372036854775808 would wrap to the lowest one and could pass the
    // range check, so it is caught while still unsigned.
    const bool isTooLarge =
        json.is_number_unsigned() &&
        json.get<std::uint64_t>() > static_cast<std::uint64_t>(std::numeric_limits<std::int64_t>::max());
    const auto number = json.get<std::int64_t>();
    if (isTooLarge || number < min || number > max) where.Fail("is out of range");
    return number;
}

double ReadReal(const Json& json, const Where& where) {
    if (!json.is_number()) where.Fail("must be a number");
    const double number = json.get<double>();
    // The limit is that of float even where the member is a double: 1e39 is refused.
    if (std::abs(number) > std::numeric_limits<float>::max()) where.Fail("is out of range");
    return number;
}

bool ReadBool(const Json& json, const Where& where) {
    if (!json.is_boolean()) where.Fail("must be true or false");
    return json.get<bool>();
}

std::string ReadText(const Json& json, const Where& where) {
    if (!json.is_string()) where.Fail("must be a text");
    return json.get<std::string>();
}

void ReadNumbers(const Json& json, float* values, std::size_t count, const Where& where) {
    // The count is checked before anything is stored, but a bad element leaves those before it
    // written.
    if (!json.is_array() || json.size() != count) where.Fail("must be a list of " + std::to_string(count) + " numbers");
    for (std::size_t i = 0; i < count; ++i) values[i] = static_cast<float>(ReadReal(json[i], Where(where, i)));
}

Json WriteNumbers(const float* values, std::size_t count) {
    Json json = Json::array();
    // Each float is widened to double, so 0.1f is written as 0.10000000149011612.
    for (std::size_t i = 0; i < count; ++i) json.push_back(values[i]);
    return json;
}

void CheckRange(double value, double min, double max, const Where& where) {
    // Both ends are allowed. NaN fails both comparisons and so is refused.
    if (value >= min && value <= max) return;
    std::ostringstream range;
    // AtLeast passes infinity as its maximum, which would make no sense in the message.
    if (std::isinf(max))
        range << "must be at least " << min;
    else
        range << "must be from " << min << " to " << max;
    where.Fail(range.str());
}

}   // namespace detail

}   // namespace foundation
