/*
 * Holds the logic of two popups about rewarded videos. One shows an award and, on a claim,
 * confirms and sends the award flying to the warehouse. The other counts watched videos against a
 * cost and closes when the cost is met. Both read their data from the settings object, so
 * `Initialize` hands it to the base class before anything else.
 */
#include "social/ads/VideoPopups.h"

#include "client/localization/LocalizationMLS.h"
#include "core/game/IAdsService.h"
#include "core/utilities/UiUtilities.h"
#include "model/icons/IIconProvider.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/rewards/RewardFlights.h"

namespace tarvello {

REGISTER_COMPONENTS(VideoRewardPopupView, NotEnoughCertificatesPopupView);

VideoRewardPopupSettings::VideoRewardPopupSettings(AwardPtr award)
    : BasePopupSettings(TypeId::Of<VideoRewardPopupView>()), Award(std::move(award)) {
    Title = LocalizationMLS::GetText("VIDEOREWARDPOPUP_LABEL_CLAIM_YOUR_REWARD");
    ConfirmButtonText = LocalizationMLS::GetText("VIDEOREWARDPOPUP_BTN_CLAIM");
}

NotEnoughCertificatesPopupSettings::NotEnoughCertificatesPopupSettings(AdTypePanel adType, int certificates,
                                                                       int certificateCost)
    : BasePopupSettings(TypeId::Of<NotEnoughCertificatesPopupView>()),
      AdType(adType),
      Certificates(certificates),
      CertificateCost(certificateCost) {}

void VideoRewardPopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("Description", _description)("Icon", _icon)("Amount", _amount)("ClaimButton", _claimButton);
}

void VideoRewardPopupView::Initialize(PopupSettingsPtr settings) {
    BasePopupView::Initialize(std::move(settings));
    // The award is used without a check, so the settings must carry one.
    IAwardAction& award = *Settings<VideoRewardPopupSettings>().Award;
    _description->SetText(award.GetAwardProduct().AwardName);
    _icon->SetSprite(jIconProvider->GetSprite(award));
    _amount->SetText(UiUtilities::GroupThousands(award.AwardCount));
    _claimButton->OnClick.AddListener(WhileOpen(), this, &VideoRewardPopupView::Claim);
}

void VideoRewardPopupView::Claim() {
    // Taken out before `OnOkButtonClick`, so that the flight does not need the settings once the
    // popup has been answered.
    const AwardPtr award = Settings<VideoRewardPopupSettings>().Award;
    OnOkButtonClick();
    // An award without a product flies with no sprite, though its amount is still passed.
    jRewardFlights->Fly(FlyDestinationType::Warehouse, GetNode().Position(), award->AwardCount,
                        award->Product ? _icon->GetSprite() : nullptr);
}

void NotEnoughCertificatesPopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("AmountText", _amountText)("AdTypePanel", _adTypePanel);
}

void NotEnoughCertificatesPopupView::Initialize(PopupSettingsPtr settings) {
    BasePopupView::Initialize(std::move(settings));
    jAdsService->VideoWatched.AddListener(WhileOpen(), this, &NotEnoughCertificatesPopupView::OnVideoWatched);
    ShowCount();
}

void NotEnoughCertificatesPopupView::Show(Callback<PopupResult> callback) {
    // The callback goes to the base class first, so that an immediate `Hide`, for want of a video,
    // comes after the popup was shown with it.
    BasePopupView::Show(std::move(callback));
    if (!jAdsService->IsVideoLoaded()) Hide();
}

void NotEnoughCertificatesPopupView::Hide() {
    CurrentPopupResult = PopupResult::Hide;
    BasePopupView::Hide();
}

void NotEnoughCertificatesPopupView::OnVideoWatched() {
    // The service announces the videos of other placements too, and those do not count here.
    if (jAdsService->PlayingAdType != _adTypePanel) return;
    auto& count = Settings<NotEnoughCertificatesPopupSettings>();
    // Counts in the settings themselves, which `ShowCount` reads. With a cost of 3, going from 1
    // to 2 shows 2/3, and going from 2 to 3 closes the popup without showing 3/3.
    ++count.Certificates < count.CertificateCost ? ShowCount() : Hide();
}

void NotEnoughCertificatesPopupView::ShowCount() {
    const auto& count = Settings<NotEnoughCertificatesPopupSettings>();
    _amountText->SetText(fmt::format("{}/{}", count.Certificates, count.CertificateCost));
}

}  // namespace tarvello
