/*
 * Reads prefab files into trees of nodes and builds scene objects from them. A node that names a
 * base is filled from the base's JSON first, then its own entries are laid over that. Checks
 * collected while reading run once the whole tree and its paths are complete. Building copies the
 * behaviours node by node and resolves their links last. Two static pointers, to the current
 * reader and to the instance being built, tell a link which prefab or instance it belongs to while
 * its field is read or copied.
 */
#include "engine/scene/Prefab.h"

#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "foundation/Fields.h"

#include <algorithm>
#include <functional>
#include <ranges>
#include <utility>

namespace engine {

using foundation::Json;
using foundation::ReadValue;
using foundation::Registry;
using foundation::Where;

namespace {

// The owner is kept because a link's path starts at the owner itself or at one of its ancestors,
// found by climbing from it.
struct UnresolvedLink {
    LinkBase* link;
    SceneObject* owner;
};

// The instance that is being built: the object whose behaviours are being copied, and the links copied so far.
struct Instance {
    SceneObject* object = nullptr;
    std::vector<UnresolvedLink> links;
};
// Null outside Build, where copying a link only copies its path and registers nothing.
Instance* instanceBeingBuilt = nullptr;

// Gives a variable another value until the end of the scope.
template <class T> class ScopedValue {
public:
    ScopedValue(T& variable, T value) : variable(variable), previous(std::exchange(variable, value)) {}
    ~ScopedValue() { variable = previous; }
    ScopedValue(const ScopedValue&) = delete;

private:
    T& variable;
    T previous;
};

// Pairs the entries of a variant's list with the inherited elements that they override, each element once.
class Inherited {
public:
    explicit Inherited(std::size_t count) : isTaken(count) {}

    // Only the elements present at construction can be taken, so entries appended from the same
    // list are never matched. With one inherited element of a type, a first entry of that type
    // overrides it and a second adds another.
    template <class Element, class Matches> Element* Take(std::vector<Element>& elements, Matches matches) {
        for (std::size_t i = 0; i < isTaken.size(); ++i) {
            if (isTaken[i] || !matches(elements[i])) continue;
            isTaken[i] = true;
            return &elements[i];
        }
        return nullptr;
    }

private:
    std::vector<bool> isTaken;
};

}   // namespace

// Reads one prefab file into a node, over whatever the node has inherited.
//
// A base is read from its JSON instead of being copied, because it may still be loading: one of its fields may refer
// to the variant.
class Prefab::Reader {
public:
    Reader(const Prefab& prefab, Node& root, const Reader* outer) : prefab(prefab), root(root), outer(outer) {}

    void Read(const Where& where) {
        // Reading a base makes the nested reader current and then restores this one, so each link
        // registers with the root at which its path starts.
        const ScopedValue reading(current, this);
        ReadNode(*prefab.source, root, where);
    }

    static inline Reader* current = nullptr;
    const Prefab& prefab;
    Node& root;
    int depth = 0;   // how far below `root` the node being read lies

private:
    void ReadNode(const Json& json, Node& node, const Where& where);
    void ReadBase(const Json& json, Node& node, const Where& where) const;
    void ReadChildren(const Json& list, Node& node, const Where& where);
    static void ReadBehaviours(const Json& list, Node& node, const Where& where);
    static void ReadBehaviour(const Json& json, Node& node, Inherited& inherited, const Where& where);

    const Reader* outer;   // reads the file that names this prefab as a base
};

void Prefab::Reader::ReadNode(const Json& json, Node& node, const Where& where) {
    if (!json.is_object()) where.Fail("must be an object");
    // The base goes first wherever the key stands in the file, since ReadBase empties the node and
    // would wipe fields already read.
    if (json.contains("prefab")) ReadBase(json["prefab"], node, Where(where, "prefab"));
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
        else if (field == "behaviours")
            ReadBehaviours(value, node, place);
        else if (field == "children")
            ReadChildren(value, node, place);
        else if (field != "prefab")
            where.Fail("has no field \"" + field + "\"");
    }
}

void Prefab::Reader::ReadBase(const Json& json, Node& node, const Where& where) const {
    AssetRef<Prefab> base;
    ReadValue(json, base, where);
    // Walks out through all files being read. If A names B and B names A, the reader of B finds A
    // in its outer reader and fails instead of recursing forever.
    for (const Reader* reader = this; reader; reader = reader->outer)
        if (&reader->prefab == base.get()) where.Fail("makes \"" + base->Name() + "\" contain itself");
    node = {};
    // The nested reader takes this node as its root and counts depth from 0, so links inside the
    // base stay relative to the base's own top.
    Reader(*base, node, this).Read(where);
    // The name comes from the entry that uses the base, not from the base's file.
    node.name.clear();
}

void Prefab::Reader::ReadChildren(const Json& list, Node& node, const Where& where) {
    if (!list.is_array()) where.Fail("must be a list");
    const ScopedValue below(depth, depth + 1);
    Inherited inherited(node.children.size());
    for (std::size_t i = 0; i < list.size(); ++i) {
        const Where place(where, i);
        std::string name;
        if (list[i].contains("name")) ReadValue(list[i]["name"], name, Where(place, "name"));
        // An entry without a name overrides nothing and becomes a new child. If "Left" and "Right"
        // are inherited, an entry "Right" changes the second and keeps its position.
        Node* const overridden =
            inherited.Take(node.children, [&](const Node& child) { return !name.empty() && child.name == name; });
        ReadNode(list[i], overridden ? *overridden : node.children.emplace_back(), place);
    }
}

