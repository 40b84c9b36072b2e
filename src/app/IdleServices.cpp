#include "app/bindings/Bindings.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "tutorial/IHintTutorial.h"

namespace tarvello {

// What the game does in place of the areas that it does not have yet.
namespace {

struct IdleFoodSupply final : IFoodSupplyService {
    void Init() override {}
    void Dispose() override {}
    bool IsFoodSupplyAvailable() const override { return false; }
    const FoodSupplyCityInfo* FoodSupplyInfo() const override { return nullptr; }
    const FoodSupplyZoneSettings* CurrentZoneSettings() const override { return nullptr; }
    const FoodSupplyZoneSettings* GetFoodSupplyZone(int) const override { return nullptr; }
    int64_t CurrentZoneEndTime() const override { return 0; }
    int TotalFoodSupplyLeftTime() const override { return 0; }
    int TotalFoodSupplyMaxTime() const override { return 0; }
    float TotalFoodSupplyAmount() const override { return 0; }
    bool IsFullQueue() const override { return false; }
    const FoodSupplyProduct* GetProduct(Id_Product) const override { return nullptr; }
    void UpdateFoodSupply(Callback<>) override {}
    void UpdateFoodSupplyBuilding(Id_IMapObject, DataReceived) override {}
    void CookFoodSupplyProduct(Id_IMapObject, int, Callback<>) override {}
    void FeedCitizens(Id_IMapObject, const OrderedMap<int, int>&, Callback<>) override {}
    void UnlockFoodSupplySlot(Id_IMapObject, int, DataReceived) override {}
};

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

    binder.BindShared<IFoodSupplyService, IdleFoodSupply>();
    binder.BindShared<ISeaportOrderDeskService, IdleService<ISeaportOrderDeskService>>();

    binder.BindShared<IHintTutorial, IdleHintTutorial>();
}

}  // namespace tarvello
