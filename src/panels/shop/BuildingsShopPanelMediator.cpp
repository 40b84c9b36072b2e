/*
 * Drives the shop from opening to purchase. Opening settles a sector, a category and a
 * subcategory, and the list is then rebuilt from the catalogue, one card for an entry. A tab
 * change goes through the same rebuild, while choosing a card moves the one tooltip that the cards
 * share. The current strip and tabs live in the view, and the code here reads the choice back from
 * there, so a sector has to be shown before badges or cards are filled. A purchase checks the
 * resources, hides the panel and passes the building's type to the construction controller.
 */
#include "panels/shop/BuildingsShopPanelMediator.h"

#include "client/camera/IGameCamera.h"
#include "client/input/IInputController.h"
#include "client/input/InputTools.h"
#include "client/sound/ISoundManager.h"
#include "core/game/IHardTutorial.h"
#include "core/game/IHintTutorial.h"
#include "mapview/maps/CityMapView.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/icons/IIconProvider.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/IPlayerResources.h"
#include "panels/common/Shortage.h"
#include "panels/shop/BuildingItem.h"
#include "panels/shop/BuildingPropertiesTooltip.h"
#include "panels/shop/ShopCatalogue.h"
#include "panels/shop/ShopFilters.h"
#include "platform/canvas/controls/PagedList.h"
#include "platform/values/Numbers.h"
#include "ui/framework/IUIManager.h"
#include "ui/hud/HudNotificationButton.h"
#include "ui/hud/HudSignals.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

namespace {

// How the camera flies to the shop's sector. The zoom is a share of its range.
constexpr float FocusZoom = 0.4f;
constexpr float FocusSpeed = 4;

}  // namespace

void BuildingsShopPanelMediator::Show(const WindowParameter& parameter) {
    UIMediator::Show(parameter);
    // `CategoryData` is looked at only when a `BuildingShopData` came, so opening by a building's
    // prototype ignores it.
    if (const auto* page = parameter.Get<BuildingShopData>()) InitView(CategoryData.value_or(*page));
    if (const auto building = parameter.As<IMapBuilding>()) InitByBuilding(*building);
}

void BuildingsShopPanelMediator::OnShown() {
    using Self = BuildingsShopPanelMediator;
    jOnHudBottomPanelIsVisibleSignal->HideWhile(WhileShown());
    jOnMapBuildFinishedSignal->AddListener(WhileShown(), this, &Self::UpdateBadges);
    jBuildingConstructionStartedSignal->AddListener(WhileShown(), this, &Self::UpdateBadges);
    // However the tooltip comes to be hidden, no card may stay selected without it. Null matches
    // no card, so none is spared.
    View().BuildingTooltip->OnHide.AddListener(WhileShown(), [this] { DeselectAllBut(nullptr); });
    for (const auto& tabs : View().SubCategoryFilterViews) {
        tabs->SubCategoryChanged.AddListener(WhileShown(), this, &Self::UpdateOnTabChange);
    }
    for (const auto& strip : View().SectorDependencieses) {
        strip->BuildingFilterChanged.AddListener(WhileShown(), [this] {
            // The heading and tabs are set before the list is rebuilt, because
            // `UpdateBuildingsList` takes the subcategory from the tabs that this call activates.
            View().UpdateCategoryInfo(BuildingSubCategories::Common);
            UpdateOnTabChange();
        });
    }
}

void BuildingsShopPanelMediator::OnHidden() {
    jSignalOnUIAction->Dispatch({UiActionType::Hide, "BuildingsShop", UiElementType::Panel});
}

// A locked building, or one without a sector, returns before anything is filled. With several
// sectors or categories the first of each is used, and with no category `None` leaves the choice
// to the strip. The scroll comes last, since the card to look for is made by `InitView`.
void BuildingsShopPanelMediator::InitByBuilding(const IMapBuilding& building) {
    if (building.IsLocked || building.SectorIds.empty()) return;
    const auto category = building.Categories.empty() ? BuildingsCategories::None : building.Categories.front();
    InitView({building.SectorIds.front(), category, building.SubCategory});
    View().ScrollToBuilding(building.ObjectTypeID);
}

void BuildingsShopPanelMediator::InitView(const BuildingShopData& page) {
    View().ShowSector(page.BusinessSector);
    // Badges are written on the current strip alone, so this has to follow `ShowSector`.
    UpdateBadges();
    const bool isAnotherTab = View().CurrentSectorDependency().SelectCategory(page.Category);
    View().UpdateCategoryInfo(page.SubCategory);
    if (isAnotherTab || View().CurrentSubCategories()) jSoundManager->Play(SfxSoundTypes::ClickButton);
    UpdateBuildingsList();
    FocusOnSector();
    jSignalOnUIAction->Dispatch({UiActionType::Show, "BuildingsShop", UiElementType::Panel});
}

// Until the hard tutorial is completed the badges are left as they are, neither counted nor
// cleared.
void BuildingsShopPanelMediator::UpdateBadges() {
    if (!jHardTutorial->IsTutorialCompleted()) return;
    const BuildingsFilter& strip = View().CurrentSectorDependency();
    for (CategoryTab* tab : strip.Filters()) {
        tab->Notification->SetValue(jCatalogue->GetNewBuildings(strip.SectorType, tab->BuildingsCategory));
    }
}

void BuildingsShopPanelMediator::UpdateOnTabChange() {
    jSoundManager->Play(SfxSoundTypes::ClickButton);
    UpdateBuildingsList();
}

