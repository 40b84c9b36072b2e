/*
 * Explains a quest condition and offers a button that takes the player to where it can be met.
 * UpdatePanel clears what the last condition left, Fill picks one of four layouts by the
 * condition's type, and PlaceBeside then fits the result next to the icon. The building layouts
 * first call FillBuildingInfo, which sets the level flag and lists the costs, and only then
 * SetAction, whose arguments depend on both. The chosen action is stored in _action and run by the
 * button's single listener, which then hides the quest panel and the tooltip.
 */
#include "quests/list/QuestRequirementsTooltip.h"

#include <algorithm>

#include "client/input/InputSignals.h"
#include "client/localization/LocalizationUtils.h"
#include "core/game/IHardTutorial.h"
#include "core/utilities/UiUtilities.h"
#include "mapview/MapObjectView.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/city/IUserCity.h"
#include "model/construction/IConstructionController.h"
#include "model/icons/IIconProvider.h"
#include "model/objects/IMapObjectsData.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/production/IAgroFieldBuilding.h"
#include "model/production/ProductProduceUtils.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/values/Text.h"
#include "quests/conditions/OrderConditions.h"
#include "quests/list/QuestListItems.h"
#include "ui/framework/WindowSignals.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

class RepairBuildingPanel;
class RestaurantPanelView;
class SettingsPanelView;

using LocalizationUtils::Localize;

namespace {

constexpr int TopFactoryLevel = 2;

/// The first that can be upgraded now, or else later, or else at all.
MapObjectPtr FactoryToUpgrade(const MapObjectList& factories) {
    // Ranks each factory 0 when idle, 1 when upgrading and 2 at the top level, and takes the
    // lowest, the earliest on a tie. A top-level one, an upgrading one and an idle one rank 2, 1,
    // 0, so the third is chosen.
    const auto first = std::ranges::min_element(factories, {}, [](const MapObjectPtr& factory) {
        return factory->Level == TopFactoryLevel ? 2 : int{factory->IsUpgradingNow()};
    });
    // An empty list makes min_element return the end, which must not be dereferenced.
    return first == factories.end() ? nullptr : *first;
}

}  // namespace

REGISTER_COMPONENTS(QuestTooltipItem, QuestTooltipButton, QuestRequirementsTooltip);

void QuestTooltipItem::Describe(Fields& fields) {
    fields("RequirementIcon", _requirementIcon)("ItemsCount", _itemsCount)("Checkmark", _checkmarkIcon);
}

void QuestTooltipItem::UpdateItem(SpriteRef sprite, int current, int needed) {
    _requirementIcon->SetSprite(std::move(sprite));
    _itemsCount->SetText(std::to_string(needed));
    // The checkmark is also the record of whether this cost is met, which IsCompleted reads back.
    // Having exactly the needed count is enough: 5 of 5 is checked, 4 of 5 is not.
    _checkmarkIcon->SetActive(current >= needed);
}

void QuestRequirementsTooltip::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("Title", _itemTitle)("Description", _itemDescription)("BuildTime", _timeCounterText);
    fields("UnlockLevel", _unlockLevelText)("Costs", _requirmentsContainer)("ActionButton", _actionButton);
    fields("ActionText", _actionButtonText)("ActionPress", _questTooltipButton)("SideCorner", _sideCorner);
    fields("QuestPanel", _questPanelView)("Bounds", _bounds);
}

void QuestRequirementsTooltip::PostConstruct() {
    jSignalOnBeginTouch->AddListener(this, &QuestRequirementsTooltip::OnTouch);
    // Without this, a press on the action button would count as a touch elsewhere and hide the
    // tooltip before the click is complete.
    _questTooltipButton->SignalOnPointerDown.AddListener(this, [this] { _ignoreTouch = true; });
    // Added once, here; later conditions only replace _action. SetAction disables the button when
    // there is no action, so a click finds one to run.
    _actionButton->OnClick.AddListener(this, [this] {
        _action();
        _questPanelView->Hide();
        Hide();
    });
}

void QuestRequirementsTooltip::Show() {
    // HideEffectEnded switches the node off, so it has to be switched on again before the base
    // class shows the panel.
    GetNode().SetActive(true);
    UIPanelView::Show();
}

void QuestRequirementsTooltip::HideEffectEnded() {
    UIPanelView::HideEffectEnded();
    GetNode().SetActive(false);
}

void QuestRequirementsTooltip::OnTouch() {
    // The exchange reads and clears the flag in one step, so a press on the tooltip spares it from
    // one touch only. The flag must be set before the touch signal arrives. Until the tutorial is
    // completed the first test fails, and touches do not hide the tooltip.
    if (jHardTutorial->IsTutorialCompleted() && !std::exchange(_ignoreTouch, false) && Visible()) Hide();
}

