/*
 * Runs the panel where a building's upgrade is prepared by dragging products onto it. Initialize
 * fills the tray from the target's ProductsForUpgrade, and a drop travels through ObjectReceived
 * and Deliver to PushProduct, which charges the stock and tells the server. That list is the
 * shared state: its IsLoaded flags drive the progress bar, block a second delivery and show which
 * product is the last. The last one closes the panel and hands over to StartUpgrade, while the
 * others only redraw it.
 */
#include "panels/upgrade/UpgradeWithProductsPanelView.h"

#include <algorithm>

#include "client/camera/IGameCamera.h"
#include "client/localization/LocalizationUtils.h"
#include "client/sound/ISoundManager.h"
#include "core/logging/IDebug.h"
#include "mapview/MapObjectView.h"
#include "mapview/floating/PivotModes.h"
#include "model/objects/IMapObjectsData.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "model/products/IProductsData.h"
#include "model/services/IAoeBuilding.h"
#include "model/services/IDwellingHouseMapObject.h"
#include "net/IServerCommunicator.h"
#include "panels/common/OverBuilding.h"
#include "panels/common/Shortage.h"
#include "panels/upgrade/Upgrading.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/canvas/pointer/EventTrigger.h"
#include "platform/json/Fields.h"
#include "platform/values/Find.h"
#include "platform/values/Numbers.h"
#include "ui/bars/HorizontalProgressBar.h"
#include "ui/drag/DraggableUpgradeItem.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"
#include "ui/rewards/GainSignals.h"
#include "ui/tooltips/TooltipViews.h"

