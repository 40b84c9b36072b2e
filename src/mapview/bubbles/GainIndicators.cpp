/*
 * Turns finished constructions and claimed achievements into flights of reward items. Both
 * indicators listen to the same build signal and work out their own amount: one asks for the
 * construction reward, the other compares the population with that of the previous level. A
 * claimed achievement starts its flights from the button that was pressed.
 */
#include "mapview/bubbles/GainIndicators.h"

#include "mapview/MapObjectView.h"
#include "model/buildings/IBuildingService.h"
#include "model/city/IGameManager.h"
#include "model/objects/IMapObjectsData.h"
#include "model/objects/MapObjectSignals.h"
#include "model/quests/IAchievementsData.h"
#include "model/services/IDwellingHouseMapObject.h"
#include "platform/scene/Node.h"
#include "platform/values/Find.h"
#include "ui/rewards/GainSignals.h"
#include "ui/rewards/RewardFlights.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(ExperienceIndicator, CitizensIndicator);

// Where the experience starts when the finished object has no view on the map.
constexpr Vec3 StartWithoutView{0, 300, 0};

}  // namespace

void ExperienceIndicator::PostConstruct() {
    jSignalOnMapObjectBuildFinished->AddListener(this, &ExperienceIndicator::OnBuildFinished);
    jSignalOnRewardClaimed->AddListener(this, &ExperienceIndicator::OnRewardClaimed);
}

void ExperienceIndicator::OnBuildFinished(MapObjectPtr object) {
    // The star of the warehouse's upgrade flies from its panel's button.
    const MapObjectintTypes kind = object->MapObjectType();
    if (kind == MapObjectintTypes::Road || kind == MapObjectintTypes::Warehouse) return;

    const int experience = jBuildingService->GetBuildingConstructionReward(object->MapID);
    // An object without a reward sends nothing, rather than an item with a zero.
    if (experience <= 0) return;

    const MapObjectView* view = jGameManager->GetMapObjectView(object);
    const Vec3 start = view ? view->GetNode().Position() : StartWithoutView;
    jAddRewardItemSignal->Dispatch({FlyDestinationType::Experience, start, experience});
}

void ExperienceIndicator::OnRewardClaimed(const Achievement& achievement, Node* button) {
    // The button gives the starting point, so a claim without one has no flight.
    if (!button) return;

    using enum AwardActionTypes;
    // Award types outside this list don't fly from here. A listed type that is missing or has no
    // positive count is skipped.
    for (const AwardActionTypes type : {SoftCurrency, PremiumCurrency, Experience}) {
        const AwardPtr award = FindPointerBy(achievement.AwardActions, &IAwardAction::AwardType, type);
        if (!award || award->AwardCount <= 0) continue;
        jRewardFlights->Fly(FlyDestinationOf(type), button->Position(), award->AwardCount);
    }
}

void CitizensIndicator::PostConstruct() {
    jSignalOnMapObjectBuildFinished->AddListener(this, &CitizensIndicator::OnBuildFinished);
}

void CitizensIndicator::OnBuildFinished(MapObjectPtr object) {
    const auto dwelling = object->As<IDwellingHouseMapObject>();
    if (!dwelling || dwelling->MaxPopulation <= 0) return;

    const MapObjectView* view = jGameManager->GetMapObjectView(object);
    // There is no substitute start here, so the citizens of a dwelling without a view don't fly.
    if (!view) return;

    const auto before = jMapObjectsData->GetPreviousBuildingLevelData<IDwellingHouseMapObject>(*object);
    // Only the growth flies. An upgrade from 25 to 40 sends 15, and a dwelling without a previous
    // level sends its full 40.
    const int added = dwelling->MaxPopulation - (before ? before->MaxPopulation : 0);
    jAddRewardItemSignal->Dispatch({FlyDestinationType::Citizens, view->GetNode().Position(), added});
}

}  // namespace tarvello
