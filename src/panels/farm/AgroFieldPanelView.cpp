/*
 * Shows one of three faces for a field, seeds, timer or sickle, and turns drags into planting and
 * harvesting. Initialize checks the model and starts the clock, and UpdatePanel picks the face and
 * stores its mode. While an item is dragged, each move looks up the field under the finger and
 * works it if its state matches that mode. The first success fades the panel but leaves it alive,
 * since the drag still needs it; the drag's end then hides it. Skipping the timer goes through
 * prompts whose answers are tied to the open panel.
 */
#include "panels/farm/AgroFieldPanelView.h"

#include "client/input/InputSignals.h"
#include "client/input/InputTools.h"
#include "client/localization/LocalizationUtils.h"
#include "client/sound/ISoundManager.h"
#include "core/game/IHintTutorial.h"
#include "core/time/ITimer.h"
#include "core/utilities/UiUtilities.h"
#include "mapview/buildings/AgroFieldBuildingView.h"
#include "model/player/IPlayerResources.h"
#include "model/prices/ISkipIntervalsData.h"
#include "model/products/IProductsData.h"
#include "panels/production/ProductionOffers.h"
#include "panels/shop/ProductTooltip.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"
#include "platform/values/Text.h"
#include "ui/bars/ProgressBar.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"
#include "ui/popups/PlayerPrompts.h"
#include "ui/tooltips/TooltipData.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(AgroFieldPanelView);

constexpr float FadeSeconds = 0.1f;

// Any state other than Empty and Completed counts as Growing.
AgriculturalMode GetCurrentMode(const IAgroFieldBuilding& field) {
    if (field.CurrentState() == AgriculturalFieldState::Empty) return AgriculturalMode::Planting;
    return field.CurrentState() == AgriculturalFieldState::Completed ? AgriculturalMode::Harvesting
                                                                     : AgriculturalMode::Growing;
}

AgroFieldPanelView::FieldPtr FieldAt(Scene& scene, Vec2 screenPoint) {
    const auto hit = InputTools::RaycastScene(scene, screenPoint, Layer{"Buildings"});
    // The ray may strike a child node, so the view is sought up through the parents. Null comes
    // back when nothing is hit or no field view is found.
    const auto* view = hit ? hit->Target->GetInParent<AgroFieldBuildingView>() : nullptr;
    return view ? view->ModelAs<IAgroFieldBuilding>() : nullptr;
}

}  // namespace

void AgroFieldPanelView::Describe(Fields& fields) {
    BuildingPanelView::Describe(fields);
    fields("PanelCanvasGroup", _panelCanvasGroup)("HeaderText", _headerText);
    fields("NextFieldArrow", _nextFieldArrow)("PreviousFieldArrow", _previousFieldArrow);
    fields("ProductionPanel", _productionPanel)("Seeds", _seeds)("Tooltip", _tooltip);
    fields("FertilizePanel", _fertilizePanel)("ProgressBar", _progressBar)("TimerText", _timerText);
    fields("SkipButton", _skipButton)("SkipPrice", _skipPrice);
    fields("CropPanel", _cropPanel)("CropItem", _cropItem);
}

void AgroFieldPanelView::PostConstruct() {
    _skipButton->OnClick.AddListener(this, &AgroFieldPanelView::SkipProduction);
    _nextFieldArrow->OnClick.AddListener(this, [this] { OnSwitchField.Dispatch(true); });
    _previousFieldArrow->OnClick.AddListener(this, [this] { OnSwitchField.Dispatch(false); });

    // Listeners are attached once, to the items the row has at this moment.
    for (const Ref<DraggableProductItem>& seed : DraggableProductItems()) {
        ListenToDrag(*seed);
        seed->OnHoldedSignal.AddListener(this, [this, seed] { ShowToolTip(*seed); });
        seed->OnHoldedCancelSignal.AddListener(this, &AgroFieldPanelView::HideToolTip);
    }

    ListenToDrag(*_cropItem);
    _cropItem->OnHoldedSignal.AddListener(this, [this] {
        auto& sickle = _cropItem->GetNode().Require<RectTransform>();
        jSignalOnNeedToShowTooltip->Dispatch(
            TooltipData::Text(sickle, LocalizationUtils::Localize("CROP_TOOLTIP_TEXT")));
    });
    _cropItem->OnHoldedCancelSignal.AddListener(this, [this] { jSignalOnNeedToHideTooltip->Dispatch(); });
}

