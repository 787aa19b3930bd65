/*
 * Turns event values into log text or JSON by visiting the variant and picking an overload for the
 * held type. JSON keeps booleans and whole numbers as they are, while dates become the same local
 * text as in the log.
 */
#include "game/services/analytics/EventParameters.h"

#include "foundation/Fields.h"
#include "foundation/FloatText.h"

#include <charconv>
#include <ctime>

namespace CorvaneAnalytics {

namespace {

std::string Text(std::nullptr_t) { return ""; }
std::string Text(bool value) { return value ? "True" : "False"; }
std::string Text(int value) { return std::to_string(value); }
std::string Text(const std::string& value) { return value; }
std::string Text(float value) { return foundation::ShortestText(value); }

std::string Text(foundation::DateTime value) {
    const std::tm local = value.Local();
    char text[32];
    // The pattern yields 19 characters for a four-digit year, well inside the 32, and strftime
    // returns that length.
    return {text, std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &local)};
}

foundation::Json Encoded(const auto& value) { return value; }
foundation::Json Encoded(foundation::DateTime value) { return Text(value); }

// Goes through the shortest text, so that 0.1 is not written as 0.10000000149011612.
foundation::Json Encoded(float value) {
    const std::string text = Text(value);
    double number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

}   // namespace

std::string TextOf(const EventValue& value) {
    return std::visit([](const auto& held) { return Text(held); }, value);
}

foundation::Json ToJson(const EventParameters& parameters) {
    // Starts as an object, so an event without parameters gives {} and not null.
    foundation::Json json = foundation::Json::object();
    for (const auto& [name, value] : parameters)
        json[std::string(name)] = std::visit([](const auto& held) { return Encoded(held); }, value);
    return json;
}

}   // namespace CorvaneAnalytics
