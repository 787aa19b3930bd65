// A snapshot of an entity container, for editors. It keeps no reference to the container.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace VOSKFramework::Runhost {
class ComponentBluePrint;
class EntityContainer;
class SystemBaseBluePrint;
}   // namespace VOSKFramework::Runhost

namespace VOSKFramework::Runhost::Editor {

struct ComponentHistory {
    explicit ComponentHistory(const ComponentBluePrint& componentBluePrint);
    std::int32_t Index;   // the type hash
    std::string Name, JSON;
};

struct SystemHistory {
    explicit SystemHistory(const SystemBaseBluePrint& componentBluePrint);
    std::int32_t Index;   // the type hash
    std::string Name, JSON;
};

struct History {
    explicit History(const EntityContainer& entityContainer);
    std::string Name;
    // The low 62 bits count 100-nanosecond ticks since 0001-01-01 UTC. The top bit marks the time as local.
    std::int64_t DateTimeSave;
    std::vector<ComponentHistory> componentHistories;
    std::vector<SystemHistory> systemHistories;
};

}   // namespace VOSKFramework::Runhost::Editor
