/*
 * Turns a building's attention flags into one icon bubble, and a tap on it into a window or a
 * signal. UpdateState stores data and target, SetAttentionIcon reduces the flags to one and
 * dresses the bubble, and a click is routed by that same flag and the kind of building. The view
 * is pooled, so Release must drop whatever belongs to the last building.
 */
#include "mapview/bubbles/BuildingStatesAttentionView.h"

#include "features/casino/ICasinoService.h"
#include "features/casino/MCasinoBuilding.h"
#include "mapview/MapObjectView.h"
#include "mapview/floating/MapObjectLooker.h"
#include "model/buildings/MQuestsBuilding.h"
#include "model/construction/IConstructionController.h"
#include "model/icons/IIconProvider.h"
#include "model/services/MDwellingHouseMapObject.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/reactive/Random.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

class CinemaPanelView;
class MetroOrderDeskPanelView;
class SeaportPanelView;
class UpgradePanelView;

namespace {

REGISTER_COMPONENTS(BuildingStatesAttentionView);

// One of these flags is enough for UpdateState to turn the data away whole. Coin together with
// Crystals leaves the bubble as it was.
constexpr AttentionsTypes NeverShown = AttentionsTypes::Achievement | AttentionsTypes::Crystals |
                                       AttentionsTypes::TradeProductBought | AttentionsTypes::CustomProductToLoad;

}  // namespace

void BuildingStatesAttentionView::Describe(Fields& fields) {
    fields("ShortPopup", _shortPopup)("AttentionButton", _attentionButton)("ButtonRaycastTarget", _buttonRaycastTarget);
    fields("AttentionBack", _attentionBack)("Icon", _icon)("MapObjectLooker", _mapObjectLooker);
    fields("MinAnimationDelay", _minAnimationDelay)("MaxAnimationDelay", _maxAnimationDelay);
}

void BuildingStatesAttentionView::PostConstruct() {
    _attentionButton->OnClick.AddListener(this, &BuildingStatesAttentionView::OnShowFullPopupButtonClick);
    jSignalOnConstructControllerChangeState->AddListener(this,
                                                         &BuildingStatesAttentionView::DisableWhileInConstructionMode);
}

// The bubbles' parent may be switched off, and then nothing else would have it injected.
void BuildingStatesAttentionView::Retain() {
    RegisterWithContext();
    // The popup waits for UpdateState, so a bubble fresh from the pool shows no icon before it has
    // data.
    _shortPopup->SetActive(false);
    GetNode().SetActive(true);
}

void BuildingStatesAttentionView::Release() {
    _currentTarget = nullptr;
    _mapObjectLooker->Reset();
    // Without this, equal data for the next building would pass for a repeat, and UpdateState
    // would ignore it.
    _attentionData.reset();
    StopPulse();
    _shortPopup->SetActive(false);
    GetNode().SetActive(false);
}

void BuildingStatesAttentionView::UpdateState(AttentionData data, MapObjectView& target) {
    // An empty optional equals no data, so the first update after Release gets past the
    // comparison.
    if ((data.AttentionType & NeverShown) != AttentionsTypes::None || data == _attentionData) return;
    _currentTarget = &target;
    _attentionData = data;
    UpdateView();
}

void BuildingStatesAttentionView::UpdateView() {
    if (_attentionData) SetAttentionIcon(_attentionData->AttentionType, CurrentTarget());
}

void BuildingStatesAttentionView::SetAttentionIcon(AttentionsTypes attentionType, MapObjectView* target) {
    // The pick is stored because a later tap is routed by it, not by the full set of flags.
    _currentAttentionType = GetOnlyHighest(attentionType);
    const bool isShown = CanShortPopupBeShown() && _currentAttentionType != AttentionsTypes::None;
    _shortPopup->SetActive(isShown);
    if (!isShown) return;

    // Most buildings of a large city wait for goods. Small bubbles that keep still leave it in view, and let the urgent
    // ones stand out.
    const bool isUrgent = _currentAttentionType != AttentionsTypes::NotEnoughProducts;
    _shortPopup->SetLocalScale(isUrgent ? 1 : 0.55f);
    _icon->SetSprite(IconFor(_currentAttentionType));
    _mapObjectLooker->SetTarget(target);
    isUrgent ? StartPulse() : StopPulse();
}

SpriteRef BuildingStatesAttentionView::IconFor(AttentionsTypes attention) const {
    if (attention == AttentionsTypes::QuestsAchieved && _currentTarget) {
        // A quests building shows the gift box of its first achieved quest. Any other model falls
        // through to the general icon.
        if (const auto quests = _currentTarget->MapObjectModel()->As<IQuestsBuilding>()) {
            return jIconProvider->GetRewardBoxSprite(quests->FirstAchievedQuestGiftBoxType());
        }
    }
    return jIconProvider->GetSprite(attention);
}

