// A template of an object with all below it, as designers write it:
//
//     {"layer": "Block", "position": [0, 1.38, 0],
//      "behaviours": [{"type": "SpriteRenderer", "values": {"sprite": "block-crate"}}],
//      "children": [{"name": "Gun", "prefab": "LaserGunView"}]}
//
// A child may take another prefab over and add to it. Rotation is in degrees. The root bears the prefab's name.
#pragma once

#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class Prefab final : public AssetOf<Prefab> {
public:
    static constexpr std::string_view folder = "prefabs";
    void ReadJson(const foundation::Json& json, const foundation::Where& where) override;

    // The behaviour of the root as it was authored.
    template <class T> const T* Get() const { return GetFrom<T>(root); }

private:
    friend class Scene;
    friend class LinkBase;

    struct Node {
        std::string name;
        int layer = 0;
        bool isActive = true;
        std::optional<glm::vec3> position, rotation, scale;   // what is missing stays as in `base`
        AssetRef<Prefab> base;
        std::vector<std::unique_ptr<Behaviour>> behaviours;
        std::vector<Node> children;
    };

    template <class T> static const T* GetFrom(const Node& node) {
        for (const auto& behaviour : node.behaviours)
            if (const T* found = dynamic_cast<const T*>(behaviour.get())) return found;
        return node.base ? node.base->Get<T>() : nullptr;
    }

    static Node ReadNode(const foundation::Json& json, const foundation::Where& where);
    static void ReadBehaviour(const foundation::Json& json, Node& node, const foundation::Where& where);
    static const Node* FindNode(const Node& from, std::string_view path);
    static bool Contains(const Node& node, const Prefab& prefab);

    // Builds the object below the holder, without any hook.
    SceneObject& Build(SceneObject& holder) const;
    void Fill(SceneObject& object) const;   // its links lead from this object, wherever that stands
    static void Fill(SceneObject& object, const Node& node);

    Node root;
};

// A field that leads to another object, or a behaviour of it, of the same prefab, by its path from the prefab's root.
// Instances find theirs before their first hook.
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
    bool leadsSomewhere = false;   // an empty path leads to the prefab's root

private:
    friend class Prefab;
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
    static Json Write(const engine::Link<T>& value) { return value.leadsSomewhere ? Json(value.path) : Json(); }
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
    static Json Write(const engine::PrefabWith<T>& value) { return WriteValue(value.prefab); }
};
