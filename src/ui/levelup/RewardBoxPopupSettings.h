#pragma once

#include "model/quests/IAwardAction.h"
#include "ui/popups/PopupSettings.h"

namespace tarvello {

class RewardBoxPopupView;

/// The popup only shows the awards and flies them; the caller grants them.
struct RewardBoxPopupSettings : BasePopupSettings {
    RewardBoxPopupSettings(AwardList awards, int giftBoxType)
        : BasePopupSettings(TypeId::Of<RewardBoxPopupView>()), Awards(std::move(awards)), GiftBoxType(giftBoxType) {}

    AwardList Awards;
    int GiftBoxType;
};

}  // namespace tarvello