// Seeds and sickle share these handlers; what the drag does is decided by the panel's mode, not by
// the item.
void AgroFieldPanelView::ListenToDrag(DraggableProductItem& item) {
    item.DragStarted.AddListener(this, [this] { jOnItemDragStartedSignal->Dispatch(); });
    item.OnDragSignal.AddListener(this, &AgroFieldPanelView::OnAgriculturalFieldOverCheck);
    item.DragEnded.AddListener(this, &AgroFieldPanelView::OnDragEndedCallback);
}

void AgroFieldPanelView::Initialize(const WindowParameter& parameter) {
    BuildingPanelView::Initialize(parameter);
    // The other methods use the model without a check, so a wrong parameter has to stop here.
    if (!FieldModel()) throw std::invalid_argument("The field panel needs a field");

    _hasReachedOwnField = false;
    // The last drag may have faded the panel out.
    _panelCanvasGroup->Alpha = 1;
    // Stepping to another field can initialise the panel again while it is open; without the reset
    // the old tick listener would stay beside the new one.
    _whileOpen.Reset();
    jServerTimeTickSignal->AddListener(_whileOpen, this, &AgroFieldPanelView::UpdateProgressBar);
    UpdatePanel();
}

// A drag that is cut short still ends, which gives the map its input back.
void AgroFieldPanelView::Hide() {
    _whileOpen.Reset();
    // Cleared before the drags are cancelled, because their end calls OnDragEndedCallback, which
    // would otherwise call Hide again from inside Hide.
    _isFading = false;
    _panelFadeTween.Kill();
    _seeds->CancelDrags();
    _cropItem->CancelDrag();
    HideToolTip();
    BuildingPanelView::Hide();
}

void AgroFieldPanelView::UpdatePanel() {
    SetTitle();
    // The mode is stored here and not followed live: drags compare fields with it until the next
    // update.
    _currentMode = GetCurrentMode(*FieldModel());
    _productionPanel->SetActive(_currentMode == AgriculturalMode::Planting);
    _fertilizePanel->SetActive(_currentMode == AgriculturalMode::Growing);
    _cropPanel->SetActive(_currentMode == AgriculturalMode::Harvesting);
    if (_currentMode == AgriculturalMode::Planting) UpdateProductItems();
    UpdateProgressBar();
}

void AgroFieldPanelView::SetTitle() {
    using LocalizationUtils::Localize;
    const RecipePtr plant = FieldModel()->CurrentGrowingPlant();
    // Without a plant or a known product the title falls back to the text for an empty field.
    const Product* crop = plant ? jProductsData->GetProduct(plant->OutcomingProducts) : nullptr;
    _headerText->SetText(crop ? ToUpper(crop->ProductName()) + ' ' + Localize("AGRO_FULL") : Localize("AGRO_EMPTY"));
}

void AgroFieldPanelView::UpdateProductItems() {
    const RecipeList unlocked = jProductionOffers->UnlockAvailableProducts(FieldModel()->AvailableAgroProducts());
    const RecipeList locked = jProductionOffers->GetNextAvailablePlantsQuery(FieldModel()->AvailableAgroProducts());
    _seeds->Fill(unlocked, locked);
    // The background is sized for both groups: 4 unlocked and 2 locked seeds make 6.
    _seeds->SetAvailableProductsBg(unlocked.size() + locked.size());
}

void AgroFieldPanelView::UpdateProgressBar() {
    const RecipePtr plant = FieldModel()->CurrentGrowingPlant();
    const float secondsLeft = FieldModel()->GrowingTimeLeft();
    // Runs on every server tick and in every mode, so it leaves the labels alone when nothing is
    // growing.
    if (!plant || secondsLeft <= 0) return;

    _timerText->SetText(UiUtilities::GetFormattedTimeFromSeconds_M_S(secondsLeft));
    // With 30 of 120 seconds left the bar stands at 0.75. More time left than the recipe takes
    // would give a negative value, hence the floor of 0.
    _progressBar->SetValue(std::max(1 - secondsLeft / plant->ProducingTime, 0.0f));
    _skipPrice->SetText(PriceText(SkipPrice()));
}

int AgroFieldPanelView::SkipPrice() const {
    // The farm's lesson gives it away.
    if (!jHintTutorial->IsHintCompleted(HintType::SkipSecondHarvestWheatHint)) return 0;
    // Worked out from the time left at each call, so two calls some seconds apart may differ.
    return jIntervalsData->GetCurrencyForTime(FieldModel()->GrowingTimeLeft());
}

