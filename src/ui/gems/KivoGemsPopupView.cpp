/*
 * Counts the shown gems up from the wallet's number to that number plus the gems in the parameter,
 * then hides itself. `Initialize` fixes both ends, the end of the show effect starts `Fill`, and
 * the end of the hide effect credits what is missing. `_gemsRealCount` carries the target through
 * all these steps.
 */
#include "ui/gems/KivoGemsPopupView.h"

#include "core/game/ApplicationSignals.h"
#include "core/utilities/UiUtilities.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Time.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"
#include "ui/bars/HorizontalProgressBar.h"
#include "ui/rewards/RewardFlights.h"

namespace tarvello {

REGISTER_COMPONENTS(KivoGemsPopupView);

void KivoGemsPopupView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("GemsCount", _kivoGemsCount)("GemsProgress", _kivoGemsProgress)("GemsCrystal", _kivoGemsCrystal);
    fields("ProgressAnimationTimeout", _progressAnimationTimeout);
}

void KivoGemsPopupView::PostConstruct() {
    // With 0 new gems the target equals the wallet, so this only gives the label and the bar their
    // first values.
    jFinishApplicationInitSignal->AddOnce(this, [this] { StartFromWallet(0); });
}

void KivoGemsPopupView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    const int* newGems = parameter.Get<int>();
    // A parameter that is not exactly an `int` counts as 0 new gems.
    StartFromWallet(newGems ? *newGems : 0);
}

void KivoGemsPopupView::StartFromWallet(int newGems) {
    _gemsStartingShowCount = jPlayerProfile->PlayerResources().KivoGems();
    _gemsRealCount = _gemsStartingShowCount + newGems;
    ShowCount(static_cast<float>(_gemsStartingShowCount));
}

void KivoGemsPopupView::ShowEffectEnded() {
    UIPanelView::ShowEffectEnded();
    StartRoutine(Fill());
}

Routine KivoGemsPopupView::Fill() {
    for (float share = 0; share < 1;) {
        // With a timeout of 0.2 and frames of 0.05 seconds, each step adds 0.25, so the count
        // arrives in four steps.
        share += Time::Delta() / _progressAnimationTimeout;
        ShowCount(Lerp(static_cast<float>(_gemsStartingShowCount), static_cast<float>(_gemsRealCount), share));
        co_await NextFrame();
    }
    co_await Seconds(1);
    Hide();
}

void KivoGemsPopupView::ShowCount(float gems) {
    _kivoGemsCount->SetText(UiUtilities::GroupThousands(static_cast<int>(gems)));
    // With 300 gems in the wallet and 100 new ones, the bar starts at 300 / 400 = 0.75. A target
    // of 0 would divide by zero, so it shows an empty bar.
    _kivoGemsProgress->SetFillAmount(_gemsRealCount > 0 ? gems / static_cast<float>(_gemsRealCount) : 0);
}

void KivoGemsPopupView::HideEffectEnded() {
    UIPanelView::HideEffectEnded();
    // The wallet is read again, because it may have grown meanwhile: with a target of 400 and 350
    // in the wallet, only 50 are added.
    const int missing = _gemsRealCount - jPlayerProfile->PlayerResources().KivoGems();
    if (missing <= 0) return;

    jPlayerProfile->PlayerResources().AddKivoGems(missing);
    jRewardFlights->Fly(FlyDestinationType::KivoGems, _kivoGemsCrystal->Position(), missing);
}

void KivoGemsPopupMediator::OnRegister() {
    UIMediator::OnRegister();
    jSignalOnKivoGemsDropped->AddListener(this, [this](int gems) {
        if (gems > 0) HandleShow(gems);
    });
}

}  // namespace tarvello
