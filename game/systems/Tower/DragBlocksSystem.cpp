/*
 * Carries a tower block from press to release. A press on a block in the column fills
 * draggedBlock; while the input is held, the view follows the pointer and the block trades places
 * with the one pointed at; the release sells it or leaves it in its latest place. Every way out
 * goes through EndDragging, which restores the views and tells the rest of the world. The order of
 * blocksHolder->Blocks is the order of the column, and RedrawTowerBlockCommand follows each change
 * to it.
 */
#include "game/systems/Tower/DragBlocksSystem.h"

#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/Tower.h"
#include "Scripts/Commands/Tutorial.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Tower/Views/TowerBlockViewMonoComponent.h"
#include "Scripts/Components/Tower/Views/TowerWeaponViewMonoComponent.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/input/InputActions.h"
#include "engine/physics/Physics.h"
#include "framework/core/World.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/physics/CollisionProvider.h"
#include "game/systems/Economy/PlayerGold.h"
#include "game/systems/Economy/TowerGoods.h"
#include "game/systems/Input/Pointer.h"
#include "game/systems/Services/BattleAnalytics.h"

#include <algorithm>
#include <utility>

namespace Systems {

namespace {

TowerBlockViewMonoComponent* ViewOf(const Entity& block) {
    const Runhost::Actor* const actor = AsActor(block);
    return actor ? actor->TryGetComponent<TowerBlockViewMonoComponent>(true) : nullptr;
}

// Each link may be absent: a block without a weapon, a weapon that is gone, or one without an
// actor gives null.
TowerWeaponViewMonoComponent* WeaponViewOf(const Entity& block) {
    const auto* const current = block.GetComponent<CurrentWeaponComponent>();
    const Entity* const weapon = current ? current->Weapon.Get() : nullptr;
    const Runhost::Actor* const actor = weapon ? AsActor(*weapon) : nullptr;
    return actor ? actor->TryGetComponent<TowerWeaponViewMonoComponent>(true) : nullptr;
}

// Both ends are excluded, so a pointer exactly on the seam of two blocks is in neither. With
// bottom 2 and height 1, 2.5 is inside, but 2 and 3 are not.
bool Spans(float bottom, float height, float y) { return bottom < y && y < bottom + height; }

}   // namespace

// ---- picking up ------------------------------------------------------------------------------------

// Only blocks in the column can be picked up: a sold one keeps its collider until the frame ends.
void DragBlocksSystem::CommandReact(const InputStartedCommand& command) {
    if (command.Index != Identifiers::Fire || IsPointerOverUI(*Owner->World)) return;
    const Collider* const hit = Physics::Current().FindAt(PointerInWorld(*Owner->World), contactFilter->Filter2D);
    const Runhost::Actor* const actor = hit ? TryGetActorFromCollision(*hit) : nullptr;
    Entity* const block = actor ? actor->Entity() : nullptr;
    // The block is null when the press hit no actor, and it must not get past this line, since the
    // next one dereferences it.
    if (PlaceInTower(block) < 0) return;
    // The hero's block stays where it is, and a block without a view is refused because
    // StartDragging dereferences the view.
    if (!block->ContainsMask<HeroTagComponent>() && ViewOf(*block)) StartDragging(*block);
}

// Needs a block that has a view. The scale, sorting layers and highlights set here are undone by
// ResetToDefault when the drag ends.
void DragBlocksSystem::StartDragging(Entity& block) {
    draggedBlock = &block;
    TowerBlockViewMonoComponent& view = *ViewOf(block);
    view.GetTransform().SetLocalScale(settings->Scale);
    view.SetSortingLayer(settings->layer, settings->SortingOrder);
    view.ShowSelection(true);
    view.ShowOutline(true);
    if (auto* const weapon = WeaponViewOf(block))
        weapon->SetSortingLayer(settings->layer, settings->ChildrenSortingOrder);
    Owner->World->Command(StartDraggingTowerBlockCommand{&block});
    Owner->World->Command(ShowTutorialSelectorCommand{Identifiers::MoveBlocksTutorial, false});
}

// ---- reordering ------------------------------------------------------------------------------------

void DragBlocksSystem::CommandReact(const InputCommand& command) {
    // The Entity field tells whether a drag is under way, even if the block has died since; Get
    // tells whether the block still lives.
    if (command.Index != Identifiers::Fire || !draggedBlock.Entity) return;
    Entity* const block = draggedBlock.Get();
    if (!block) return EndDragging(false);   // the block was destroyed during the drag
    const glm::vec2 pointer = PointerInWorld(*Owner->World);
    const bool isForSale = IsOverSellArea(pointer);
    // Called on every held input, but it acts only when the pointer crosses the edge of the sell
    // area. Over that area the order is left alone, so passing other blocks on the way does not
    // shuffle them.
    KeepPlace(*block, !isForSale);
    if (!isForSale) ReorderBlocks(*block, pointer.y);
    if (auto* const view = ViewOf(*block)) view->GetTransform().SetPosition({pointer, 0});
}

// The gap that the block has left in the column closes over the sell area, and opens again beside it.
void DragBlocksSystem::KeepPlace(Entity& block, bool isKept) {
    // The exchange stores the new value and returns the old one; if they are equal there is
    // nothing to redraw.
    if (std::exchange(block.GetOrAddComponent<TowerBlockViewInfoComponent>().HasPlace, isKept) == isKept) return;
    if (auto* const view = ViewOf(block)) view->ShowOutline(isKept);
    Owner->World->Command(RedrawTowerBlockCommand{});
}

void DragBlocksSystem::ReorderBlocks(Entity& dragged, float pointerY) {
    auto& blocks = blocksHolder->Blocks;
    // The search compares living entities, so entries of destroyed blocks are passed over.
    const auto own = std::ranges::find(blocks, &dragged, &AliveEntity::Get);
    const auto isPointedAt = [&](const AliveEntity& entry) {
        const Entity* const block = entry.Get();
        return block && block != &dragged && Spans(GetPosition(*block).y, HeightOf(*block), pointerY);
    };
    const auto other = std::ranges::find_if(blocks, isPointedAt);
    if (own == blocks.end() || other == blocks.end()) return;

    // A taller block may still lie under the pointer after the swap, and the two would then swap in every frame.
    const float otherHeight = HeightOf(*other->Get());
    // Finds where the other block would lie after the swap. If it comes later in the column, it
    // takes over the dragged block's bottom. If it comes earlier, everything above it shifts by
    // the difference in height: with the other at 0 to 3 and the dragged block at 3 to 4, its new
    // bottom is 3 + 1 - 3 = 1.
    const float newBottom = GetPosition(dragged).y + (other < own ? HeightOf(dragged) - otherHeight : 0);
    // In that example a pointer at 2 would still be within 1 to 4, so nothing happens; at 0.5 it
    // is outside and the blocks swap.
    if (!Spans(newBottom, otherHeight, pointerY)) SwapBlocks(*own, *other);
}

void DragBlocksSystem::SwapBlocks(AliveEntity& dragged, AliveEntity& other) {
    // Both references are entries of the holder's list, so swapping their contents reorders the
    // column itself.
    std::swap(dragged, other);
    if (auto* const lessons = Owner->World->GetSingleComponent<PlayerTutorialProgressComponent>())
        lessons->IsPlayerMovedBlockFirstTime = true;
    Owner->World->Command(RedrawTowerBlockCommand{});
}

// ---- dropping --------------------------------------------------------------------------------------

bool DragBlocksSystem::IsOverSellArea(glm::vec2 pointer) const {
    const auto* const sellArea = Owner->World->GetSingleComponent<SellAreaInfoComponent>();
    return sellArea && sellArea->IsInside(pointer);
}

void DragBlocksSystem::CommandReact(const InputEndedCommand& command) {
    if (command.Index != Identifiers::Fire || !draggedBlock.Entity) return;
    // A lost input is not a release by the player, so it never sells, even over the sell area.
    if (command.Context && command.Context->IsLost()) return EndDragging(false);
    EndDragging(IsOverSellArea(PointerInWorld(*Owner->World)));
}

void DragBlocksSystem::EndDragging(bool isSold) {
    // The field is emptied before any command goes out, so a nested call to EndDragging finds
    // nothing held and returns. The same check covers a battle that begins while nothing is
    // dragged.
    const AliveEntity held = std::exchange(draggedBlock, {});
    if (!held.Entity) return;
    if (Entity* const block = held.Get()) {
        // The drag may end without a sale while the pointer is over the sell area, where the gap
        // was closed; this opens it again.
        if (!isSold) KeepPlace(*block, true);
        if (auto* const view = ViewOf(*block)) view->ResetToDefault();
        if (auto* const weapon = WeaponViewOf(*block))
            weapon->ResetToDefault();   // also before a sale, since the view returns to its pool
        if (isSold) {
            // The event comes before the sale because it reports the block's place and the tower's
            // health, and both are read from the column that Sell takes the block out of.
            SendDeleteBoxEvent(*block);
            Sell(*block);
        }
    }
    // Sent even if the block died during the drag, because listeners such as the sell button leave
    // their dragging look on this command.
    Owner->World->Command(EndDraggingTowerBlockCommand{held.Entity});
    Owner->World->Command(ShowTutorialSelectorCommand{Identifiers::MoveBlocksTutorial, true});
    Owner->World->Command(SaveCommand{});
}

void DragBlocksSystem::SendDeleteBoxEvent(const Entity& block) const {
    const auto* const health = block.GetComponent<HealthComponent>();
    Owner->World->Command(AnalyticsEventCommand{.EventName = "delete_box",
                                                .Parameters = {{"tab_name", "battle"},
                                                               {"box_number", PlaceInTower(&block)},
                                                               {"box_hp", health ? health->Value() : 0.0f},
                                                               {"tower_hp", blocksHolder->GetTowerHp()},
                                                               {"energy_level", EnergyLevel()}}});
}

void DragBlocksSystem::Sell(Entity& block) {
    // This is the same counter that the sell button shows during the drag, so the price paid
    // matches the price shown.
    GiveGold(block.GetOrAddComponent<CountersHolderComponent>().GetOrAddIntCounter(Identifiers::SellCost).Value());
    // The block's reference is cleared before the weapon is marked for destruction, so the block
    // no longer leads to it during the rest of the frame.
    if (auto* const current = block.GetComponent<CurrentWeaponComponent>())
        if (Entity* const weapon = std::exchange(current->Weapon, {}).Get()) VOSKDestroyEndOfFrame(*weapon);
    // The block leaves the column at once although its entity lasts until the frame ends, so the
    // redraw below already closes the gap.
    blocksHolder->RemoveBlock(block);
    VOSKDestroyEndOfFrame(block);
    Owner->World->Command(RedrawTowerBlockCommand{});
}

}   // namespace Systems
