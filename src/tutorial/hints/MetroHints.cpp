/*
 * Writes the scripts of two hints about the metro: one has the wagons loaded, the other has the
 * reward taken from the first wagon. Each looks up the building and adds a visit to its panel.
 * Once the panel is open, AddVisitMetro hands the first train's view to the hint's own
 * AddTrainActions, which appends the rest. What depends on the train is thus decided during the
 * visit, not when the hint starts.
 */
#include "tutorial/hints/MetroHints.h"

#include <algorithm>

#include "core/values/KnownIds.h"
#include "features/metro/IMetroOrderDeskService.h"
#include "features/metro/MetroOrderDeskPanelView.h"
#include "features/metro/MetroSlotItemView.h"
#include "features/metro/MetroTrainView.h"
#include "features/metro/NetworkMetroOrderDesk.h"
#include "mapview/MapObjectView.h"
#include "model/city/IGameManager.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "platform/canvas/controls/Button.h"
#include "tutorial/actions/OrderActions.h"

namespace tarvello {

namespace {

using enum BusinessSectorsTypes;
using enum CharacterExpression;
using enum DialogCharacter;

// False without a desk or a train. One unfilled slot is enough to make it false: with two of three
// filled, the reward hint adds nothing.
bool IsFirstTrainLoaded(const NetworkMetroOrderDesk* desk) {
    const NetworkMetroOrderTrain* train = desk ? desk->TrainAt(0) : nullptr;
    return train && std::ranges::all_of(train->OrderSlots, &NetworkOrderSlot::IsFilled);
}

}  // namespace

MapObjectView* MetroHintStep::FindMetro() const {
    MapObjectView* metro = jGameManager->FindMapObjectViewOnMapByType(HeavyIndustry, MapObjectintTypes::CityOrderDesk,
                                                                      Id_IMapObjectType{Known::Metro});
    // Callers only have to return on null, since the reason is logged here.
    if (!metro) SkipHint("Metro not found");
    return metro;
}

void MetroHintStep::AddVisitMetro(MapObjectView& metro) {
    // The callback runs after the panel has opened, and needs at least one train view in it.
    AddVisit<MetroOrderDeskPanelView>(
        metro, [this](MetroOrderDeskPanelView& panel) { AddTrainActions(*panel.OrderTrainViews.front()); });
}

void MetroOrderHintStep::AddTutorialActions() {
    HintTutorialStep::AddTutorialActions();
    MapObjectView* metro = FindMetro();
    if (!metro) return;

    jMetroService->UpdateOrderDesk();  // The server brings in the lesson's train, wherever the player has sent it.
    Say("METRO_START", Girl, Cool, DialogPosition::Right).SetCamera(*metro->MapObjectModel());
    AddVisitMetro(*metro);
}

void MetroOrderHintStep::AddTrainActions(MetroTrainView& train) {
    // A train that is waiting or being shuffled has nothing to load, so the script ends with the
    // visit.
    if (train.Model.IsWaiting() || train.Model.ShuffleEndTime != 0) return;
    Say("METRO_ORDER", Engineer, LookAt);
    AddWaitForSecondsAction(0.5f);
    // The presses are added when this line is done, so wagons and stock are judged as they are
    // then. Of three wagons, one full, one short of goods and one that can be loaded, only the
    // last gets a press.
    Say("METRO_REWARD", Engineer, LookAt).OnComplete.AddListener(train, [this, &train] {
        for (const Ref<MetroSlotItemView>& wagon : train.OrderSlotViews()) {
            const auto [product, count] = wagon->Model->ProductData.Value();
            const bool isInStock = jPlayerProfile->PlayerResources().HasEnoughProduct(product, count);
            if (wagon->Model->NeedsLoading() && isInStock) AddPressButtonAction(wagon->SlotButton());
        }
    });
}

// A train that is not full never comes back with gold.
void MetroGetRewardHintStep::AddTutorialActions() {
    MapObjectView* metro = FindMetro();
    // With no action added there is no dialog either, so HasSpoken() stays false for this hint.
    if (!metro || !IsFirstTrainLoaded(jMetroService->MetroOrderDesk.get())) return;
    Introduce(*metro, "METRO_GOLD", Girl);
    AddVisitMetro(*metro);
}

void MetroGetRewardHintStep::AddTrainActions(MetroTrainView& train) {
    MetroSlotItemView& first = *train.OrderSlotViews().front();
    // The track stays where it is while the train is away.
    CreateActionAndAdd<WaitForMetroDoorOpenAction>()
        .SetMetroSlotModel(first.Model)
        .SetHighlight(&train.GetNode(), true, VeilParams{PointerMode::Invisible})
        .OnComplete.AddListener(first, [this, &first] {
            // Looked at only after the wait, as the slot's content may have changed since the
            // panel opened. If it holds no reward by then, the script ends without a press.
            if (first.Model->IsRewardItem) AddPressButtonAction(first.SlotButton());
        });
}

}  // namespace tarvello