// The icon must hold a condition, as it is dereferenced unchecked; the quest list passes only
// selected icons.
void QuestRequirementsTooltip::UpdatePanel(const QuestConditionIcon& icon) {
    GetNode().SetActive(true);
    // Costs, build time and unlock level are reset here because the errand layout does not touch
    // them and would otherwise show those of the last building.
    _requirmentsContainer->ClearCurrentItems();
    _timeCounterText->GetNode().SetActive(false);
    _unlockLevelText->GetNode().SetActive(false);
    Fill(*icon.CurrentCondition());
    // Placed last, since the height to be fitted depends on the texts and costs just filled in.
    PlaceBeside(icon.GetNode().Position());
}

// Chooses the layout. Subject is a plain number whose meaning depends on the type: a product's id
// for ProductProduced, an object type for buildings. Errands get a title, a text and a place to
// go; the other layouts describe a building.
void QuestRequirementsTooltip::Fill(const ICondition& condition) {
    using enum ConditionTypes;
    const int subject = condition.Subject();
    const Id_IMapObjectType type{subject};
    const auto focusKind = [this](MapObjectintTypes kind) { return Focus(jGameManager->FindMapObjectByType(kind)); };

    switch (condition.ConditionType) {
        case ProductProduced:
            return FillErrand(LocalizationUtils::GetProductText(Id_Product{subject}), "QUESTS_PRODUCE_PRODUCT",
                              Focus(FindProducer(Id_Product{subject})));
        case OrderDeskOrders:
        case OrderDeskOrdersWithSectors:
            return FillErrand(Localize("QUESTS_COMPLETE_ORDER_TITLE"), "QUESTS_COMPLETE_ORDER_DESCRIPTION",
                              Focus(FindOrderDesk(condition)));
        case AuctionSales:
            return FillErrand(Localize("QUESTS_AUCTION_SELL_TITLE"), "QUESTS_AUCTION_SELL_DESCRIPTION",
                              focusKind(MapObjectintTypes::TradingMarket));
        case AuctionPurchases:
            return FillErrand(Localize("QUESTS_AUCTION_PURCHASE_TITLE"), "QUESTS_AUCTION_PURCHASE_DESCRIPTION",
                              focusKind(MapObjectintTypes::TradingShop));
        case CollectTaxes:
            return FillErrand(Localize("QUESTS_COLLECT_TAXES_TITLE"), "QUESTS_COLLECT_TAXES_ABOUT",
                              focusKind(MapObjectintTypes::CityHall));
        case UpgradePowerStation:
            return FillErrand(Localize("QUESTS_COMPLETE_UPGRADE_POWER_STATION_TITLE"),
                              "QUESTS_COMPLETE_UPGRADE_POWER_STATION_DESCRIPTION",
                              focusKind(MapObjectintTypes::PowerStation));
        case LoginSocialNetwork:
            return FillErrand(Localize("QUESTS_SOCIAL_LOGIN_TITLE"), "QUESTS_SOCIAL_LOGIN_DESCRIPTION",
                              {this, [this] { jShowWindowSignal->Show<SettingsPanelView>(); }});
        case WinBurgerGame:
            return FillErrand(Localize("QUESTS_COMPLETE_WIN_BURGERS_TITLE"), "QUESTS_COMPLETE_WIN_BURGERS_DESCRIPTION",
                              {this, [this] { jShowWindowSignal->Show<RestaurantPanelView>(); }});
        case RepairBuilding: return FillRepair(type);
        case CertainBuildingTypeBuilded: return FillUpgrade(condition, type);
        default:
            // HaveBuilding with level 0 asks only that the building exists and falls through to
            // the build layout; any higher level, such as 1, is reached by upgrading. Types not
            // named above also end in the build layout.
            if (condition.ConditionType == HaveBuilding && condition.Level != 0) return FillUpgrade(condition, type);
            FillBuild(jMapObjectsData->GetByBuildingIdAndLevel(type, 0));
    }
}

// A field on which something grows will do only if there is nothing better.
MapObjectPtr QuestRequirementsTooltip::FindProducer(Id_Product product) const {
    MapObjectPtr busyField;
    for (const std::shared_ptr<ICityMap>& map : jPlayerProfile->UserCity->CityMaps) {
        for (const MapObjectPtr& object : map->MapObjects()) {
            // Skips what is still being built for the first time; a finished building that is
            // being upgraded remains a candidate.
            if (!object->IsConstructed() && object->IsUpgradingNow()) continue;
            // The helpers take lists, so each object is tested in a list of its own. A factory
            // ends the search at once, even if a busy field was met before it.
            if (ProductProduceUtils::FindFactory({object}, product)) return object;
            const auto field = ProductProduceUtils::FindAgriculturalField({object}, product);
            if (field && !field->CurrentGrowingPlant()) return object;
            // Only the first busy field is remembered and the search goes on: busy A then free B
            // gives B, while busy A then busy C gives A.
            if (field && !busyField) busyField = object;
        }
    }
    return busyField;
}

