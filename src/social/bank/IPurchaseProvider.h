#pragma once

#include <string>
#include <vector>

#include "platform/inject/Inject.h"
#include "platform/object/Signal.h"

namespace tarvello {

/// Something on sale, as the bank's panel shows it.
struct IBankProduct {
    virtual ~IBankProduct() = default;

    virtual int Id() const = 0;
    virtual std::string Price() const = 0;
    virtual std::string Amount() const = 0;
    virtual std::string BonusAmount() const = 0;

    std::string Name;
};

struct SoftCurrencyBoughtSignal : Signal<const IBankProduct&> {};

/// Stocks one tab of the bank, and sells from it.
class IPurchaseProvider : public Injectable {
public:
    /// They are the balance's, and last as long as the game.
    virtual std::vector<const IBankProduct*> GetProducts() const = 0;
    /// Says whether it was bought; after a failed request it never does.
    virtual void BuyProductClicked(const IBankProduct& product, Callback<bool> completed) = 0;
};

}  // namespace tarvello
