#pragma once

#include "platform/object/Callback.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Button;
class Image;
class Label;

/// What the stand-in ad networks show in place of a video: a countdown over the whole screen, which can be skipped.
class CountdownVideo final : public Component {
public:
    void Describe(Fields& fields) override;

    /// Says whether it was watched to its end. While one plays, no other starts and the answer is false.
    bool Play(Callback<bool> ended);

private:
    void OnUpdate() override;
    void End(bool wasWatched);

    Ref<Label> _secondsLabel;
    Ref<Image> _progress;
    Ref<Button> _skipButton;
    float _seconds = 5;

    float _elapsed = 0;
    Callback<bool> _ended;
};

}  // namespace tarvello
