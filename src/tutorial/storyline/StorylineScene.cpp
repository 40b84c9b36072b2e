/*
 * Plays the clips of one scene in turn and shows or hides scene objects as the animation reports
 * events. Play subscribes to the animator and starts clip 0; from then on OnClipEnded drives the
 * sequence until the last clip, when OnComplete is dispatched. All subscriptions and the timer
 * between clips hang on _whilePlaying, so resetting it stops everything.
 */
#include "tutorial/storyline/StorylineScene.h"

#include "client/localization/LocalizationMLS.h"
#include "platform/animation/Animator.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/ComponentClass.h"

namespace tarvello {

REGISTER_COMPONENTS(StorylineScene);

void EventObjects::Describe(Fields& fields) {
    fields("EventName", EventName)("AdditionalObjects", AdditionalObjects);
    fields("IsDisabledAfterComplete", IsDisabledAfterComplete);
}

void EventObjects::SetShown(bool shown) const {
    for (const Ref<Node>& object : AdditionalObjects) object->SetActive(shown);
}

void SceneAnimationsConfig::Describe(Fields& fields) {
    fields("AnimationName", AnimationName)("Delay", Delay)("EventObjects", EventObjects);
}

void StorylinePhraseText::Describe(Fields& fields) {
    fields("Label", Label)("Key", Key);
}

void StorylineScene::Describe(Fields& fields) {
    fields("SkeletonAnimation", _skeletonAnimation)("Animations", _animations)("PhraseTexts", _phraseTexts);
}

void StorylineScene::Play() {
    // Checked first, so a scene without clips throws before any text is set or listener added.
    if (_animations.empty()) throw std::out_of_range("Animations list is empty");
    for (const StorylinePhraseText& phrase : _phraseTexts) {
        if (phrase.Label) phrase.Label->SetText(LocalizationMLS::GetText(phrase.Key));
    }

    // Drops the listeners of an earlier run, so a second Play does not handle each event twice.
    _whilePlaying.Reset();
    _skeletonAnimation->OnEvent.AddListener(_whilePlaying, this, &StorylineScene::OnClipEvent);
    _skeletonAnimation->OnEnd.AddListener(_whilePlaying, this, &StorylineScene::OnClipEnded);
    _currentClip = 0;
    PlayClip();
}

void StorylineScene::PlayClip() {
    _skeletonAnimation->Play(_animations[_currentClip].AnimationName);
}

void StorylineScene::OnClipEvent(const std::string& name) {
    // Several entries may carry the same event name; all that match are shown.
    for (const EventObjects& objects : _animations[_currentClip].EventObjects) {
        if (objects.EventName == name) objects.SetShown(true);
    }
}

void StorylineScene::OnClipEnded() {
    for (const EventObjects& objects : _animations[_currentClip].EventObjects) {
        if (objects.IsDisabledAfterComplete) objects.SetShown(false);
    }
    if (_currentClip + 1 == _animations.size()) {
        // Reset comes before the dispatch, and nothing is touched after it, because a listener may
        // destroy this scene.
        _whilePlaying.Reset();
        return OnComplete.Dispatch(*this);
    }
    // The index moves on before the delay, which is that of the coming clip. With delays 5 and 2,
    // the second clip starts 2 seconds after the first ends; the 5 is never used, as Play starts
    // the first clip directly.
    After(_animations[++_currentClip].Delay, {_whilePlaying, this, &StorylineScene::PlayClip});
}

}  // namespace tarvello
