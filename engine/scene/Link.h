#pragma once

#include "engine/scene/PrefabNode.h"

#include <optional>
#include <string>

namespace engine {

// A field that refers to another object of the same prefab, or to one of its behaviours, by its path from the
// prefab's root. An instance resolves its links before its first hook. Prefab.cpp reads and resolves them.
class LinkBase {
protected:
    LinkBase() = default;
    virtual ~LinkBase() = default;

    using IsInNode = bool (*)(const PrefabNode& node);
    template <class T> static bool Has(const PrefabNode& node) {
        return std::is_same_v<T, SceneObject> || node.Get<T>();
    }
    void ReadPath(const foundation::Json& json, const foundation::Where& where, IsInNode isInNode);
    void CopyPath(const LinkBase& from);
    virtual void Find(SceneObject& root) = 0;

    std::string path;
    bool isSet = false;   // an empty path leads to the prefab's root

private:
    friend class Prefab;
    int levelsBelowRoot = 0;   // how far the link's owner stands below the object at which the path starts
};

template <class T> class Link : LinkBase {
public:
    Link() = default;
    Link(T* object) : target(object) {}

    T* get() const { return target.get(); }
    T* operator->() const { return &*target; }
    T& operator*() const { return *target; }
    explicit operator bool() const { return static_cast<bool>(target); }

private:
    template <class> friend struct foundation::ValueCodec;
    void Find(SceneObject& root) override {
        SceneObject* object = root.FindChild(path);
        if constexpr (std::is_same_v<T, SceneObject>)
            target = object;
        else
            target = Handle<T>(object->Get<T>(), *object);
    }

    Handle<T> target;
};

}   // namespace engine

template <class T> struct foundation::ValueCodec<engine::Link<T>> {
    static void Read(const Json& json, engine::Link<T>& value, const Where& where) {
        value.ReadPath(json, where, &engine::Link<T>::template Has<T>);
    }
    static auto Write(const engine::Link<T>& value) { return value.isSet ? std::optional(value.path) : std::nullopt; }
    static void Copy(const engine::Link<T>& from, engine::Link<T>& to) { to.CopyPath(from); }
};
