/*
 * Runs one hook over its members while those hooks may add or remove behaviours: additions wait
 * for the next run, and removals only blank their slots.
 */
#include "engine/scene/HookList.h"

#include "engine/scene/CallOrder.h"
#include "engine/scene/Scene.h"

#include <algorithm>
#include <utility>

namespace engine {

void HookList::Remove(const Behaviour& behaviour) {
    std::erase(newcomers, &behaviour);
    // Erasing here would shift the members under the index of a run in progress.
    std::ranges::replace(members, &behaviour, nullptr);
}

void HookList::Run(void (Behaviour::*hook)()) {
    std::erase(members, nullptr);
    for (Behaviour* newcomer : newcomers)
        members.insert(std::ranges::upper_bound(members, newcomer, IsCalledEarlier), newcomer);
    newcomers.clear();
    if (!std::exchange(isOrdered, true)) std::ranges::stable_sort(members, IsCalledEarlier);
    for (std::size_t i = 0; i < members.size(); ++i)
        if (Behaviour* behaviour = members[i]; behaviour && behaviour->IsActive())
            Scene::Call(*behaviour, [hook](Behaviour& one) { (one.*hook)(); });
}

}   // namespace engine
