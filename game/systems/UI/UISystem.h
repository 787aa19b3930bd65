// The UI manager. A window is an entity, made from the view that its blueprint names and destroyed when it is hidden.
//
// A blueprint is loaded together with its view, so a window opens within the call that shows it, unless the manager is
// busy. Commands that arrive while it is busy are carried out later, in the order in which they were sent.
#pragma once

#include "Scripts/Commands/UI.h"
#include "Scripts/Components/UI/UIBluePrint.h"
#include "foundation/Task.h"
#include "framework/core/Injected.h"
#include "framework/core/World.h"
#include "framework/core/collections/VOSKPooledArray.h"
#include "framework/engine-binding/assets/AssetService.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"

#include <cstdint>
#include <deque>
#include <functional>
#include <string_view>
#include <vector>

namespace Systems {

struct ShowUIOptions {
    bool isMultiple = false;             // open another instance even if the window is open already
    std::int32_t additionalCanvas = 0;   // by default the canvas that the blueprint names
    bool needInit = true;                // otherwise the caller initialises the entity
    bool ispoolable = false;
    bool isLocked = true;   // wait until the manager is free, and keep it busy meanwhile
};

/// [UI] Shows and hides windows and groups of windows, and places them on their canvases.
class UISystem final : public SystemOf<UISystem, BaseSystem, IGlobalStart, IReactGlobalCommand<ShowUICommand>,
                                       IReactGlobalCommand<HideUICommand>, IReactGlobalCommand<UIGroupCommand>,
                                       IReactGlobalCommand<CanvasReadyCommand>,
                                       IRequestProvider<foundation::Task<Entity*>, ShowUICommand>> {
    template <class T = void> using Task = foundation::Task<T>;

public:
    static constexpr std::string_view Features[] = {"UIManager"};
    static constexpr std::string_view UIBluePrints = "UIBluePrints";   // the asset label

    void InitSystem() override;
    void GlobalStart() override;
    void CommandGlobalReact(const ShowUICommand& command) override;
    void CommandGlobalReact(const HideUICommand& command) override;
    void CommandGlobalReact(const UIGroupCommand& command) override;
    void CommandGlobalReact(const CanvasReadyCommand&) override;
    Task<Entity*> Request(const ShowUICommand& command) override;

    // Gives the window's entity. Unlike the command, this neither sorts the window nor tells it that it is shown, and
    // it throws for an unknown window or canvas.
    Task<Entity*> ShowUI(std::int32_t uiType, ShowUIOptions options = {});
    // Also tells the window that it is shown, and then sends it the context.
    template <class T> Task<Entity*> ShowUI(T context, std::int32_t uiType, ShowUIOptions options = {}) {
        Entity* const window = co_await ShowUI(uiType, options);
        window->Command(ShowUICommand{});
        window->Command(context);
        co_return window;
    }

    // Opens the group's missing windows and hides every window outside the group.
    Task<> ShowUIGroup(UIGroupCommand command);
    template <class T> Task<> ShowUIGroup(UIGroupCommand command, T contextCommand) {
        const Ref<UISystem> self = this;
        co_await ShowUIGroup(command);
        SendContextToGroup(command.UIGroup, contextCommand);
    }
    Helpers::VOSKPooledArray<Entity*> GetGroup(std::int32_t groupID);   // its open windows, one for each blueprint
    template <class T> void SendContextToGroup(std::int32_t groupID, const T& command) {
        for (Entity* const window : GetGroup(groupID)) window->Command(command);
    }

    const UIBluePrint* GetUIBluePrint(std::int32_t uiType) const;
    Entity* TryGetFromCurrentUI(std::int32_t uiType);   // the first open window of this type, or null

private:
    class BusyLock;

    Task<> LoadBluePrints();
    void TakeMainCanvas();
    void FinishStartUp();

    Task<> WaitUntilFree();
    void WhenFree(std::function<void()> command);
    Task<> RunWaitingCommands();

    void Show(const ShowUICommand& command);
    Task<Entity*> ShowOnRequest(ShowUICommand command);
    void HideGroup(std::int32_t groupID);
    std::vector<Entity*> OpenWindows();
    void DestroyHidden(std::int32_t uiType);

    SceneObject* FindCanvas(std::int32_t canvasId) const;
    Entity& Spawn(const UIBluePrint& bluePrint, SceneObject* canvas, bool needInit);
    Entity& SpawnFromPool(const UIBluePrint& bluePrint, SceneObject* canvas);

    Single<AssetService> assetService{this};
    Single<PoolingSystem> poolingSystem{this};
    EntitiesFilter* uiCurrents = nullptr;
    Handle<SceneObject> mainCanvas;
    std::vector<const UIBluePrint*> uIBluePrints;
    std::deque<std::function<void()>> waitingCommands;   // a command stays at the front while it runs
    bool isReady = false;                                // the main canvas is known
    bool isLoaded = false;                               // the blueprints are loaded
};

}   // namespace Systems
