/*
 * Adapts the settings of simple message popups before the base class takes them over, and decides
 * what happens when some of them close. Initialization may rewrite the texts according to the
 * game's state, and closing may change the answer or lead the player to a building. The base
 * `Hide` delivers the answer, so what must affect it comes before that call.
 */
#include "ui/popups/MessagePopups.h"

#include "client/camera/IGameCamera.h"
#include "client/localization/LocalizationUtils.h"
#include "mapview/MapObjectView.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/IGameManager.h"
#include "model/objects/IMapObjectsData.h"
#include "ui/popups/StandardPopupSettings.h"

namespace tarvello {

using LocalizationUtils::Localize;

namespace {

REGISTER_COMPONENTS(ConfirmPopupView, InfoPopup, WarehousePopUpView, DownloadPopupView, PopulationLimitPopupView);

}  // namespace

void InfoPopup::Initialize(PopupSettingsPtr settings) {
    // The message is tried as a localization key first. An empty result means that the text stays
    // as it was given.
    if (std::string text = LocalizationUtils::LocalizeL2(settings->Message); !text.empty())
        settings->Message = std::move(text);
    PopupView::Initialize(std::move(settings));
}

void WarehousePopUpView::Initialize(PopupSettingsPtr settings) {
    const MapObjectPtr warehouse = jGameManager->FindMapObjectByType(MapObjectintTypes::Warehouse);
    // At level 4 this looks for data on level 5. Having no warehouse at all counts as having no
    // next level.
    _isNextWarehouseLvlAvailable =
        warehouse && jMapObjectsData->IsPresentBuildingIdAndLevel(warehouse->ObjectTypeID, warehouse->Level + 1);
    if (!_isNextWarehouseLvlAvailable) {
        settings->Message = Localize("FULLWHPOPUP_MSG_MAX_CAPACITY");
        settings->ConfirmButtonText = Localize("SHARED_BTN_OK");
        settings->CancelButtonText.reset();
    }
    PopupView::Initialize(std::move(settings));
}

void WarehousePopUpView::Hide() {
    // The OK button has set `Ok` by now. It is replaced before the base call reports it, so the
    // caller does not take it as consent to an upgrade.
    if (!_isNextWarehouseLvlAvailable) CurrentPopupResult = PopupResult::Cancel;
    PopupView::Hide();
}

void DownloadPopupView::Initialize(PopupSettingsPtr settings) {
    // The cast to a reference throws if the settings are of another class.
    const float size = dynamic_cast<DownloadPopupSettings&>(*settings).MegaByteSize();
    settings->Title = Localize("DOWNLOAD_POPUP_TITLE");
    settings->Message = Localize("DOWNLOAD_POPUP_MSG", fmt::format("{:.1f}", size));
    PopupView::Initialize(std::move(settings));
}

void PopulationLimitPopupView::Hide() {
    // Read before closing, because the closing signal or the callback may reopen this popup, which
    // resets the result to `Cancel`.
    const bool goesThere = CurrentPopupResult == PopupResult::Ok;
    BasePopupView::Hide();
    if (goesThere) GoToCityHall();
}

void PopulationLimitPopupView::GoToCityHall() {
    const auto hall = jGameManager->FindMapObjectByType<IMapBuilding>(MapObjectintTypes::CityHall);
    if (!hall) return;
    // A hall that is ready for an upgrade is only brought into view; in other cases its view is
    // handled as if tapped.
    if (hall->CanBeUpgraded() && !hall->IsUpgradingNow()) return jGameCamera->FocusOnMapObject(*hall);
    if (MapObjectView* view = jGameManager->GetMapObjectView(hall)) view->OnMapObjectViewTap();
}

}  // namespace tarvello
