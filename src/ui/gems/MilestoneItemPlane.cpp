/*
 * Fills the plane from one gift card and the player's gems at that moment. It listens to nothing,
 * so a change in the gems shows only after another `InitWithCard`.
 */
#include "ui/gems/MilestoneItemPlane.h"

#include "core/utilities/UiUtilities.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/values/Format.h"

namespace tarvello {

REGISTER_COMPONENTS(MilestoneItemPlane);

void MilestoneItemPlane::Describe(Fields& fields) {
    fields("CountGemsText", CountGemsText)("CountDollardsText", CountDollardsText);
    fields("CompleteMark", CompleteMark)("NotCompleteArrow", NotCompleteArrow);
}

void MilestoneItemPlane::InitWithCard(const GiftCard& card, const IPlayerProfile& player) {
    // The exact number is enough: for a card of 500, 500 gems show the mark and 499 the arrow.
    const bool isReached = player.PlayerResources().KivoGems() >= card.GemsCount;
    CountGemsText->SetText(UiUtilities::GroupThousands(card.GemsCount));
    CountDollardsText->SetText(Format("{0}$", card.CurrencyPrice));
    CompleteMark->SetActive(isReached);
    NotCompleteArrow->SetActive(!isReached);
}

}  // namespace tarvello
