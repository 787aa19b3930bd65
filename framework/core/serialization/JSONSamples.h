// Sample types that show all forms of a Saved row. The game uses none of them.
#pragma once

#include "framework/core/Component.h"

#include <string>

namespace VOSKFramework::Core {

struct CheckThrowResolver : foundation::Counted {
    static foundation::FieldTable Fields();
    int T1 = 0, T2 = 0;
};

struct JSONTestSerializeParent : foundation::Counted {
    static foundation::FieldTable Fields();
    int Data2 = 0;
};

// Both hooks throw, so its record can be neither written nor applied.
class JSONTestSerialize final : public JSONTestSerializeParent,
                                public IBeforeSerializationComponent,
                                public IAfterSerializationComponent {
public:
    static foundation::FieldTable Fields();
    void BeforeSync() override;
    void AfterSync() override;

    int Data = 0, PartialData = 0;
    std::string Check;
    Core::CheckThrowResolver CheckThrowResolver;

private:
    std::string common;
    int checkData = 0;
};

}   // namespace VOSKFramework::Core
