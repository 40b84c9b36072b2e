/*
 * Carries out the console's cheats and resets. A grant is checked, sent to the server and applied
 * to the local player only in the callback of that call. Resets and changed settings are stored
 * first and then end in RestartGame, which dispatches the reload signal. UnlockAll chains several
 * server calls, each started by the answer to the one before.
 */
#include "client/console/DebugConsoleCommands.h"

#include "client/localization/LocalizationMLS.h"
#include "client/resources/IAssetBundleManager.h"
#include "client/resources/IResourcesPolicy.h"
#include "core/game/ApplicationSignals.h"
#include "core/game/IGamePrefs.h"
#include "core/game/IHardTutorial.h"
#include "core/game/IHintTutorial.h"
#include "core/game/IKivoAnalytics.h"
#include "core/logging/IDebug.h"
#include "core/logging/Logging.h"
#include "core/values/KnownIds.h"
#include "model/city/ICityMap.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/player/IUserLevelsData.h"
#include "model/sectors/ICitySectorService.h"
#include "net/IServerCommunicator.h"
#include "net/cache/ILocalDataManager.h"
#include "platform/engine/Application.h"
#include "platform/reactive/Time.h"
#include "platform/storage/Preferences.h"

namespace tarvello {

namespace {

const std::string LargestCoinPackage = "6";

// Sums are built in 64 bits, but the calls take an int: 3000000000 becomes 2147483647. Only the
// upper end is limited.
int Capped(int64_t sum) {
    return static_cast<int>(std::min<int64_t>(sum, std::numeric_limits<int>::max()));
}

}  // namespace

// Warns and returns false for zero and below, so callers can simply leave. The text names the call
// and its argument in the warning.
bool DebugConsoleCommands::IsPositive(int number, std::string_view what) const {
    if (number <= 0) jDebug->LogWarning(fmt::format("{} must be greater than 0!", what));
    return number > 0;
}

void DebugConsoleCommands::AddHardCurrency(int amount) {
    if (!IsPositive(amount, "AddHardCurrency: value")) return;
    // Runs when the server's answer comes, by which time this method may have returned. The amount
    // is therefore captured by value.
    const auto grant = [this, amount] {
        jPlayerProfile->PlayerResources().AddHardCurrency(amount);
        jKivoAnalytics->OnPlayerCurrenciesIncrease(CurencyType::Bucks, amount, AwardSourcePlace::Cheating, "Cheating");
    };
    jServerCommunicator->CheatAddValue("hard", amount, {this, grant});
}

void DebugConsoleCommands::AddGoldCurrency(int amount) {
    if (!IsPositive(amount, "AddGoldCurrency: value")) return;
    const auto grant = [this, amount] {
        jPlayerProfile->PlayerResources().AddGoldCurrency(amount);
        jKivoAnalytics->OnPlayerCurrenciesIncrease(CurencyType::Gold, amount, AwardSourcePlace::Cheating, "Cheating");
    };
    jServerCommunicator->CheatAddAmount("gold", amount, {this, grant});
}

void DebugConsoleCommands::AddExperience(int amount) {
    if (IsPositive(amount, "AddExperience: value")) GrantExperience(amount, "cheating");
}

void DebugConsoleCommands::AddLevel(int levels) {
    if (!IsPositive(levels, "AddLevel: value")) return;

    const IPlayerExperience& experience = jPlayerProfile->CurrentLevelData();
    const IUserLevelsData& table = experience.ObjectUserLevelsesBalanceData();
    // Levels count from 0 and the end is exclusive: from level 3, two levels add up entries 3 and
    // 4. The size of the table caps the end, so with 10 entries a request for 5 levels from level
    // 8 stops after entry 9. The 64-bit sum keeps a huge request from overflowing.
    const int64_t end = std::min<int64_t>(int64_t{experience.CurrentLevel} + levels, std::ssize(table.Levels));
    int64_t sum = 0;
    for (int level = experience.CurrentLevel; level < end; ++level) sum += table.GetLevel(level)->Experience;
    GrantExperience(Capped(sum), "cheating by level");
}

// Shared by both experience cheats, which differ in how they find the amount and in the reason
// given to the analytics.
void DebugConsoleCommands::GrantExperience(int amount, std::string reason) {
    const auto grant = [this, amount, reason] {
        jPlayerProfile->CurrentLevelData().AddExperience(amount);
        jKivoAnalytics->OnExperienceUpdate(AwardSourcePlace::Cheating, reason, amount);
    };
    jServerCommunicator->CheatAddValue("exp", amount, {this, grant});
}

void DebugConsoleCommands::AddProduct(Id_Product product, int amount) {
    if (!IsPositive(amount, "AddProduct: amount")) return;
    // The product's sprite serves as the test of whether the product exists, so an unknown id is
    // refused before the server is asked.
    if (!jResourcesPolicy->GetProductSprite(product)) {
        return jDebug->LogWarning(fmt::format("AddProduct: Product Id:{} not found", product));
    }
    const auto grant = [this, product, amount] { jPlayerProfile->PlayerResources().AddProduct(product, amount); };
    jServerCommunicator->CheatAddProduct(product, amount, {this, grant});
}

// Adds up the price of all locked sectors, makes sure of the means to pay it, unlocks them and
// reloads. The steps are written last to first, since each callback needs the next one to exist
// already.
void DebugConsoleCommands::UnlockAll() {
    if (!jPlayerProfile->UserCity) return jDebug->LogWarning("UnlockAll: the city is not loaded");

    int64_t coins = 0;
    int64_t deeds = 0;
    for (const auto& map : jPlayerProfile->UserCity->CityMaps) {
        for (const CityLockedSectorPtr& land : map->SubLockedMap.LockedSectors) {
            coins += land->LockedSector.Price.SoftPrice;
            deeds += land->LockedSector.Price.ProductsPrice.ValueOr(Known::LandDeed);
        }
    }

    // The server takes the price, which the game learns by a reload. What is asked last is answered last.
    const auto unlockAndReload = [this] {
        jUnlockSectorService->UnlockAllSectors();
        // The time itself is ignored. The request only marks the moment when the unlocking before
        // it has been answered, and the restart waits for that.
        jServerCommunicator->GetServerTime({this, [this](int64_t) { RestartGame(); }});
    };
    // Captures the next step by value, because the local variables are gone when the answer
    // arrives.
    const auto unlock = [this, deeds, unlockAndReload] {
        jServerCommunicator->CheatAddProduct(Known::LandDeed, Capped(deeds), {this, unlockAndReload});
    };
    // For a price of 500, a wallet of 500 goes straight to the deeds, while one of 300 has the
    // coin package bought first.
    if (jPlayerProfile->PlayerResources().SoftCurrency() >= coins) return unlock();
    jServerCommunicator->PurchaseSoftCurrencyBundle(LargestCoinPackage, {this, unlock});
}

void DebugConsoleCommands::SkipHardTutorial() {
    jHardTutorial->SkipTutorial({});
}

// Only dispatches the signal, so callers must have stored or cleared everything beforehand.
void DebugConsoleCommands::RestartGame() {
    jSignalReloadApplication->Dispatch();
}

void DebugConsoleCommands::SkipHintTutorials() {
    jHintTutorial->SkipTutorial({this, &DebugConsoleCommands::RestartGame});
}

void DebugConsoleCommands::ResetProfile() {
    jPreferences->DeleteAll();
    // Written out before the restart, so that the reloaded game finds the preferences gone.
    jPreferences->Save();
    RestartGame();
}

void DebugConsoleCommands::SetDeviceId(std::string_view id) {
    // Has to come before the new ID is set, or it would delete that as well.
    jGamePrefs->DeleteAll();
    jGamePrefs->SetDeviceId(id);
    RestartGame();
}

void DebugConsoleCommands::SetCustomServer(const std::string& address) {
    Logging::Log(LoggingChannel::Debug, "Set Custom Server " + address);
    jPreferences->SetString("custom_server", address);
    jPreferences->Save();
    RestartGame();
}

void DebugConsoleCommands::ClearLocalData() {
    jLocalDataManager->ClearData();
    RestartGame();
}

void DebugConsoleCommands::ClearAssetBundlesCache() {
    jAssetBundleManager->ClearCache();
    RestartGame();
}

// Calls the managers directly, because ClearLocalData and ClearAssetBundlesCache would each
// dispatch a restart midway. ResetProfile comes last, as it ends in the only restart.
void DebugConsoleCommands::ClearAllAndReset() {
    jLocalDataManager->ClearData();
    SocialLogout();
    jAssetBundleManager->ClearCache();
    ResetProfile();
}

void DebugConsoleCommands::SocialLogout() {
    if (jFacebookSocialNetworkCommunicator->IsUserAuthorized()) jFacebookSocialNetworkCommunicator->Logout({});
}

void DebugConsoleCommands::SetTimescale(float scale) {
    Time::SetScale(scale);
}

void DebugConsoleCommands::SetLocalization(std::string code) {
    // Without an instance the request is dropped silently.
    if (LocalizationMLS* localization = LocalizationMLS::Instance()) localization->ChangeLanguage(std::move(code));
}

void DebugConsoleCommands::SetFrameRate(int fps) {
    if (fps <= 0) return jDebug->LogWarning("fps must be greate than 0");
    jDebug->Log(fmt::format("set_target_fps: {}", fps));
    // Vertical sync ties frames to the display's refresh, so it is switched off to let the target
    // rate decide.
    jApplication->VerticalSync = false;
    jApplication->TargetFrameRate = fps;
}

}  // namespace tarvello
