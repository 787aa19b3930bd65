#include "tools/code-generator/syntax/SourceText.h"

#include <cctype>

namespace VOSKFramework::Core::Generator {

std::string Format(std::string_view pattern, std::initializer_list<Inserted> values) {
    std::string text;
    while (!pattern.empty()) {
        const bool isBraced = pattern.size() >= 3 && pattern[0] == '{' && pattern[2] == '}';
        const auto index = isBraced ? static_cast<std::size_t>(pattern[1] - '0') : values.size();
        if (index < values.size()) {
            text += values.begin()[index];
            pattern.remove_prefix(3);
        } else {
            text += pattern.front();
            pattern.remove_prefix(1);
        }
    }
    return text;
}

std::string Lower(std::string text) {
    for (char& letter : text) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return text;
}

void SourceText::Usings(const std::vector<std::string>& names) {
    for (const auto& name : names) Add<UsingSyntax>(name);
    Blank();
}

void SourceText::OpenNamespace(std::string name) {
    Add<NameSpaceSyntax>(std::move(name));
    OpenScope();
}

void SourceText::Close(int scopes) {
    for (int i = 0; i < scopes; ++i) Add<RightScopeSyntax>(--depth);
}

std::string SourceText::Finish() {
    Close(depth);
    return root->ToString();
}

}   // namespace VOSKFramework::Core::Generator
