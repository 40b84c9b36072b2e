#include "app/bindings/Bindings.h"
#include "panels/building/AoeLayoutPanelView.h"
#include "panels/building/OverBuildingPanelMediators.h"
#include "panels/building/RepairBuildingPanel.h"
#include "panels/building/UnlockAreaPopupView.h"
#include "panels/cinema/CinemaPanelView.h"
#include "panels/cityhall/CityHallTaxesView.h"
#include "panels/cityhall/RenameCityPanelView.h"
#include "panels/shop/BuildingsShopPanelMediator.h"
#include "panels/shop/ConstractConfirmPanelMediator.h"
#include "panels/shop/ConstructConfirmSignals.h"
#include "panels/shop/ShopCatalogue.h"
#include "panels/upgrade/UpgradePanelView.h"
#include "panels/upgrade/UpgradeWithProductsPanelView.h"
#include "ui/framework/UIMediatorContainer.h"

namespace tarvello {

void BindPanels(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindShared<ConstructConfirmPanelModel>();
    binder.BindSignals<SignalOnConfirmConstractInView, SignalOnCancelConstractInView, SignalTutorialOnConfirmConstruct,
                       SignalOnConfirmConstructSucceed, SignalOnCancelConstruct, SignalOnCancelConstractWithoutExit>();
    binder.BindShared<ShopCatalogue>();
    context.BindMediators<UIMediatorContainer, BuildingsShopPanelMediator, ConstractConfirmPanelMediator>();

    binder.BindSignals<SignalOnUpgradeProductPushed, SignalOnCinemaRewardCollected>();
    context.BindMediators<UIMediatorContainer, DwellingPanelMediator, EntertainmentPanelMediator,
                          EntertaimentAoeLaoutPanelMediator, EnergyPanelMediator, EnergyLayoutPanelMediator,
                          UpgradePanelMediator, UpgradeWithProductsPanelMediator, CityHallTaxesMediator,
                          RenameCityPanelMediator, RepairBuildingPanelMediator, UnlockAreaPanelMediator,
                          CinemaPanelMediator>();
}

}  // namespace tarvello
