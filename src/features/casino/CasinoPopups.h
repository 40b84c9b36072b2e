/*
 * Declares the settings and the views of the casino's two popups. The info popup needs no data
 * from its caller and reads the awards itself. The reward popup gets its prize through the
 * settings and keeps it until the server has confirmed the claim.
 */
#pragma once

#include "features/casino/IUserCasino.h"
#include "platform/assets/Sprite.h"
#include "platform/values/OrderedMap.h"
#include "ui/popups/BasePopupView.h"

namespace tarvello {

class IIconProvider;
class IPlayerResources;
class IServerCommunicator;
class Image;
class Label;
class RewardFlights;
struct SignalOnKivoGemsDropped;

struct CasinoInfoPopupSettings : BasePopupSettings {
    CasinoInfoPopupSettings();
};

struct CasinoRewardPopupSettings : BasePopupSettings {
    explicit CasinoRewardPopupSettings(const CasinoAward& award);

    // Held by value, so the popup does not depend on the award it was made from.
    CasinoAward Award;
};

/// Every prize of the wheel, with its chance.
class CasinoInfoPopupView final : public BasePopupView {
public:
    void Describe(Fields& fields) override;
    void Initialize(PopupSettingsPtr settings) override;

private:
    Inject<IUserCasino> jUserCasino{this};
    Inject<IIconProvider> jIconProvider{this};

    // By `CasinoAwardType`.
    std::vector<Ref<Image>> _itemImages;
    // Has the same order as the images; a type that is beyond either list gets no row.
    std::vector<Ref<Label>> _chanceTexts;
};

/// One prize, which can be claimed once.
class CasinoRewardPopupView final : public BasePopupView {
public:
    void Describe(Fields& fields) override;
    void Initialize(PopupSettingsPtr settings) override;

private:
    void Claim();
    // Runs on the server's answer, so nothing is credited at the click itself.
    void OnClaimed();
    void Credit();

    Inject<IIconProvider> jIconProvider{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<RewardFlights> jRewardFlights{this};
    Inject<SignalOnKivoGemsDropped> jSignalOnKivoGemsDropped{this};

    Ref<Image> _icon;
    OrderedMap<CasinoAwardType, SpriteRef> _ownSprites;  // For the prizes that are neither money nor a product.
    Ref<Label> _counterText;
    Ref<Button> _claimButton;
    // Copied from the settings in `Initialize`, for `Credit` to use after the claim.
    CasinoAward _award;
};

}  // namespace tarvello