void BuildingStatesAttentionView::StartPulse() {
    // The loop is endless. Overwriting its handle without stopping it would leave two pulses on
    // the same nodes.
    StopPulse();
    const auto punch = [](Node& node, float by) { return Tweens::PunchScale(node, {by, by, 0}, 0.7f, 2, 0); };
    // The pause is drawn once for each start and then repeats in every loop. With the defaults 2
    // and 4, one bubble may keep pausing for 2.3 and another for 3.8, so they don't pulse in step.
    _pulse = Tweens::Sequence(this)
                 .Append(punch(*_attentionBack, 0.1f))
                 .Join(punch(_icon->GetNode(), 0.2f))
                 .AppendInterval(Random::Range(_minAnimationDelay, _maxAnimationDelay))
                 .SetLoops(Tween::Endless);
}

void BuildingStatesAttentionView::StopPulse() {
    // Rewinding comes first, since a killed tween can't restore the scale and would leave the
    // nodes stuck in the middle of a punch.
    _pulse.Rewind();
    _pulse.Kill();
}

void BuildingStatesAttentionView::OnShowFullPopupButtonClick() {
    const MapBuildingPtr building = _currentTarget ? _currentTarget->MapObjectModel()->As<IMapBuilding>() : nullptr;
    // A tap does nothing without a target, on a model that is no building, or before the building
    // is verified.
    if (!building || !building->IsVerificated) return;
    // The general signal goes out only when no special way has taken the tap.
    if (!TapByKind(building)) jSignalOnBuildingAttentionTap->Dispatch(*this);
}

bool BuildingStatesAttentionView::TapByKind(const MapBuildingPtr& building) {
    using enum AttentionsTypes;
    const MapObjectintTypes kind = building->MapObjectType();
    switch (_currentAttentionType) {
        case OrderDesk:
            if (kind == MapObjectintTypes::CityOrderDesk) {
                jShowWindowSignal->Show<MetroOrderDeskPanelView>(building);
            } else if (kind == MapObjectintTypes::OrderDesk) {
                jShowWindowSignal->Show<SeaportPanelView>(building);
            } else {
                // Orders on other kinds of building go on to the general tap signal.
                return false;
            }
            break;
        case Coin:
            // The two checks are independent. The tap counts as handled even if neither applies,
            // so the general signal stays silent.
            if (kind == MapObjectintTypes::CityHall) jSignalOnTaxesAttentionTap->Dispatch();
            if (auto dwelling = building->As<IDwellingHouseMapObject>())
                jSignalOnDwellingHouseCoinAttentionTap->Dispatch(dwelling);
            break;
        case Crystals: Log::Warning("Not implemented"); break;
        case Achievement: jSignalOnAchievementAttentionTap->Dispatch(); break;
        case CinemaAd: jShowWindowSignal->Show<CinemaPanelView>(); break;
        case QuestsAchieved:
        case QuestsAvailable:
            jSignalOnQuestsBuildingQuestsAttentionTap->Dispatch(building->As<IQuestsBuilding>());
            break;
        case CasinoSpinAvailable:
            jSignalOnCasinoBuildingSpinAttentionTap->Dispatch(building->As<ICasinoBuilding>());
            break;
        // A refused upgrade returns false here, and the tap goes on to the general signal.
        case ReadyForUpgrade: return TapUpgrade(building);
        case NotEnoughProducts:
            if (kind == MapObjectintTypes::CityHall) {
                jShowWindowSignal->Show<UpgradePanelView>(building);
            } else {
                // The result is dropped on purpose of the break below: a power plant that can't be
                // upgraded swallows the tap, where ReadyForUpgrade would pass it on. The City Hall
                // opens its panel without that check.
                TapUpgrade(building);
            }
            break;
        default: return false;
    }
    return true;
}

bool BuildingStatesAttentionView::TapUpgrade(const MapBuildingPtr& building) {
    const MapObjectintTypes kind = building->MapObjectType();
    // Other kinds leave the decision to the listeners of the signal. These two open the panel
    // directly, and so need the checks below.
    if (kind != MapObjectintTypes::CityHall && kind != MapObjectintTypes::PowerPlant) {
        jSignalOnBuildingUpgradeAttentionTap->Dispatch(building);
        return true;
    }
    if (!building->CanBeUpgraded() || building->IsLocked) return false;
    jShowWindowSignal->Show<UpgradePanelView>(building);
    return true;
}

// A disabled button takes no press. So the touch that ends a lesson, which gives it back, doesn't click it.
void BuildingStatesAttentionView::SetButtonInteractability(bool interactable) {
    _attentionButton->SetEnabled(interactable);
}

void BuildingStatesAttentionView::DisableWhileInConstructionMode(bool isConstructionModeActive) {
    // This blocks the raycast and leaves the button's enabled state alone. So the end of
    // construction mode can't give back a button that SetButtonInteractability has disabled.
    _buttonRaycastTarget->SetRaycastTarget(!isConstructionModeActive);
}

void BuildingStatesAttentionView::ChangeAttantionSize(float size, float shiftY) {
    _shortPopup->Require<RectTransform>().SetAnchoredPosition({0, shiftY});
    // The size holds until SetAttentionIcon next shows the popup and sets the scale to 1 or 0.55
    // again.
    _shortPopup->SetLocalScale(size);
}

}  // namespace tarvello
