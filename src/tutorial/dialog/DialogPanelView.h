#pragma once

#include "platform/assets/Sprite.h"
#include "tutorial/dialog/DialogData.h"
#include "ui/framework/UIMediator.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class Image;
class Label;
struct SignalOnBeginTouch;

/// The speech bubble, which pops up with every line.
class DialogBubble final : public Component {
public:
    void Play();
};

struct DialogAnchor {
    void Describe(Fields& fields);

    DialogPosition PositionType = DialogPosition::Left;
    Ref<Node> Anchor;
};

struct CharacterExpressionSpriteMouthPosition {
    void Describe(Fields& fields);

    DialogCharacter Character = DialogCharacter::Engineer;
    CharacterExpression Expression = CharacterExpression::Idle;
    SpriteRef Sprite;
    Ref<Node> MouthPosition;
};

/// A character with a line in a bubble. Without buttons it closes at the next touch, which also reaches the game.
class DialogPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;
    void Hide() override;

    /// The single button of a dialog that has one.
    Ref<Button> DialogButton;

private:
    void Present(const Replics::DialogData& data);
    void ShowCharacter();
    void PlaceBubble();
    void ShowButtons();
    void CloseAtTouch();
    void Answer(bool accepted);
    void OnTouch();
    void Close();

    Inject<HideWindowSignal> jHideWindowSignal{this};
    Inject<SignalOnBeginTouch> jBeginTouchSignal{this};

    Ref<Image> _darkness;
    Ref<Node> _blockRaycastPanel;

    Ref<Node> _tutorialContainer;
    Ref<Node> _transformContainer;
    Ref<Image> _imageCharacter;
    Ref<DialogBubble> _bubble;
    Ref<Node> _transformBubbleCorner;
    Ref<Node> _transformTextContainer;
    Ref<Node> _transformText;
    Ref<Label> _text;
    Ref<Node> _tapMark;  ///< Says that a touch anywhere goes on.
    std::vector<DialogAnchor> _dialogAnchors;
    std::vector<CharacterExpressionSpriteMouthPosition> _characterExpressionsSpritesMouthPositions;

    Ref<Button> _dialogGoToButton;
    Ref<Label> _dialogButtonText;
    Ref<Button> _acceptButton;
    Ref<Button> _declineButton;
    Ref<Label> _acceptButtonText;
    Ref<Label> _declineButtonText;

    Ref<Node> _hintContainer;
    Ref<Label> _textHint;
    Ref<Button> _acceptButtonHint;
    Ref<Button> _closeButtonHint;

    Replics::DialogData _data;
    Scope _whileSpoken;
};

class TutorialDialogPanelMediator final : public UIMediator<DialogPanelView> {};

}  // namespace tarvello
