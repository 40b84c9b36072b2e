#pragma once

#include "core/framework/AGameCommand.h"

namespace tarvello {

class IGameManager;
struct GameLoadingModel;
struct InitFlyingPanelSignal;
struct PostLoadingActionsCompleteSignal;
struct ShowWindowSignal;
struct UIFilter;

// The application's own steps between the loader's hiding and the first click on the city.

class PostLoadingActionsBegin final : public AGameCommand {
public:
    void Execute() override;

private:
    Inject<GameLoadingModel> jGameLoadingModel{this};
};

class PostLoadingActionShowHUD final : public AGameCommand {
public:
    void Execute() override;

private:
    Inject<UIFilter> jUIFilter{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<InitFlyingPanelSignal> jInitFlyingPanelSignal{this};
};

/// Resumes the buildings' timers and opens the city to input.
class PostLoadingActionsComplete final : public AGameCommand {
public:
    void Execute() override;

private:
    Inject<IGameManager> jGameManager{this};
    Inject<GameLoadingModel> jGameLoadingModel{this};
    Inject<PostLoadingActionsCompleteSignal> jPostLoadingActionsCompleteSignal{this};
};

}  // namespace tarvello
