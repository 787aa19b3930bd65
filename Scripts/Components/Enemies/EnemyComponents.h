#pragma once

#include "framework/core/Component.h"

namespace Components {

class EnemyTagComponent final : public BaseComponent {};   // fortresses too

}   // namespace Components
