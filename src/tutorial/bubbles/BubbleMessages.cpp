/*
 * Shows timed text bubbles on nodes and uses them again. For each request the controller hides the
 * bubble running at that anchor, takes a hidden one of the right type or makes one, and hands it
 * the parameters. The bubble then sits under the anchor until its time is up or it is hidden, and
 * goes back under the controller's node.
 */
#include "tutorial/bubbles/BubbleMessages.h"

#include <algorithm>

#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Timers.h"

namespace tarvello {

REGISTER_COMPONENTS(BubbleMessageView, BubbleMessagesController);

void BubbleMessageView::Describe(Fields& fields) {
    fields("Message", _message)("Button", _button);
}

void BubbleMessageView::OnEnable() {
    // A copy is called, because the callback may lead to another Show(), which overwrites
    // _parameters while it runs.
    _button->OnClick.AddListener(WhileEnabled(), [this] { Callback<>{_parameters.ClickCallback}(); });
    // A bubble enabled again while running gets its full time anew.
    if (_isRunning) StartDelayedHide();
}

void BubbleMessageView::Show(const ShowBubbleMessageParametrs& parameters) {
    _parameters = parameters;
    // Set before the node is activated, so OnEnable may start the timer already; StartDelayedHide
    // cancels that one, and a single timer remains.
    _isRunning = true;

    Node& node = GetNode();
    node.SetParent(*parameters.Anchor);
    node.Require<RectTransform>().SetAnchoredPosition(parameters.AnchorShift);
    node.SetLocalScale(1);
    node.SetActive(true);
    _message->SetTerm("Localization/" + parameters.Message);
    StartDelayedHide();
}

void BubbleMessageView::Hide() {
    // The flag is cleared first, so a second call, even from the callback below, does nothing.
    if (!std::exchange(_isRunning, false)) return;
    StopDelayedHide();
    GetNode().SetActive(false);
    // Away from the anchor, the bubble no longer shares its destruction and can be used again.
    GetNode().SetParent(*_root);
    _message->SetText("");
    // Taken out and called last, when the bubble is already free, so the callback may show a new
    // one.
    std::exchange(_parameters.HideCallback, {})();
}

void BubbleMessageView::StartDelayedHide() {
    StopDelayedHide();
    _delayedHide = AfterReal(_parameters.Time, {this, &BubbleMessageView::Hide});
}

void BubbleMessagesController::Describe(Fields& fields) {
    fields("OneLineTextPrefab", _oneLineTextPrefab)("TextWithImagePrefab", _textWithImagePrefab);
}

void BubbleMessagesController::OnRegister() {
    jShowBubleMessageSignal->AddListener(this, &BubbleMessagesController::ShowBubble);
    jHideBubleMessageSignal->AddListener(
        this, [this](const HideBubbleMessageParameters& parameters) { HideBubble(parameters.Anchor.Get()); });
}

void BubbleMessagesController::ShowBubble(const ShowBubbleMessageParametrs& parameters) {
    if (!parameters.Anchor) return;
    HideBubble(parameters.Anchor.Get());
    FreeBubble(parameters.MessageType).Show(parameters);
}

void BubbleMessagesController::HideBubble(const Node* anchor) {
    const auto running = std::ranges::find_if(_bubbles, [anchor](const Ref<BubbleMessageView>& bubble) {
        // A hidden bubble keeps its last parameters, anchor included, so it must also be running
        // to match.
        return bubble && bubble->IsRunning() && bubble->Parameters().Anchor.Get() == anchor;
    });
    if (running != _bubbles.end()) (*running)->Hide();
}

BubbleMessageView& BubbleMessagesController::FreeBubble(BubbleMessageType kind) {
    // Bubbles destroyed with their anchors leave empty references, which the loop below would
    // dereference.
    std::erase_if(_bubbles, [](const Ref<BubbleMessageView>& bubble) { return !bubble; });
    for (const Ref<BubbleMessageView>& bubble : _bubbles) {
        if (!bubble->IsRunning() && bubble->Parameters().MessageType == kind) return *bubble;
    }
    BubbleMessageView& made =
        GetNode().Instantiate(kind == BubbleMessageType::TextWithImage ? *_textWithImagePrefab : *_oneLineTextPrefab);
    made.Initialize(GetNode());
    return *_bubbles.emplace_back(made);
}

}  // namespace tarvello
