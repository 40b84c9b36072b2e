#pragma once

#include "ui/framework/UIMediator.h"

namespace tarvello {

class HorizontalProgressBar;
class IPlayerProfile;
class Label;
class RewardFlights;
struct FinishApplicationInitSignal;
struct SignalOnKivoGemsDropped;

/// Counts the player's gems up by the number that it is opened with. When it has closed, it credits whatever of that
/// the wallet still lacks.
class KivoGemsPopupView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

private:
    void PostConstruct() override;
    void ShowEffectEnded() override;
    void HideEffectEnded() override;

    void StartFromWallet(int newGems);
    Routine Fill();
    void ShowCount(float gems);

    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<FinishApplicationInitSignal> jFinishApplicationInitSignal{this};
    Inject<RewardFlights> jRewardFlights{this};

    Ref<Label> _kivoGemsCount;
    Ref<HorizontalProgressBar> _kivoGemsProgress;
    Ref<Node> _kivoGemsCrystal;
    float _progressAnimationTimeout = 0.2f;
    int _gemsStartingShowCount = 0;
    int _gemsRealCount = 0;
};

/// Opens the popup when gems are won. The game does not bind it, since won gems are credited where they are won.
class KivoGemsPopupMediator final : public UIMediator<KivoGemsPopupView> {
private:
    void OnRegister() override;

    Inject<SignalOnKivoGemsDropped> jSignalOnKivoGemsDropped{this};
};

}  // namespace tarvello
