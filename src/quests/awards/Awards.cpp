/*
 * Grants the concrete awards through the player's profile: levels, experience, currencies, gems
 * and products. Execute in the base class leads here once the parameters are read. Product awards
 * replace that reading with their own and look the product up to name it.
 */
#include "quests/awards/Awards.h"

#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "model/products/IProductsData.h"
#include "platform/values/Format.h"
#include "platform/values/Parse.h"

namespace tarvello {

void LevelUpAward::Grant(AwardSourcePlace, const std::string&) {
    jPlayerProfile->CurrentLevelData().LevelUp(AwardCount);
}

void ExperienceAward::Grant(AwardSourcePlace, const std::string&) {
    jPlayerProfile->CurrentLevelData().AddExperience(AwardCount, true);
}

template <CurencyType Currency>
void CurrencyAward<Currency>::Grant(AwardSourcePlace place, const std::string& source) {
    IPlayerResources& wallet = jPlayerProfile->PlayerResources();
    // Currency is fixed per instantiation, so at most one of these branches runs.
    if (Currency == CurencyType::Coins) wallet.AddSoftCurrency(AwardCount);
    if (Currency == CurencyType::Bucks) wallet.AddHardCurrency(AwardCount);
    if (Currency == CurencyType::Gold) wallet.AddGoldCurrency(AwardCount);
    jKivoAnalytics->OnPlayerCurrenciesIncrease(Currency, AwardCount, place, source);
}

// The template's body lives in this source file, so a currency without a line here would fail to
// link.
template class CurrencyAward<CurencyType::Coins>;
template class CurrencyAward<CurencyType::Bucks>;
template class CurrencyAward<CurencyType::Gold>;

void KivoGemsAward::Grant(AwardSourcePlace, const std::string&) {
    // A count of zero or less neither changes the balance nor announces a drop.
    if (AwardCount <= 0) return;
    jPlayerProfile->PlayerResources().AddKivoGems(AwardCount);
    jSignalOnKivoGemsDropped->Dispatch(AwardCount);
}

Quests::AwardProduct GiveProductAward::GetAwardProduct() {
    // May be asked for before the award was read. If there is still no product, the placeholder
    // name is returned.
    if (!Product) InitServerData();
    // The member Product hides the type of that name here, hence the qualified name.
    const tarvello::Product* product = FindProduct();
    return {AwardType, product ? product->ProductName() : "Item_name"};
}

std::string GiveProductAward::GetAwardDescriptionText(const AwardActionDescription& description) const {
    const tarvello::Product* product = FindProduct();
    return product ? Format(description.Description, product->ProductName(), AwardCount) : "Random product";
}

void GiveProductAward::ReadParameters() {
    const std::optional<std::string> product = Parameter("value_1");
    // A null product isn't an error: the award stays well formed, and Grant then does nothing.
    if (!product) return;
    Product = Id_Product{Parse<int>(*product)};
    // The product must parse strictly, while the count goes through the lenient ParseOr.
    AwardCount = ParseOr<int>(Parameter("value_2").value_or(""));
}

void GiveProductAward::Grant(AwardSourcePlace, const std::string&) {
    if (Product) jPlayerProfile->PlayerResources().AddProduct(*Product, AwardCount, true);
}

const Product* GiveProductAward::FindProduct() const {
    return Product ? jProductsData->GetProduct(*Product) : nullptr;
}

}  // namespace tarvello
