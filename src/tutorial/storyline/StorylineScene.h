#pragma once

#include "platform/object/Signal.h"
#include "platform/scene/Node.h"

namespace tarvello {

class Animator;
class Label;

/// What appears at a named event of a clip.
struct EventObjects {
    void Describe(Fields& fields);
    void SetShown(bool shown) const;

    std::string EventName;
    std::vector<Ref<Node>> AdditionalObjects;
    bool IsDisabledAfterComplete = false;  ///< They go again when that clip ends.
};

struct SceneAnimationsConfig {
    void Describe(Fields& fields);

    std::string AnimationName;
    float Delay = 0;  ///< Seconds after the clip before it.
    std::vector<tarvello::EventObjects> EventObjects;
};

struct StorylinePhraseText {
    void Describe(Fields& fields);

    Ref<tarvello::Label> Label;
    std::string Key;
};

/// One scene of the intro film: clips that play one after the other.
class StorylineScene final : public Component {
public:
    void Describe(Fields& fields) override;

    /// Throws when it has no clip.
    void Play();

    Signal<StorylineScene&> OnComplete;

private:
    void PlayClip();
    void OnClipEvent(const std::string& name);
    void OnClipEnded();

    Ref<Animator> _skeletonAnimation;
    std::vector<SceneAnimationsConfig> _animations;
    std::vector<StorylinePhraseText> _phraseTexts;

    size_t _currentClip = 0;
    Scope _whilePlaying;
};

}  // namespace tarvello
