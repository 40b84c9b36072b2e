/*
 * Runs the panel on which the player pays products to repair a locked building. `Initialize` fills
 * it from `TargetBuilding`, and `FillItems` refreshes the requirements whenever the stock of
 * products changes. A click checks the wallet, pays, and then `DoRepair` unlocks the building
 * locally without waiting for the server. Only the answer makes the building's view interactable
 * again.
 */
#include "panels/building/RepairBuildingPanel.h"

#include "client/camera/IGameCamera.h"
#include "client/input/InputSignals.h"
#include "client/localization/LocalizationUtils.h"
#include "mapview/MapObjectView.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/city/IGameManager.h"
#include "model/icons/IIconProvider.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "net/IServerCommunicator.h"
#include "panels/common/RequirementCards.h"
#include "panels/common/Shortage.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"

namespace tarvello {

REGISTER_COMPONENTS(RepairBuildingPanel);

void RepairBuildingPanel::Describe(Fields& fields) {
    BuildingPanelView::Describe(fields);
    fields("BuildingTitle", _buildingTitle)("Description", _description)("Picture", _picture);
    fields("RequirementsContainer", _requirementsContainer)("RepairButton", RepairButton);
    fields("WillBeAvailableText", _willBeAvailableText)("AvailableText", _availableText);
}

void RepairBuildingPanel::PostConstruct() {
    // Attached here and not in `Initialize`, which runs again for each building and would add the
    // listener repeatedly.
    RepairButton->OnClick.AddListener(this, &RepairBuildingPanel::OnRepairBuildingButtonClick);
}

void RepairBuildingPanel::Initialize(const WindowParameter& parameter) {
    BuildingPanelView::Initialize(parameter);
    // Unique, so that another `Initialize` while the panel is enabled does not double the
    // reaction.
    jSignalOnGroundTap->AddUniqueListener(WhileEnabled(), this, &UIPanelView::Hide);
    jSignalOnProductsStateChanged->AddUniqueListener(WhileEnabled(), this, &RepairBuildingPanel::FillItems);
    // Dereferenced unchecked from here on: the panel must be opened with a building.
    jGameCamera->FocusOnMapObject(*TargetBuilding);
    _buildingTitle->SetText(TargetBuilding->Name());
    _description->SetText(TargetBuilding->Description());
    _picture->SetSprite(jIconProvider->GetBuildingSprite(TargetBuilding->Id()));

    // Levels count from 0 in the data and from 1 on the screen: unlock level 4 is shown as 5.
    _availableText->SetText(LocalizationUtils::Localize("SHARED_LABEL_WILL_BE_AVAILABLE_AT_LEVEL", UnlockLevel() + 1));
    _willBeAvailableText->SetActive(!IsLevelReached());
    // Below the unlock level `NeededProducts` is empty and the price would be nothing, so the
    // button has to stay hidden then.
    RepairButton->GetNode().SetActive(IsLevelReached() && TargetBuilding->IsLocked);
    FillItems();
}

int RepairBuildingPanel::UnlockLevel() const {
    return jBuildingsUnlockService->GetBuildingUnlockLevel(TargetBuilding->ObjectTypeID);
}

bool RepairBuildingPanel::IsLevelReached() const {
    // Both levels are in the data's own count, so nothing is added here: level 4 reaches unlock
    // level 4, level 3 does not.
    return jPlayerProfile->CurrentLevelData().CurrentLevel >= UnlockLevel();
}

ProductCounts RepairBuildingPanel::NeededProducts() const {
    const std::optional<ProductsToUnlock>& repair = TargetBuilding->ProductsToUnlock;
    // No repair data, no product list and too low a level all give an empty result.
    if (!repair || !repair->Products || !IsLevelReached()) return {};
    ProductCounts products;
    // A product listed twice is summed: entries of 2 and 3 ask for 5.
    for (const ProductsToUnlockItem& item : *repair->Products) products[item.ProductID] += item.Count;
    return products;
}

void RepairBuildingPanel::FillItems() {
    _requirementsContainer->Show(NeededProducts(), {this, &UIPanelView::Hide});
}

void RepairBuildingPanel::OnRepairBuildingButtonClick() {
    // This also runs as the popup's callback, when the building may have been unlocked in the
    // meantime.
    if (!TargetBuilding->IsLocked) return;
    // Taken before `DoRepair`, which discards the product list that the price is made from.
    const Price price = Price::Goods(NeededProducts());
    IPlayerResources& wallet = jPlayerProfile->PlayerResources();
    if (!wallet.IsEnoughtForBuy(price)) {
        // The popup gets this same method to call, so the lock, the price and the wallet are all
        // checked again before anything is paid.
        return jPopupManager->Show(NotEnoughResourcesPopupSettings{price},
                                   {WhileEnabled(), this, &RepairBuildingPanel::OnRepairBuildingButtonClick}, {});
    }
    wallet.BuyItem(price);
    DoRepair();
}

void RepairBuildingPanel::DoRepair() {
    // By the time of the answer, the panel may be open for another building.
    const auto confirmed = [this, building = TargetBuilding] {
        jSignalOnBuildingRepaired->Dispatch(building->ObjectTypeID, building->MapID);
        // Looked up when the answer comes, because the view may have gone or been replaced since
        // the request.
        if (MapObjectView* view = jGameManager->GetMapObjectView(building)) view->Interactable = true;
    };
    jServerCommunicator->RepairBuilding(TargetBuilding->MapID, {this, confirmed});
    // Sent while the building is still locked and has its product list, so listeners can read
    // both. Moving it below the next two lines would take that from them.
    jSignalOnRepairBuildingAction->Dispatch(TargetBuilding);
    // Makes a further click return at once instead of paying again.
    TargetBuilding->IsLocked = false;
    TargetBuilding->ProductsToUnlock.reset();
    // Taps are held off until `confirmed` turns them on again.
    if (MapObjectView* view = GetTargetView()) view->Interactable = false;
    Hide();
}

}  // namespace tarvello
