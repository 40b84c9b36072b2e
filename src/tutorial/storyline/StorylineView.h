#pragma once

#include "core/framework/Views.h"
#include "platform/object/Signal.h"

namespace tarvello {

class Button;
class Camera;
class IGameCamera;
class IKivoAnalytics;
class StorylineScene;

/// Nothing dispatches it.
struct SignalStartPlayingStoryline : Signal<> {};
struct SignalOnStorylineCompleted : Signal<> {};

/// The intro film, seen through a camera of its own in place of the city's. It plays once, and destroys itself.
/// Nothing starts it.
class StorylineView final : public AView {
public:
    void Describe(Fields& fields) override;

    void PlayStory();
    void SkipStory();

private:
    void PlayScene();
    void OnSceneCompleted(StorylineScene& scene);
    void Finish();

    Inject<IGameCamera> jGameCamera{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<SignalOnStorylineCompleted> jSignalOnStorylineCompleted{this};

    Ref<Camera> _storyCamera;
    float _tabledCameraSize = 5;  // On a 4:3 screen.
    float _phoneCameraSize = 5;
    std::vector<Ref<StorylineScene>> _scenesList;
    Ref<Button> _skipStorylineButton;

    size_t _currentScene = 0;
    Scope _whilePlaying;
};

/// The view needs nothing of its mediator.
class StorylineMediator final : public AMediator<StorylineView> {};

}  // namespace tarvello
