#pragma once

#include "mapview/floating/MapFollower.h"
#include "platform/object/Signal.h"

namespace tarvello {

class HorizontalProgressBar;
class IBuildingAttentionsController;
class IBuildingService;
class IConstructionController;
class IGameCamera;
class IMapBuilding;
class ISkipIntervalsData;
class IUIManager;
class Label;
class PlayerPrompts;
class PriceButton;
struct ServerTimeTickSignal;
struct SignalOnMapMovedUnderTouch;

/// With the view whose skip button has just appeared.
struct SignalOnFastFinishButtonActivated : Signal<MapObjectView&> {};

/// The time left over a building site and, once that is clicked, the offer to finish it now.
class ConstructionProgressBar final : public MapFollower<> {
public:
    void Describe(Fields& fields) override;

    MapObjectView* Target() const { return Looker().Target(); }
    void StartTiming(MapObjectView& target);

    /// While shown, it follows the server's clock.
    void Show();
    void Hide();
    void UpdateView();

    void TurnSpeedUpButton(bool enable);
    /// Closes every panel and shows the button, unless something is being placed.
    void TrySetActiveSkipButton();
    PriceButton& SpeedUpButton() const { return *_speedUpButton; }

    int GetSkipPrice(const IMapBuilding& building) const;
    void OnSpeedUp();
    /// Takes back a payment that is on offer.
    void ConstructionFinished();

    void OnPop() override;
    void OnPush() override;

private:
    std::shared_ptr<IMapBuilding> Building() const;
    bool IsPlacing() const;
    void SetProgressBarVisibility(bool status);
    void ShowSkipButton(bool shown);
    void ShowPrice();
    void FocusOnBuilding();

    Inject<PlayerPrompts> jPlayerPrompts{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<ISkipIntervalsData> jSkipIntervalsData{this};
    Inject<IGameCamera> jGameCamera{this};
    Inject<IUIManager> jUIManager{this};
    Inject<IBuildingAttentionsController> jBuildingAttentionsController{this};
    Inject<IBuildingService> jBuildingService{this};
    Inject<ServerTimeTickSignal> jServerTimeTickSignal{this};
    Inject<SignalOnFastFinishButtonActivated> jSignalOnFastFinishButtonActivated{this};
    Inject<SignalOnMapMovedUnderTouch> jSignalOnMapMovedUnderTouch{this};

    Ref<Node> _slider;
    Ref<PriceButton> _speedUpButton;
    Ref<Label> _buildNameLabel;
    Ref<HorizontalProgressBar> _fillArea;
    Ref<Label> _timeLabel;

    bool _isShowButtonEnabled = false;
    int _duration = 0;
    std::optional<int> _cachedTimeLeft;
    Scope _whileVisible;
    Scope _whileSkipOffered;
    const std::shared_ptr<Signal<>> _onPayedOperationNotActual = std::make_shared<Signal<>>();
};

}  // namespace tarvello
