/*
 * Presents a spoken line of dialog: a character, its bubble, and either buttons or closing at a
 * touch. Initialize brings both kinds of parameter to one Replics::DialogData, and Present stores
 * it and sets up the character, the bubble and the buttons in that order. The listeners and the
 * delay of a line live as long as _whileSpoken, which is reset when another line is presented or
 * the panel hides, so that an old line cannot act on a new one.
 */
#include "tutorial/dialog/DialogPanelView.h"

#include <algorithm>

#include "client/input/InputSignals.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/Node.h"
#include "platform/values/Find.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(DialogBubble, DialogPanelView);

// Where the text and the bubble's corner stand, from the mouth.
constexpr Vec3 TextContainerDefault{270, -390, 0};
constexpr Vec3 BubbleCornerDefault{204, -165, 0};
constexpr Vec3 TextContainerSomeUp{270, -220, 0};
constexpr Vec3 BubbleCornerSomeUp{204, -30, 0};
constexpr Vec3 TextContainerUp{200, 40, 0};
constexpr Vec3 BubbleCornerUp{134, 30, 0};
// Turns the bubble's corner upside down for the layout whose text stands above the mouth, at 40
// instead of -390.
constexpr Vec3 OneInverseY{1, -1, 1};

struct BubbleLayout {
    Vec3 TextContainer = TextContainerDefault;
    Vec3 BubbleCorner = BubbleCornerDefault;
    Vec3 CornerScale{1};
};

BubbleLayout LayoutFor(const Replics::DialogData& data) {
    using enum DialogPosition;
    const auto isAt = [&data](DialogPosition left, DialogPosition right) {
        return data.Position == left || data.Position == right;
    };
    // A raised bubble overrides the position: LeftSomeUp with IsBubbleRaised still gets the upper
    // layout.
    if (data.IsBubbleRaised || isAt(LeftBubbleUp, RightBubbleUp)) return {TextContainerUp, BubbleCornerUp, OneInverseY};
    if (isAt(LeftSomeUp, RightSomeUp)) return {TextContainerSomeUp, BubbleCornerSomeUp};
    return {};
}

/// Lifts the bubble from above the character to above a building and its trays.
constexpr float RaisedBy = 200;

DialogCharacter CharacterOf(BusinessSectorsTypes sector) {
    if (sector == BusinessSectorsTypes::Farm) return DialogCharacter::Farmer;
    // Every sector other than Farm and HeavyIndustry gets Girl, including one added later.
    return sector == BusinessSectorsTypes::HeavyIndustry ? DialogCharacter::Engineer : DialogCharacter::Girl;
}

}  // namespace

void DialogBubble::Play() {
    // A tween still running from the last line would otherwise compete for the same scale. The new
    // one starts at 0.8 and, with OutBack, overshoots 1 before it settles there.
    Tweens::Kill(GetNode());
    Tweens::Scale(GetNode(), 1, 0.22f).From(Vec3{0.8f}).SetEase(Ease::OutBack);
}

void DialogAnchor::Describe(Fields& fields) {
    fields("PositionType", PositionType)("Anchor", Anchor);
}

void CharacterExpressionSpriteMouthPosition::Describe(Fields& fields) {
    fields("Character", Character)("Expression", Expression)("Sprite", Sprite)("MouthPosition", MouthPosition);
}

void DialogPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("Darkness", _darkness)("BlockRaycastPanel", _blockRaycastPanel)("TutorialContainer", _tutorialContainer);
    fields("Container", _transformContainer)("Character", _imageCharacter)("Bubble", _bubble);
    fields("BubbleCorner", _transformBubbleCorner)("TextContainer", _transformTextContainer);
    fields("TextBlock", _transformText)("Line", _text)("TapMark", _tapMark);
    fields("Anchors", _dialogAnchors)("Pictures", _characterExpressionsSpritesMouthPositions);
    fields("GoToButton", _dialogGoToButton)("GoToButtonText", _dialogButtonText);
    fields("AcceptButton", _acceptButton)("AcceptButtonText", _acceptButtonText);
    fields("DeclineButton", _declineButton)("DeclineButtonText", _declineButtonText);
    fields("HintContainer", _hintContainer)("HintText", _textHint);
    fields("HintAcceptButton", _acceptButtonHint)("HintCloseButton", _closeButtonHint);
}

void DialogPanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    if (const auto* data = parameter.Get<Replics::DialogData>()) return Present(*data);

    const auto* line = parameter.Get<DialogSimpleData>();
    // With no known parameter, or a sector that is not supported, nothing is presented and the
    // panel's parts stay as they were.
    if (!line || !IsSupported(line->BusinessSectorType)) return;
    // The values fill DialogData in the order of its members, so reordering those would break this
    // line. The rest keep their defaults: no buttons, no fade, and no delay before a touch closes
    // it.
    Present({CharacterOf(line->BusinessSectorType), line->Text, line->Position, CharacterExpression::LookAt});
}

void DialogPanelView::Present(const Replics::DialogData& data) {
    // One line may follow another without Hide() in between, so the earlier line's listeners and
    // pending delay are dropped here.
    _whileSpoken.Reset();
    _data = data;
    _darkness->GetNode().SetActive(data.ShowFade);
    _tutorialContainer->SetActive(!data.UseMessageBoxPopup);
    _hintContainer->SetActive(data.UseMessageBoxPopup);
    _text->SetTerm(data.TextKey);
    _textHint->SetTerm(data.TextKey);

    ShowCharacter();
    PlaceBubble();
    ShowButtons();
}

