#pragma once

#include "features/restaurant/RestaurantData.h"
#include "platform/context/View.h"
#include "platform/object/Signal.h"

namespace tarvello {

class Button;
class IPlayerProfile;
class IPopupManager;
class IRestaurant;
class Image;
class Label;
struct SignalOnSkipPriceChanged;

/// The card of one stake.
class ModeItem final : public Component {
public:
    void Describe(Fields& fields) override;
    void Set(const RestaurantMode& mode, int playerLevel);
    /// Covers the card, so that it cannot be chosen; with `onlyBlock`, invisibly.
    void SetCooldownEnable(bool isCooldown, bool onlyBlock);

    Signal<const RestaurantMode&> OnModeSelected;

private:
    void OnCreate() override;

    Ref<Image> _imageForCooldown;
    Ref<Node> _enabledContainer;
    Ref<Node> _disabledContainer;
    Ref<Label> _textRewardValue;
    Ref<Label> _textBetValue;
    Ref<Label> _textRequiresLevel;
    Ref<Button> _playButton;
    RestaurantMode _restaurantMode;
};

/// The restaurant's first screen: the stakes, the energy, and the ways to refill it.
class ChooseModeSubview final : public View {
public:
    void Describe(Fields& fields) override;
    void Set();

    Signal<const RestaurantMode&> OnModeSelected;
    /// With what to call once it is paid.
    Signal<Callback<>> OnWantSkipCooldown;

private:
    void OnCreate() override;
    void OnUpdate() override;

    int MissingEnergy() const;
    void UpdateEnergyAndCooldown();
    void ShowEnergy(int energy);
    void SwitchModeItemsCooldownEnable(bool isCooldown, bool onlyBlock);
    void ModeSelectedHandler(const RestaurantMode& mode);
    void OnSkipClick();

    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<IRestaurant> jRestaurant{this};
    Inject<SignalOnSkipPriceChanged> jSignalOnSkipPriceChanged{this};

    std::vector<Ref<ModeItem>> _modeItems;
    Ref<Node> _rules;
    Ref<Node> _refillCounter;
    Ref<Label> _textEnergy;
    Ref<Label> _textRefreshTime;
    Ref<Label> _textSkipPrice;
    Ref<Button> _buttonSkip;

    std::shared_ptr<Signal<>> _signalSkipNotActual;
    int _cachedNeedEnergy = 0;
    bool _isBusyNow = false;
};

}  // namespace tarvello
