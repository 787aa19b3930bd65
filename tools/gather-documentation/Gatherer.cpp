/*
 * Turns documentation comments above types into table rows and collects the names of command
 * structs. The constructor reads the known tags, components and systems, and these must be there
 * before a source is read, because each row is checked against them at once. Read goes through a
 * source line by line, gathers a row from its comment lines, and hands it to Add together with the
 * text that follows. Problems do not stop the reading: they go to a list of errors beside the
 * rows. Table and CommandNames then turn what has been gathered into C++ initialisers.
 */
#include "tools/gather-documentation/Gatherer.h"

#include <algorithm>
#include <cctype>
#include <utility>

namespace Documentation {

namespace {

// The table opens with this row. The others follow in the order in which they were read.
constexpr std::string_view firstRow = "LocationConfigBluePrint";

// The carriage return is included so that sources with Windows line ends give the same lines.
constexpr std::string_view blanks = " \t\r\n";

// Text of blanks only gives an empty result: the first search finds nothing, and min turns that
// into the full length.
std::string_view Trim(std::string_view text) {
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    // When nothing is found the result is npos, and adding 1 wraps it to 0, so the substring is
    // empty.
    return text.substr(0, text.find_last_not_of(blanks) + 1);
}

// Removes the text up to and including the separator, and returns it trimmed.
std::string_view TakeUntil(std::string_view& text, char separator) {
    // Without a separator the whole rest is taken and the text becomes empty, which is what ends
    // the loops built on this function.
    const auto end = std::min(text.find(separator), text.size());
    const auto taken = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return Trim(taken);
}

// Skips blanks and takes letters, digits and underscores. If another character comes first, the
// word is empty and that character stays in the text.
std::string_view TakeWord(std::string_view& text) {
    text = Trim(text);
    std::size_t end = 0;
    while (end < text.size() && (std::isalnum(static_cast<unsigned char>(text[end])) || text[end] == '_')) ++end;
    const auto word = text.substr(0, end);
    text.remove_prefix(end);
    return word;
}

// Removes `<...>` and counts the parameters that make a type generic. `Self`, packs and parameters with a default only
// serve the C++ form of a type, and are not counted.
int TakeTemplateParameters(std::string_view& text) {
    int count = 0, depth = 0;
    std::size_t start = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '<' && ++depth == 1) start = i + 1;
        if (text[i] == '>') --depth;
        const bool isLast = text[i] == '>' && depth == 0;
        // A parameter ends at a comma on the outer level or at the closing bracket. The comma in
        // std::pair<int, int> is at depth 2 and does not count.
        if (!isLast && !(text[i] == ',' && depth == 1)) continue;
        const auto parameter = Trim(text.substr(start, i - start));
        // For <class Self, class T, class... Rest> only T is counted, so the result is 1.
        if (!parameter.ends_with(" Self") && parameter.find_first_of(".=") == parameter.npos) ++count;
        start = i + 1;
        if (isLast) break;
    }
    text.remove_prefix(start);
    return count;
}

// Empty if the text does not start with the declaration of a type.
std::string DeclaredName(std::string_view text) {
    int parameters = 0;
    auto keyword = TakeWord(text);
    if (keyword == "template") {
        parameters = TakeTemplateParameters(text);
        keyword = TakeWord(text);
    }
    if (keyword == "requires") {
        // Drops the rest of the line, so a requires clause must end on its own line for the
        // keyword to be found.
        TakeUntil(text, '\n');
        keyword = TakeWord(text);
    }
    constexpr std::string_view keywords[]{"class", "struct", "enum", "using", "concept", "namespace"};
    if (std::ranges::find(keywords, keyword) == std::end(keywords)) return {};
    auto name = TakeWord(text);
    if (name == "class") name = TakeWord(text);   // the name follows `enum class`
    // A template with one counted parameter and the name Holder gives Holder`1. Without counted
    // parameters there is no suffix.
    return std::string(name) + (parameters ? "`" + std::to_string(parameters) : "");
}

// Takes the first word after the opening parenthesis, so a line NAME(Health) gives Health. A line
// without a parenthesis is empty after the second call and is skipped.
std::set<std::string, std::less<>> ListedNames(std::string_view list) {
    std::set<std::string, std::less<>> names;
    while (!list.empty()) {
        auto line = TakeUntil(list, '\n');
        TakeUntil(line, '(');
        if (!line.empty()) names.emplace(TakeWord(line));
    }
    return names;
}

std::string Literal(std::string_view text) {
    std::string literal = "\"";
    for (const char letter : text) {
        if (letter == '"' || letter == '\\' || letter == '?') literal += '\\';   // two question marks start a trigraph
        literal += letter;
    }
    return literal + '"';
}

// A row with several attributes gives several lines with the same name and kind. The tags are
// joined by blanks into one string, so [Tower, Weapon] becomes "Tower Weapon".
std::string TableLines(const Row& row) {
    std::string lines;
    for (const auto& [tags, comment] : row.attributes) {
        lines += "{" + Literal(row.name) + ", DocumentationType::" + row.kind + ", \"";
        for (const auto& tag : tags) lines += (&tag == &tags.front() ? "" : " ") + tag;
        lines += "\", " + Literal(comment) + "},\n";
    }
    return lines;
}

}   // namespace

