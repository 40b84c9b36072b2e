/*
 * Shows what a shop building costs in time, power and products, and what it gives in return.
 * SetMapObject stores the building and its card, refreshes the content and then lines the tooltip
 * up with the card. RefreshProperties settles which building is described and how many of its type
 * already stand, and both the requirements and the rewards are worked out from these two values.
 * Blocks with nothing to say are switched off.
 */
#include "panels/shop/BuildingPropertiesTooltip.h"

#include "client/localization/LocalizationMLS.h"
#include "core/utilities/UiUtilities.h"
#include "model/buildings/IBuildingService.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/city/IGameManager.h"
#include "model/objects/IMapObjectsData.h"
#include "model/production/IProductionBuilding.h"
#include "model/services/IAoeBuilding.h"
#include "model/services/IDwellingHouseMapObject.h"
#include "panels/shop/BuildingItem.h"
#include "panels/shop/ProductsContainer.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"
#include "ui/widgets/TextWidgets.h"

namespace tarvello {

REGISTER_COMPONENTS(BuildingPropertiesTooltip);

void BuildingPropertiesTooltip::Describe(Fields& fields) {
    ShopTooltip::Describe(fields);
    fields("RequirementsContainer", _requirementsContainer)("ProductsToBuildContainer", _productsToBuildContainer);
    fields("TimeRequierments", _timeRequierments)("EnergyRequierments", _energyRequierments);
    fields("RewardsPanelObject", _rewardsPanelObject)("Population", _population)("Exp", _exp)("Energy", _energy);
    fields("Description", _description);
}

void BuildingPropertiesTooltip::SetMapObject(MapBuildingPtr building, BuildingItem& card) {
    MapObject = std::move(building);
    // Needed before the refresh, since ProductsToBuild reads the state of the card.
    _targetItem = card;
    RefreshProperties();
    SetPositionImmediately();
}

// A dwelling is sold as an empty plot, so it is described by the house that goes up on it.
void BuildingPropertiesTooltip::RefreshProperties() {
    const bool isDwelling = MapObject->Is<IDwellingHouseMapObject>();
    // Held in a local so that the reference below stays valid. Without a next level the building
    // itself is described.
    const MapBuildingPtr house = isDwelling ? jMapObjectsData->GetNextBuildingLevelData(*MapObject) : nullptr;
    const IMapBuilding& built = house ? *house : *MapObject;
    // The count of those already standing doubles as the zero-based index of the next one: with
    // two in the city, the third has index 2. Construction time and experience are asked for by
    // this index.
    const int index = jGameManager->GetMapObjectsCountInCity(MapObject->ObjectTypeID);
    _description->SetValue(MapObject->Description());
    ShowPrimaryRequirements(built, index);
    ShowRewards(built, index);
}

void BuildingPropertiesTooltip::ShowPrimaryRequirements(const IMapBuilding& built, int index) {
    const int seconds = jBuildingService->GetBuildingConstructionTime(built.ObjectTypeID, built.Level, index);
    const bool needsPower = built.Is<IBuildingWithElectricity>();
    _timeRequierments->SetValue(LocalizationMLS::Instance()->IsRtlLanguage()
                                    ? UiUtilities::GetFormattedTimeFromSecondsLetterless(seconds)
                                    : UiUtilities::GetFormattedTimeFromSeconds(seconds));
    _timeRequierments->GetNode().SetActive(seconds > 0);
    _energyRequierments->SetActive(needsPower);
    // The frame around both goes too when the building takes no time and no power.
    _requirementsContainer->SetActive(seconds > 0 || needsPower);

    const ProductCounts products = ProductsToBuild();
    if (products.empty()) return _productsToBuildContainer->Hide();
    _productsToBuildContainer->Show();
    _productsToBuildContainer->ShowProductsRequirementsForBuild(products);
}

// For a dwelling, both for its plot and for the house. Any other building stands without more.
ProductCounts BuildingPropertiesTooltip::ProductsToBuild() const {
    // At the limit no further one can be built, so no products are listed.
    if (_targetItem->BuildingState == BuildingState::MaxCount) return {};
    const std::optional<Price> price = jBuildingsUnlockService->GetNewBuildingInstancePrice(MapObject->ObjectTypeID);
    ProductCounts products = price ? price->ProductsPrice : ProductCounts{};
    if (!MapObject->Is<IDwellingHouseMapObject>()) return products;
    // Amounts add up for a product that is on both lists: 2 for the plot and 3 for the house show
    // as 5.
    for (const ProductForUpgrade& need : MapObject->ProductsForUpgrade) products[need.ProductID] += need.ProductsCount;
    return products;
}

void BuildingPropertiesTooltip::ShowRewards(const IMapBuilding& built, int index) {
    const float multiplier = jBuildingsUnlockService->GetRewardExperienceMultiplier(built.ObjectTypeID, index);
    // A plain cast of a float beyond the range of int would be undefined, hence the saturating
    // one.
    const int experience = SaturatingCast<int>(multiplier * built.UserExpForConstruct);
    // Null for anything but a dwelling, so the pointer serves both as the test and as the access
    // to MaxPopulation. For a plot with a next level it points to the house.
    const auto* dwelling = dynamic_cast<const IDwellingHouseMapObject*>(&built);
    const bool givesPower = built.Is<IPowerPlantBuilding>();

    _exp->SetValue(UiUtilities::GroupThousands(experience));
    _exp->GetNode().SetActive(experience > 0);
    if (dwelling) _population->SetValue(UiUtilities::GroupThousands(dwelling->MaxPopulation));
    _population->GetNode().SetActive(dwelling != nullptr);
    _energy->SetActive(givesPower);
    _rewardsPanelObject->SetActive(dwelling || givesPower || experience > 0);
}

bool BuildingPropertiesTooltip::SurvivesTouchOn(const Node& touched) const {
    // A touch within the card counts as one on the tooltip, so the card's own buttons can be used
    // while it is open.
    return ShopTooltip::SurvivesTouchOn(touched) || (_targetItem && touched.IsWithin(_targetItem->GetNode()));
}

void BuildingPropertiesTooltip::SetPositionImmediately() {
    if (!_targetItem) return;
    Vec3 position = GetNode().Position();
    // Only the horizontal place follows the card; height and depth stay as they are.
    position.x = _targetItem->GetNode().Position().x;
    GetNode().SetPosition(position);
}

}  // namespace tarvello