void AgroFieldPanelView::SkipProduction() {
    const RecipePtr plant = FieldModel()->CurrentGrowingPlant();
    if (!plant) return;
    // Room for the harvest is checked before money, so a full store closes the panel without a
    // word about the price.
    if (!jPlayerPrompts->CheckRoomFor(plant->Amount)) return Hide();
    if (!jPlayerPrompts->CheckHardCurrency(SkipPrice(), {_whileOpen, [this] { Hide(); }})) return;

    // The price is asked for again when the player agrees, so the charge fits the time left then,
    // not the time when the button was pressed.
    const auto skip = [this] {
        FieldModel()->SkipGrowingTimer(SkipPrice());
        UpdatePanel();
    };
    // The prompt gets a function rather than a number, so it can read the price anew while the
    // timer runs.
    jPlayerPrompts->ConfirmSkip([this] { return SkipPrice(); }, {_whileOpen, skip});
}

void AgroFieldPanelView::OnAgriculturalFieldOverCheck(Vec2 screenPoint, const RecipePtr& recipe) {
    const FieldPtr field = FieldAt(GetScene(), screenPoint);
    // Until the drag has touched the opened field, other fields are ignored, so a path that
    // crosses a neighbour first does not work it.
    if (!field || (!_hasReachedOwnField && field != FieldModel())) return;
    _hasReachedOwnField = true;

    // A drag reports the same field many times. Once sown, it no longer matches the Planting mode
    // and is passed over; one being harvested is stopped by the second test.
    if (GetCurrentMode(*field) != _currentMode || field->IsHarvesting()) return;
    if (_currentMode == AgriculturalMode::Harvesting) return TryHarvestPlant(*field);
    if (_currentMode == AgriculturalMode::Planting && recipe) TryGrowPlant(field, recipe);
}

void AgroFieldPanelView::TryGrowPlant(const FieldPtr& field, const RecipePtr& recipe) {
    // Guards the read of the first entry below. That entry alone is checked against the player's
    // stock.
    if (recipe->IncomingProducts.empty()) return;
    const auto [seed, count] = *recipe->IncomingProducts.begin();
    if (jPlayerResources->GetProductCount(seed) >= count) {
        FadeAway();
        return field->StartGrowing(recipe);
    }

    // The answer is bound to the view and not to _whileOpen, which Hide resets on the next line.
    // It holds the field itself, as the panel may show another by then. The popup is given the
    // full need: for 3 seeds with 1 in stock it gets 3.
    jPopupManager->Show(NotEnoughResourcesPopupSettings{Price::Goods({{seed, count}})},
                        {this, [field, recipe] { field->StartGrowing(recipe); }}, {});
    Hide();
}

void AgroFieldPanelView::TryHarvestPlant(IAgroFieldBuilding& field) {
    // A harvest that finds no room closes the panel, which also cuts the drag short, so further
    // fields are not tried.
    if (!jPlayerPrompts->CheckRoomFor(field.CurrentGrowingPlant()->Amount)) return Hide();
    FadeAway();
    field.Harvest();
}

void AgroFieldPanelView::FadeAway() {
    // Only the first field worked in a drag starts the fade; later ones find the flag set.
    if (!std::exchange(_isFading, true)) _panelFadeTween = Tweens::Fade(*_panelCanvasGroup, 0, FadeSeconds);
}

void AgroFieldPanelView::OnDragEndedCallback() {
    jOnItemDragEndedSignal->Dispatch();
    // A drag that worked no field leaves the panel open for another try.
    if (_isFading) Hide();
}

void AgroFieldPanelView::ShowToolTip(DraggableProductItem& seed) {
    const RecipePtr& recipe = seed.ProducingItemData();
    const Product* crop = recipe ? jProductsData->GetProduct(recipe->OutcomingProducts) : nullptr;
    if (!crop) return;

    _tooltip->ShowProduct(*crop, SaturatingCast<int>(recipe->ProducingTime), seed.GetNode().Require<RectTransform>());
    // A locked seed can be held too, and its tooltip adds the level that unlocks it.
    if (!seed.IsAvailable()) _tooltip->ShowUnlockInfo(crop->UnlockLevel);
    jSoundManager->Play(SfxSoundTypes::ClickProduce);
}

void AgroFieldPanelView::HideToolTip() {
    // Also called by Hide, when there may be no tooltip to close.
    if (_tooltip->Visible()) _tooltip->Hide();
}

}  // namespace tarvello