Gatherer::Gatherer(std::string_view tagList, std::string_view componentList, std::string_view systemList)
    : components(ListedNames(componentList)), systems(ListedNames(systemList)) {
    while (!tagList.empty()) {
        auto line = TakeUntil(tagList, '\n');
        while (!line.empty() && !line.starts_with('#')) tags.emplace(TakeUntil(line, ' '));
    }
}

void Gatherer::Read(const std::string& file, std::string_view text) {
    // Runs before the early return, because a source without documentation can still declare
    // commands.
    ReadCommands(text);
    if (text.find("///") == text.npos) return;
    Row row;
    for (int number = 1; !text.empty(); ++number) {
        // Kept from before the line is taken, because a declaration may span several lines, such
        // as a template head above its struct.
        const auto rest = text;
        const auto line = TakeUntil(text, '\n');
        if (line.starts_with("///")) {
            ReadLine(row, Trim(line.substr(3)), file + ":" + std::to_string(number));
        } else if (!row.attributes.empty() && !line.starts_with("//")) {
            // Plain comments between a row and its type are passed over. A blank line ends the
            // row, and passing on the empty line instead of the rest makes Add report it rather
            // than find a type further down. The exchange leaves an empty row for the next one.
            Add(std::exchange(row, {}), line.empty() ? line : rest);
        }
    }
    // The text ended directly after a row, so there is no declaration and Add reports an error.
    if (!row.attributes.empty()) Add(std::move(row), {});
}

void Gatherer::ReadCommands(std::string_view text) {
    // If the namespace is not found, all the text is removed and the loop does not run.
    text.remove_prefix(std::min(text.find("\nnamespace Commands {"), text.size()));
    while (!text.empty()) {
        const auto rest = text;
        if (TakeUntil(text, '\n').find("struct ") == text.npos) continue;
        const auto name = DeclaredName(rest);
        // The suffix of a generic name is cut off for the test only, so a name such as
        // MoveCommand`1 passes and is stored whole. The set absorbs repeated declarations.
        if (name.substr(0, name.find('`')).ends_with("Command")) commands.insert(name);
    }
}

void Gatherer::ReadLine(Row& row, std::string_view line, const std::string& place) {
    if (!line.starts_with('[')) {
        // A comment line without tags before it has no attribute to continue, so it is reported
        // and dropped.
        if (row.attributes.empty()) return errors.push_back(place + ": a documentation row starts with [Tags]");
        auto& comment = row.attributes.back().comment;
        // Continuation lines are joined by one blank, and an empty /// line adds nothing.
        if (!comment.empty() && !line.empty()) comment += ' ';
        comment += line;
        return;
    }
    // The row keeps the place of its first line, and errors found later in Add point there.
    if (row.attributes.empty()) row.place = place;
    auto& attribute = row.attributes.emplace_back();
    line.remove_prefix(1);
    auto named = TakeUntil(line, ']');
    // The body runs at least once, so empty brackets still give one empty tag to be checked. An
    // unknown tag is reported but stays in the attribute.
    do {
        const auto& tag = attribute.tags.emplace_back(TakeUntil(named, ','));
        if (!tags.contains(tag)) errors.push_back(place + ": the tag '" + tag + "' is not in DocumentationTags.txt");
    } while (!named.empty());
    attribute.comment = Trim(line);
}

void Gatherer::Add(Row row, std::string_view declaration) {
    // A copy is consumed for the test of the first word, so that DeclaredName can still read the
    // declaration from its start.
    auto words = declaration;
    if (const auto kind = TakeWord(words); kind == "Common" || kind == "Component" || kind == "System") {
        row.name = TakeUntil(words, '\n');
        row.kind = kind;
    } else {
        row.name = DeclaredName(declaration);
        // The component list takes precedence over the system list. Listed names have no backtick
        // suffix, so a generic type with counted parameters comes out as Common.
        row.kind = components.contains(row.name) ? "Component" : systems.contains(row.name) ? "System" : "Common";
    }
    if (row.name.empty()) return errors.push_back(row.place + ": no type is declared directly below this row");
    // The first row for a name is kept. A later one is dropped, and the error names both places.
    if (const auto other = std::ranges::find(rows, row.name, &Row::name); other != rows.end())
        return errors.push_back(row.place + ": " + row.name + " already has a row at " + other->place);

    // Done only now, when the continuation lines have been joined, because the closing quote may
    // stand on a later line. The count of two leaves a comment such as "a" or "b" as it is, since
    // it has four quotes.
    for (auto& [_, comment] : row.attributes)
        if (std::ranges::count(comment, '"') == 2 && comment.starts_with('"') && comment.ends_with('"'))
            comment = comment.substr(1, comment.size() - 2);
    rows.push_back(std::move(row));
}

std::string Gatherer::Table() const {
    std::string first, others;
    // The rows are split into two strings, which moves one row to the front and leaves the others
    // in the order of reading.
    for (const auto& row : rows) (row.name == firstRow ? first : others) += TableLines(row);
    return first + others;
}

std::string Gatherer::CommandNames() const {
    std::string lines;
    for (const auto& name : commands) lines += Literal(name) + ",\n";
    return lines;
}

}   // namespace Documentation
