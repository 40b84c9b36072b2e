/*
 * Compares a price with the player's wallet, currency by currency, and opens a popup for the first
 * gap.
 */
#include "panels/common/Shortage.h"

#include "model/player/IPlayerResources.h"
#include "ui/popups/StandardPopupSettings.h"

namespace tarvello {

bool ReportMissingMoney(const Price& price, const IPlayerResources& wallet, IPopupManager& popups,
                        Callback<PopupResult> answered) {
    const std::pair<PriceType, int> shortfalls[] = {{PriceType::Soft, price.SoftPrice - wallet.SoftCurrency()},
                                                    {PriceType::Hard, price.HardPrice - wallet.HardCurrency()},
                                                    {PriceType::Gold, price.GoldPrice - wallet.GoldCurrency()}};
    for (const auto& [currency, missing] : shortfalls) {
        // A currency counts only if the price's flags include it. With a price of 50 and 30 in
        // hand, 20 is reported.
        if (!HasFlag(price.PriceType, currency) || missing <= 0) continue;
        // Moving the callback inside the loop is sound because the next line returns.
        popups.Show(NotEnoughMoneyPopupSettings{currency, missing}, std::move(answered));
        return true;
    }
    return false;
}

}  // namespace tarvello
