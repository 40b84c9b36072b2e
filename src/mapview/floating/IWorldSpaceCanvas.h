#pragma once

#include "mapview/effects/MapEffects.h"
#include "mapview/floating/PlacingMarkers.h"
#include "mapview/floating/WorldHints.h"

namespace tarvello {

class BuildingStatesAttentionView;
class CitizenGiftAttentionView;
class ConstructionProgressBar;
class LockedSectorLabel;

/// The kinds of things that the canvas keeps a container of.
NAMED_ENUM(WorldItem, Downtime, WorkInProgress, NonPlayableBuilding, HintOverObject, FloatingText, Build, SpeedUp,
           Upgrade, Satisfaction, RoadFinished, SubSectorUnlock, Happiness, Energy, Supply, Lacks, Population,
           Highlight, Fire, TerrainGround, TerrainDust, TerrainWater, TerrainRoad);

/// Lends out everything that floats over the map. The borrower places it and ends the loan with `FreeObject`; a
/// particle effect does that itself when it stops. A kind that has no container gives null.
class IWorldSpaceCanvas {
public:
    virtual ~IWorldSpaceCanvas() = default;

    // For those who pool their bubbles themselves.
    virtual Ref<BuildingStatesAttentionView> BuildingAttentionViewPrefab() const = 0;
    virtual Node& BuildingAttentionsParent() const = 0;
    virtual Ref<Node> ReadyProductViewPrefab() const = 0;
    virtual Node& ReadyProductsParent() const = 0;

    auto GetDowntimeItem() { return Take(WorldItem::Downtime).As<BuildingDowntimeEffect>(); }
    auto GetWorkInProgressItem() { return Take(WorldItem::WorkInProgress).As<WorkInProgressEffect>(); }
    auto GetBuildEffect() { return Take(WorldItem::Build).As<BuildingBuildEffect>(); }
    auto GetHighlightFxItem() { return Take(WorldItem::Highlight).As<HighlightEffect>(); }
    auto GetFireFxItem() { return Take(WorldItem::Fire).As<FireEffect>(); }
    auto GetTerrainGroundFxItem() { return Take(WorldItem::TerrainGround).As<TerrainEffect>(); }
    auto GetTerrainDustFxItem() { return Take(WorldItem::TerrainDust).As<TerrainEffect>(); }
    auto GetTerrainWaterFxItem() { return Take(WorldItem::TerrainWater).As<TerrainEffect>(); }
    auto GetTerrainRoadFxItem() { return Take(WorldItem::TerrainRoad).As<TerrainEffect>(); }
    auto GetSpeedFxItem() { return Take(WorldItem::SpeedUp).As<BuildingSpeedUpEffect>(); }
    auto GetUpgradeFxItem() { return Take(WorldItem::Upgrade).As<BuildingUpgradeEffect>(); }
    auto GetSatisfactionChangeItem() { return Take(WorldItem::Satisfaction).As<BuildingSatisfactionChangeEffect>(); }
    auto GetRoadFinishedItem() { return Take(WorldItem::RoadFinished).As<RoadFinishedEffect>(); }
    auto GetSubSectorUnlockItem() { return Take(WorldItem::SubSectorUnlock).As<SubSectorUnlockEffect>(); }
    auto GetNonPlayableBuildingBar() { return Take(WorldItem::NonPlayableBuilding).As<NonPlayableBuildUI>(); }
    auto GetHintOverOject() { return Take(WorldItem::HintOverObject).As<HintOverObjectUI>(); }
    auto GetHappinessParticle() { return Take(WorldItem::Happiness).As<AoeHiglightParticle>(); }
    auto GetEnergyParticle() { return Take(WorldItem::Energy).As<AoeHiglightParticle>(); }
    auto GetSupplyParticle() { return Take(WorldItem::Supply).As<AoeHiglightParticle>(); }
    auto GetLacksView() { return Take(WorldItem::Lacks).As<PlotLacksView>(); }
    auto GetPopulationInfoView() { return Take(WorldItem::Population).As<PopulationInfoView>(); }

    void ShowHint(Vec3 worldPoint, std::string_view text) {
        if (const auto hint = Take(WorldItem::FloatingText).As<FloatingTextObject>()) hint->Show(worldPoint, text);
    }

    virtual Ref<ConstructionProgressBar> GetConstractionProgressBar() = 0;
    virtual void RemoveConstractionProgressBar(ConstructionProgressBar& bar) = 0;
    /// Draws the bar of an object in front over that of one behind.
    virtual void OrderProgressBars() = 0;

    virtual Ref<LockedSectorLabel> GetLockedSubSectorBar() = 0;
    virtual Ref<CitizenGiftAttentionView> PopCitizenGiftAttention() = 0;
    virtual void PushCitizenGiftAttention(CitizenGiftAttentionView& attentionView) = 0;
    /// One of the two markers at the ends of a road that is being drawn.
    virtual MapObjectLooker& GetEndRoadTile(bool isHead) const = 0;

private:
    virtual Pulled Take(WorldItem kind) = 0;
};

}  // namespace tarvello
