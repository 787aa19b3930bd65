/*
 * Calls optional serialization hooks on an object: a dynamic_cast looks for the hook interface at
 * run time, so an object without it passes through untouched. The two log functions report a type
 * mismatch and return nothing, so the caller must still choose its result.
 */
#include "framework/core/serialization/Resolving.h"

#include "framework/core/Component.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace VOSKFramework::Core {

void BeforeSync(foundation::Counted& object) {
    if (auto* const hook = dynamic_cast<IBeforeSerializationComponent*>(&object)) hook->BeforeSync();
}

void AfterSync(foundation::Counted& object) {
    if (auto* const hook = dynamic_cast<IAfterSerializationComponent*>(&object)) hook->AfterSync();
}

void LogWrongSerialization(std::string_view resolvedType, std::string_view askedType) {
    VOSKDebug::LogError("wrong serialization " + std::string(resolvedType) + " to " + std::string(askedType));
}

void LogWrongCast(std::string_view resolvedType, std::string_view askedType) {
    VOSKDebug::LogError("we cant cast " + std::string(resolvedType) + " to " + std::string(askedType));
}

}   // namespace VOSKFramework::Core
