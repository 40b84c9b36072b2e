#pragma once

#include "core/framework/Views.h"
#include "tutorial/bubbles/BubbleMessageSignals.h"

namespace tarvello {

class Button;
class Label;

/// A short text that sticks to a control for a while.
class BubbleMessageView final : public View {
public:
    void Describe(Fields& fields) override;

    /// It waits under that node while it is hidden.
    void Initialize(Node& root) { _root = root; }

    void Show(const ShowBubbleMessageParametrs& parameters);

    /// Does nothing unless it is running.
    void Hide();
    void StopDelayedHide() { _delayedHide.Cancel(); }

    bool IsRunning() const { return _isRunning; }
    const ShowBubbleMessageParametrs& Parameters() const { return _parameters; }

private:
    void OnEnable() override;
    void StartDelayedHide();

    Ref<Label> _message;
    Ref<Button> _button;

    Ref<Node> _root;
    ShowBubbleMessageParametrs _parameters;
    Subscription _delayedHide;
    bool _isRunning = false;
};

/// Shows at most one bubble at each anchor, and uses hidden ones again.
class BubbleMessagesController final : public AViewMediator {
public:
    void Describe(Fields& fields) override;

    void ShowBubble(const ShowBubbleMessageParametrs& parameters);
    void HideBubble(const Node* anchor);

private:
    void OnRegister() override;
    BubbleMessageView& FreeBubble(BubbleMessageType kind);

    Inject<ShowBubbleMessageSignal> jShowBubleMessageSignal{this};
    Inject<HideBubbleMessageSignal> jHideBubleMessageSignal{this};

    Ref<BubbleMessageView> _oneLineTextPrefab;
    Ref<BubbleMessageView> _textWithImagePrefab;

    std::vector<Ref<BubbleMessageView>> _bubbles;  // One is destroyed with the anchor that it is on.
};

}  // namespace tarvello
