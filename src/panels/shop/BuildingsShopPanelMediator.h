#pragma once

#include <optional>

#include "model/buildings/IMapBuilding.h"
#include "panels/shop/BuildingsShopPanelView.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class IConstructionController;
class IGameCamera;
class IGameCameraModel;
class IGameManager;
class IHardTutorial;
class IHintTutorial;
class IIconProvider;
class IInputController;
class IPlayerResources;
class ISoundManager;
class ShopCatalogue;
struct BuildingConstructionStartedSignal;
struct OnHudBottomPanelIsVisibleSignal;
struct SignalOnMapObjectBuildFinished;
struct SignalOnUIAction;

/// Fills the shop, and hands what the player can pay for to the construction controller. It is opened with a
/// `BuildingShopData`, or with the prototype of a building to lead to.
class BuildingsShopPanelMediator final : public UIMediator<BuildingsShopPanelView> {
public:
    /// While the tutorial has set it, it takes the place of any `BuildingShopData` that the shop is opened with.
    static inline std::optional<BuildingShopData> CategoryData;

private:
    void OnRemove() override { CategoryData.reset(); }
    void Show(const WindowParameter& parameter) override;
    void OnShown() override;
    void OnHidden() override;

    void InitByBuilding(const IMapBuilding& building);
    void InitView(const BuildingShopData& page);
    void UpdateBadges();
    void UpdateBuildingsList();
    void UpdateOnTabChange();
    void FocusOnSector();

    void OnItemSelectChanged(BuildingItem& card);
    void DeselectAllBut(const BuildingItem* kept);
    void OnBuyBuildingSignal(BuildingItem& card);
    void BuyBuildingAndClosePanel(Id_IMapObjectType type, bool underFinger);

    Inject<ShopCatalogue> jCatalogue{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<IGameCamera> jGameCamera{this};
    Inject<IGameCameraModel> jGameCameraModel{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IHardTutorial> jHardTutorial{this};
    Inject<IHintTutorial> jHintTutorial{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<IInputController> jInputController{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<BuildingConstructionStartedSignal> jBuildingConstructionStartedSignal{this};
    Inject<SignalOnMapObjectBuildFinished> jOnMapBuildFinishedSignal{this};
    Inject<OnHudBottomPanelIsVisibleSignal> jOnHudBottomPanelIsVisibleSignal{this};
    Inject<SignalOnUIAction> jSignalOnUIAction{this};
};

}  // namespace tarvello
