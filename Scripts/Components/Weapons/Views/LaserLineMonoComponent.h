// The view of a beam: a line, and sparks where it ends.
#pragma once

#include "Scripts/Components/Presentation/Views/VisualStyle.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/scene/Prefab.h"
#include "foundation/FieldTable.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"

#include <cstdint>
#include <vector>

namespace Components {

class LaserLineMonoComponent final : public BehaviourOf<LaserLineMonoComponent> {
public:
    static FieldTable Fields();
    void SetLinePositions(const glm::vec3& start, const glm::vec3& end);
    void ShowLine(bool show, std::int32_t visualStyle = 0);
    void SetLineThickness(float width) { lineRenderer->width = width; }

private:
    foundation::Needed<Link<LineRenderer>> lineRenderer;
    foundation::Needed<Link<ParticleRenderer>> hitEffect;
    std::vector<VisualStyleToScale> visualStyleToParticles;
};

/// [Weapon, Provider] Gives LaserAttackFxDrawSystem the line on a beam effect's view.
class LaserLineMonoComponentProviderComponent final : public EagerProviderComponent<LaserLineMonoComponent> {};

/// [Weapon, Provider] A second provider of a view's beam line, which no system of the game reads.
class LaserLineProviderComponent final : public BaseProviderComponent<LaserLineMonoComponent> {};

}   // namespace Components
