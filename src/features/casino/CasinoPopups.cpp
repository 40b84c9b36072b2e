/*
 * Fills the casino's two popups from their settings, which also name the view to open. The info
 * popup matches awards to its rows by type. The reward popup shows one prize, and its button sends
 * the claim to the server; only the answer leads to `Credit`, which adds the prize to the player's
 * resources and starts its flight.
 */
#include "features/casino/CasinoPopups.h"

#include "core/utilities/UiUtilities.h"
#include "model/icons/IIconProvider.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "net/IServerCommunicator.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/rewards/RewardFlights.h"

namespace tarvello {

REGISTER_COMPONENTS(CasinoInfoPopupView, CasinoRewardPopupView);

CasinoInfoPopupSettings::CasinoInfoPopupSettings() : BasePopupSettings(TypeId::Of<CasinoInfoPopupView>()) {}

CasinoRewardPopupSettings::CasinoRewardPopupSettings(const CasinoAward& award)
    : BasePopupSettings(TypeId::Of<CasinoRewardPopupView>()), Award(award) {}

void CasinoInfoPopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("ItemImages", _itemImages)("ChanceTexts", _chanceTexts);
}

void CasinoInfoPopupView::Initialize(PopupSettingsPtr settings) {
    BasePopupView::Initialize(std::move(settings));
    for (const CasinoAward& award : jUserCasino->Awards()) {
        const auto row = static_cast<size_t>(award.AwardType);
        // The shorter list sets the limit: with 10 images and 8 texts, rows 8 and 9 are skipped.
        if (row >= std::min(_itemImages.size(), _chanceTexts.size())) continue;

        // Without a sprite, the picture already in the row stays.
        if (const SpriteRef sprite = jIconProvider->GetSprite(award)) _itemImages[row]->SetSprite(sprite);
        _chanceTexts[row]->SetText(fmt::format("{}%", jUserCasino->GetProbability(award.AwardType)));
    }
}

void CasinoRewardPopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("Icon", _icon)("OwnSprites", _ownSprites)("CounterText", _counterText)("ClaimButton", _claimButton);
}

void CasinoRewardPopupView::Initialize(PopupSettingsPtr settings) {
    BasePopupView::Initialize(std::move(settings));
    _award = Settings<CasinoRewardPopupSettings>().Award;
    // A sprite set for this type in the popup goes before the provider's, which is asked for in
    // either case.
    _icon->SetSprite(_ownSprites.ValueOr(_award.AwardType, jIconProvider->GetSprite(_award)));
    _counterText->SetText(UiUtilities::GroupThousands(_award.Count));
    // Serves a single click, since a second one during the wait for the server would claim and
    // credit the prize again.
    _claimButton->OnClick.AddOnce(WhileOpen(), this, &CasinoRewardPopupView::Claim);
}

void CasinoRewardPopupView::Claim() {
    jServerCommunicator->ClaimCasinoReward({this, &CasinoRewardPopupView::OnClaimed});
}

void CasinoRewardPopupView::OnClaimed() {
    // Credits before the popup is dismissed, because the flight starts from its icon.
    Credit();
    OnOkButtonClick();
}

void CasinoRewardPopupView::Credit() {
    const auto flyTo = [this](FlyDestinationType target) {
        jRewardFlights->Fly(target, _icon->GetNode().Position(), _award.Count, _icon->GetSprite());
    };
    // Products are settled here, `BlueprintOrPickaxe` among them. Of the named types, that leaves
    // only `OneMoreSpin` for the default below, where nothing is added and nothing flies.
    if (_award.IsProduct()) {
        jPlayerResources->AddProduct(_award.ProductId, _award.Count);
        return flyTo(FlyDestinationType::Warehouse);
    }

    switch (_award.AwardType) {
        case CasinoAwardType::SoftCurrency:
            flyTo(FlyDestinationType::SoftCoins);
            return jPlayerResources->AddSoftCurrency(_award.Count);
        case CasinoAwardType::HardCurrency:
            flyTo(FlyDestinationType::PremiumCoins);
            return jPlayerResources->AddHardCurrency(_award.Count);
        // Falls through because a jackpot is paid in the same gems; the signal goes out for the
        // plain gem prize alone.
        case CasinoAwardType::KivoGems: jSignalOnKivoGemsDropped->Dispatch(_award.Count); [[fallthrough]];
        case CasinoAwardType::Jackpot:
            flyTo(FlyDestinationType::KivoGems);
            return jPlayerResources->AddKivoGems(_award.Count);
        default: return;
    }
}

}  // namespace tarvello
