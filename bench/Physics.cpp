// A crowd pressed together: every body moves, and every one touches its neighbours.
#include "engine/physics/Physics.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"

#include <benchmark/benchmark.h>
#include <box2d/b2_body.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_polygon_shape.h>
#include <box2d/b2_world.h>

#include <filesystem>
#include <fstream>

using namespace engine;

namespace {

// Writes a temporary layer file in which the crowd meets itself, loads it and deletes it. Without
// that meeting the file would list no pair of layers to touch.
void LoadLayers() {
    const auto file = std::filesystem::temp_directory_path() / "bench-physics-layers.json";
    std::ofstream(file) << R"({"names": ["Nothing", "Crowd"], "meetings": {"Crowd": ["Crowd"]}})";
    Layers::Load(file);
    std::filesystem::remove(file);
}

constexpr int crowdSize = 350;
// Rows of 50, so 350 bodies fill seven rows. Index 120 is column 20 of row 2, at (12, 1.6).
glm::vec2 PlaceInCrowd(int index) { return {index % 50 * 0.6f, index / 50 * 0.8f}; }

template <class Shape> void StepWithACrowd(benchmark::State& state) {
    LoadLayers();
    Physics physics;
    Scene scene;
    std::vector<SceneObject*> crowd;
    for (int i = 0; i < crowdSize; ++i) {
        SceneObject& one = scene.Create("one");
        // Layer 1 is "Crowd", the second name in the file that LoadLayers writes.
        one.SetLayer(1);
        one.GetTransform().SetPosition({PlaceInCrowd(i), 0});
        one.Add<RigidBody>().SetKinematic(true);
        one.Add<Shape>().isTrigger = true;
        crowd.push_back(&one);
    }
    // The sign flips at every step, so each body moves every time, yet the crowd only swings by
    // 0.01 and keeps its overlaps.
    float shift = 0.01f;
    for (auto _ : state) {
        shift = -shift;
        for (SceneObject* one : crowd) {
            Transform& transform = one->GetTransform();
            transform.SetPosition(transform.Position() + glm::vec3(shift, 0, 0));
        }
        physics.Step();
    }
}

// For comparison: the same crowd as plain sensors of Box2D, which sees only dynamic ones touch.
void StepWithPlainSensors(benchmark::State& state) {
    b2World world({0, 0});
    // Resting bodies would otherwise fall asleep and drop out of the step's work.
    world.SetAllowSleeping(false);
    std::vector<b2Body*> crowd;
    b2PolygonShape box;
    // These are half extents, so each box is 1 wide and 1 high. With spacings of 0.6 and 0.8 it
    // overlaps its neighbours in the row and in the next one.
    box.SetAsBox(0.5f, 0.5f);
    b2FixtureDef sensor;
    sensor.shape = &box;
    // Sensors report overlaps but don't push, so the dynamic bodies stay in their places despite
    // being pressed together.
    sensor.isSensor = true;
    for (int i = 0; i < crowdSize; ++i) {
        b2BodyDef body;
        body.type = b2_dynamicBody;
        body.position.Set(PlaceInCrowd(i).x, PlaceInCrowd(i).y);
        crowd.push_back(world.CreateBody(&body));
        crowd.back()->CreateFixture(&sensor);
    }
    float shift = 0.01f;
    for (auto _ : state) {
        shift = -shift;
        for (b2Body* one : crowd) one->SetTransform(one->GetPosition() + b2Vec2(shift, 0), 0);
        // A sixtieth of a second with 8 velocity and 3 position iterations.
        world.Step(1 / 60.0f, 8, 3);
    }
}

}   // namespace

BENCHMARK(StepWithPlainSensors)->Unit(benchmark::kMillisecond);
// The shape is a template argument, so boxes and circles go through exactly the same steps.
BENCHMARK(StepWithACrowd<BoxCollider>)->Unit(benchmark::kMillisecond);
BENCHMARK(StepWithACrowd<CircleCollider>)->Unit(benchmark::kMillisecond);
