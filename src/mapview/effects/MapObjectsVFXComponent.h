#pragma once

#include "mapview/Borrowed.h"
#include "mapview/MapObjectViewComponent.h"

namespace tarvello {

class BuildingSatisfactionChangeEffect;
class IPlayerProfile;
class IUserLevelsData;
class IWorldSpaceCanvas;
class ParticleSpecialEffect;
struct UserLevelUpSignal;

/// Plays the particles that mark what happens to its building, at most one of each kind at a time.
class MapObjectsVFXComponent final : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;
    void DisposeComponent() override;

    void ShowUpgradeEffect();

    /// Only over a finished building, and once the player has been told about happiness.
    void ShowSatisfactionIndicator(bool isSatisfied);

    // These two run until they are hidden.
    void ShowHighlightEffect();
    void HideHighlightEffect();
    void ShowFireEffect();
    void HideFireEffect();

private:
    using Effect = Borrowed<ParticleSpecialEffect>;

    /// Plays the effect that is held, or else one that it takes from the canvas.
    void Show(Effect& held, auto take);
    void OnMapObjectBuildingStarted();
    void OnMapObjectBuildingFinished();
    bool IsRoad() const;

    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IUserLevelsData> jUserLevelsData{this};
    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};

    Effect _build, _speedUp, _upgrade, _highlight, _fire;
    Borrowed<BuildingSatisfactionChangeEffect> _satisfaction;
    bool _lookedSatisfied = false;
};

}  // namespace tarvello
