/*
 * Maps the server's fields to the coin bundles, and asks the server for them when the balance data
 * is loaded.
 */
#include "social/bank/SoftCurrencyBundlesModel.h"

#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"

namespace tarvello {

void SoftCurrencyProduct::Describe(Fields& fields) {
    // The title goes to the inherited `Name`, which the purchase provider reports with the click.
    fields("id", ProductId)("hard_price", HardPrice)("count", RewardCount)("title", Name)("description", Description);
}

void SoftCurrencyBundlesModel::Describe(Fields& fields) {
    fields("SoftCurrencyBundles", SoftCurrencyBundles);
}

void SoftCurrencyBundlesModel::LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) {
    server.LoadSoftCurrencyBundles({callback.GetOwner(), callback});
}

}  // namespace tarvello
