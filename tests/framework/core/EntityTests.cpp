#include "framework/core/EntityManager.h"
#include "tests/framework/core/TestTypes.h"

#include <gtest/gtest.h>

using namespace VOSKFramework::Core;
using namespace Components;
using namespace Systems;
using namespace Commands;

namespace {

TEST(Entity, Works) {
    EntityManager manager;
    Entity& entity = Entity::Get("Enemy");
    entity.AddVoskSystem(new HealthSystem);
    entity.Init();
    entity.Command(HealCommand{5});
    EXPECT_EQ(entity.GetComponent<HealthComponent>()->Value, 15);
}

}  // namespace
