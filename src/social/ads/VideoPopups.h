#pragma once

#include "core/game/AdData.h"
#include "model/quests/IAwardAction.h"
#include "ui/popups/BasePopupView.h"

namespace tarvello {

class IAdsService;
class IIconProvider;
class Image;
class Label;
class RewardFlights;

// The game opens neither of these.

struct VideoRewardPopupSettings : BasePopupSettings {
    explicit VideoRewardPopupSettings(AwardPtr award);

    AwardPtr Award;
};

struct NotEnoughCertificatesPopupSettings : BasePopupSettings {
    NotEnoughCertificatesPopupSettings(AdTypePanel adType, int certificates, int certificateCost);

    AdTypePanel AdType;
    int Certificates;
    int CertificateCost;
};

class VideoRewardPopupView final : public BasePopupView {
public:
    void Describe(Fields& fields) override;
    void Initialize(PopupSettingsPtr settings) override;

private:
    void Claim();

    Inject<IIconProvider> jIconProvider{this};
    Inject<RewardFlights> jRewardFlights{this};

    Ref<Label> _description;
    Ref<Image> _icon;
    Ref<Label> _amount;
    Ref<Button> _claimButton;
};

/// Counts a certificate for each video that is watched, and closes at the cost, or when there is no video. It always
/// answers `Hide`.
class NotEnoughCertificatesPopupView final : public BasePopupView {
public:
    void Describe(Fields& fields) override;
    void Initialize(PopupSettingsPtr settings) override;
    using BasePopupView::Show;
    void Show(Callback<PopupResult> callback) override;
    void Hide() override;

private:
    void OnVideoWatched();
    void ShowCount();

    Inject<IAdsService> jAdsService{this};

    Ref<Label> _amountText;
    AdTypePanel _adTypePanel = AdTypePanel::None;
};

}  // namespace tarvello
