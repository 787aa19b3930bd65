// The data of one entity. A component is attached to an entity by its type, and an entity holds one of each type at
// most. Entity.h has the ways to add, read and remove them.
#pragma once

#include "foundation/FieldTable.h"
#include "framework/core/Names.h"
#include "framework/core/types/Recycled.h"

#include <cstdint>
#include <string_view>

namespace VOSKFramework::Core {

class Entity;
struct ComponentMaskAndIndex;

class BaseComponent : public Recycled {
public:
    virtual void Init() {}            // the entity goes live; its systems are bound only after all of its components
    virtual void AfterInit() {}       // all components and systems of the entity are initialised
    virtual void BeforeDispose() {}   // the whole entity ends
    virtual void Dispose() {}         // the component was taken off its entity, for whatever reason

    std::int32_t GetTypeHashCode() const;
    // Tells the component from its replacement, which may get the same memory. For code that can't hold a Ref.
    std::uint32_t SerialNumber() const { return serialNumber; }

    Core::Entity* Owner = nullptr;   // stays after the removal

private:
    friend class Entity;
    friend class World;
    friend bool IsAlive(const BaseComponent* component);

    mutable const ComponentMaskAndIndex* info = nullptr;
    std::uint32_t serialNumber = 0;   // given when it is attached
    bool isAttached = false, isInited = false;
};

// True while the component is attached to a living entity.
bool IsAlive(const BaseComponent* component);

/// [VOSK] Marks a component type that a world holds once; World::GetSingleComponent finds it.
class IWorldSingleComponent {};

/// [VOSK, Poolable] Marks a component that survives a refill of its entity: only its values are set again.
class IPoolableComponent {};

// Hooks around the packing of a component, for a save or for a copy of its entity.
class IBeforeSerializationComponent {
public:
    virtual void BeforeSync() = 0;   // it is about to be read
};
class IAfterSerializationComponent {
public:
    virtual void AfterSync() = 0;   // its fields have been written
};

/// [Save, VOSK] We mark components whom need to be in save file
class ISavebleComponent {};

/// [VOSK, Helpers] We can mark object for logic purpose
class IDirty {
public:
    bool IsDirty = false;
};

// A component that is saved in a file of its own, once it is dirty.
class ISaveToSeparateFileComponent : public IDirty, public ISavebleComponent {
public:
    virtual std::string_view FileName() const = 0;   // with its leading slash
};

inline constexpr int maxComponentTypes = 384;

}   // namespace VOSKFramework::Core
