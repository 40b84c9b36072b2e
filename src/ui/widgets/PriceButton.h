#pragma once

#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Label;

struct SignalOnSkipPriceChanged : Signal<int> {};

/// Puts a price on the `Button` beside it.
class PriceButton final : public Component {
public:
    void Describe(Fields& fields) override;

    int Price() const { return _price; }
    void SetPrice(int price);
    /// Whether a price of 0 reads "Free".
    void SetShowFreeLabel(bool show);

    Signal<PriceButton&> SignalOnButtonClick;

private:
    void OnEnable() override;

    Ref<Label> _priceLabel;
    bool _showFreeLabel = true;
    int _price = 0;
};

}  // namespace tarvello
