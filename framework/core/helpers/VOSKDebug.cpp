#include "framework/core/helpers/VOSKDebug.h"

#include "foundation/Log.h"

namespace VOSKFramework::Core {

void NullDebug::Log(std::string_view info) { foundation::Log::Info(info); }

}   // namespace VOSKFramework::Core
