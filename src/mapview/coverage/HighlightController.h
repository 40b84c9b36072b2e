#pragma once

#include "mapview/Borrowed.h"
#include "mapview/IGlobalMapObjectViewSettings.h"
#include "model/services/AoeUtilities.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class BuildingConstructor;
class IGameCamera;
class IGameManager;
class MapObjectView;
struct MapObjectMovedSignal;
struct SignalOnConstructControllerChangeState;

/// Turns the city grey and shows who is served by one kind of service: while such a building is held, or while its
/// panel is open.
class HighlightController final : public Injectable {
public:
    /// Greys everything but this view.
    void SetGrayscale(MapObjectView& view);

    /// Lets this view stand out among others of its kind, which keep their colours.
    void Mark(MapObjectView& view);

    /// Outlines the areas of all the sector's buildings of that one's kind, and colours those that they could serve.
    /// Does nothing for a building without an area.
    void EnableAoe(const MapObjectPtr& object);

    /// Undoes all of that, unless something is being placed.
    void DisableAoeMode();

    static void EnableBuildingsAnimation(const MapObjectView& view);
    static bool HighlightAllowed(const IMapObject* object);

    /// Of the finished buildings, where their views stand: a held one counts where it is being held.
    static std::vector<AoeInfoData> GetCurrentAoeLayout(const std::vector<MapObjectView*>& views);

private:
    void PostConstruct() override;
    void OnBuildModeChanged(bool isBuilding);
    void Dress(MapObjectView& view, const MaterialRef& material);
    void OnMapObjectMoved(MapObjectView& view);
    std::vector<MapObjectView*> SectorViews(auto matches) const;
    std::vector<MapObjectView*> Senders() const;
    std::vector<MapObjectView*> Receivers() const;
    void HighlightReceivers();
    void ClearAoe();

    Inject<SignalOnConstructControllerChangeState> jSignalOnConstructControllerChangeState{this};
    Inject<MapObjectMovedSignal> jMapObjectMovedSignal{this};
    Inject<IGameCamera> jGameCamera{this};
    Inject<BuildingConstructor> jBuildingConstructor{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IGlobalMapObjectViewSettings> jGlobalMapObjectViewSettings{this};

    std::shared_ptr<IAoeBuilding> _selectedAoeSender;
    Subscription _followingLayout;
    Borrowed<MapObjectView> _selectedView;
};

}  // namespace tarvello
