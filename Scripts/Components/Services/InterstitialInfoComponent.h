#pragma once

#include "framework/core/Component.h"

namespace Components {

class InterstitialInfoComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    int InterAdsShowed = 0;   // in this run
};

}   // namespace Components
