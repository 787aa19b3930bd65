/*
 * Opens, hides and finds the game's windows. Until the blueprints are loaded and the canvas is
 * ready, UIBusyTagComponent on the owner holds requests back. Global commands pass through the
 * queue of WhenFree and run in order, while Request and ShowUI hand a Task to callers that need
 * the window itself. Unless several windows of a type are allowed, both ways look for an open one
 * before they spawn another. A group show holds a BusyLock until its windows are open and the
 * others have been told to hide.
 */
#include "game/systems/UI/UISystem.h"

#include "Scripts/Components/UI/CanvasComponents.h"
#include "foundation/Log.h"
#include "framework/core/async/Jobs.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "game/systems/UI/HideUISystem.h"

#include <exception>
#include <optional>
#include <stdexcept>
#include <string>

namespace Systems {

using foundation::Task;

namespace {

bool IsInGroup(const Entity& window, std::int32_t groupID) {
    const auto* const groups = window.GetComponent<UIGroupTagComponent>();
    return groups && groups->IsHaveGroupIndex(groupID);
}

// Moves the window up from the bottom of its canvas, until the next window above has at least its priority.
void SortByPriority(Entity& window) {
    const auto* const own = window.GetComponent<UIPriorityIndexComponent>();
    const Actor* const actor = AsActor(window);
    if (!own || !actor || !actor->Object().Parent()) return;

    SceneObject& view = actor->Object();
    // From the bottom the window climbs one place at a time. With priority 5 among siblings of 1,
    // 3 and 7 it passes 1 and 3, and stops at index 2 below the 7.
    view.SetSiblingIndex(0);
    const auto& siblings = view.Parent()->Children();
    for (std::size_t index = 1; index < siblings.size(); ++index) {
        const Actor* const other = siblings[index]->Get<Actor>();
        // A child without a living actor does not stop the climb; the next move passes it too.
        if (!IsAlive(other)) continue;
        const auto* const priority = other->GetVOSKComponent<UIPriorityIndexComponent>();
        // An equal priority stops the window as well, so it ends below its equals. A sibling
        // without a priority is passed.
        if (priority && priority->Priority >= own->Priority) return;
        view.SetSiblingIndex(index);
    }
}

}   // namespace

// Keeps the manager busy for the length of a scope, however that scope ends.
class UISystem::BusyLock {
public:
    // The tag is not counted: the first lock to end removes it for all, so locks must not overlap.
    // Callers wait for WaitUntilFree before they take one.
    explicit BusyLock(Entity& manager) : manager(&manager) { manager.GetOrAddComponent<UIBusyTagComponent>(); }
    BusyLock(const BusyLock&) = delete;
    ~BusyLock() {
        // The manager may have been destroyed while the coroutine that holds the lock was
        // suspended.
        if (manager.IsAlive()) manager.Entity->RemoveComponent<UIBusyTagComponent>();
    }

private:
    const AliveEntity manager;
};

// ---- start-up ---------------------------------------------------------------------------------------

void UISystem::InitSystem() {
    uiCurrents = &Owner->World->GetFilter<UITagComponent>();
    // Busy from the start, so that commands sent during loading wait in the queue instead of
    // finding no blueprint.
    Owner->GetOrAddComponent<UIBusyTagComponent>();
    LoadBluePrints().Forget();
}

Task<> UISystem::LoadBluePrints() {
    // The reference keeps this system in memory across the awaits, so that IsDisposed can still be
    // read after them.
    const Ref<UISystem> self = this;
    std::vector<Task<UIBluePrint*>> loads;
    // All assets are requested before the first is awaited. The list keeps the order of the names,
    // whichever load ends first.
    for (const std::string& name : Assets::Current().Names(UIBluePrint::folder, UIBluePrints))
        loads.push_back(assetService->GetAsset<UIBluePrint>(name));
    for (Task<UIBluePrint*>& load : loads) {
        try {
            uIBluePrints.push_back(co_await load);
        } catch (...) {
            foundation::Log::CurrentException("UISystem");   // the other windows still work
        }
    }
    // The owner must not be touched once the system has been disposed during the load.
    if (IsDisposed) co_return;
    isLoaded = true;
    FinishStartUp();
}

void UISystem::GlobalStart() {
    TakeMainCanvas();
    // With no canvas yet, readiness is left to CanvasReadyCommand.
    if (mainCanvas) isReady = true;
}

void UISystem::CommandGlobalReact(const CanvasReadyCommand&) {
    TakeMainCanvas();
    isReady = true;
    FinishStartUp();
}

void UISystem::TakeMainCanvas() {
    const auto* const tag = Owner->World->GetSingleComponent<MainCanvasTagComponent>();
    if (tag && tag->Actor) mainCanvas = &tag->Actor->Object();
}

void UISystem::FinishStartUp() {
    // Both conditions are needed: with the blueprints loaded but no canvas ready, the tag stays
    // and the queue goes on waiting.
    if (isReady && isLoaded) Owner->RemoveComponent<UIBusyTagComponent>();
}

// ---- waiting for the manager ------------------------------------------------------------------------

// Throws if the manager ends meanwhile, so that callers need not test it.
Task<> UISystem::WaitUntilFree() {
    const Ref<UISystem> self = this;
    if (Owner->ContainsMask<UIBusyTagComponent>()) co_await RunJob(WaitRemove<UIBusyTagComponent>{Owner});
    if (IsDisposed) throw std::runtime_error("the UI manager has ended");
}

void UISystem::WhenFree(std::function<void()> command) {
    waitingCommands.push_back(std::move(command));
    // Only the first entry starts the loop. A size above 1 means that a loop is already running
    // and will reach the new command.
    if (waitingCommands.size() == 1) RunWaitingCommands().Forget();
}

Task<> UISystem::RunWaitingCommands() {
    const Ref<UISystem> self = this;
    // A command is popped after it has run, so one that it queues itself sees a size of 2 and
    // starts no second loop.
    for (; !waitingCommands.empty(); waitingCommands.pop_front()) {
        // Waits anew before each command, as the one before may have left the manager busy. If the
        // manager ends, the exception leaves the loop and the remaining commands do not run.
        co_await WaitUntilFree();
        try {
            waitingCommands.front()();
        } catch (...) {
            foundation::Log::CurrentException("UISystem");
        }
    }
}

// ---- single windows ---------------------------------------------------------------------------------

void UISystem::CommandGlobalReact(const ShowUICommand& command) {
    WhenFree([this, command] { Show(command); });
}

void UISystem::Show(const ShowUICommand& command) {
    // An open window gets the whole command and its callback at once, instead of a second copy
    // being spawned. MultyView skips this look-up.
    if (Entity* const open = command.MultyView ? nullptr : TryGetFromCurrentUI(command.UIViewType)) {
        open->Command(command);
        if (command.OnUILoad) command.OnUILoad(*open);
        return;
    }
    const UIBluePrint* const bluePrint = GetUIBluePrint(command.UIViewType);
    if (!bluePrint) return;

    SceneObject* const canvas = FindCanvas(bluePrint->AdditionalCanvasIdentifier);
    // A missing additional canvas falls back to the main one here, whereas ShowUI throws in that
    // case.
    Entity& window = Spawn(*bluePrint, canvas ? canvas : mainCanvas.get(), true);
    window.Command(ShowUICommand{});
    if (command.OnUILoad) command.OnUILoad(window);
    // Sorted last, when the window has its parent and its components.
    SortByPriority(window);
}

void UISystem::CommandGlobalReact(const HideUICommand& command) {
    // The window is looked up when the command's turn comes, so a hide sent right after a show
    // finds the window which that show opened.
    WhenFree([this, command] {
        if (Entity* const window = TryGetFromCurrentUI(command.UIViewType)) window->Command(command);
    });
}

Task<Entity*> UISystem::Request(const ShowUICommand& command) { return ShowOnRequest(command); }

// The command is taken by value, because the caller's object may be gone when the coroutine
// resumes. ShowUI throws rather than returning null, so the window can be used directly.
Task<Entity*> UISystem::ShowOnRequest(ShowUICommand command) {
    Entity* const window = co_await ShowUI(command.UIViewType, {.isMultiple = command.MultyView});
    window->Command(command);
    co_return window;
}

Task<Entity*> UISystem::ShowUI(std::int32_t uiType, ShowUIOptions options) {
    const Ref<UISystem> self = this;
    const auto openWindow = [&] { return options.isMultiple ? nullptr : TryGetFromCurrentUI(uiType); };
    std::optional<BusyLock> lock;
    // An open window is returned without waiting, even while the manager is busy.
    if (options.isLocked && !openWindow()) {
        co_await WaitUntilFree();
        // Held in an optional outside this block, so that the lock lasts until the window has been
        // spawned.
        lock.emplace(*Owner);
    }
    if (Entity* const window = openWindow()) co_return window;   // it may also have opened during the wait

    const UIBluePrint* const bluePrint = GetUIBluePrint(uiType);
    if (!bluePrint) throw std::runtime_error("we dont have blue print for this ui " + std::to_string(uiType));
    // An id of 0 in the options means the blueprint's own canvas, so the options cannot move a
    // window from an additional canvas to the main one.
    const std::int32_t canvasId =
        options.additionalCanvas ? options.additionalCanvas : bluePrint->AdditionalCanvasIdentifier.Id;
    SceneObject* const canvas = FindCanvas(canvasId);
    if (canvasId && !canvas) throw std::runtime_error("We dont have additional canvas " + std::to_string(canvasId));

    // The pooled way does not read needInit; SpawnFromPool calls Init in any case.
    co_return options.ispoolable ? &SpawnFromPool(*bluePrint, canvas) : &Spawn(*bluePrint, canvas, options.needInit);
}

// ---- groups -----------------------------------------------------------------------------------------

void UISystem::CommandGlobalReact(const UIGroupCommand& command) {
    WhenFree([this, command] {
        if (command.Show)
            ShowUIGroup(command).Forget();
        else
            HideGroup(command.UIGroup);
    });
}

Task<> UISystem::ShowUIGroup(UIGroupCommand command) {
    const Ref<UISystem> self = this;
    co_await WaitUntilFree();
    // Keeps queued commands and locked ShowUI calls out until the group has been shown or has
    // failed.
    const BusyLock lock(*Owner);

    // Members that are already open are shown again first; the loop below skips their blueprints.
    for (Entity* const window : OpenWindows())
        if (IsInGroup(*window, command.UIGroup)) window->Command(ShowUICommand{});

    // Held as AliveEntity, since a window can end while the later ones are still being opened.
    std::vector<AliveEntity> opened;
    std::exception_ptr failure;   // the first one; it ends the show only after the group's other windows have opened
    for (const UIBluePrint* const bluePrint : uIBluePrints) {
        if (!bluePrint->Groups.IsHaveGroupIndex(command.UIGroup) || TryGetFromCurrentUI(bluePrint->UIType)) continue;
        try {
            // The lock is already held here. With isLocked the call would wait for a tag that this
            // very method removes only at its end.
            opened.push_back(co_await ShowUI(bluePrint->UIType, {.isLocked = false}));
        } catch (...) {
            if (!failure) failure = std::current_exception();
        }
    }
    // The new windows get their show command together, once the last of them has been opened.
    for (const AliveEntity& window : opened)
        if (window.IsAlive()) window.Entity->Command(ShowUICommand{});
    // Thrown before the callback and before the hiding, so after a failure the windows outside the
    // group stay open.
    if (failure) std::rethrow_exception(failure);
    if (command.OnLoadUI) command.OnLoadUI();

    // Hidden last, so that the old windows stay until the new ones are there.
    for (Entity* const window : OpenWindows())
        if (!IsInGroup(*window, command.UIGroup)) window->Command(HideUICommand{});
}

void UISystem::HideGroup(std::int32_t groupID) {
    for (Entity* const window : OpenWindows())
        if (IsInGroup(*window, groupID)) window->Command(HideUICommand{});
}

// Membership comes from the blueprints here, not from the windows' own tags. Each blueprint adds
// at most one window, so their count is enough room.
Helpers::VOSKPooledArray<Entity*> UISystem::GetGroup(std::int32_t groupID) {
    auto members = Helpers::VOSKPooledArray<Entity*>::GetArray(static_cast<int>(uIBluePrints.size()));
    for (const UIBluePrint* const bluePrint : uIBluePrints)
        if (bluePrint->Groups.IsHaveGroupIndex(groupID))
            if (Entity* const window = TryGetFromCurrentUI(bluePrint->UIType)) members.Add(window);
    return members;
}

// ---- look-ups ---------------------------------------------------------------------------------------

const UIBluePrint* UISystem::GetUIBluePrint(std::int32_t uiType) const {
    for (const UIBluePrint* const bluePrint : uIBluePrints)
        if (bluePrint->UIType == uiType) return bluePrint;
    return nullptr;
}

// With several windows of one type open, the first in the filter is returned.
Entity* UISystem::TryGetFromCurrentUI(std::int32_t uiType) {
    for (Entity* const window : OpenWindows())
        if (window->GetComponent<UITagComponent>()->ViewType == uiType) return window;
    return nullptr;
}

// A window that was opened in this frame counts. One that was hidden in this frame does not, although it still lives.
std::vector<Entity*> UISystem::OpenWindows() {
    // The filter shows the last frame's state. The refresh also makes sure that each window in it
    // still has its UITagComponent, which callers read without a test.
    uiCurrents->ForceUpdateFilter();
    std::vector<Entity*> open;
    for (Entity& window : *uiCurrents)
        if (!IsHiding(window)) open.push_back(&window);
    return open;
}

// A hidden window would live to the end of the frame, and keep its world singles and its marks on other entities from
// the window that replaces it.
void UISystem::DestroyHidden(std::int32_t uiType) {
    uiCurrents->ForceUpdateFilter();
    // Collected first, because destroying a window inside the loop would change the filter being
    // walked. AliveEntity then skips a window that ended together with an earlier one.
    std::vector<AliveEntity> hidden;
    for (Entity& window : *uiCurrents)
        if (IsHiding(window) && window.GetComponent<UITagComponent>()->ViewType == uiType) hidden.emplace_back(&window);
    for (const AliveEntity& entry : hidden)
        if (Entity* const window = entry.Get()) foundation::Log::Guard(window->ID, [=] { window->VoskDestroy(); });
}

// Id 0 stands for the main canvas.
SceneObject* UISystem::FindCanvas(std::int32_t canvasId) const {
    if (canvasId == 0) return mainCanvas.get();
    const Actor* const canvas = FindAdditionalCanvas(*Owner->World, canvasId);
    return canvas ? &canvas->Object() : nullptr;
}

// ---- spawning ---------------------------------------------------------------------------------------

Entity& UISystem::Spawn(const UIBluePrint& bluePrint, SceneObject* canvas, bool needInit) {
    // Has to come before Instantiate, so that the hidden window has let go of its world singles
    // when the new one starts.
    DestroyHidden(bluePrint.UIType);
    SceneObject& view = assetService->GetContainer(*bluePrint.UIActor)->Instantiate(canvas);
    UIActor& actor = *view.Get<UIActor>();   // checked when the blueprint was read
    try {
        actor.Init(nullptr, needInit, true);
    } catch (...) {
        actor.Dispose();
        view.Destroy();   // a window without working buttons would cover the game for good
        throw;
    }
    // A window may end itself during Init, and then there is no entity to return.
    if (!actor.Entity()) throw std::runtime_error("the window " + view.Name() + " ended while it was opened");
    return *actor.Entity();
}

Entity& UISystem::SpawnFromPool(const UIBluePrint& bluePrint, SceneObject* canvas) {
    // Tested before DestroyHidden, so a blueprint that cannot be pooled changes nothing.
    if (!bluePrint.Container) throw std::runtime_error("the blueprint " + bluePrint.Name() + " names no Container");
    DestroyHidden(bluePrint.UIType);
    UIActor& actor = poolingSystem->TakeActor<UIActor>(*bluePrint.Container);
    // Keeps the position and scale relative to the parent, so the window takes its layout from the
    // new canvas instead of holding its old place in the world.
    actor.Object().SetParent(canvas, Keep::LocalPlacement);
    return actor.Entity()->Init();
}

}   // namespace Systems