MapObjectPtr QuestRequirementsTooltip::FindOrderDesk(const ICondition& condition) const {
    const auto* orders = dynamic_cast<const IOrderDeskCondition*>(&condition);
    // The qualification is needed: this method has the same name as the free function and would
    // hide it. Conditions without a business sector fail the cast and give no desk.
    const MapObjectPtr desk = orders ? tarvello::FindOrderDesk(*jGameManager, orders->BusinessSector()) : nullptr;
    // A locked desk counts as none, so that the button does not lead to it.
    return desk && !desk->As<IMapBuilding>()->IsLocked ? desk : nullptr;
}

void QuestRequirementsTooltip::FillErrand(const std::string& title, std::string_view descriptionKey,
                                          Callback<> action) {
    const std::string description = Localize(descriptionKey);
    const bool namesTitle = description.find("{0}") != std::string::npos;
    _itemTitle->SetText(ToUpper(title));
    // The title goes in after the text is lowered, or its capitals would be lost: "Produce {0}
    // now" with "Bread" gives "produce BREAD now". A text without the placeholder keeps its own
    // case.
    _itemDescription->SetText(namesTitle ? ReplaceAll(ToLower(description), "{0}", ToUpper(title)) : description);
    // Passing true is not the last word: if the action is empty, because no object was found to go
    // to, SetAction still disables the button.
    SetAction("QUESTS_BTN_GO_THERE", true, std::move(action));
}

void QuestRequirementsTooltip::FillBuild(const MapObjectPtr& prototype) {
    FillBuildingInfo(prototype);
    // Without data or a sector to build in, the button keeps its usual text but is disabled. This
    // also protects the call to `front` in the action below.
    if (!prototype || prototype->SectorIds.empty()) return SetAction("QUESTS_BTN_BUILD", false, {});

    // One unfinished building of this type is enough. With none on the map, all_of is true for the
    // empty range and nothing is under way.
    const bool isUnderWay =
        !std::ranges::all_of(jGameManager->GetMapObjectsById(prototype->ObjectTypeID), &IMapObject::IsConstructed);
    // Holds the prototype by shared pointer, since it runs later, on the click. The new object is
    // focused only if its creation succeeded.
    const auto build = [this, prototype] {
        if (jConstructionController->CreateMapObject(prototype->ObjectTypeID, prototype->SectorIds.front(), {}))
            Focus(jConstructionController->SelectedModel())();
    };
    SetAction(isUnderWay ? "QUESTS_BTN_BUILD_IN_PROGRESS" : "QUESTS_BTN_BUILD",
              !isUnderWay && _isNeededLevelReached && AreCostsCovered(), {this, build});
}

void QuestRequirementsTooltip::FillUpgrade(const ICondition& condition, Id_IMapObjectType type) {
    // HaveBuilding names an exact object type, while the other case names a kind of building, of
    // which there may be several to choose from.
    const MapObjectPtr building =
        condition.ConditionType == ConditionTypes::HaveBuilding
            ? jGameManager->FindMapObjectByTypeId(type)
            : FactoryToUpgrade(jGameManager->FindAllMapObjectsOnMapByType(condition.BuildingType));
    // Describes the next level, not the present one: a building at level 1 shows the time and
    // costs of level 2.
    FillBuildingInfo(building ? jMapObjectsData->GetByBuildingIdAndLevel(building->ObjectTypeID, building->Level + 1)
                              : nullptr);

    const bool isUnderWay = building && building->IsUpgradingNow();
    // Missing costs do not disable this button, because it only leads to the building and spends
    // nothing. Without a building, FillBuildingInfo has left the level flag false, which disables
    // it.
    SetAction(isUnderWay ? "QUESTS_BTN_UPGRADE_IN_PROGRESS" : "SHARED_BTN_UPGRADE",
              !isUnderWay && _isNeededLevelReached, Focus(building));
}

