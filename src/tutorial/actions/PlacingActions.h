#pragma once

#include "platform/math/Rect.h"
#include "tutorial/TutorialAction.h"

namespace tarvello {

class ICitySectorService;
class IConstructionController;
class PlotFinder;
struct SignalMoveMapObjectView;
struct SignalOnConfirmConstructSucceed;
struct SignalOnMapObjectChangedSelect;
struct SignalOnMapObjectRemoved;
struct SignalOnMapObjectViewMoved;
struct SignalOnReleaseTouch;
struct SignalOnSwipeEnd;
struct SignalRemoveMapObjectView;
struct SignalTutorialRoadCreate;

/// Where a lesson wants a building. The cell (0, 0) stands for any.
struct BuildingPlace {
    bool HasPlot() const { return Position != Vector2F::zero; }
    bool IsAnyCell() const { return IsProposal || !HasPlot(); }
    bool Matches(const IMapObject* object, Vector2F cell) const;

    BusinessSectorsTypes Sector = BusinessSectorsTypes::Town;
    Id_IMapObjectType BuildingType;
    Vector2F Position;
    bool IsProposal = false;  ///< The lesson points there, and takes any other cell, too.
};

/// Until the building that the player holds has been dragged to its place.
class TutorialActionStartPlaceBuilding final : public TutorialAction {
public:
    void Set(const BuildingPlace& place) { _place = place; }

private:
    void Begin() override;

    Inject<SignalMoveMapObjectView> jSignalMoveMapObjectView{this};

    BuildingPlace _place;
};

/// Until the building that the player holds could be put down.
class TutorialActionPlaceBuilding final : public TutorialAction {
    bool IsAlreadyDone() override;
    void Begin() override;

    Inject<IConstructionController> jConstructionController{this};
    Inject<SignalMoveMapObjectView> jSignalMoveMapObjectView{this};
};

/// Leads the player to put something on the map, and then to the accept button.
class ConfirmedPlacingTutorialAction : public TutorialAction {
public:
    std::optional<Rect> DragLimits;  ///< In cells.

protected:
    void Begin() override;
    void End() override;

    /// The finger has left the screen.
    virtual void OnRelease() = 0;
    virtual void OnConfirm();

    /// Where the held building should lie: where it is, if that will do.
    virtual Vec2i PlotFor(const tarvello::MapObjectView&) const { return *_plot; }

    /// Marks the plot, unless the building lies on it.
    void MarkPlot(const tarvello::MapObjectView& held);

    void HighlightAcceptButton();

    /// Shows the hand that drags the held building to the marked place.
    void HighlightHeldBuilding();

    Inject<IConstructionController> jConstructionController{this};
    std::optional<Vec2i> _plot;  // To which the lesson points with a building in hand.

private:
    void SettleOnPlot();

    Inject<ICitySectorService> jCitySectorService{this};
    Inject<SignalOnSwipeEnd> jSignalOnSwipeEnd{this};
    Inject<SignalOnReleaseTouch> jSignalOnReleaseTouch{this};
    Inject<SignalOnConfirmConstructSucceed> jSignalOnConfirmConstructSucceed{this};
};

/// Until the new building that the player holds has been confirmed at its place.
class PlaceAndConstructBuildingTutorialAction final : public ConfirmedPlacingTutorialAction {
public:
    PlaceAndConstructBuildingTutorialAction& Set(const BuildingPlace& place);

    bool HasLostItsTarget() const override;

    bool IsCancelButtonEnabled = false;

private:
    void Begin() override;
    void OnRelease() override;
    void OnConfirm() override;
    Vec2i PlotFor(const tarvello::MapObjectView& held) const override;
    void CheckHeldBuilding();

    Inject<PlotFinder> jPlotFinder{this};
    Inject<SignalMoveMapObjectView> jSignalMoveMapObjectView{this};

    BuildingPlace _place;
    bool _isValidPosition = false;
};

/// Until the player has lifted a building, and put it down on another cell.
class ReplaceBuildingTutorialAction final : public ConfirmedPlacingTutorialAction {
public:
    void Initialize(Id_IMapObject mapId, Vector2F cell, BusinessSectorsTypes sector, std::optional<Rect> dragLimits);
    bool HasLostItsTarget() const override;

private:
    void Begin() override;
    void OnRelease() override;
    void OnSelect(tarvello::MapObjectView& view, bool isSelected);

    Inject<SignalOnMapObjectViewMoved> jSignalOnMapObjectViewMoved{this};
    Inject<SignalOnMapObjectChangedSelect> jSignalOnMapObjectChangedSelect{this};

    Id_IMapObject _buildingId;
    bool _hasLifted = false;
    bool _isSelectedValidBuilding = false;
    bool _isValidPosition = false;
};

/// Until a road of the required length has been confirmed. Its step approves no other cells than these.
class TutorialActionBuildRoad final : public ConfirmedPlacingTutorialAction {
public:
    std::vector<Vector2F> RequiredPositions;

private:
    bool IsAlreadyDone() override;
    void Begin() override;
    void End() override;
    void OnRelease() override;
    void MarkWhatIsMissing();

    Inject<SignalTutorialRoadCreate> jSignalTutorialRoadCreate{this};
    Inject<SignalRemoveMapObjectView> jSignalRemoveMapObjectView{this};
    Inject<SignalOnMapObjectRemoved> jSignalOnMapObjectRemoved{this};

    std::vector<Vector2F> _currentPositions;
};

}  // namespace tarvello
