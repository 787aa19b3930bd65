// Feeds bytes to the readers of packed data and of saves. The fuzzer and the tests of bad bytes both use it.
#pragma once

#include "Scripts/VOSKGenerated/Resolvers.h"
#include "engine/Engine.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/serialization/EntitySerializeExtentions.h"
#include "framework/core/serialization/ResolversMap.h"
#include "framework/core/serialization/ValueResolvers.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/containers/SerializeExtentions.h"
#include "game/strategies/graph/Strategy.h"
#include "tests/UnionTags.h"

namespace VOSKFramework::Core {

class Unpacker {
public:
    enum Reader : std::uint8_t { ofEntity, ofCustomRecord, ofUnion, ofFilter, ofSave, readerCount };

    // The first byte picks the reader. False if the reader refuses the rest with one of the errors that it may throw.
    bool Accepts(foundation::ByteSpan input) {
        if (input.empty()) return false;
        log.entries.clear();
        try {
            Read(static_cast<Reader>(input[0] % readerCount), input.subspan(1));
            return true;
        } catch (const foundation::DataError&) {
        } catch (const std::out_of_range&) {       // a custom record without a type code
        } catch (const std::invalid_argument&) {   // or with an unknown one
        }
        return false;
    }

    // Valid inputs: the game's containers, each record that has members, nested graphs, a filter and a save.
    std::vector<foundation::Bytes> Samples() const {
        std::vector<foundation::Bytes> samples;
        const auto add = [&](Reader reader, foundation::Bytes bytes) {
            bytes.insert(bytes.begin(), reader);
            samples.push_back(std::move(bytes));
        };
        for (const auto* container : engine::Assets::Current().LoadAll<Runhost::EntityContainer>())
            add(ofEntity, foundation::Pack(Runhost::GetEntityResolver(*container)));
        for (const ComponentMaskAndIndex* const type : listedComponents)
            if (unionTags.contains(type->Name) && !foundation::PackedMembers(type->Fields()).empty())
                add(ofUnion, PackAsUnion(ComponentRecord(*type)));
        add(ofCustomRecord, NestedGraphs());
        add(ofFilter, foundation::Pack(FilterMaskResolver{2}));
        Entity& player = Entity::Get("player");
        engine::Assets::Current().Load<Runhost::EntityContainer>("Player").Init(player);
        const std::string save = JSONEntityContainer().SerializeEntitySavebleOnly(player).Text();
        add(ofSave, {save.begin(), save.end()});
        player.Dispose();
        return samples;
    }

private:
    static void Read(Reader reader, foundation::ByteSpan bytes) {
        if (reader == ofEntity) {
            Entity& entity = GetEntityFromResolver(foundation::Unpack<EntityResolver>(bytes));
            foundation::Log::Guard(entity.ID, [&] { entity.Init(); });   // it may refuse to start, but never crash
            Discard(entity);
        } else if (reader == ofCustomRecord) {
            EntityManager::ResolversMap().Deserialize<ICustomResolved>(bytes);
        } else if (reader == ofUnion) {
            const ComponentRecord record = UnpackUnion(bytes);
            const foundation::Ref<BaseComponent> component = record.Type().Create();
            record.Out(*component);
            ComponentRecord(record.Type()).In(*component);
        } else if (reader == ofSave) {
            Entity& player = Entity::Get("player");
            JSONEntityContainer save;
            const bool isWhole = save.Parse(std::string(bytes.begin(), bytes.end())).empty();
            const bool isApplied = save.DeserializeToEntity(player).empty();
            JSONEntityContainer().SerializeEntitySavebleOnly(player).Text();
            Discard(player);
            if (!isWhole || !isApplied) throw foundation::DataError("the save is damaged");
        } else {
            Filter filter;
            foundation::Unpack<FilterMaskResolver>(bytes).Out(filter);
            filter.GetHashCode();
        }
    }

    // A system that was never bound may throw as it ends, which is no fault of the readers.
    static void Discard(Entity& entity) {
        foundation::Log::Guard(entity.ID, [&] { entity.Dispose(); });
        EntityManager::Default().EndFrame();
    }

    static foundation::Bytes NestedGraphs() {
        Strategies::Strategy graph;
        graph.ReadJson(foundation::Json::parse(R"({"nodes": {
            "start": {"type": "StartDecision", "values": {"startDecision": "test"}},
            "test": {"type": "IsHaveComponentNode",
                     "values": {"ComponentMask": "HealthComponent", "Positive": "wait", "Negative": "say"}},
            "wait": {"type": "WaitNode", "values": {"Next": "end"}},
            "say": {"type": "DebugDecision", "values": {"Next": "end"}},
            "end": "CompleteFinalNode"}})"),
                       foundation::Where("sample"));
        const ResolversMap& map = EntityManager::ResolversMap();
        foundation::Bytes node{0xca, 0xea, 0xe6, 0xb0, 0x91};   // a ChangeStrategyDecision around the graph
        foundation::PackWriter(node).Binary(map.SerializeCustom(graph));
        Strategies::Strategy outer;
        outer.nodes.push_back(map.Deserialize<Strategies::BaseDecisionNode>(node));
        return map.SerializeCustom(outer);
    }

    foundation::Log::Capture log;
    engine::Engine engine{{.assets = SOURCE_FOLDER "/assets", .size = {90, 160}}};
    EntityManager manager;
};

}   // namespace VOSKFramework::Core
