/*
 * Ties quest conditions to the order desks of two sectors. The sector decides which signal a
 * condition listens to: the metro's for Town, the seaport's for HeavyIndustry. Sent orders then go
 * through OnTrainSent or OnShipSent, where each kind takes from the order what it counts, while a
 * shuffle meets its condition at once.
 */
#include "quests/conditions/OrderConditions.h"

#include <algorithm>

#include "client/localization/LocalizationUtils.h"
#include "features/metro/MetroSignals.h"
#include "features/metro/NetworkMetroOrderDesk.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "features/seaport/NetworkSeaportOrderDesk.h"
#include "features/seaport/SeaportSignals.h"
#include "model/city/IGameManager.h"
#include "model/objects/IMapObjectsData.h"

namespace tarvello {

// Town's desk has a map object type of its own, so the type to search for depends on the sector.
MapObjectPtr FindOrderDesk(const IGameManager& game, BusinessSectorsTypes sector) {
    using enum MapObjectintTypes;
    return game.FindMapObjectOnMapByType(sector, sector == BusinessSectorsTypes::Town ? CityOrderDesk : OrderDesk);
}

void SentOrdersCondition::StartEvaluateCondition() {
    // The count taken from the server may already be enough, and then no listener is needed.
    if (CheckIsAchieved()) return;

    if (BusinessSector() == BusinessSectorsTypes::Town) {
        jMetroOrderShippingSignal->AddListener(
            _waiting, [this](int, const NetworkMetroOrderTrain& train) { OnTrainSent(train); });
    } else if (BusinessSector() == BusinessSectorsTypes::HeavyIndustry) {
        jSignalSeaportOrderSent->AddListener(_waiting, [this](SeaportSlotPtr order) { OnShipSent(order->Awards); });
    }
}

std::string SentOrdersCondition::DeskName() const {
    const MapObjectPtr desk = FindOrderDesk(*jGameManager, BusinessSector());
    return desk ? LocalizationUtils::GetBuildingText(desk->ObjectTypeID) : "";
}

void CompleteOrderDeskCondition::CountOrder() {
    if (Add(1)) ReportProgress();
}

std::string ReceiveProductFromOrderCondition::Description() const {
    return DescribeCount(LocalizationUtils::GetProductText(Id_Product{Subject()}), DeskName());
}

void ReceiveProductFromOrderCondition::OnTrainSent(const NetworkMetroOrderTrain& train) {
    if (train.Reward.ProductId.Value == Subject()) Add(train.Reward.Count);
}

// The single product is used when it is the wanted one, and otherwise the list is searched, so the
// two are not added together. The sum is gathered first and checked once: a count of 4 and list
// entries of 2 and 3 give CountTo(9).
void ReceiveProductFromOrderCondition::OnShipSent(const SeaportAward& awards) {
    const bool isSingle = awards.Product && awards.Product->ProductId.Value == Subject();
    int64_t count = Count();
    for (const AwardProduct& product : isSingle ? std::vector{*awards.Product} : awards.Products) {
        if (product.ProductId.Value == Subject()) count += product.Count;
    }
    CountTo(count);
}

// The target names a building, not a sector, so the sector is read from that building's data at
// level 0. Town wins if both are listed. An unknown building, or one in neither sector, gives
// Global, for which StartEvaluateCondition adds no listener.
BusinessSectorsTypes ShuffleOrderTableCondition::BusinessSector() const {
    const MapObjectPtr desk = jMapObjectsData->GetByBuildingIdAndLevel(Id_IMapObjectType{Target(1)}, 0);
    for (const BusinessSectorsTypes sector : {BusinessSectorsTypes::Town, BusinessSectorsTypes::HeavyIndustry}) {
        if (desk && std::ranges::count(desk->SectorIds, sector) > 0) return sector;
    }
    return BusinessSectorsTypes::Global;
}

void ShuffleOrderTableCondition::StartEvaluateCondition() {
    // One shuffle is enough, so the listener has no count to keep and achieves directly.
    const auto achieve = [this] { Achieve(); };
    const BusinessSectorsTypes sector = BusinessSector();
    if (sector == BusinessSectorsTypes::Town) {
        jMetroOrderShuffleSignal->AddListener(_waiting, achieve);
    } else if (sector == BusinessSectorsTypes::HeavyIndustry) {
        jSeaportOrderDeskService->OnSeaportSlotShuffleUpdated.AddListener(_waiting, achieve);
    }
}

std::string ShuffleOrderTableCondition::Description() const {
    return Format(Condition::Description(), LocalizationUtils::GetBuildingText(Id_IMapObjectType{Target(1)}));
}

}  // namespace tarvello
