// Whole entities, packed and rebuilt with the game's own types and containers.
#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Strategies/PredicatesComponent.h"
#include "engine/Engine.h"
#include "foundation/Log.h"
#include "foundation/PackedFields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/serialization/EntitySerializeExtentions.h"
#include "framework/core/serialization/ResolversMap.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/containers/SerializeExtentions.h"
#include "game/save/SaveManager.h"
#include "game/systems/Combat/HealthSystem.h"
#include "game/systems/Weapons/Projectiles/MoveForwardRigidBodySystem.h"

#include <gmock/gmock.h>

using namespace Systems;
using foundation::DataError;
using Level = foundation::Log::Level;

namespace {

// The source entity mixes what packing keeps with what it drops. RadiusComponent and HealthSystem
// come back, while RunhostTransformComponent and MoveForwardRigidBodySystem do not. The tests pack
// it in various ways and pass the result to ExpectRebuilt. A second world, other, takes entities
// that must not meet the source.
class EntityPacking : public testing::Test {
protected:
    EntityPacking() {
        other.Init();
        // Names the designers' container that some tests load, and becomes the ID of an entity
        // rebuilt from a record.
        source.AddComponent<ActorContainerID>().ID = "TowerBlock";
        source.AddComponent<RadiusComponent>().Radius = 2.5f;
        // Differs from the default, so ExpectRebuilt can tell that the base value is not packed.
        source.AddComponent<HealthComponent>().SetupBaseValue(99);
        source.AddComponent<RunhostTransformComponent>();
        source.AddVoskSystem(new HealthSystem);
        source.AddVoskSystem(new MoveForwardRigidBodySystem);
    }
    ~EntityPacking() override {
        // The engine has to end between these two steps and the destruction of the members: left
        // to the order of declaration, the manager would be destroyed before the engine.
        manager.Dispose();
        engine.reset();   // its actors still read their entities
    }
    // Packs the source as it is at the time of the call, so a test changes the source first.
    EntityResolver Packed() const { return EntityResolver().GetEntityResolver(source); }
    // Loading needs frames to pass, so the engine runs one at a time until the task is done.
    // await_resume then returns the result or throws what made the task fail.
    template <class T> T Finish(foundation::Task<T> task) {
        while (!task.IsDone()) engine->RunFrames(1);
        return task.await_resume();
    }
    static void ExpectRebuilt(const Entity& entity) {
        EXPECT_EQ(entity.GetComponent<RadiusComponent>()->Radius, 2.5f);
        // The component itself is rebuilt, but with the base value of a new one and not the
        // source's 99.
        EXPECT_EQ(entity.GetComponent<HealthComponent>()->GetBaseValue(), HealthComponent().GetBaseValue());
        EXPECT_NE(entity.GetSystem<HealthSystem>(), nullptr);
        EXPECT_FALSE(entity.ContainsMask<RunhostTransformComponent>());
        EXPECT_EQ(entity.GetSystem<MoveForwardRigidBodySystem>(), nullptr);
        // Rebuilding does not initialise the entity; that is left to the caller.
        EXPECT_FALSE(entity.IsInited);
    }

