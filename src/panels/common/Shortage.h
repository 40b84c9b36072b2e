#pragma once

#include "model/prices/Price.h"
#include "platform/object/Callback.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

class IPlayerResources;

/// Opens the popup that names the first currency of the price, of coins, cash and gold, that the player is short of.
/// False, with nothing opened, when there is enough of each.
bool ReportMissingMoney(const Price& price, const IPlayerResources& wallet, IPopupManager& popups,
                        Callback<PopupResult> answered = {});

}  // namespace tarvello
