/*
 * Runs a timer on the screen and answers with true at its end or false on a skip. The node's
 * active state doubles as the sign that a video is playing.
 */
#include "social/ads/CountdownVideo.h"

#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Time.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(CountdownVideo);

void CountdownVideo::Describe(Fields& fields) {
    fields("SecondsLabel", _secondsLabel)("Progress", _progress)("SkipButton", _skipButton)("Seconds", _seconds);
}

bool CountdownVideo::Play(Callback<bool> ended) {
    if (GetNode().IsActive()) return false;
    _ended = std::move(ended);
    _elapsed = 0;
    GetNode().SetActive(true);
    _skipButton->OnClick.AddListener(WhileEnabled(), [this] { End(false); });
    return true;
}

void CountdownVideo::OnUpdate() {
    _elapsed += Time::Delta();
    _progress->SetFillAmount(_elapsed / _seconds);
    // Rounded up, so at 1.2 of 5 seconds the label says 4, while the bar is filled to 0.24.
    _secondsLabel->SetText(std::to_string(static_cast<int>(std::ceil(_seconds - _elapsed))));
    if (_elapsed >= _seconds) End(true);
}

void CountdownVideo::End(bool wasWatched) {
    GetNode().SetActive(false);
    // The callback is taken out before it runs and the node is already off, so it may call `Play`
    // again from inside.
    std::exchange(_ended, {})(wasWatched);
}

}  // namespace tarvello