    // Members are built in this order: the capture is in place when the engine starts, and the
    // second world and the source come after the manager.
    foundation::Log::Capture log;
    // Optional, so that the destructor can end the engine ahead of the other members.
    std::optional<engine::Engine> engine{
        std::in_place,
        engine::Engine::Settings{.assets = SOURCE_FOLDER "/assets", .size = {90, 160}, .frameTime = 0.1f}};
    EntityManager manager;
    const ResolversMap& map = EntityManager::ResolversMap();
    World& other = EntityManager::AddWorld();
    Entity& source = Entity::Get("source");
};

TEST_F(EntityPacking, ACopyHasTheKeyedValuesAndNothingOfTheScene) {
    for (const Entity* const copy : {&CopyEntity(source), &CopyEntity(source, other)}) {
        ExpectRebuilt(*copy);
        // A copy keeps the source's own ID, unlike an entity rebuilt from a record, which is named
        // after its container.
        EXPECT_EQ(copy->ID, "source");
        EXPECT_NE(copy->GUID, source.GUID);
    }
    EXPECT_EQ(CopyEntity(source, other).World, &other);
}

TEST_F(EntityPacking, AnEntityComesBackFromAFileInAnotherWorld) {
    const std::string path = SaveManager::PathOf("/entities/one.dat");
    SaveManager::SaveToFile(path, Packed());
    const Entity& rebuilt =
        map.GetEntityFromResolver(*SaveManager::TryLoadFromFile<EntityResolver>(path), other.Index());
    ExpectRebuilt(rebuilt);
    EXPECT_EQ(rebuilt.ID, "TowerBlock");
    // The GUID travels with the record, so it now names the source in one world and the rebuilt
    // entity in the other.
    EXPECT_EQ(other.TryGetEntityByID(source.GUID), &rebuilt);

    // Cut short, the file no longer yields a record: the load returns an empty result and logs it.
    // The same 20 bytes can still be loaded as plain bytes.
    std::filesystem::resize_file(path, 20);
    EXPECT_FALSE(SaveManager::TryLoadFromFile<EntityResolver>(path));
    EXPECT_TRUE(log.Has(Level::Info, "our data corrupted") || log.Has(Level::Error, "our data corrupted"));
    EXPECT_EQ(SaveManager::TryLoadFromFile<foundation::Bytes>(path)->size(), 20u);
}

// Has a field table, but its one member has no key, so there is nothing to pack.
struct Note {
    static foundation::FieldTable Fields() { return foundation::TableOf<&Note::text>(); }
    std::string text;
};

TEST_F(EntityPacking, AnObjectWithoutKeyedMembersIsNoFile) {
    const std::string path = SaveManager::PathOf("/note.dat");
    EXPECT_THROW(SaveManager::SaveToFile(path, Note{"remember"}), std::logic_error);
    // The refusal comes before the file is created, so no empty file is left behind.
    EXPECT_FALSE(std::filesystem::exists(path));
    EXPECT_TRUE(log.Has(Level::Info, "Failed to serialize. Reason: "));
}

TEST_F(EntityPacking, AnEntityMovesBackAndForthByItsGuid) {
    // Taken before the first move, because the entity is found by its GUID from then on and the
    // reference to the source is not used again.
    const foundation::Guid guid = source.GUID;
    // The second trip shows that an entity which has already moved can move again, with nothing
    // left under its GUID to stand in the way.
    for (int trip = 0; trip < 2; ++trip) {
        ASSERT_NE(World::MirgrateEntity(guid, EntityManager::Default(), other), nullptr);
        ASSERT_NE(World::MirgrateEntity(guid, other, EntityManager::Default()), nullptr);
    }
    // A moved entity meets the same checks as one from a record: its transform is gone and its
    // base value is back at the default.
    ExpectRebuilt(*EntityManager::TryGetEntityByID(guid));
}

TEST_F(EntityPacking, UnknownTypesAreLeftOutAndBadDataMakesNoEntity) {
    // Without a container ID, the rebuilt entity takes the text of its GUID as its ID.
    source.RemoveComponent<ActorContainerID>();
    EntityResolver record = Packed();
    record.Components->push_back({.TypeHashCode = 12345});
    // Placed first, so a loader that stopped at the unknown system would lose HealthSystem and
    // fail the check.
    record.Systems->insert(record.Systems->begin(), {.TypeHashCode = 12345});
    const Entity& rebuilt = GetEntityFromResolver(record);
    ExpectRebuilt(rebuilt);
    EXPECT_EQ(rebuilt.ID, source.GUID.Text());

    // A known type without data is an error, while an unknown type is only skipped.
    record.Components->front().Data.reset();
    EXPECT_THROW(GetEntityFromResolver(record, other.Index()), DataError);
    EXPECT_THROW(GetEntityFromResolver(EntityResolver(), other.Index()), DataError);
    EXPECT_THROW(GetEntityFromResolver(Packed(), 9), std::out_of_range);
    // The failed loads must not leave a half-built entity under the record's GUID.
    EXPECT_EQ(other.TryGetEntityByID(source.GUID), nullptr);
}

TEST_F(EntityPacking, ARecordIsAppliedOntoAnEntityAndAddsSystemsOnlyByForce) {
    EntityResolver record = Packed();
    record.Systems->insert(record.Systems->begin(), {.TypeHashCode = 12345});
    Entity& target = Entity::Get("target");
    const auto& held = target.AddComponent<RadiusComponent>();

    // With false the components are still added or filled, but no systems are.
    LoadEntityFromResolver(target, record, false);
    // The address is unchanged: the record is written into the component already there, so
    // references to it stay valid.
    EXPECT_EQ(target.GetComponent<RadiusComponent>(), &held);
    EXPECT_TRUE(target.ContainsMask<HealthComponent>());
    EXPECT_EQ(target.GetSystem<HealthSystem>(), nullptr);
    // The target gives up its own GUID for the one in the record.
    EXPECT_EQ(target.GUID, source.GUID);

    LoadEntityFromResolver(target, record);
    ExpectRebuilt(target);
    // The unknown system at the front of the record is reported, and the others are still added.
    EXPECT_THAT(log.entries.back().text, testing::HasSubstr("we have null system at " + source.GUID.Text()));
}

TEST_F(EntityPacking, AContainerFindsItsLivingOwnerInTheGivenWorld) {
    const ResolverDataContainer packed = map.GetComponentContainer(*source.GetComponent<RadiusComponent>());
    source.RemoveComponent<RadiusComponent>();
    // The owner does not live in this world, so the call changes nothing.
    map.LoadDataFromContainer(packed, other.Index());
    EXPECT_FALSE(source.ContainsMask<RadiusComponent>());
    // Without an index the default world is searched. The owner is found there and gets back the
    // component it had lost.
    map.LoadDataFromContainer(packed);
    EXPECT_EQ(source.GetComponent<RadiusComponent>()->Radius, 2.5f);

    Entity& target = Entity::Get("target");
    map.CopyFromComponentToEntityComponent(*source.GetComponent<RadiusComponent>(), target, true);
    EXPECT_EQ(target.GetComponent<RadiusComponent>()->Radius, 2.5f);

    source.Dispose();
    // A disposed owner is passed over, even though the container still refers to it.
    map.LoadDataFromContainer(packed);
    EXPECT_FALSE(source.ContainsMask<RadiusComponent>());
}

TEST_F(EntityPacking, CoreContainersAndUnpackedRecordsMakeOneEntityEach) {
    struct Crate final : EntityCoreContainer {
        std::string ContainerID() const override { return "Crate"; }
        void InitEntity(Entity& entity) const override { entity.AddComponent<RadiusComponent>(); }
    } crate;
    EXPECT_EQ(GetEntityFromCoreContainer(&crate)->ID, "Crate");
    // An entity given a name of its own still reports the container it was made from.
    EXPECT_EQ(GetEntityFromCoreContainer(&crate, 0, "mine")->ContainerID(), "Crate");
    EXPECT_EQ(GetEntityFromCoreContainer(nullptr), nullptr);

    ExpectRebuilt(GetEntity(UnPackEntityResolver(Packed()), other));
    EXPECT_EQ(std::ranges::count_if(other.Entities, [](const auto& entity) { return entity->ID == "TowerBlock"; }), 1);
}

TEST_F(EntityPacking, AnUnpackedWeaponStartsWithoutWhatNeedsItsActor) {
    UnPackEntityResolver unpacked(Runhost::GetEntityResolver(Assets::Current().Load<EntityContainer>("Saw")));
    // Null entries at the front of both lists must be skipped without ending the walk through the
    // rest.
    unpacked.Components.insert(unpacked.Components.begin(), nullptr);
    unpacked.Systems.insert(unpacked.Systems.begin(), nullptr);
    // Initialising must work although no actor has been attached.
    EXPECT_TRUE(GetEntity(unpacked, EntityManager::Default()).Init().IsInited);
}

TEST_F(EntityPacking, ADesignersContainerPacksWithItsViewAndPredicates) {
    for (const auto* const container : Assets::Current().LoadAll<EntityContainer>()) {
        SCOPED_TRACE(container->Name());
        const UnPackEntityResolver unpacked(Runhost::GetEntityResolver(*container));
        EXPECT_EQ(unpacked.Systems.size(), container->Systems().size());
        const auto* const view = unpacked.TryGetComponent<ViewReferenceComponent>();
        // A container without a view has no reference component either, so both sides are null.
        EXPECT_EQ(view ? view->ViewReference.get() : nullptr, ViewOf(*container));
        // Predicates are compared in written form, so that their contents count and not their
        // addresses.
        if (const auto* const designed = container->GetComponent<PredicatesComponent>())
            EXPECT_EQ(foundation::WriteValue(unpacked.TryGetComponent<PredicatesComponent>()->Predicates),
                      foundation::WriteValue(designed->Predicates));
    }
}

TEST_F(EntityPacking, ARecordLoadsOverItsDesignersContainer) {
    const Entity* const filled = Finish(Runhost::GetEntityFromResolver(Packed(), true));
    // The source has no view, so this component can only come from the designers' container, while
    // the radius of 2.5 comes from the record.
    EXPECT_TRUE(filled->ContainsMask<ViewReferenceComponent>());
    EXPECT_EQ(filled->GetComponent<RadiusComponent>()->Radius, 2.5f);
    EXPECT_EQ(filled->GUID, source.GUID);
    // With false the record's radius does not reach the entity.
    EXPECT_FALSE(Finish(Runhost::GetEntityFromResolver(Packed(), false))->ContainsMask<RadiusComponent>());

    const Runhost::Actor* const actor = Finish(GetActorFromResolver(Packed()));
    EXPECT_EQ(actor->GetVOSKComponent<RadiusComponent>()->Radius, 2.5f);
}

TEST_F(EntityPacking, AContainerThatCannotBeLoadedLeavesNoEntity) {
    source.GetComponent<ActorContainerID>()->ID = "Gone";
    EXPECT_ANY_THROW(Finish(Runhost::GetEntityFromResolver(Packed(), true)));
    // Only living entities count.
    EXPECT_EQ(source.World->GetEntity([](const Entity& entity) { return entity.IsAlive && entity.ID == "Gone"; }),
              nullptr);

    source.RemoveComponent<ActorContainerID>();
    // With no container named there is nothing to load, which gives null and not an exception.
    EXPECT_EQ(Finish(Runhost::GetEntityFromResolver(Packed(), true)), nullptr);
}

}   // namespace
