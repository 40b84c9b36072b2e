/*
 * Lets the player pick a stake or pay to refill energy. Set hands the modes to the cards and
 * clears the screen's state; from then on OnUpdate polls the profile and rewrites the energy, the
 * timer and the covers. A click on a card travels through its OnModeSelected to
 * ModeSelectedHandler, which either shows the shortage popup or passes the mode on. _isBusyNow
 * keeps the polling from lifting the covers meanwhile, and _signalSkipNotActual ties an open
 * purchase popup to the polled energy.
 */
#include "features/restaurant/screens/ChooseModeSubview.h"

#include "client/localization/LocalizationUtils.h"
#include "core/utilities/UiUtilities.h"
#include "features/restaurant/IRestaurant.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/StandardPopupSettings.h"
#include "ui/widgets/PriceButton.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(ModeItem, ChooseModeSubview);

constexpr Color ColorWhite164 = Colors::White.WithAlpha(164 / 255.0f);
constexpr Color ColorWhite0 = Colors::White.WithAlpha(0);

}  // namespace

void ModeItem::Describe(Fields& fields) {
    fields("ImageForCooldown", _imageForCooldown)("PlayButton", _playButton);
    fields("EnabledContainer", _enabledContainer)("DisabledContainer", _disabledContainer);
    fields("TextRewardValue", _textRewardValue)("TextBetValue", _textBetValue)("TextRequiresLevel", _textRequiresLevel);
}

void ModeItem::OnCreate() {
    // Reads _restaurantMode at the time of the click, so the card sends whatever the latest Set
    // stored.
    _playButton->OnClick.AddListener(this, [this] { OnModeSelected.Dispatch(_restaurantMode); });
}

void ModeItem::Set(const RestaurantMode& mode, int playerLevel) {
    _restaurantMode = mode;
    _textRewardValue->SetText(UiUtilities::GroupThousands(mode.Reward));
    _textBetValue->SetText(UiUtilities::GroupThousands(mode.Bet));
    _textRequiresLevel->SetText(LocalizationUtils::Localize("BUILDINGSHOP_ITEM_LABEL_UNLOCKS_AT_LVL", mode.Level));

    // The card opens one level below the number on its label: for a mode.Level of 5, a playerLevel
    // of 4 gives 5 >= 5 and unlocks it, while 3 does not.
    const bool isUnlocked = playerLevel + 1 >= mode.Level;
    _enabledContainer->SetActive(isUnlocked);
    _disabledContainer->SetActive(!isUnlocked);
}

void ModeItem::SetCooldownEnable(bool isCooldown, bool onlyBlock) {
    _imageForCooldown->GetNode().SetActive(isCooldown);
    _imageForCooldown->SetColor(onlyBlock ? ColorWhite0 : ColorWhite164);
}

void ChooseModeSubview::Describe(Fields& fields) {
    fields("ModeItems", _modeItems)("Rules", _rules)("RefillCounter", _refillCounter)("ButtonSkip", _buttonSkip);
    fields("TextEnergy", _textEnergy)("TextRefreshTime", _textRefreshTime)("TextSkipPrice", _textSkipPrice);
}

void ChooseModeSubview::OnCreate() {
    View::OnCreate();
    _buttonSkip->OnClick.AddListener(this, &ChooseModeSubview::OnSkipClick);
    for (const Ref<ModeItem>& item : _modeItems)
        item->OnModeSelected.AddListener(this, &ChooseModeSubview::ModeSelectedHandler);
}

void ChooseModeSubview::Set() {
    // A successful choice leaves this flag set, so the cards stay covered until Set runs again.
    _isBusyNow = false;
    // With zero here, the refresh below sees a change whenever energy is missing, and so writes
    // the price anew.
    _cachedNeedEnergy = 0;
    const auto modes = jRestaurant->RestaurantModes();
    for (size_t i = 0; i < _modeItems.size(); ++i) {
        // Cards without a mode are hidden; modes beyond the number of cards are not shown.
        _modeItems[i]->GetNode().SetActive(i < modes.size());
        if (i < modes.size()) _modeItems[i]->Set(modes[i], jPlayerProfile->CurrentLevelData().CurrentLevel);
    }
    UpdateEnergyAndCooldown();
}

void ChooseModeSubview::OnUpdate() {
    // The refresh reads injected services, so it waits until the view is registered with its
    // context.
    if (IsRegisteredWithContext()) UpdateEnergyAndCooldown();
}

int ChooseModeSubview::MissingEnergy() const {
    return jRestaurant->MaxEnergy() - jPlayerProfile->BurgersEnergy();
}

