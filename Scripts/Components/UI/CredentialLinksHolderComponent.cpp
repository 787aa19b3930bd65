/*
 * Turns the configured privacy and support links into addresses for a browser. AddressOf passes a
 * link with a scheme through unchanged and makes a percent-encoded file address from any other.
 */
#include "Scripts/Components/UI/CredentialLinksHolderComponent.h"

#include "engine/assets/Assets.h"
#include "foundation/Fields.h"

#include <cctype>
#include <filesystem>
#include <string_view>

namespace Components {

namespace {

std::string PercentEncoded(std::string_view path) {
    // The slash is kept, since it separates the folders of the path.
    constexpr std::string_view digits = "0123456789ABCDEF", keptMarks = "/-._~";
    std::string encoded;
    for (const char letter : path) {
        // A plain char can be negative for bytes above 127, which isalnum does not accept and
        // which would give a negative index into digits.
        const auto byte = static_cast<unsigned char>(letter);
        if (std::isalnum(byte) || keptMarks.find(letter) != std::string_view::npos)
            encoded += letter;
        else
            encoded += {'%', digits[byte / 16], digits[byte % 16]};
    }
    return encoded;
}

std::string AddressOf(const std::string& link) {
    // Any colon counts as the end of a scheme, so the name of a local file must not contain one.
    const bool hasScheme = link.find(':') != std::string::npos;
    if (hasScheme) return link;
    return "file://" + PercentEncoded(std::filesystem::absolute(engine::Assets::Current().Root() / link).string());
}

}   // namespace

FieldTable CredentialLinksHolderComponent::Fields() {
    return foundation::TableOf<&CredentialLinksHolderComponent::privacyPolicyLink,
                               &CredentialLinksHolderComponent::supportLink>();
}

std::string CredentialLinksHolderComponent::PrivacyPolicyLink() const { return AddressOf(privacyPolicyLink); }
std::string CredentialLinksHolderComponent::SupportLink() const { return AddressOf(supportLink); }

}   // namespace Components