void BuildingsShopPanelMediator::UpdateBuildingsList() {
    BuildingsShopPanelView& view = View();
    const BuildingsFilter& strip = view.CurrentSectorDependency();
    // Stays empty when the category has no tabs of its own, which asks the catalogue for the
    // category without naming a subcategory.
    std::optional<BuildingSubCategories> subCategory;
    if (const SubCategoryFilterView* tabs = view.CurrentSubCategories()) subCategory = tabs->CurrentSubCategory();

    view.BuildingsContainer->ClearCurrentItems();
    for (const auto& entry : jCatalogue->Entries(strip.SectorType, strip.Current()->BuildingsCategory, subCategory)) {
        auto& card = view.BuildingsContainer->AddItem<BuildingItem>();
        card.UpdateItem(*jIconProvider, entry, *view.ScrollSnap);
        // The listeners are bound to the card's lease and not to the panel's showing, because the
        // cards are replaced at each tab change while the panel stays open.
        card.SignalOnBuyBuilding.AddListener(card.Lease(), this, &BuildingsShopPanelMediator::OnBuyBuildingSignal);
        card.SignalOnSelectChanged.AddListener(card.Lease(), this, &BuildingsShopPanelMediator::OnItemSelectChanged);
        card.SignalOnInfoButtonClick.AddListener(card.Lease(), &view,
                                                 &BuildingsShopPanelView::OnInfoProductButtonClick);
    }
    // The old page, tooltip and products' list belonged to the cards just cleared, so they are
    // reset once the new ones are in.
    view.UpdateScrolls();
}

void BuildingsShopPanelMediator::FocusOnSector() {
    const BusinessSectorsTypes sector = View().CurrentSectorDependency().SectorType;
    const CityMapView* target = jGameManager->GetMapView(sector);
    if (!target || !jHardTutorial->IsTutorialCompleted()) return;

    // A ray through the middle of the screen tells which map the player is looking at. If it is
    // already the sector's map, the camera stays put; a ray that meets no ground counts as looking
    // elsewhere, and the camera flies.
    const Vec2 middle = jUIManager->OverlayCanvasTransform().WorldCenter();
    const std::optional<RayHit> ground = InputTools::RaycastScene(GetScene(), middle, Layer("Ground"));
    if (ground && jGameManager->GetMap(ground->Point) == jGameManager->GetMap(sector)) return;

    // With zoom limits of 2 and 12, for example, this gives 2 + 10 * 0.4 = 6.
    const float zoom = Lerp(jGameCameraModel->MinZoom(), jGameCameraModel->MaxZoom(), FocusZoom);
    jGameCamera->ZoomTo(target->GetAverageBuildingsPosition(), CameraSwipeMode::Fly, zoom, FocusSpeed, true);
}

void BuildingsShopPanelMediator::OnItemSelectChanged(BuildingItem& card) {
    BuildingPropertiesTooltip& tooltip = *View().BuildingTooltip;
    View().HideProductInfo();
    // A deselected card hides the tooltip only while it still shows that card's building. When the
    // choice moves from A to B, the tooltip is set to B before A is deselected, so a report from A
    // finds another building there and leaves the tooltip open.
    if (tooltip.MapObject == card.CurrentMapObject && !card.IsSelected()) tooltip.Hide();
    if (!card.IsSelected()) return;

    tooltip.Show();
    tooltip.SetMapObject(card.CurrentMapObject->As<IMapBuilding>(), card);
    DeselectAllBut(&card);
}

void BuildingsShopPanelMediator::DeselectAllBut(const BuildingItem* kept) {
    for (BuildingItem* card : View().BuildingItems()) {
        if (card != kept) card->SetSelected(false);
    }
}

void BuildingsShopPanelMediator::OnBuyBuildingSignal(BuildingItem& card) {
    const bool isBeingTaught = jHintTutorial->IsHintTutorialActive() || !jHardTutorial->IsTutorialCompleted();
    // During either tutorial a tap buys nothing, and only dragging the card out counts.
    if (isBeingTaught && !card.IsDragNow()) return;
    jSignalOnUIAction->Dispatch({UiActionType::Click, "Building", UiElementType::Button});

    const Id_IMapObjectType type = card.CurrentMapObject->ObjectTypeID;
    const Price price = card.MapObjectPrice.value_or(Price{});
    // Read now, because the purchase may wait for the popup's answer, when the gesture is long
    // over.
    const bool underFinger = card.IsDragNow() || card.IsLongTap();
    if (jPlayerResources->IsEnoughtForBuy(price)) {
        card.OnBuyBuildingSuccess();
        return BuyBuildingAndClosePanel(type, underFinger);
    }
    if (ReportMissingMoney(price, *jPlayerResources, *jPopupManager)) return;
    // The callback copies the type and the flag and keeps no reference to the card, which may have
    // been replaced by the time it runs.
    jPopupManager->Show(NotEnoughResourcesPopupSettings{price},
                        {WhileShown(), [=, this] { BuyBuildingAndClosePanel(type, underFinger); }}, {});
}

void BuildingsShopPanelMediator::BuyBuildingAndClosePanel(Id_IMapObjectType type, bool underFinger) {
    Hide();
    // A dragged or long-pressed building starts at the finger's present position; a plain tap
    // sends the zero vector instead.
    const Vec2 position = underFinger ? jInputController->CurrentFingerPosition() : Vec2{};
    jConstructionController->CreateMapObject(type, View().CurrentSectorDependency().SectorType,
                                             {position.x, position.y, 0});
}

}  // namespace tarvello