void ChooseModeSubview::UpdateEnergyAndCooldown() {
    const bool isRefilling = jPlayerProfile->BurgersFullCooldown() > 0;
    _rules->SetActive(!isRefilling);
    _refillCounter->SetActive(isRefilling);

    ShowEnergy(jPlayerProfile->BurgersEnergy());
    // At zero the label is left alone and keeps its last text; whether the counter is visible
    // depends on the full cooldown instead.
    if (const int seconds = SaturatingCast<int>(jPlayerProfile->BurgersCooldown()); seconds > 0) {
        _textRefreshTime->SetText(UiUtilities::GetFormattedTimeFromSecondsLetterless(seconds));
    }
    // Without the busy check, the next update would lift the invisible covers that
    // ModeSelectedHandler has just put on.
    if (!_isBusyNow) SwitchModeItemsCooldownEnable(jPlayerProfile->BurgersEnergy() <= 0, false);

    const int missing = MissingEnergy();
    // Publishes the price only when the missing amount changes. With a maximum of 5 and an energy
    // of 3, missing is 2: the first pass replaces 0 by 2 and publishes, the next finds 2 and does
    // nothing. A change to 0 is cached but publishes no price.
    if (std::exchange(_cachedNeedEnergy, missing) != missing && missing > 0) {
        jSignalOnSkipPriceChanged->Dispatch(jPlayerProfile->BurgersRefillPrice());
        _textSkipPrice->SetText(std::to_string(jPlayerProfile->BurgersRefillPrice()));
    }
    // Tells the open purchase popup that there is nothing left to refill. The exchange empties the
    // member first, so this happens once per popup, and the temporary keeps the signal alive
    // during the dispatch.
    if (_signalSkipNotActual && missing <= 0) std::exchange(_signalSkipNotActual, nullptr)->Dispatch();
}

void ChooseModeSubview::ShowEnergy(int energy) {
    _textEnergy->SetText(fmt::format("{}/{}", energy, jRestaurant->MaxEnergy()));
}

void ChooseModeSubview::SwitchModeItemsCooldownEnable(bool isCooldown, bool onlyBlock) {
    for (const Ref<ModeItem>& item : _modeItems) item->SetCooldownEnable(isCooldown, onlyBlock);
}

void ChooseModeSubview::ModeSelectedHandler(const RestaurantMode& mode) {
    // Blocks every card at once, so that a second click cannot choose another stake while this one
    // is being handled.
    _isBusyNow = true;
    SwitchModeItemsCooldownEnable(true, true);

    if (const int shortfall = mode.Bet - jPlayerProfile->PlayerResources().SoftCurrency(); shortfall > 0) {
        // Only the flag is cleared when the popup ends; the covers go with the next refresh, if
        // there is energy.
        return jPopupManager->Show(NotEnoughMoneyPopupSettings{PriceType::Soft, shortfall},
                                   {this, [this] { _isBusyNow = false; }});
    }
    // Shows the spent unit at once, ahead of the profile; a later refresh writes the profile's own
    // value again.
    ShowEnergy(jPlayerProfile->BurgersEnergy() - 1);
    OnModeSelected.Dispatch(mode);
}

void ChooseModeSubview::OnSkipClick() {
    if (MissingEnergy() <= 0) return;

    // The button stays disabled through the popup and the payment. Each way out has to run
    // `unlock`, including the listener of OnWantSkipCooldown, which receives it as its callback.
    _buttonSkip->SetInteractable(false);
    const auto unlock = [this] { _buttonSkip->SetInteractable(true); };
    const int price = jPlayerProfile->BurgersRefillPrice();
    if (const int shortfall = price - jPlayerProfile->PlayerResources().HardCurrency(); shortfall > 0) {
        return jPopupManager->Show(NotEnoughMoneyPopupSettings{PriceType::Hard, shortfall}, {this, unlock});
    }

    // Drops the signal on any answer, so that a later refresh does not signal a popup that was
    // already answered.
    const auto onAnswer = [this, unlock](PopupResult result) {
        _signalSkipNotActual = nullptr;
        result == PopupResult::Ok ? OnWantSkipCooldown.Dispatch({this, unlock}) : unlock();
    };
    // Has to exist before the popup's settings are built, because they take the same shared
    // pointer that UpdateEnergyAndCooldown dispatches.
    _signalSkipNotActual = std::make_shared<Signal<>>();
    jPopupManager->Show(PurchaseByPremiumPopupSettings{price, _signalSkipNotActual}.For("PAYMENT_FOR_TIME"),
                        {this, onAnswer});
}

}  // namespace tarvello
