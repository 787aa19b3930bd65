// Small components that everything else shares: marks, names, and where an entity comes from.
#pragma once

#include "foundation/TypeHash.h"
#include "framework/core/Component.h"

#include <string>

namespace Components {

/// [VOSK, Tag, GameLogic] Marks the entity that carries the global systems and settings of the game.
class GameLogicTagComponent final : public BaseComponent, public IWorldSingleComponent {};

/// [VOSK, Tag, Player] Marks the entity that carries the progress and resources of the player.
class PlayerTagComponent final : public BaseComponent, public IWorldSingleComponent {};

/// [VOSK, Tag, NPC] Marks a character that the player does not control, for filters and graphs.
class NPCTagComponent final : public BaseComponent {};
class NetworkEntityTagComponent final : public BaseComponent {};

class IItemTagComponent {};
class ItemTagComponent final : public BaseComponent, public IItemTagComponent {};

/// [VOSK, Tag, Character] Marks a unit that has died but not ended yet; IsAliveAndNotDead tests for it.
class IsDeadTagComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    int FrameToDeath = 3;
};

/// [VOSK, Tag, Application] Present while the application quits: dispose hooks then skip returning views to pools.
class OnApplicationQuitTagComponent final : public BaseComponent, public IWorldSingleComponent {};

/// [VOSK, Name] The name shown to the player: a localisation key, and the text to use without a translation.
class NameComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::string LocalizationKey, DefaultName;
};

/// [VOSK, Text] A text shown to the player: a localisation key, and the text to use without a translation.
class TextComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::string LocalizationKey, DefaultText;
};

/// [VOSK, Config] The version of the application as one number, set in designer data.
class AppVersionComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    int Version = 101;
};

/// [VOSK, Visual] Counts the visual scenarios that run on its entity; the last one to finish removes it.
class VisualLocalLockComponent final : public BaseComponent {
public:
    void AddLock() { ++LockCount; }
    void Remove();
    void Dispose() override { LockCount = 0; }
    int LockCount = 0;
};

/// [VOSK, Containers] Names the container that the entity was filled from, for lookups and error messages.
class ActorContainerID final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t ContainerIndex() const { return ID.empty() ? -1 : foundation::HashOfName(ID); }
    std::string ID;
};

}   // namespace Components
