/*
 * Writes the saved members of an object to JSON and reads them back, led by its field table. Both
 * directions share one walk, which enters base rows and hands each saved member its own part of
 * the object. A read makes that walk twice, first to check and then to set. The text form of dates
 * and the comparison of a save's keys with a written record are here too.
 */
#include "foundation/SavedFields.h"

#include <charconv>
#include <chrono>
#include <cstdio>
#include <regex>

namespace foundation {

namespace {

constexpr std::string_view zeroDateTime = "0001-01-01T00:00:00";

// Visits the saved members in table order, those of bases included, each with the part of the object that holds it.
template <class Visit> void ForEachSaved(FieldTable fields, void* object, const Visit& visit) {
    for (const FieldRow& row : fields) {
        // A null object stays null on the way down, so a check needs no object. A row whose Write
        // is null, as from EmptySavedRecord, holds no member and is skipped.
        if (row.base)
            ForEachSaved(row.base(), object ? row.member(object) : nullptr, visit);
        else if (row.saved && row.saved->Write)
            visit(*row.saved, object);
    }
}

std::optional<DateTime> ParseDateTime(const std::string& text) {
    using namespace std::chrono;
    static const std::regex form(R"((\d{4})-(\d\d)-(\d\d)T([01]\d|2[0-3]):([0-5]\d):([0-5]\d)(?:\.(\d{1,9}))?)"
                                 R"((Z|([+-])([01]\d):([0-5]\d))?)");
    // The numbers follow the opening parentheses of the pattern; the (?: group around the fraction
    // is not counted.
    enum Group { Year = 1, Month, Day, Hour, Minute, Second, Fraction, Zone, Sign, ZoneHours, ZoneMinutes };
    std::smatch parts;
    if (!std::regex_match(text, parts, form)) return std::nullopt;
    const auto number = [&](Group group) { return parts[group].matched ? std::stoi(parts[group]) : 0; };

    // The pattern lets 2026-02-30 through, and timegm and mktime would turn it into 2 March
    // without an error.
    const year_month_day date = year(number(Year)) / number(Month) / number(Day);
    if (!date.ok()) return std::nullopt;
    if (text.starts_with(zeroDateTime)) return DateTime{};

    std::tm clock{.tm_sec = number(Second),
                  .tm_min = number(Minute),
                  .tm_hour = number(Hour),
                  .tm_mday = number(Day),
                  .tm_mon = number(Month) - 1,
                  .tm_year = number(Year) - 1900,
                  .tm_isdst = -1};
    // "+01:00" gives 3600, so 18:30 there becomes 17:30 UTC. Text without a zone counts as local
    // time, and tm_isdst = -1 leaves daylight saving to mktime.
    const int offset = (parts[Sign] == "-" ? -60 : 60) * (number(ZoneHours) * 60 + number(ZoneMinutes));
    const std::int64_t unixSeconds = parts[Zone].matched ? timegm(&clock) - offset : std::mktime(&clock);
    // Padding and cutting leave three digits: "25" becomes "25000" and then 250 ms, a missing
    // fraction gives 0, and digits beyond the third are dropped.
    return DateTime{unixSeconds * 1000 + std::stoi((parts.str(Fraction) + "000").substr(0, 3))};
}

void FailAtRenamedKey(const Json& read, const Json& written, const Where& where) {
    if (!read.is_object() || !written.is_object()) return;
    bool hasUnknownKey = false;
    for (const auto& [key, value] : read.items()) {
        const auto known = written.find(key);
        hasUnknownKey |= known == written.end();
        // Inner records are compared before this one fails, so the error names the deeper place.
        if (known != written.end()) FailAtRenamedKey(value, *known, Where(where, key));
    }
    for (const auto& [key, value] : written.items())
        if (hasUnknownKey && !read.contains(key)) where.Fail("lacks \"" + key + "\" and has an unknown key");
}

}   // namespace

bool HasSavedRecord(FieldTable fields) {
    return std::ranges::any_of(fields,
                               [](const FieldRow& row) { return row.base ? HasSavedRecord(row.base()) : !!row.saved; });
}

Json WriteSavedFields(const void* object, FieldTable fields) {
    Json json = Json::object();
    ForEachSaved(fields, const_cast<void*>(object),
                 [&](const SavedMember& member, void* part) { json[std::string(member.name)] = member.Write(part); });
    return json;
}

void ReadSavedFields(const Json& json, void* object, FieldTable fields, const Where& where) {
    if (!json.is_object()) where.Fail("must be an object");
    const auto read = [&](const SavedMember& member, void* part) {
        const auto found = json.find(member.name);
        member.Read(found == json.end() ? nullptr : &*found, part, Where(where, member.name));
    };
    // This pass has no object, so a bad value throws before any member is set; the next one reads
    // the same JSON again and stores it.
    ForEachSaved(fields, nullptr, read);
    if (object) ForEachSaved(fields, object, read);
}

void CheckSavedKeys(std::string_view text, const Json& written, const Where& where) {
    FailAtRenamedKey(ParseJson(text, where, RefuseDoubles(where)), written, where);
}

void SaveCodec<float>::Read(const Json& json, float& value, const Where& where) {
    const double number = detail::ReadReal(json, where);
    // Tested as a double, because converting something like 1e39 to float is undefined.
    if (std::abs(number) > std::numeric_limits<float>::max()) where.Fail("is out of range");
    value = static_cast<float>(number);
}

void SaveCodec<DateTime>::Read(const Json& json, DateTime& value, const Where& where) {
    const auto parsed = ParseDateTime(detail::ReadText(json, where));
    if (!parsed) where.Fail("must be a date and time such as \"2026-03-01T18:30:00+01:00\"");
    value = *parsed;
}

Json SaveCodec<DateTime>::Write(const DateTime& value) {
    if (value == DateTime{}) return zeroDateTime;
    // Keeps the remainder positive for times before 1970: -1 gives 999, which leaves the whole
    // second -1000 below.
    const int milliseconds = static_cast<int>((value.unixMilliseconds % 1000 + 1000) % 1000);
    const std::tm local = DateTime{value.unixMilliseconds - milliseconds}.Local();
    const long offsetMinutes = std::abs(local.tm_gmtoff) / 60;
    char text[64];
    std::snprintf(text, sizeof text, "%04d-%02d-%02dT%02d:%02d:%02d.%03d%c%02ld:%02ld", local.tm_year + 1900,
                  local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min, local.tm_sec, milliseconds,
                  local.tm_gmtoff < 0 ? '-' : '+', offsetMinutes / 60, offsetMinutes % 60);
    return text;
}

int detail::ReadIntegerKey(std::string_view key, const Where& where) {
    int number = 0;
    const auto [end, error] = std::from_chars(key.data(), key.data() + key.size(), number);
    // from_chars stops at the first foreign character without an error, so "12a" is caught only by
    // where it ended.
    if (error != std::errc() || end != key.data() + key.size())
        where.Fail("has the key \"" + std::string(key) + "\", which is no whole number");
    return number;
}

}   // namespace foundation