void QuestRequirementsTooltip::FillRepair(Id_IMapObjectType type) {
    FillBuildingInfo(jMapObjectsData->GetByBuildingIdAndLevel(type, 0));
    const auto building = jGameManager->FindMapObjectByTypeId<IMapBuilding>(type);
    SetAction("SHARED_BTN_REPAIR", building && _isNeededLevelReached && AreCostsCovered(),
              {this, [this, building] {
                   Focus(building)();
                   jShowWindowSignal->Show<RepairBuildingPanel>(building);
               }});

    // Each link may be null: the building, its list to unlock and the products in it. These
    // products are listed after the button has been set, so they do not affect whether it can be
    // pressed.
    if (!building || !building->ProductsToUnlock || !building->ProductsToUnlock->Products) return;
    for (const auto& [product, count] : *building->ProductsToUnlock->Products) AddCost(product, count);
}

void QuestRequirementsTooltip::FillBuildingInfo(const MapObjectPtr& building) {
    _itemTitle->SetText(building ? ToUpper(building->Name()) : "");
    _itemDescription->SetText(building ? building->Description() : "");
    // Reset before the early return, so that a missing building cannot inherit the level flag of
    // the previous condition.
    _isNeededLevelReached = false;
    if (!building) return;

    const int unlockLevel = jBuildingsUnlockService->GetBuildingUnlockLevel(building->ObjectTypeID);
    // The player's level is stored one below the number shown, hence the 1: at a stored level of
    // 4, a building that unlocks at 5 is available. Its unlock level is shown only while it is
    // still out of reach.
    _isNeededLevelReached = jPlayerProfile->CurrentLevelData().CurrentLevel + 1 >= unlockLevel;
    _unlockLevelText->SetText(std::to_string(unlockLevel));
    _unlockLevelText->GetNode().SetActive(!_isNeededLevelReached);
    _timeCounterText->SetText(UiUtilities::GetFormattedTimeFromSeconds(building->BuildMaxTime));
    _timeCounterText->GetNode().SetActive(building->BuildMaxTime > 0);

    const MapBuildingPtr priced = building->As<IMapBuilding>();
    if (!priced || !priced->Price) return;

    // A price without coins gets no coin entry, rather than one that asks for 0.
    if (const int coins = priced->Price->SoftPrice; coins > 0) {
        _requirmentsContainer->AddItem<QuestTooltipItem>().UpdateItem(
            jIconProvider->GetCurrencySprite(PriceType::Soft), jPlayerProfile->PlayerResources().SoftCurrency(), coins);
    }
    for (const auto& [product, count] : priced->Price->ProductsPrice) AddCost(product, count);
}

void QuestRequirementsTooltip::AddCost(Id_Product product, int needed) {
    _requirmentsContainer->AddItem<QuestTooltipItem>().UpdateItem(
        jIconProvider->GetProductSprite(product), jPlayerProfile->PlayerResources().GetProductCount(product), needed);
}

void QuestRequirementsTooltip::SetAction(std::string_view key, bool isPossible, Callback<> action) {
    _action = std::move(action);
    _actionButtonText->SetText(ToUpper(Localize(key)));
    // Both are required: the caller's conditions and a callback to run.
    _actionButton->SetInteractable(isPossible && _action);
}

// It stays within the height of the panel, and its pointer at that of the icon.
void QuestRequirementsTooltip::PlaceBeside(Vec3 icon) {
    // Put at the icon first and laid out anew, so that the corners below are measured for the new
    // contents at that place.
    GetNode().SetPosition(icon);
    GetRectTransform().RebuildLayout();
    const auto panel = _bounds->WorldCorners();
    const auto body = GetRectTransform().WorldCorners();
    // With a panel from 0 to 100, a body from 50 to 110 moves by -10 and one from -20 to 40 by 20;
    // a body that fits gives 0. If it is too tall for both edges, the upper one decides.
    const float shift = body[1].y > panel[1].y ? panel[1].y - body[1].y : std::max(panel[0].y - body[0].y, 0.0f);
    GetNode().SetPosition(icon + Vec3{0, shift, 0});

    Vec3 pointer = _sideCorner->Position();
    // The corners were measured before the shift, so it is added here. The pointer follows the
    // icon but never rises above the top of the body.
    pointer.y = std::min(icon.y, body[1].y + shift);
    _sideCorner->SetPosition(pointer);
}

// True for an empty list, so a building without costs counts as affordable. It must run after the
// costs have been added.
bool QuestRequirementsTooltip::AreCostsCovered() const {
    return std::ranges::all_of(_requirmentsContainer->CurrentItems<QuestTooltipItem>(), &QuestTooltipItem::IsCompleted);
}

Callback<> QuestRequirementsTooltip::Focus(const MapObjectPtr& building) {
    MapObjectView* view = jGameManager->GetMapObjectView(building);
    // Returns an empty callback when the object has no view. The callback is bound to the view,
    // and running it acts like a tap on the object.
    return view ? Callback<>{view, &MapObjectView::OnMapObjectViewTap} : nullptr;
}

}  // namespace tarvello
