/*
 * Runs a header with a name, two arrows and a description that folds in and out. Initialize
 * supplies the texts and callbacks, and the buttons, wired once in OnRegister, read the callbacks
 * when clicked. Every fold goes through ChangeDescriptionShowing, which keeps the text, the info
 * button, the background's height and the touch listener in step.
 */
#include "panels/production/BuildingNameInfoPanelView.h"

#include "client/input/InputSignals.h"
#include "model/objects/IMapObject.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(BuildingNameInfoPanelView);

void BuildingNameInfoPanelView::Describe(Fields& fields) {
    fields("NameText", _nameText)("DescriptionText", _descriptionText)("InfoInner", _infoInner);
    fields("LeftArrowButton", _leftArrowButton)("RightArrowButton", _rightArrowButton)("InfoButton", _infoButton);
    fields("SmallBackgroundRect", _smallBackgroundRect);
    fields("TitleHeight", _titleHeight)("DescriptionHeight", _descriptionHeight);
}

void BuildingNameInfoPanelView::OnRegister() {
    _leftArrowButton->OnClick.AddListener(this, [this] { Step(_leftArrowClickCallback); });
    _rightArrowButton->OnClick.AddListener(this, [this] { Step(_rightArrowClickCallback); });
    _infoButton->OnClick.AddListener(this, [this] {
        // An empty callback counts as permission.
        if (!_infoClickCallback || _infoClickCallback()) ChangeDescriptionShowing(!IsDescriptionShowing());
    });
}

void BuildingNameInfoPanelView::Initialize(const IMapObject* building, std::function<bool()> mayUnfold,
                                           Callback<> onLeft, Callback<> onRight) {
    _nameText->SetText(building ? building->Name() : "");
    _descriptionText->SetText(building ? building->Description() : "");
    _infoClickCallback = std::move(mayUnfold);
    _leftArrowClickCallback = std::move(onLeft);
    _rightArrowClickCallback = std::move(onRight);
    _smallBackgroundRect->UpdateLayout();
}

bool BuildingNameInfoPanelView::IsDescriptionShowing() const {
    return _infoInner->IsActiveInHierarchy();
}

void BuildingNameInfoPanelView::ChangeDescriptionShowing(bool show) {
    // Tests the node's own flag, which stays set under a hidden parent, so OnDisable can still
    // fold the description.
    if (_infoInner->IsActive() == show) return;
    _infoInner->SetActive(show);
    _infoButton->GetNode().SetActive(!show);
    _smallBackgroundRect->SetSize(AxisY, show ? _descriptionHeight : _titleHeight);
    // Dropped on each change, so at most one touch listener exists. When a touch folds the text,
    // this ends the very listener that is running.
    _awaitingTouch.Cancel();
    if (show) _awaitingTouch = jSignalOnBeginTouch->AddListener(this, [this] { ChangeDescriptionShowing(false); });
}

// Takes the callback by copy: going to the neighbour may call Initialize, which replaces the
// stored one while it runs.
void BuildingNameInfoPanelView::Step(Callback<> toNeighbour) {
    ChangeDescriptionShowing(false);
    toNeighbour();
}

}  // namespace tarvello
