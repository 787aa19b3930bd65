#include "tools/code-generator/syntax/CParse.h"

#include "tools/code-generator/syntax/Syntax.h"

#include <algorithm>
#include <span>
#include <stdexcept>
#include <utility>

namespace VOSKFramework::Core::Generator {

namespace {

std::optional<std::string_view> FirstContained(std::span<const std::string_view> words, std::string_view text) {
    for (const auto word : words)
        if (text.find(word) != text.npos) return word;
    return std::nullopt;
}

bool EndsStatement(std::string_view line) { return line.find(CParse::Semicolon) != line.npos; }

}   // namespace

Syntax CParse::ExtractModifier(std::string& data) {
    const auto word = FirstContained(Modifiers, data);
    if (!word) return nullptr;
    for (auto at = data.find(*word); at != data.npos; at = data.find(*word, at)) data.erase(at, word->size());
    return std::make_shared<ModificatorSyntax>(std::string(*word));
}

bool CParse::IsContainModificator(std::string_view data) { return FirstContained(Modifiers, data).has_value(); }

std::string CParse::GetObjectRecursive(std::string data, IRawSyntaxData& rawSyntaxData) {
    if (EndsStatement(data)) return data;
    auto& lines = rawSyntaxData.RawData;
    const auto found = std::find(lines.begin(), lines.end(), data);
    auto index = found == lines.end() ? 0 : static_cast<std::size_t>(found - lines.begin());
    lines.at(index).reset();
    while (!EndsStatement(data) && ++index < lines.size()) {
        if (!lines[index]) throw std::logic_error("raw line " + std::to_string(index) + " is already consumed");
        data += *std::exchange(lines[index], std::nullopt);
    }
    return data;
}

std::optional<std::string_view> FieldMembers::TryGetKnownType(std::string_view data) {
    static constexpr std::string_view KnownMembers[]{"Dictionary", "List", "string", "int", "ComponentsMask", "ulong"};
    return FirstContained(KnownMembers, data);
}

}   // namespace VOSKFramework::Core::Generator
