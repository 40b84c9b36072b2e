#include "app/bindings/Bindings.h"
#include "tutorial/IHintTutorial.h"

namespace tarvello {

// What the game does in place of the areas that it does not have yet.
namespace {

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

    binder.BindShared<IHintTutorial, IdleHintTutorial>();
}

}  // namespace tarvello