namespace tarvello {

REGISTER_COMPONENTS(UpgradeWithProductsPanelView);

void UpgradeWithProductsPanelView::Describe(Fields& fields) {
    BuildingPanelView::Describe(fields);
    fields("UpgradeItems", UpgradeItems)("ProductGoToTooltip", ProductGoToTooltip)("Tray", _tray);
    fields("DragReceiver", DragReceiver)("DragReceiverImage", _dragReceiverImage)("DropMark", _dropMark);
    fields("BuildingNameText", _buildingNameText);
    fields("UpgradeProgressBar", _upgradeProgressBar)("UpgradeProgressBarText", _upgradeProgressBarText);
    fields("RewardsLayout", _rewardsLayout)("RewardText", _rewardCoveredBuildingsText)("RewardIcon", _icon);
    fields("DwellingIcon", _dwellingIcon)("AreaIcon", _areaIcon)("DefaultIcon", _defaultIcon);
}

void UpgradeWithProductsPanelView::PostConstruct() {
    // The click handler captures its own copy of the slot's Ref, so it stays bound to that slot
    // after the loop moves on.
    for (const Ref<DraggableUpgradeItem>& slot : UpgradeItems) {
        slot->OnItemClickSignal.AddListener(this, [this, slot] { ShowGoToTooltip(*slot); });
        slot->DragStarted.AddListener(this, [this] { SetDragging(true); });
        slot->OnDragEndedSignal.AddListener(this, [this] { SetDragging(false); });
    }
    _tray->OnPointerDown.AddListener(this, &UpgradeWithProductsPanelView::HideGoToTooltip);
    DragReceiver->jSignalOnDragObjectPutted.AddListener(this, &UpgradeWithProductsPanelView::ObjectReceived);
}

void UpgradeWithProductsPanelView::Initialize(const WindowParameter& parameter) {
    BuildingPanelView::Initialize(parameter);
    // The target is tested only after the base has taken the parameter. Without a building nothing
    // is wired or drawn.
    if (!TargetBuilding) return;
    jSignalOnProductsStateChanged->AddUniqueListener(WhileEnabled(), this, &UpgradeWithProductsPanelView::Init);
    SetDragging(false);
    Init();
}

void UpgradeWithProductsPanelView::OnLateUpdate() {
    const MapObjectView* building = GetTargetView();
    if (!building) return;
    // Recomputed on each late update, so the drop area stays over the centre of the building's
    // outline while the camera moves.
    const Vec3 middle = PivotPoint(building->GetNode(), building->OutlineBounds(), PivotModes::Center);
    PlaceOverMap(_dragReceiverImage->GetRect(), *jGameCamera, middle);
}

void UpgradeWithProductsPanelView::HideEffectEnded() {
    // A drag may still be under way when the panel closes, so it is cancelled and the drop area
    // switched off before the base finishes.
    for (const Ref<DraggableUpgradeItem>& slot : UpgradeItems) slot->CancelDrag();
    SetDragging(false);
    BuildingPanelView::HideEffectEnded();
}

void UpgradeWithProductsPanelView::Init() {
    const std::vector<ProductForUpgrade>& products = TargetBuilding->ProductsForUpgrade;
    if (products.empty()) {
        jDebug->LogWarning(
            "ProductsForUpgrade = 0, you need to set count products for upgrade buildings in admin panel first!");
    }
    // Slots beyond the list are emptied, so nothing from an earlier, longer list stays in the
    // tray.
    for (size_t index = 0; index < UpgradeItems.size(); ++index) {
        index < products.size() ? UpgradeItems[index]->SetProduct(products[index]) : UpgradeItems[index]->SetEmpty();
    }
    // A float, so that the division below keeps its fraction: 1 of 3 loaded gives 0.33 and the
    // text 33%. An empty list counts as 0 instead of dividing by zero.
    const float loaded = std::ranges::count_if(products, &ProductForUpgrade::IsLoaded);
    const float progress = products.empty() ? 0 : loaded / products.size();
    _upgradeProgressBar->SetFillAmount(progress);
    _upgradeProgressBarText->SetText(fmt::format("{}%", RoundToInt(progress * 100)));
    _buildingNameText->SetText(TargetBuilding->Name());
    ShowReward();
}

void UpgradeWithProductsPanelView::ShowReward() {
    const MapBuildingPtr next = jMapObjectsData->GetNextBuildingLevelData(*TargetBuilding);
    // With no next level there is nothing to promise, and the whole reward block is hidden.
    _rewardsLayout->SetActive(next != nullptr);
    if (!next) return;

    const auto home = TargetBuilding->As<IDwellingHouseMapObject>();
    const auto nextHome = next->As<IDwellingHouseMapObject>();
    _icon->SetSprite(home ? _dwellingIcon : next->Is<IAoeBuilding>() ? _areaIcon : _defaultIcon);
    // For a dwelling the gain is the difference in population, so 40 now and 55 next shows +15.
    // Otherwise the next level is named, one above its stored number: a stored 2 is shown as 3.
    _rewardCoveredBuildingsText->SetText(
        home && nextHome ? fmt::format("+{}", nextHome->MaxPopulation - home->MaxPopulation)
                         : LocalizationUtils::Localize("UPGRADE_PANEL_BUILDING_LEVEL", next->Level + 1));
}

void UpgradeWithProductsPanelView::ShowGoToTooltip(const DraggableUpgradeItem& slot) {
    jSoundManager->Play(SfxSoundTypes::ClickProduce);
    // An empty slot, or a product id without data, still gives the click sound but no tooltip.
    const std::optional<ProductForUpgrade>& needed = slot.CurrentProductForUpgrade();
    const Product* product = needed ? jProductsData->GetProduct(needed->ProductID) : nullptr;
    if (!product) return;

    TooltipData tooltip = TooltipData::About(slot.ItemImage().GetRect(), *product);
    tooltip.OnGoToClickAction = {this, &UIPanelView::Hide};
    ProductGoToTooltip->Show(tooltip);
}

// At other times the drop area lets the pointer through to the map.
void UpgradeWithProductsPanelView::SetDragging(bool isDragging) {
    _dragReceiverImage->SetRaycastTarget(isDragging);
    _dropMark->SetActive(isDragging);
    HideGoToTooltip();
}

void UpgradeWithProductsPanelView::HideGoToTooltip() {
    if (ProductGoToTooltip->IsVisible()) ProductGoToTooltip->Hide();
}

void UpgradeWithProductsPanelView::ObjectReceived(IDraggableItem& item, tarvello::DragReceiver& /*receiver*/) {
    // Other kinds of draggable item and empty slots are ignored.
    const auto* slot = dynamic_cast<DraggableUpgradeItem*>(&item);
    if (slot && slot->CurrentProductForUpgrade()) Deliver(slot->CurrentProductForUpgrade()->ProductID);
}

// By its id, since a popup may come between, and the server's next answer replaces the building's list.
void UpgradeWithProductsPanelView::Deliver(Id_Product product) {
    std::vector<ProductForUpgrade>& products = TargetBuilding->ProductsForUpgrade;
    ProductForUpgrade* needed = FindBy(products, &ProductForUpgrade::ProductID, product);
    // Stops a repeated drop, or a retry that comes after the product was delivered or left the
    // list, from charging again.
    if (!needed || needed->IsLoaded) return;

    Price price = Price::Goods({{product, needed->ProductsCount}});
    // The product is known to be undelivered here, so a count of one means that it is the last.
    // With three products and two loaded, the upgrade's own price joins the check.
    const bool isLast = std::ranges::count(products, false, &ProductForUpgrade::IsLoaded) == 1;
    if (isLast) price = WithUpgradePrice(std::move(price));

    if (jPlayerResources->IsEnoughtForBuy(price)) return PushProduct(*needed, isLast);
    if (ReportMissingMoney(price, *jPlayerResources, *jPopupManager)) return;
    // The building is captured for comparison: if the panel has turned to another one meanwhile,
    // the retry does nothing. Otherwise Deliver checks the list and the stock anew.
    const auto retry = [this, product, building = TargetBuilding] {
        if (building == TargetBuilding) Deliver(product);
    };
    jPopupManager->Show(NotEnoughResourcesPopupSettings{price}, {WhileEnabled(), retry}, {});
}

// The sum only tests what the player can afford. PushProduct takes just the product, and the
// upgrade's own price is left to StartUpgrade.
Price UpgradeWithProductsPanelView::WithUpgradePrice(Price products) const {
    const MapBuildingPtr next = jMapObjectsData->GetNextBuildingLevelData(*TargetBuilding);
    if (!next || !next->Price || next->Is<IDwellingHouseMapObject>()) return products;

    Price total = *next->Price;
    total.PriceType = total.PriceType | PriceType::Resources;
    // A product found in both prices is summed: 3 to deliver and 2 in the upgrade price ask for 5.
    for (const auto& [id, count] : products.ProductsPrice) total.ProductsPrice[id] += count;
    return total;
}

void UpgradeWithProductsPanelView::PushProduct(ProductForUpgrade& needed, bool isLast) {
    // Marked before the calls below, so a redraw that they set off already counts this product as
    // delivered.
    needed.IsLoaded = true;
    // A copy, because the reference points into the building's list and would dangle if a call
    // below replaced that list.
    const ProductForUpgrade product = needed;
    jPlayerResources->RemoveProduct(product.ProductID, product.ProductsCount);
    if (const MapObjectView* building = GetTargetView()) {
        jStartSpentProductsAnimationSignal->Dispatch(jGameCamera->WorldToScreenPoint(building->WorldPosition()),
                                                     {{product.ProductID, product.ProductsCount}});
    }
    jSignalOnUpgradeProductPushed->Dispatch();
    jServerCommunicator->PushUpgradeProduct(LazyMapId(*TargetBuilding), product.ProductID, {});
    if (!isLast) return Init();

    // The last product has been reported to the server by now, ahead of the upgrade that depends
    // on it.
    Hide();
    StartUpgrade(*jGameManager, *TargetBuilding);
}

void UpgradeWithProductsPanelMediator::OnShown() {
    BuildingPanelMediator::OnShown();
    HideHudButtons();
    SetGrayscaleMode(true);
    jSoundManager->Play(SfxSoundTypes::BuildingConstruction, SoundChannel::SoundFX);
}

}  // namespace tarvello
