#pragma once

#include "core/pools/GameObjectPullable.h"
#include "model/sectors/CitySector.h"
#include "platform/context/View.h"
#include "ui/tooltips/TooltipSettings.h"

namespace tarvello {

class LockedSectorView;
class RectTransform;
class SubSectorLooker;

/// The sign on a piece of locked land, which shows while that can be bought. A click goes through it to the land.
class LockedSectorLabel final : public Pullable<View> {
public:
    void Describe(Fields& fields) override;

    void SetTarget(CityLockedSectorPtr lockedSector, LockedSectorView& target);
    void UpdateView();
    /// Says why the land cannot be bought yet.
    void ShowBlockTooltip() { _hints.NewBubble().Init(); }
    void OnPush() override;

private:
    HintHolder _hints;
    Ref<RectTransform> _lockedTexture;
    Ref<Node> _lockRendererObj;
    Ref<SubSectorLooker> _looker;
    CityLockedSectorPtr _model;
};

}  // namespace tarvello
