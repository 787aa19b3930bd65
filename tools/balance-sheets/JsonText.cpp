/*
 * Puts new values into JSON text while keeping the layout of the rest. RewriteJson cuts out the
 * outermost object or list and hands it to Rewrite, which returns parts that already equal the
 * wanted value untouched. Where they differ, it splits the text into items, adjusts their number
 * with Resize and calls itself for each value. A value that can't be matched piece by piece is
 * written anew by OnOneLine.
 */
#include "tools/balance-sheets/JsonText.h"

#include "foundation/Fields.h"
#include "foundation/FloatText.h"

namespace Balance {

using foundation::Json;

namespace {

constexpr std::string_view blanks = " \t\r\n";

// An element of a list, or a member of an object.
struct Item {
    std::string lead;   // the blanks before it
    std::string key;    // up to the value: `"Hp": `
    std::string value;
    std::string trail;   // the blanks after it
};

// keyLength reaches from the start of the text to just behind the colon. In a list it is 0, which
// leaves the key empty. A member written as a blank and then "Hp": 30 has a keyLength of 6, and
// its value starts at index 7.
Item MakeItem(std::string_view text, std::size_t keyLength) {
    const std::size_t start = text.find_first_not_of(blanks), value = text.find_first_not_of(blanks, keyLength),
                      end = text.find_last_not_of(blanks) + 1;
    return {std::string(text.substr(0, start)), std::string(text.substr(start, value - start)),
            std::string(text.substr(value, end - value)), std::string(text.substr(end))};
}

// Splits a list or an object that is not empty at its own commas.
std::vector<Item> ItemsOf(std::string_view text) {
    std::vector<Item> items;
    std::size_t start = 1, keyLength = 0;
    int depth = 0;
    // Strings are skipped first, so commas and brackets inside them don't count. The closing
    // bracket of the whole text is met at depth 0 and ends the last item before it could lower the
    // depth.
    for (std::size_t i = start; i < text.size(); ++i) {
        if (text[i] == '"') {
            for (++i; text[i] != '"'; ++i)
                if (text[i] == '\\') ++i;
        } else if (depth == 0 && (text[i] == ',' || i + 1 == text.size())) {
            items.push_back(MakeItem(text.substr(start, i - start), keyLength));
            start = i + 1;
        } else if (depth == 0 && text[i] == ':') {
            keyLength = i + 1 - start;
        } else if (text[i] == '[' || text[i] == '{') {
            ++depth;
        } else if (text[i] == ']' || text[i] == '}') {
            --depth;
        }
    }
    return items;
}

std::string KeyText(const std::string& key) { return Json(key).dump() + ": "; }

std::string OnOneLine(const Json& value) {
    // Dumped as a double, 0.1f would read 0.10000000149011612.
    if (value.is_number_float()) return foundation::ShortestText(value.get<float>());
    if (!value.is_structured()) return value.dump();
    std::string text;
    for (const auto& [key, element] : value.items())
        text += (text.empty() ? "" : ", ") + (value.is_object() ? KeyText(key) : "") + OnOneLine(element);
    return value.is_object() ? "{" + text + "}" : "[" + text + "]";
}

// Drops items from the end, or repeats the last. `margin` is the line break and indentation of the opening line.
void Resize(std::vector<Item>& items, std::size_t count, const std::string& margin) {
    // The blanks before the closing bracket belong to whichever item ends up last, so they are set
    // aside before items are added or dropped. There must be at least one item, and count must not
    // be 0.
    std::string closing = std::exchange(items.back().trail, "");
    const bool isTable = items.front().key.empty() && items.front().value.starts_with('{');
    if (isTable && count > items.size() && items.front().lead.empty()) {   // each of its rows gets a line
        for (Item& row : items) row.lead = margin + "    ";
        closing = margin;
    }
    Item added = items.back();
    // In [1, 2] the first item has no blanks before it, so an added one gets a single blank.
    // Otherwise it takes over the first item's line break and indentation.
    added.lead = items.front().lead.empty() ? " " : items.front().lead;
    items.resize(count, added);
    items.back().trail = closing;
}

std::string Rewrite(const std::string& text, const Json& wanted, std::string margin) {
    const Json old = Json::parse(text);
    if (old == wanted) return text;
    // 0.1 in the text is parsed as a double, which differs from a widened 0.1f. Compared as floats
    // they are equal, and the number stays as it was written.
    if (old.is_number() && wanted.is_number_float() && old.get<float>() == wanted.get<float>()) return text;
    if (!old.is_structured() || old.type() != wanted.type() || old.empty() || wanted.empty()) return OnOneLine(wanted);

    // Members keep their order, and new ones follow.
    std::vector<std::string> oldKeys, keys;
    if (old.is_object()) {
        // Key i is taken to belong to item i of the text, so this relies on Json keeping its
        // members in the order it read them.
        for (const auto& [key, value] : old.items()) oldKeys.push_back(key);
        for (const std::string& key : oldKeys)
            if (wanted.contains(key)) keys.push_back(key);
        for (const auto& [key, value] : wanted.items())
            if (!old.contains(key)) keys.push_back(key);
    }
    std::vector<Item> items = ItemsOf(text);
    Resize(items, wanted.size(), margin);

    std::string result;
    for (std::size_t i = 0; i < items.size(); ++i) {
        Item& item = items[i];
        if (const std::size_t lineBreak = item.lead.rfind('\n'); lineBreak != std::string::npos)
            margin = item.lead.substr(lineBreak);
        // When b is removed from a, b and c, c moves into the place of b. The value there belongs
        // to another key, so null replaces it, and Rewrite then writes the wanted one on one line.
        if (old.is_object() && (i >= oldKeys.size() || oldKeys[i] != keys[i])) {
            item.key = KeyText(keys[i]);
            item.value = "null";
        }
        const std::string value = Rewrite(item.value, old.is_object() ? wanted[keys[i]] : wanted[i], margin);
        result += (i == 0 ? text.front() : ',') + item.lead + item.key + value + item.trail;
    }
    return result + text.back();
}

}   // namespace

std::string RewriteJson(std::string_view text, const Json& wanted) {
    // Text outside the outermost brackets, such as a final line break, stays as it is. The root
    // must be an object or a list.
    const std::size_t start = text.find_first_of("{["), end = text.find_last_of("}]") + 1;
    const std::string root(text.substr(start, end - start));
    return std::string(text).replace(start, root.size(), Rewrite(root, wanted, "\n"));
}

}   // namespace Balance
