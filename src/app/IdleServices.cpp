#include "app/bindings/Bindings.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "tutorial/IHintTutorial.h"

namespace tarvello {

// What the game does in place of the areas that it does not have yet.
namespace {

template <class Service>
struct IdleService : Service {
    void Init() override {}
    void Dispose() override {}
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

    binder.BindShared<ISeaportOrderDeskService, IdleService<ISeaportOrderDeskService>>();

    binder.BindShared<IHintTutorial, IdleHintTutorial>();
}

}  // namespace tarvello
