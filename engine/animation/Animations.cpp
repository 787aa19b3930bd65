#include "engine/animation/Animations.h"

#include "engine/animation/SkeletonAnimation.h"

#include <utility>

namespace engine {

Animations* Animations::current = nullptr;

Animations::Animations() : previous(std::exchange(current, this)) {}
Animations::~Animations() { current = previous; }

void Animations::Tick() {
    playing.ForEach([](SkeletonAnimation* one) {
        if (one->IsActive()) one->Advance();
    });
}

}   // namespace engine
