#pragma once

#include "framework/core/Component.h"

#include <string>

namespace Components {

/// [UI, Holder] The pages that the privacy and support buttons open. Each is a web address or a file below assets/.
class CredentialLinksHolderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();

    // As addresses that a browser can open.
    std::string PrivacyPolicyLink() const;
    std::string SupportLink() const;

private:
    std::string privacyPolicyLink, supportLink;
};

}   // namespace Components
