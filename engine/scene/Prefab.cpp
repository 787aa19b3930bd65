#include "engine/scene/Prefab.h"

#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"

#include <algorithm>
#include <functional>
#include <utility>

namespace engine {

using foundation::Json;
using foundation::ReadValue;
using foundation::Registry;
using foundation::Where;

namespace {

// Links of the prefab that is being read, and of the instance that is being built. Both may nest.
std::vector<std::function<void(const Prefab&)>>* linkChecks = nullptr;
std::vector<std::function<void(SceneObject&)>>* linksToFind = nullptr;

}   // namespace

void Prefab::ReadJson(const Json& json, const Where& where) {
    std::vector<std::function<void(const Prefab&)>> checks;
    auto* const outer = std::exchange(linkChecks, &checks);
    try {
        root = ReadNode(json, where);
    } catch (...) {
        linkChecks = outer;
        throw;
    }
    linkChecks = outer;
    root.name = Name();
    Assets::Current().CheckLater([this, place = where.Text(), checks = std::move(checks)] {
        if (Contains(root, *this)) Where(place).Fail("contains itself");
        for (const auto& check : checks) check(*this);
    });
}

Prefab::Node Prefab::ReadNode(const Json& json, const Where& where) {
    if (!json.is_object()) where.Fail("must be an object");
    Node node;
    for (const auto& [field, value] : json.items()) {
        const Where place(where, field);
        if (field == "name")
            ReadValue(value, node.name, place);
        else if (field == "layer")
            node.layer = ReadLayer(value, place);
        else if (field == "active")
            ReadValue(value, node.isActive, place);
        else if (field == "position")
            ReadValue(value, node.position, place);
        else if (field == "rotation")
            ReadValue(value, node.rotation, place);
        else if (field == "scale")
            ReadValue(value, node.scale, place);
        else if (field == "prefab")
            ReadValue(value, node.base, place);
        else if (field == "behaviours" && value.is_array())
            for (std::size_t i = 0; i < value.size(); ++i) ReadBehaviour(value[i], node, Where(place, i));
        else if (field == "children" && value.is_array())
            for (std::size_t i = 0; i < value.size(); ++i) node.children.push_back(ReadNode(value[i], Where(place, i)));
        else if (field == "behaviours" || field == "children")
            place.Fail("must be a list");
        else
            where.Fail("has no field \"" + field + "\"");
    }
    return node;
}

void Prefab::ReadBehaviour(const Json& json, Node& node, const Where& where) {
    if (!json.is_object()) where.Fail("must be an object");
    std::string typeName;
    if (!json.contains("type")) where.Fail("needs a \"type\"");
    ReadValue(json["type"], typeName, Where(where, "type"));
    const auto* type = Registry<Behaviour>::Find(typeName);
    if (!type) where.Fail("names \"" + typeName + "\", which is no behaviour");
    std::unique_ptr<Behaviour> behaviour(static_cast<Behaviour*>(type->create()));
    for (const auto& [field, value] : json.items()) {
        if (field == "values")
            foundation::ReadFields(value, type->whole(behaviour.get()), type->fields(), Where(where, typeName));
        else if (field == "enabled")
            ReadValue(value, behaviour->isEnabled, Where(where, field));
        else if (field != "type")
            where.Fail("has no field \"" + field + "\"");
    }
    node.behaviours.push_back(std::move(behaviour));
}

const Prefab::Node* Prefab::FindNode(const Node& from, std::string_view path) {
    if (path.empty()) return &from;
    const auto end = path.find('/');
    for (const Node& child : from.children)
        if (child.name == path.substr(0, end))
            if (const Node* found = FindNode(child, end == path.npos ? "" : path.substr(end + 1))) return found;
    return from.base ? FindNode(from.base->root, path) : nullptr;
}

bool Prefab::Contains(const Node& node, const Prefab& prefab) {
    return (node.base && (node.base.get() == &prefab || Contains(node.base->root, prefab))) ||
           std::ranges::any_of(node.children, [&](const Node& child) { return Contains(child, prefab); });
}

SceneObject& Prefab::Build(SceneObject& holder) const {
    SceneObject& object = Scene::Current().Create(Name(), &holder);
    Fill(object);
    return object;
}

void Prefab::Fill(SceneObject& object) const {
    std::vector<std::function<void(SceneObject&)>> links;
    auto* const outer = std::exchange(linksToFind, &links);
    Fill(object, root);
    linksToFind = outer;
    for (const auto& find : links) find(object);
}

void Prefab::Fill(SceneObject& object, const Node& node) {
    if (node.base) node.base->Fill(object);
    if (node.layer) object.SetLayer(node.layer);
    if (!node.isActive) object.SetActive(false);
    Transform& transform = object.GetTransform();
    if (node.position) transform.SetAnchoredPosition(*node.position);
    if (node.rotation) transform.SetLocalEulerAngles(*node.rotation);
    if (node.scale) transform.SetLocalScale(*node.scale);
    for (const auto& authored : node.behaviours) {
        const auto& type = authored->GetTypeRecord();
        std::unique_ptr<Behaviour> behaviour(static_cast<Behaviour*>(type.create()));
        foundation::CopyFields(type.whole(authored.get()), type.whole(behaviour.get()), type.fields());
        behaviour->isEnabled = authored->isEnabled;
        object.AddBehaviour(std::move(behaviour));
    }
    for (const Node& child : node.children) Fill(Scene::Current().Create(child.name, &object), child);
}

void LinkBase::ReadPath(const Json& json, const Where& where, IsInNode isInNode) {
    ReadValue(json, path, where);
    leadsSomewhere = true;
    if (!linkChecks) return;
    linkChecks->push_back([path = path, place = where.Text(), isInNode](const Prefab& prefab) {
        const auto* node = Prefab::FindNode(prefab.root, path);
        if (!node || !isInNode(*node)) Where(place).Fail("leads to \"" + path + "\", where nothing of its type is");
    });
}

void LinkBase::CopyPath(const LinkBase& from) {
    path = from.path;
    leadsSomewhere = from.leadsSomewhere;
    if (linksToFind && leadsSomewhere) linksToFind->push_back([this](SceneObject& root) { Find(root); });
}

}   // namespace engine
