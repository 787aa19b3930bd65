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
#include "engine/scene/Link.h"

#include <memory>
#include <string>

namespace engine {

class Prefab final : public AssetOf<Prefab> {
public:
    static constexpr std::string_view folder = "prefabs";
    void ReadJson(const foundation::Json& json, const foundation::Where& where) override;

    // The root's behaviour with its authored values, inherited ones included.
    template <class T> const T* Get() const { return root.Get<T>(); }

private:
    friend class Scene;
    friend class LinkBase;
    class Reader;
    using Node = PrefabNode;

    static const Node* FindNode(const Node& from, std::string_view path);
    static void SetPaths(Node& node, std::string path);
    static void RunChecks(Node& node);

    // Builds the object below the holder, without calling any hook.
    SceneObject& Build(SceneObject& holder) const;
    static void Fill(SceneObject& object, const Node& node);

    Node root;
    std::shared_ptr<const foundation::Json> source;   // variants read it again, and their own values over it
};

// A prefab whose root has a behaviour of this type, which is checked when the data is read.
template <class T> class PrefabWith {
public:
    const Prefab* get() const { return prefab.get(); }
    const Prefab& operator*() const { return *prefab; }
    const Prefab* operator->() const { return &*prefab; }
    explicit operator bool() const { return static_cast<bool>(prefab); }

private:
    template <class> friend struct foundation::ValueCodec;
    AssetRef<Prefab> prefab;
};

}   // namespace engine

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
