#include "app/bindings/Bindings.h"
#include "social/analytics/IKivoAnalytics.h"
#include "tutorial/IHardTutorial.h"
#include "tutorial/IHintTutorial.h"

namespace tarvello {

// What the game does in place of the areas that it does not have yet.
namespace {

using Text = const std::string&;

struct IdleAnalytics final : IKivoAnalytics {
    void OnPlayerCurrenciesDecrease(CurencyType, int, CurrenciesSpendingPlace, Text) override {}
    void OnPlayerCurrenciesDecrease(const Price&, CurrenciesSpendingPlace, Text) override {}
    void OnPlayerCurrenciesIncrease(CurencyType, int, AwardSourcePlace, Text) override {}
    void OnExperienceUpdate(AwardSourcePlace, Text, int) override {}
    void SendEvent(const CustomEventData&) override {}
    void SendRequestError(const ErrorData&) override {}
    void SkipIntroVideo() override {}
    void OnAdsWatched(Text) override {}
    void OnUiClick(Text) override {}
    void OnOrderSent(Text, int, Text) override {}
    void OnShuffle(Text, Text, Text) override {}
    void BuySoukSlot(Text, int, Text) override {}
    void UnlockSlotEvent(Text, int, Text) override {}
    void FoodSupplyCook(Text, Text) override {}
    void FoodSupplyFeed(int, int, float) override {}
    void FoodSupplyGift(int) override {}
};

struct IdleHardTutorial final : IHardTutorial {
    void UpdateStep() override {}
    bool IsTutorialCompleted() const override { return true; }
    bool IsBuildingApprovedByTutorial(Vector2F) const override { return true; }
    void StartTutorial() override {}
    void CompleteCurrentStep() override {}
    void JumpStep(StepType, Callback<>) override {}
    void SkipTutorial(Callback<>) override {}
};

struct IdleHintTutorial final : IHintTutorial {
    bool IsHintTutorialActive() const override { return false; }
    void StartTutorial() override {}
    void SkipTutorial(Callback<>) override {}
    void UpdateStepsStatus(const std::vector<HintStepStatus>&) override {}
    bool IsHintCompleted(HintType) const override { return true; }
    bool IsBuildingApprovedByHintTutorial(Vector2F) const override { return true; }
};

}  // namespace

void BindIdleServices(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindShared<IKivoAnalytics, IdleAnalytics>();

    binder.BindShared<IHardTutorial, IdleHardTutorial>();
    binder.BindShared<IHintTutorial, IdleHintTutorial>();
}

}  // namespace tarvello
