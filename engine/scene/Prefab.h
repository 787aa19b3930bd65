// A template of an object and its descendants, as designers write it:
//
//     {"layer": "Block", "position": [0, 1.38, 0], "rotation": [0, 0, 90], "scale": [1, 1, 1], "active": true,
//      "behaviours": [{"type": "SpriteRenderer", "enabled": true, "values": {"sprite": "block-crate"}}],
//      "children": [{"name": "Gun", "prefab": "LaserGunView1"}]}
//
// Every key is optional. Rotation is in degrees. The root bears the prefab's name.
//
// An object with a "prefab", root or child, is a variant: it inherits all of that prefab and states what differs.
//
//     {"prefab": "LaserGunView1",
//      "children": [{"name": "Gun", "behaviours": [{"type": "SkeletonAnimation", "values": {"skin": "2"}}]}]}
//
// - A child named like an inherited child, or a behaviour of the same type as an inherited one, overrides only the
//   values that it names, at any depth. If several match, the first overrides the first, the second the second.
// - Any other child or behaviour is added after the inherited ones.
// - A list or a map among the values is replaced as a whole.
// - An overriding child with a "prefab" of its own replaces the inherited child.
// - Nothing inherited can be removed: switch it off with "active": false or "enabled": false.
// - The path of a Link starts at the root of the file in which it is written.
#pragma once

#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class Prefab final : public AssetOf<Prefab> {
public:
    static constexpr std::string_view folder = "prefabs";
    void ReadJson(const foundation::Json& json, const foundation::Where& where) override;

    // The root's behaviour with its authored values, inherited ones included.
    template <class T> const T* Get() const { return GetFrom<T>(root); }

private:
    friend class Scene;
    friend class LinkBase;
    class Reader;

    // An object of the template, with all that it inherits merged in.
    struct Node {
        std::string name;
        int layer = 0;
        bool isActive = true;
        std::optional<glm::vec3> position, rotation, scale;
        std::vector<std::unique_ptr<Behaviour>> behaviours;
        std::vector<Node> children;
        std::vector<std::function<void(const Node&)>> checks;   // of its behaviours, and of links that start here
    };

    template <class T> static const T* GetFrom(const Node& node) {
        for (const auto& behaviour : node.behaviours)
            if (const T* found = dynamic_cast<const T*>(behaviour.get())) return found;
        return nullptr;
    }
    static const Node* FindNode(const Node& from, std::string_view path);
    static void RunChecks(Node& node);

    // Builds the object below the holder, without calling any hook.
    SceneObject& Build(SceneObject& holder) const;
    static void Fill(SceneObject& object, const Node& node);

    Node root;
    std::shared_ptr<const foundation::Json> source;   // variants read it again, and their own values over it
};

// A field that refers to another object of the same prefab, or to one of its behaviours, by its path from the
// prefab's root. An instance resolves its links before its first hook.
class LinkBase {
protected:
    LinkBase() = default;
    virtual ~LinkBase() = default;

    using IsInNode = bool (*)(const Prefab::Node& node);
    template <class T> static bool Has(const Prefab::Node& node) {
        return std::is_same_v<T, SceneObject> || Prefab::GetFrom<T>(node);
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
    T* operator->() const { return target.get(); }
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

// A prefab whose root has a behaviour of this type, which is checked when the data is read.
template <class T> class PrefabWith {
public:
    const Prefab* get() const { return prefab.get(); }
    const Prefab& operator*() const { return *prefab; }
    const Prefab* operator->() const { return prefab.get(); }
    explicit operator bool() const { return static_cast<bool>(prefab); }

private:
    template <class> friend struct foundation::ValueCodec;
    AssetRef<Prefab> prefab;
};

}   // namespace engine

template <class T> struct foundation::ValueCodec<engine::Link<T>> {
    static void Read(const Json& json, engine::Link<T>& value, const Where& where) {
        value.ReadPath(json, where, &engine::Link<T>::template Has<T>);
    }
    static auto Write(const engine::Link<T>& value) { return value.isSet ? std::optional(value.path) : std::nullopt; }
    static void Copy(const engine::Link<T>& from, engine::Link<T>& to) { to.CopyPath(from); }
};

template <class T> struct foundation::ValueCodec<engine::PrefabWith<T>> {
    static void Read(const Json& json, engine::PrefabWith<T>& value, const Where& where) {
        ReadValue(json, value.prefab, where);
        engine::Assets::Current().CheckLater([prefab = value.prefab, place = where.Text()] {
            if (!prefab->template Get<T>())
                Where(place).Fail("names \"" + prefab->Name() + "\", whose root has no " + std::string(TypeName<T>()));
        });
    }
    static auto Write(const engine::PrefabWith<T>& value) { return value.prefab; }
};
