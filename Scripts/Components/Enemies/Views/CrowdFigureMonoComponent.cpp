/*
 * Gives a walker the look of its road line, then keeps its drawing order and shadow in step with
 * its height. SetPhysicsLayer picks the line's shift, tint and next skin, SetSortingOrder stores
 * the line's order, and OnLateFrame subtracts the walker's row from that order. The skin counters
 * are shared by all figures.
 */
#include "Scripts/Components/Enemies/Views/CrowdFigureMonoComponent.h"

#include "foundation/Fields.h"
#include "framework/core/components/SharedComponents.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace Components {

namespace {

constexpr float rowHeight = 1.2f;
constexpr int highestRow = 6;   // a road line owns this many sorting orders below its own
constexpr float highestWithShadow = 0.15f;

}   // namespace

FieldTable CrowdFigureMonoComponent::LineLook::Fields() {
    return foundation::TableOf<&LineLook::layer, &LineLook::shift, &LineLook::tint>();
}

FieldTable CrowdFigureMonoComponent::Fields() {
    return foundation::TableOf<&CrowdFigureMonoComponent::figure, &CrowdFigureMonoComponent::shadow,
                               &CrowdFigureMonoComponent::lines, &CrowdFigureMonoComponent::skins>();
}

void CrowdFigureMonoComponent::SetPhysicsLayer(int layer) {
    const auto line = std::ranges::find_if(lines, [&](const LineLook& look) { return look.layer == layer; });
    // A layer without a look, or a missing figure, leaves everything as it was.
    if (line == lines.end() || !figure) return;
    Shift(line->shift);
    figure->SetTint(line->tint);
    WearNextSkin(layer);
}

// The collider is on this object, and all that is seen or aimed at is below it.
void CrowdFigureMonoComponent::Shift(float newShift) {
    for (const auto& child : Object().Children()) {
        engine::Transform& transform = child->GetTransform();
        // Moves by the difference only, so repeated calls do not add up: going from 0.3 to 0.5
        // moves each child by 0.2.
        transform.SetLocalPosition(transform.LocalPosition() + glm::vec3(newShift - shift, 0, 0));
    }
    shift = newShift;
}

void CrowdFigureMonoComponent::WearNextSkin(int layer) {
    static std::array<std::size_t, engine::Layers::count> dealtOnLine{};
    if (skins.empty()) return;
    // One turn more than there are skins: with two skins the turns run 0, 1, 2, and turn 2 keeps
    // the plain look.
    const std::size_t turn = dealtOnLine[static_cast<std::size_t>(layer)]++ % (skins.size() + 1);
    if (turn == skins.size()) return;
    const Skin* const skin = figure->GetSkeleton().skins.Find(skins[turn]);
    if (!skin)
        return foundation::Log::Error(
            "the skeleton \"" + figure->GetSkeleton().Name() + "\" has no skin \"" + skins[turn] + "\"",
            Object().NameInLog());
    figure->SetSkin(*skin);
    figure->SetToSetupPose();
}

void CrowdFigureMonoComponent::OnStart() {
    actor = Object().Get<Runhost::Actor>();
    ground = GetTransform().Position().y;
}

void CrowdFigureMonoComponent::OnLateFrame() {
    const float y = GetTransform().Position().y;
    // The lowest height so far counts as the road, so the difference below is never negative.
    ground = std::min(ground, y);
    // A walker 2 above the ground gives 1.67, so row 2; one 10 above gives 8, capped to 6 to stay
    // within its line's orders.
    const int row = std::min(static_cast<int>(std::lround((y - ground) / rowHeight)), highestRow);
    if (figure) figure->SetSortingOrder(lineOrder - row);
    if (shadow) shadow->SetEnabled(y - ground < highestWithShadow && actor && IsAliveAndNotDead(actor->Entity()));
}

}   // namespace Components
