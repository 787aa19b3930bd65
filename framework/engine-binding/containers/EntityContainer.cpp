/*
 * Fills entities from containers: copies of the listed components first, then new instances of the
 * listed systems. Filling and merging read the lists through All(), which gives a plain
 * container's own lists, or for an ActorReferenceContainer a merged copy, made on first use and
 * kept until an edit. That cache is mutable, so even a const read may write it. Checks that follow
 * links to other containers are put off with CheckLater, as those may still be loading.
 */
#include "framework/engine-binding/containers/EntityContainer.h"

#include "foundation/Fields.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"

#include <algorithm>

namespace VOSKFramework::Runhost {

using foundation::DataError;
using foundation::FieldTable;

namespace {

template <class BluePrint> const BluePrint* Find(const std::vector<BluePrint>& among, std::int32_t typeHash) {
    const auto found = std::ranges::find(among, typeHash, [](const BluePrint& one) { return one.Type().TypeHashCode; });
    return found == among.end() ? nullptr : &*found;
}

template <class BluePrint> void CheckForDuplicates(const std::vector<BluePrint>& list, const std::string& container) {
    // Find returns the first entry of a type, so an entry that is not its own match is a repeat:
    // in A, B, A the third finds the first.
    for (const BluePrint& one : list)
        if (Find(list, one.Type().TypeHashCode) != &one)
            throw DataError("containers/" + container + ".json: " + std::string(one.Type().Name) + " is there twice");
}

template <class BluePrint> void AppendMissing(const std::vector<BluePrint>& from, std::vector<BluePrint>& into) {
    // `into` is searched again after each addition, so whatever got in first wins and later
    // entries of its type are dropped.
    for (const BluePrint& one : from)
        if (!Find(into, one.Type().TypeHashCode)) into.push_back(one);
}

// The hash is taken by value, so callers may pass an element of this very list, which the erase
// moves or destroys.
template <class BluePrint> void Remove(std::vector<BluePrint>& from, std::int32_t typeHash) {
    std::erase_if(from, [=](const BluePrint& one) { return one.Type().TypeHashCode == typeHash; });
}

}   // namespace

FieldTable ComponentsSystemsHolder::Fields() {
    return foundation::TableOf<&ComponentsSystemsHolder::components, &ComponentsSystemsHolder::systems>();
}

FieldTable EntityContainer::Fields() {
    // The holder's fields are listed as the container's own, so "components" and "systems" stand
    // at the top level of the file.
    return foundation::TableOf<foundation::FieldsOfMember<&EntityContainer::holder>>();
}

// True for ActorContainer itself but not for its heirs, whose type hashes differ.
bool EntityContainer::IsUsualType() const { return GetTypeRecord().hash == foundation::typeHash<ActorContainer>; }

void EntityContainer::OnLoaded() {
    CheckForDuplicates(holder.components, Name());
    CheckForDuplicates(holder.systems, Name());
}

void EntityContainer::Init(Core::Entity& entity, bool pure) const {
    entity.AddComponent<Components::ActorContainerID>().ID = Name();
    Fill(entity, pure);
}

void EntityContainer::Fill(Core::Entity& entity, bool pure) const {
    // Asked once, before anything is added, so an ActorProviderComponent that comes from the
    // container itself does not count.
    const bool hasActor = pure || entity.ContainsMask<Components::ActorProviderComponent>();
    for (const ComponentBluePrint& component : Components())
        if (hasActor || !component.Type().HaveActor) component.AddTo(entity);
    for (const SystemBaseBluePrint& system : Systems())
        if (hasActor || !system.NeedsActor()) entity.AddVoskSystem(system.GetSystemInstance());
}

bool EntityContainer::ContainsComponent(std::int32_t typeHash, bool checkOnlyThisContainer) const {
    return Find(checkOnlyThisContainer ? holder.components : Components(), typeHash) != nullptr;
}

bool EntityContainer::IsHaveSystem(std::int32_t typeHash) const { return Find(holder.systems, typeHash) != nullptr; }

const ComponentBluePrint* EntityContainer::GetComponentBluePrint(std::int32_t typeHash) const {
    // The pointer leads into the container's own list, so an edit of that list can invalidate it.
    return Find(holder.components, typeHash);
}

std::vector<foundation::Ref<Core::BaseComponent>> EntityContainer::GetComponentsInstances() const {
    std::vector<foundation::Ref<Core::BaseComponent>> instances;
    for (const ComponentBluePrint& component : holder.components) instances.push_back(component.GetComponentInstance());
    return instances;
}

std::vector<foundation::Ref<Core::BaseSystem>> EntityContainer::GetSystemsInstances() const {
    std::vector<foundation::Ref<Core::BaseSystem>> instances;
    for (const SystemBaseBluePrint& system : holder.systems) instances.push_back(system.GetSystemInstance());
    return instances;
}

void EntityContainer::RemoveComponent(const ComponentBluePrint& element) {
    Remove(holder.components, element.Type().TypeHashCode);
    // Does nothing for a plain container; an ActorReferenceContainer discards its merged lists
    // here, which would otherwise still hold the removed entry.
    OnEdited();
}

void EntityContainer::RemoveSystem(const SystemBaseBluePrint& element) {
    Remove(holder.systems, element.Type().TypeHashCode);
    OnEdited();
}

// ---- containers that build on others ----------------------------------------------------------------

FieldTable ActorReferenceContainer::Fields() {
    return foundation::TableOf<&ActorReferenceContainer::references,
                               foundation::BaseFields<ActorReferenceContainer, EntityContainer>>();
}

void ActorReferenceContainer::OnLoaded() {
    EntityContainer::OnLoaded();
    // All() is called for its effects: it merges the lists, and throws if the references form a
    // cycle.
    engine::Assets::Current().CheckLater([this] { All(); });
}

const ComponentsSystemsHolder& ActorReferenceContainer::All() const {
    if (progress != Progress::Done) Merge();
    return merged;
}

void ActorReferenceContainer::Merge() const {
    // If A refers to B and B to A, merging A reads B's lists, which merges B, which reads A's
    // lists while A is still Merging, and so ends here instead of recursing forever.
    if (progress == Progress::Merging) throw DataError("containers/" + Name() + ".json: builds on itself");
    progress = Progress::Merging;
    // Own entries go in first, so they beat inherited ones. With an own HealthComponent of 300 and
    // a reference listing EnemyTagComponent and a HealthComponent of 30, the result is
    // HealthComponent 300, then EnemyTagComponent.
    merged = holder;
    for (const auto& reference : references) {
        AppendMissing(reference->Components(), merged.components);
        AppendMissing(reference->Systems(), merged.systems);
    }
    progress = Progress::Done;
}

void ActorReferenceContainer::Init(Core::Entity& entity, bool pure) const {
    // Fill goes through the merged lists and the Init of a reference is not run, so a
    // ConditionalContainer among the references brings its own entries but not those behind its
    // conditions.
    Fill(entity, pure);
    entity.GetOrAddComponent<Components::ActorContainerID>().ID = Name();   // overwrites an inherited ID
}

FieldTable ConditionalContainer::ConditionsAndContainer::Fields() {
    return foundation::TableOf<&ConditionsAndContainer::predicates, &ConditionsAndContainer::container>();
}

FieldTable ConditionalContainer::Fields() {
    return foundation::TableOf<&ConditionalContainer::conditions,
                               foundation::BaseFields<ConditionalContainer, EntityContainer>>();
}

void ConditionalContainer::OnLoaded() {
    EntityContainer::OnLoaded();
    engine::Assets::Current().CheckLater([this] { CheckForCycles({}); });
}

// The path is passed by value, so each branch has its own. Two conditions may lead to the same
// container; only one that turns up again on its own path is a cycle. A to B and A to C to B pass,
// A to B to A throws.
void ConditionalContainer::CheckForCycles(std::vector<const ConditionalContainer*> path) const {
    if (std::ranges::find(path, this) != path.end())
        throw DataError("containers/" + Name() + ".json: conditions lead back to this container");
    path.push_back(this);
    for (const ConditionsAndContainer& condition : conditions)
        if (const auto* const next = dynamic_cast<const ConditionalContainer*>(condition.container.get()))
            next->CheckForCycles(path);
}

void ConditionalContainer::Init(Core::Entity& entity, bool pure) const {
    // The predicates see the entity as it is before this container adds anything, and get no
    // owner. An entry without predicates is always ready, so it can serve as the fallback if it
    // stands last.
    const auto chosen = std::ranges::find_if(
        conditions, [&](const auto& condition) { return AreAllReady(condition.predicates, &entity, nullptr); });
    if (chosen != conditions.end()) chosen->container->Init(entity, pure);
    // Runs even if no condition was met. It comes after the chosen container, so that this
    // container's components replace or overwrite those of the same type.
    EntityContainer::Init(entity, pure);
}

}   // namespace VOSKFramework::Runhost
