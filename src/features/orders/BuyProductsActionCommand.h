#pragma once

#include "core/framework/AGameCommand.h"
#include "model/prices/Price.h"
#include "platform/object/Signal.h"

namespace tarvello {

class IPopupManager;

/// Offers the products of the price that the warehouse lacks. The callback hears, once, whether they were bought.
struct BuyProductsActionSignal : Signal<const Price&, Callback<bool>> {};

class BuyProductsActionCommand final : public AGameCommand {
public:
    void Execute() override;

private:
    Inject<Price> jProductsPrice{this};
    Inject<Callback<bool>> jResultCallback{this};
    Inject<IPopupManager> jPopupManager{this};
};

}  // namespace tarvello
