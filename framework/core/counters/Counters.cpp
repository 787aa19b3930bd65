/*
 * Instantiates ModifiableValue here for the three containers that the header declares extern.
 */
#include "framework/core/counters/Counters.h"

namespace VOSKFramework::Core {

template class ModifiableValue<ModifiersFloatContainer>;
template class ModifiableValue<BaseValueModifiersFloatContainer>;
template class ModifiableValue<ModifiersIntContainer>;

}   // namespace VOSKFramework::Core
