#pragma once

#include "mapview/buildings/AMapBuildingView.h"

namespace tarvello {

class IBuildingService;

/// A building that shows a face whenever it gains or loses the services that it wants.
class NeedHappinessMapObjectView : public AMapBuildingView {
protected:
    ComponentNames GetComponentsNames() const override;
    void AddListeners() override;
    void OnBuildingTap() override;
    virtual void OnHappinessChanged(bool isSatisfied);
};

/// A home. At level 0 it is an empty plot, which looks like a building site.
class DwellingMapObjectView final : public NeedHappinessMapObjectView {
public:
    void InitializeView(MapObjectPtr model) override;
    bool KeepConstructAnimation() const override { return MapObjectModel()->Level <= 0; }
    void OnBuildingAttentionTap(AttentionsTypes attention) override;

private:
    ComponentNames GetComponentsNames() const override;
    void OnHappinessChanged(bool isSatisfied) override;

    Inject<IBuildingService> jBuildingService{this};
};

}  // namespace tarvello
