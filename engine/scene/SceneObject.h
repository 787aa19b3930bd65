// A node of the scene: a name, a transform, behaviours and children.
#pragma once

#include "engine/scene/Behaviour.h"
#include "engine/scene/Transform.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

enum class Keep { WorldPlacement, LocalPlacement };
enum class Search { All, ActiveOnly };

class SceneObject final : public Living {
public:
    const std::string& Name() const { return name; }
    void SetName(std::string newName) { name = std::move(newName); }
    // Where a designer finds the object: its prefab and its path there, "SatyrView/Figure". Without a prefab, its name.
    const std::string& NameInLog() const { return pathInPrefab ? *pathInPrefab : name; }
    int InstanceId() const { return instanceId; }
    int Layer() const { return layer; }
    void SetLayer(int newLayer);   // throws if there is no such layer
    Transform& GetTransform() { return transform; }
    const Transform& GetTransform() const { return transform; }

    bool IsActiveItself() const { return isActiveItself; }
    bool IsActive() const;   // itself and all its ancestors
    void SetActive(bool isActive);

    SceneObject* Parent() const;   // null at the top
    void SetParent(SceneObject* parent, Keep keep = Keep::WorldPlacement);
    const std::vector<std::unique_ptr<SceneObject>>& Children() const { return children; }
    SceneObject* FindChild(std::string_view path);   // "Body/Gun"; "" is the object itself
    std::size_t SiblingIndex() const;
    void SetSiblingIndex(std::size_t index);   // the others shift
    // The object's index in a depth-first walk of the scene, for sorting by hierarchy.
    int Place() const;

    template <class T> T& Add() { return static_cast<T&>(AddBehaviour(std::make_unique<T>())); }
    template <class T> T& GetOrAdd() {
        T* found = Get<T>();
        return found ? *found : Add<T>();
    }
    const std::vector<std::unique_ptr<Behaviour>>& Behaviours() const { return behaviours; }

    // Find a behaviour by class or interface. The Below forms search this object first, then depth first.
    template <class T> T* Get() const {
        for (const auto& behaviour : behaviours)
            if (T* found = dynamic_cast<T*>(behaviour.get())) return found;
        return nullptr;
    }
    template <class T> T* GetBelow(Search search = Search::All) const {
        if (search == Search::ActiveOnly && !IsActive()) return nullptr;
        if (T* found = Get<T>()) return found;
        for (const auto& child : children)
            if (search == Search::All || child->isActiveItself)
                if (T* found = child->GetBelow<T>(search)) return found;
        return nullptr;
    }
    template <class T> void GetAllBelow(std::vector<T*>& into, Search search = Search::All) const {
        if (search == Search::ActiveOnly && !IsActive()) return;
        for (const auto& behaviour : behaviours)
            if (T* found = dynamic_cast<T*>(behaviour.get())) into.push_back(found);
        for (const auto& child : children)
            if (search == Search::All || child->isActiveItself) child->GetAllBelow(into, search);
    }
    template <class T> std::vector<T*> GetAllBelow(Search search = Search::All) const {
        std::vector<T*> all;
        GetAllBelow(all, search);
        return all;
    }
    template <class T> T* GetAbove() const {   // the nearest, on this object or an active ancestor
        for (const SceneObject* object = this; object; object = object->Parent())
            if (object->isActiveItself)
                if (T* found = object->Get<T>()) return found;
        return nullptr;
    }

    // Handles to the object and its descendants become null at once. Hooks run and memory is freed at the frame's end.
    void Destroy();
    void DestroyAtOnce();   // runs the hooks within the call

private:
    friend class Behaviour;
    friend class Prefab;
    friend class Scene;
    explicit SceneObject(std::string name) : name(std::move(name)), transform(*this) {}

    Behaviour& AddBehaviour(std::unique_ptr<Behaviour> behaviour);
    std::unique_ptr<SceneObject> Detach();

    std::string name;
    const std::string* pathInPrefab = nullptr;   // the prefab owns it
    int instanceId = 0;
    int layer = 0;
    int place = 0;
    bool isActiveItself = true;
    SceneObject* parent = nullptr;   // at the top: the scene's root
    Transform transform;
    std::vector<std::unique_ptr<Behaviour>> behaviours;
    std::vector<std::unique_ptr<SceneObject>> children;
};

}   // namespace engine
