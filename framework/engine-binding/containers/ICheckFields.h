#pragma once

#include "foundation/FieldTable.h"

namespace VOSKFramework::Runhost {

// For a component whose designer data must agree with itself or with another asset. Its container calls CheckFields
// once, after the assets that the fields name have loaded.
class ICheckFields {
public:
    virtual void CheckFields(const foundation::Where& where) const = 0;
};

}   // namespace VOSKFramework::Runhost
