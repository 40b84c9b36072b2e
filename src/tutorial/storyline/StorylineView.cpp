/*
 * Plays the intro scenes in order with a camera of its own, then hands the screen back to the game
 * camera. Each finished scene leads to the next through OnSceneCompleted; the end of the list and
 * the skip button both lead to Finish.
 */
#include "tutorial/storyline/StorylineView.h"

#include "client/camera/IGameCamera.h"
#include "core/game/IKivoAnalytics.h"
#include "platform/canvas/controls/Button.h"
#include "platform/json/Fields.h"
#include "platform/render/Camera.h"
#include "platform/values/Numbers.h"
#include "tutorial/storyline/StorylineScene.h"

namespace tarvello {

REGISTER_COMPONENTS(StorylineView);

void StorylineView::Describe(Fields& fields) {
    fields("StoryCamera", _storyCamera)("TabledCameraSize", _tabledCameraSize)("PhoneCameraSize", _phoneCameraSize);
    fields("Scenes", _scenesList)("SkipButton", _skipStorylineButton);
}

void StorylineView::PlayStory() {
    // A screen of 1024 by 768 gives 1.333, rounded to 133, and takes the tablet size; 16:9 gives
    // 178 and takes the phone size.
    const bool isFourByThree = RoundToInt(_storyCamera->Aspect() * 100) == 133;
    _storyCamera->OrthographicSize = isFourByThree ? _tabledCameraSize : _phoneCameraSize;
    _storyCamera->GetNode().SetActive(true);
    jGameCamera->SetActive(false);

    _skipStorylineButton->OnClick.AddListener(_whilePlaying, this, &StorylineView::SkipStory);
    _currentScene = 0;
    PlayScene();
}

void StorylineView::SkipStory() {
    jKivoAnalytics->SkipIntroVideo();
    Finish();
}

void StorylineView::PlayScene() {
    // Also covers an empty list, which finishes at once.
    if (_currentScene == _scenesList.size()) return Finish();
    StorylineScene& scene = *_scenesList[_currentScene];
    scene.GetNode().SetActive(true);
    scene.OnComplete.AddListener(_whilePlaying, this, &StorylineView::OnSceneCompleted);
    scene.Play();
}

void StorylineView::OnSceneCompleted(StorylineScene& scene) {
    scene.GetNode().SetActive(false);
    scene.GetNode().Destroy();
    ++_currentScene;
    PlayScene();
}

// The listeners go first, so no scene or click can call back during the teardown. The game camera
// is on again before the signal is dispatched, and this node is destroyed last.
void StorylineView::Finish() {
    _whilePlaying.Reset();
    _storyCamera->GetNode().SetActive(false);
    jGameCamera->SetActive(true);
    jSignalOnStorylineCompleted->Dispatch();
    GetNode().Destroy();
}

}  // namespace tarvello
