/*
 * Translates the server's price numbers into flags and reads or prints the amounts. Describe takes
 * the amounts directly but passes the type through SetServerPriceType, since the server's numbers
 * are not the flag values.
 */
#include "model/prices/Price.h"

#include "core/logging/Logging.h"
#include "platform/json/Fields.h"

namespace tarvello {

int Price::GetPriceValue() const {
    switch (PriceType) {
        case PriceType::Soft: return SoftPrice;
        case PriceType::Hard: return HardPrice;
        case PriceType::Gold: return GoldPrice;
        // A combination lands here too: Soft with Hard is 3, which equals none of the single
        // flags.
        default: break;
    }
    Logging::LogWarning(
        LoggingChannel::Debug,
        fmt::format("Wrong usage of Price.GetPrice. PriceType must be only in currency, current: [{}]", PriceType));
    return 0;
}

void Price::SetServerPriceType(int number) {
    switch (number) {
        case 0: PriceType = PriceType::None; break;
        case 1: PriceType = PriceType::Soft; break;
        case 2: PriceType = PriceType::Hard; break;
        // The server's 3 is Resources, whose flag is 4, while the flag value 3 would mean Soft
        // with Hard. A plain cast would therefore give wrong prices.
        case 3: PriceType = PriceType::Resources; break;
        case 4: PriceType = PriceType::Soft | PriceType::Hard; break;
        case 5: PriceType = PriceType::Soft | PriceType::Resources; break;
        case 6: PriceType = PriceType::Hard | PriceType::Resources; break;
        case 7: PriceType = PriceType::Soft | PriceType::Hard | PriceType::Resources; break;
        case 8: PriceType = PriceType::ListResources; break;
        case 10: PriceType = PriceType::Gold; break;
    }
}

std::string Price::ToString() const {
    std::string text =
        fmt::format("PriceType: {} Soft: {} Hard: {} Gold: {}", PriceType, SoftPrice, HardPrice, GoldPrice);
    for (const auto& [product, count] : ProductsPrice) text += fmt::format(" Id:{} Count:{} ", product, count);
    return text;
}

void Price::Describe(Fields& fields) {
    fields("cost_soft", SoftPrice)("cost_hard", HardPrice)("cost_gold", GoldPrice)("cost_resources", ProductsPrice);
    // The setter is needed because the field holds flags, not the number that arrives.
    fields.Setter<int>("cost_type", [this](int number) { SetServerPriceType(number); });
}

}  // namespace tarvello