void DialogPanelView::ShowCharacter() {
    const auto& pictures = _characterExpressionsSpritesMouthPositions;
    const auto picture = std::ranges::find_if(pictures, [this](const auto& entry) {
        return entry.Character == _data.CharacterToShow && entry.Expression == _data.CharacterExpression;
    });
    // Without a matching picture, the former sprite and the bubble's former parent remain. Even
    // the Hide expression needs an entry, since its MouthPosition still carries the bubble.
    if (picture == pictures.end()) return;

    _imageCharacter->GetNode().SetActive(_data.CharacterExpression != CharacterExpression::Hide);
    _imageCharacter->SetSprite(picture->Sprite);
    _imageCharacter->SetNativeSize();
    // PlaceBubble sets the local position relative to this parent, so it has to run afterwards.
    _bubble->GetNode().SetParent(*picture->MouthPosition);
}

// The anchors on the right are mirrored, and the text is mirrored back.
void DialogPanelView::PlaceBubble() {
    const DialogAnchor* anchor = FindBy(_dialogAnchors, &DialogAnchor::PositionType, _data.Position);
    if (!anchor) return;
    _transformContainer->SetParent(*anchor->Anchor);
    // Applying the anchor's own scale a second time undoes the mirroring: -1 times -1 gives 1.
    _transformText->SetLocalScale(anchor->Anchor->LocalScale());

    const BubbleLayout layout = LayoutFor(_data);
    _transformTextContainer->SetLocalPosition(layout.TextContainer);
    _transformBubbleCorner->SetLocalPosition(layout.BubbleCorner);
    _transformBubbleCorner->SetLocalScale(layout.CornerScale);
    // Only IsBubbleRaised adds the lift of 200; LeftBubbleUp and RightBubbleUp share the upper
    // layout but stay at the mouth.
    _bubble->GetNode().SetLocalPosition({0, _data.IsBubbleRaised ? RaisedBy : 0, 0});
    _bubble->Play();
}

void DialogPanelView::ShowButtons() {
    // The single button takes precedence: with ButtonEnabled and ShowAcceptButtons both set, only
    // the go-to button appears. If ButtonIsReward is set too, it drops out and the choice is
    // offered instead.
    const bool hasOneButton = _data.ButtonEnabled && !_data.ButtonIsReward;
    const bool offersChoice = !hasOneButton && _data.ShowAcceptButtons;
    const bool hasButtons = hasOneButton || offersChoice;

    DialogButton = hasOneButton ? _dialogGoToButton : nullptr;
    _dialogGoToButton->GetNode().SetActive(hasOneButton);
    _dialogButtonText->SetText(_data.ButtonText);
    _acceptButton->GetNode().SetActive(offersChoice);
    _acceptButtonText->SetText(_data.AcceptButtonText);
    _declineButton->GetNode().SetActive(offersChoice);
    _declineButtonText->SetText(_data.DeclineButtonText);
    // While there are buttons, the darkness and the blocking panel take the touches that miss
    // them.
    _darkness->SetRaycastTarget(hasButtons);
    _blockRaycastPanel->SetActive(hasButtons);
    _tapMark->SetActive(false);

    // A line without buttons listens for touches only after StaysFor seconds. Bound to
    // _whileSpoken, the delay lapses if the line is replaced first.
    if (!hasButtons) AfterReal(_data.StaysFor, {_whileSpoken, this, &DialogPanelView::CloseAtTouch});
    _dialogGoToButton->OnClick.AddListener(_whileSpoken, this, &DialogPanelView::Close);
    // The buttons of both containers are wired alike, though Present shows only one container, so
    // the answer takes the same path either way.
    for (const auto& yes : {_acceptButton, _acceptButtonHint})
        yes->OnClick.AddListener(_whileSpoken, [this] { Answer(true); });
    for (const auto& no : {_declineButton, _closeButtonHint})
        no->OnClick.AddListener(_whileSpoken, [this] { Answer(false); });
}

void DialogPanelView::CloseAtTouch() {
    _tapMark->SetActive(true);
    jBeginTouchSignal->AddListener(_whileSpoken, this, &DialogPanelView::OnTouch);
}

void DialogPanelView::Answer(bool accepted) {
    // Taken before the callback runs: if that presents another line, _whileSpoken is reset and
    // this lifetime ends, and closing would then shut the new line.
    const Lifetime line = _whileSpoken.GetLifetime();
    // A copy is called, since presenting another line overwrites _data during the call.
    Callback<bool>{_data.AcceptResult}(accepted);
    if (line.IsAlive()) Close();  // Otherwise the answer has led to another line.
}

// A touch in a popup is not for the line behind it.
void DialogPanelView::OnTouch() {
    if (jPopupManager->HasNoActivePopup()) Close();
}

void DialogPanelView::Close() {
    // This only sends the request; the line's own clearing up is done in Hide().
    jHideWindowSignal->Hide<DialogPanelView>();
}

// The closing may open the next line, so it comes last.
void DialogPanelView::Hide() {
    // After UIPanelView::Hide() this would cut off the listeners of a line opened from there.
    _whileSpoken.Reset();
    _darkness->GetNode().SetActive(false);
    for (const auto& part : {_blockRaycastPanel, _tutorialContainer, _hintContainer}) part->SetActive(false);
    UIPanelView::Hide();
}

}  // namespace tarvello