void Prefab::Reader::ReadBehaviours(const Json& list, Node& node, const Where& where) {
    if (!list.is_array()) where.Fail("must be a list");
    Inherited inherited(node.behaviours.size());
    for (std::size_t i = 0; i < list.size(); ++i) ReadBehaviour(list[i], node, inherited, Where(where, i));
}

void Prefab::Reader::ReadBehaviour(const Json& json, Node& node, Inherited& inherited, const Where& where) {
    if (!json.is_object()) where.Fail("must be an object");
    if (!json.contains("type")) where.Fail("needs a \"type\"");
    std::string typeName;
    ReadValue(json["type"], typeName, Where(where, "type"));
    const auto* type = Registry<Behaviour>::Find(typeName);
    if (!type) where.Fail("names \"" + typeName + "\", which is no behaviour");

    const auto* const overridden =
        inherited.Take(node.behaviours, [&](const auto& behaviour) { return &behaviour->GetTypeRecord() == type; });
    Behaviour& behaviour =
        overridden ? **overridden : *node.behaviours.emplace_back(static_cast<Behaviour*>(type->create()));
    for (const auto& [field, value] : json.items()) {
        if (field == "enabled")
            ReadValue(value, behaviour.isEnabled, Where(where, field));
        else if (field != "type" && field != "values")
            where.Fail("has no field \"" + field + "\"");
    }
    const auto read = overridden ? foundation::OverrideFields : foundation::ReadFields;
    read(json.value("values", Json::object()), type->whole(&behaviour), type->fields(), Where(where, typeName));
    // Runs after later entries have been laid over the same behaviour, so it sees the final
    // values. The captured reference survives growth of the list, which holds pointers to
    // behaviours.
    node.checks.push_back(
        [&behaviour, place = Where(where, typeName).Text()](const Node&) { behaviour.CheckFields(Where(place)); });
}

void Prefab::ReadJson(const Json& json, const Where& where) {
    // Set before reading, because a variant that loads in the meantime reads its base from this
    // JSON.
    source = std::make_shared<const Json>(json);
    Reader(*this, root, nullptr).Read(where);
    root.name = Name();
    // Paths are built from names, so they come after the root's name is final.
    SetPaths(root, Name());
    RunChecks(root);
}

void Prefab::SetPaths(Node& node, std::string path) {
    node.path = std::move(path);
    for (Node& child : node.children) SetPaths(child, node.path + "/" + child.name);
}

void Prefab::RunChecks(Node& node) {
    // Last first, so that an error names the variant's entry rather than the inherited one.
    for (const auto checks = std::exchange(node.checks, {}); const auto& check : checks | std::views::reverse)
        check(node);
    for (Node& child : node.children) RunChecks(child);
}

// For "Turret/Barrel", looks for "Barrel" below each child called "Turret" until one has it, so a
// sibling of the same name does not hide the target. An empty path gives the starting node.
const Prefab::Node* Prefab::FindNode(const Node& from, std::string_view path) {
    if (path.empty()) return &from;
    const auto end = path.find('/');
    for (const Node& child : from.children)
        if (child.name == path.substr(0, end))
            if (const Node* found = FindNode(child, end == path.npos ? "" : path.substr(end + 1))) return found;
    return nullptr;
}

SceneObject& Prefab::Build(SceneObject& holder) const {
    SceneObject& object = Scene::Current().Create(Name(), &holder);
    Instance instance;
    const ScopedValue building(instanceBeingBuilt, &instance);
    Fill(object, root);
    // Links wait until all objects exist, since a path may lead to one created after the link's
    // owner. A link read two levels below its root climbs two parents and searches from there.
    for (const auto [link, owner] : instance.links) {
        SceneObject* start = owner;
        for (int level = 0; level < link->levelsBelowRoot; ++level) start = start->parent;
        link->Find(*start);
    }
    return object;
}

void Prefab::Fill(SceneObject& object, const Node& node) {
    // Links copied below record this object as their owner. The children replace it, which is
    // harmless because this node's behaviours are finished by then.
    instanceBeingBuilt->object = &object;
    // Points at the node's own string, so the node must stay in place for as long as the object
    // uses the path.
    object.pathInPrefab = &node.path;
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
    isSet = true;
    Prefab::Reader* const reader = Prefab::Reader::current;
    if (!reader) return;
    levelsBelowRoot = reader->depth;
    // The check hangs on the root at which the path starts, and waits because the target may come
    // later in the file or from a variant.
    reader->root.checks.push_back([path = path, place = where.Text(), isInNode](const Prefab::Node& root) {
        const auto* node = Prefab::FindNode(root, path);
        if (!node || !isInNode(*node)) Where(place).Fail("leads to \"" + path + "\", where nothing of its type is");
    });
}

void LinkBase::CopyPath(const LinkBase& from) {
    path = from.path;
    isSet = from.isSet;
    levelsBelowRoot = from.levelsBelowRoot;
    // The stored pointer stays valid when the behaviour is handed to its object: ownership moves,
    // but the behaviour does not. Links that were never set are skipped and stay null.
    if (instanceBeingBuilt && isSet) instanceBeingBuilt->links.push_back({this, instanceBeingBuilt->object});
}

}   // namespace engine
