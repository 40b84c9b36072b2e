#pragma once

#include "model/prices/Price.h"
#include "platform/object/Signal.h"
#include "ui/popups/PopupSettings.h"

namespace tarvello {

/// A question with Yes and No.
struct ConfirmPopupSettings : BasePopupSettings {
    ConfirmPopupSettings(std::string title, std::string message);
};

/// `message` is a term, or a finished text.
struct InfoPopupSettings : BasePopupSettings {
    InfoPopupSettings(std::string title, std::string message);
};

/// The warehouse is full. `Ok` means that the player wants to enlarge it, and can.
struct NotEnoughSpacePopupSettings : BasePopupSettings {
    NotEnoughSpacePopupSettings();
};

struct UpgradeErrorPopupSettings : BasePopupSettings {
    UpgradeErrorPopupSettings();
};

struct InternetFailedPopupSettings : BasePopupSettings {
    InternetFailedPopupSettings();
};

/// `Ok` has closed every panel and opened the place where the currency is to be had.
struct NotEnoughMoneyPopupSettings : BasePopupSettings {
    NotEnoughMoneyPopupSettings(tarvello::PriceType priceType, int amount);
    /// Throws unless the price is in one currency.
    explicit NotEnoughMoneyPopupSettings(const Price& price);

    tarvello::PriceType PriceType;
    int Amount = 0;
};

/// `Ok` leads to the city hall.
struct PopulationLimitPopupSettings : BasePopupSettings {
    PopulationLimitPopupSettings();
};

struct DownloadPopupSettings : BasePopupSettings {
    explicit DownloadPopupSettings(int byteSize);
    float MegaByteSize() const { return static_cast<float>(ByteSize) / 1024 / 1024; }

    int ByteSize = 0;
};

/// Asks before a payment, which is then the caller's to make. One who sells time keeps these settings and pushes the
/// falling price into them; at a price of 0 the popup answers `Cancel`.
struct PurchaseByPremiumPopupSettings : BasePopupSettings {
    /// Dispatching `notActual` says that there is nothing to pay for any more.
    explicit PurchaseByPremiumPopupSettings(int hardPrice, std::shared_ptr<Signal<>> notActual = {});
    explicit PurchaseByPremiumPopupSettings(const tarvello::Price& price, std::shared_ptr<Signal<>> notActual = {});

    /// Asks with that term, which may name how much is `bought`.
    PurchaseByPremiumPopupSettings& For(std::string_view question, std::string_view bought = {});

    int Price() const { return _price; }
    void InvokePriceChangeAction(int price) { PriceChanged->Dispatch(_price = price); }

    tarvello::PriceType PriceType = tarvello::PriceType::Hard;
    std::shared_ptr<Signal<>> OnOperationNotActualSignal;
    std::shared_ptr<Signal<int>> PriceChanged = std::make_shared<Signal<int>>();

private:
    int _price = 0;
};

/// The same question, for ending a production early.
struct FinishProductionPopupSettings : PurchaseByPremiumPopupSettings {
    explicit FinishProductionPopupSettings(int hardPrice);
};

}  // namespace tarvello
