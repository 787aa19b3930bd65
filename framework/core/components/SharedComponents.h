// Small components that everything else shares: marks, names, and where an entity comes from.
#pragma once

#include "foundation/TypeHash.h"
#include "framework/core/Component.h"

#include <string>

namespace Components {

class GameLogicTagComponent final : public BaseComponent, public IWorldSingleComponent {};
class PlayerTagComponent final : public BaseComponent, public IWorldSingleComponent {};
class NPCTagComponent final : public BaseComponent {};
class NetworkEntityTagComponent final : public BaseComponent {};

class IItemTagComponent {};
class ItemTagComponent final : public BaseComponent, public IItemTagComponent {};

// A unit that has died and is still there.
class IsDeadTagComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    int FrameToDeath = 3;
};

// The application is quitting: whoever ends from now on need not put anything back into a pool.
class OnApplicationQuitTagComponent final : public BaseComponent, public IWorldSingleComponent {};

class NameComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::string LocalizationKey, DefaultName;
};

class TextComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::string LocalizationKey, DefaultText;
};

class AppVersionComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    int Version = 101;
};

// Held while visual scenarios run on its entity. The last one to end takes it off.
class VisualLocalLockComponent final : public BaseComponent {
public:
    void AddLock() { ++LockCount; }
    void Remove();
    void Dispose() override { LockCount = 0; }
    int LockCount = 0;
};

// The container that the entity was filled from.
class ActorContainerID final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t ContainerIndex() const { return ID.empty() ? -1 : foundation::HashOfName(ID); }
    std::string ID;
};

}   // namespace Components
