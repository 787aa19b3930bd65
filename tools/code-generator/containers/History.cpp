#include "tools/code-generator/containers/History.h"

#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "framework/engine-binding/containers/EntityContainer.h"

namespace VOSKFramework::Runhost::Editor {

namespace {

constexpr int jsonIndent = 4;

std::int64_t LocalDateForm(foundation::DateTime time) {
    constexpr std::int64_t ticksPerMillisecond = 10'000, ticksAtUnixEpoch = 621'355'968'000'000'000;
    constexpr std::int64_t localMark = std::numeric_limits<std::int64_t>::min();
    return localMark | (ticksAtUnixEpoch + time.unixMilliseconds * ticksPerMillisecond);
}

}   // namespace

ComponentHistory::ComponentHistory(const ComponentBluePrint& componentBluePrint)
    : Index(componentBluePrint.Type().TypeHashCode),
      Name(componentBluePrint.Type().Name),
      JSON(foundation::WriteValue(componentBluePrint).dump(jsonIndent)) {}

SystemHistory::SystemHistory(const SystemBaseBluePrint& componentBluePrint)
    : Index(componentBluePrint.Type().TypeHashCode),
      Name(componentBluePrint.Type().Name),
      JSON(foundation::WriteValue(componentBluePrint).dump(jsonIndent)) {}

History::History(const EntityContainer& entityContainer)
    : Name(entityContainer.Name()),
      DateTimeSave(LocalDateForm(foundation::DateTime::Now())),
      componentHistories(entityContainer.Components().begin(), entityContainer.Components().end()),
      systemHistories(entityContainer.Systems().begin(), entityContainer.Systems().end()) {}

}   // namespace VOSKFramework::Runhost::Editor
