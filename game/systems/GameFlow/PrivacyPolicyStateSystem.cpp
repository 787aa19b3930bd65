#include "game/systems/GameFlow/PrivacyPolicyStateSystem.h"

#include "framework/core/EntityManager.h"

namespace Systems {

void PrivacyPolicyStateSystem::ProcessState(std::int32_t, std::int32_t) {
    EntityManager::Command(AddLoadingProgressCommand{1});
    EndState();
}

}   // namespace Systems
