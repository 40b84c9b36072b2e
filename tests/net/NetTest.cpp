/*
 * Sets up the network layer with an HTTP client that is played by the test. Send records each
 * request and keeps its callback; Answer later calls that callback with a reply, and LastRequest
 * renders the newest request as text for comparison. The constructor binds this client and
 * services that do nothing, then runs the game's own binding functions over the same binder.
 * Errors on the way are gathered in _failures. Settle runs before and after an answer, because
 * work is spread over frames and JSON jobs.
 */
#include "net/NetTest.h"

#include "app/bindings/Bindings.h"
#include "app/settings/GamePrefs.h"
#include "core/game/ApplicationSignals.h"
#include "core/game/GameLoadingModel.h"
#include "core/game/IKivoAnalytics.h"
#include "core/logging/Logging.h"
#include "core/time/ITimerManager.h"
#include "features/restaurant/IRestaurant.h"
#include "model/city/IUserCity.h"
#include "model/products/IProductsData.h"
#include "net/NetworkSettings.h"
#include "platform/engine/Application.h"
#include "platform/json/JsonWorker.h"
#include "platform/storage/Preferences.h"
#include "platform/values/Text.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

/// Holds the rules that the profile's energy needs, and deals no game.
struct ClosedRestaurant final : IRestaurant {
    void SkipCooldown(Callback<>) override {}
    void AddEnergyByVideo() override {}
    PlayerViewData InitPlayerViewData() const override { return {}; }
    PlayerViewData InitOpponentViewData() const override { return {}; }
    void FindGame(Callback<>) override {}
    void ReturnBet() override {}
    void StartGame(Callback<float>) override {}
    std::vector<BurgerPtr> GetStartBurgers() const override { return {}; }
    BurgerPtr GetStartOpponentBurger() const override { return nullptr; }
    void AddIngredient(int, IngredientType, int64_t, Callback<int>, Callback<float, int>,
                       Callback<int, BurgerPtr>) override {}
    void UpdateAI(float, Callback<>, Callback<BurgerPtr>, Callback<float>) override {}
    void FinishGame() override {}
    void CollectReward() override {}
};

namespace {

// A city without sectors or objects: each lookup gives null.
struct EmptyCity final : IUserCity {
    EmptyCity() { Id = Id_IUserCity{4}; }
    void Describe(Fields& fields) override { fields("name", CityName); }
    ICityMap* GetBusinessSectorById(BusinessSectorsTypes) const override { return nullptr; }
    MapObjectPtr GetMapObjectInCityByID(Id_IMapObject) const override { return nullptr; }
    MapObjectPtr GetMapObjectInCityByType(MapObjectintTypes) const override { return nullptr; }
};

struct NoProducts final : IProductsData {
    void Describe(Fields&) override {}
    void LoadData(IServerCommunicator&, ILocalDataManager&, Loaded) override {}
    const std::vector<Product>& Products() const override { return None; }
    const Product* GetProduct(Id_Product) const override { return nullptr; }

    // A member, because Products returns a reference that has to stay valid after the call.
    std::vector<Product> None;
};

struct SilentAnalytics final : IKivoAnalytics {
    using Text = const std::string&;

    void OnPlayerCurrenciesDecrease(CurencyType, int, CurrenciesSpendingPlace, Text) override {}
    void OnPlayerCurrenciesDecrease(const Price&, CurrenciesSpendingPlace, Text) override {}
    void OnPlayerCurrenciesIncrease(CurencyType, int, AwardSourcePlace, Text) override {}
    void OnExperienceUpdate(AwardSourcePlace, Text, int) override {}
    void SendEvent(const CustomEventData&) override {}
    void SendRequestError(const ErrorData&) override {}
    void SkipIntroVideo() override {}
    void OnAdsWatched(Text) override {}
    void OnUiClick(Text) override {}
    void OnOrderSent(Text, int, Text) override {}
    void OnShuffle(Text, Text, Text) override {}
    void BuySoukSlot(Text, int, Text) override {}
    void UnlockSlotEvent(Text, int, Text) override {}
    void FoodSupplyCook(Text, Text) override {}
    void FoodSupplyFeed(int, int, float) override {}
    void FoodSupplyGift(int) override {}
};

// Decodes percent escapes in place, so "a%20b" becomes "a b". The search goes on behind the
// decoded character, so "%2541" becomes "%41" and is not decoded twice. A percent sign with
// nothing after it makes std::stoi throw.
std::string Unescaped(std::string text) {
    for (size_t at = text.find('%'); at != std::string::npos; at = text.find('%', at + 1)) {
        text.replace(at, 3, 1, static_cast<char>(std::stoi(text.substr(at + 1, 2), nullptr, 16)));
    }
    return text;
}

}  // namespace

// Never calls back by itself: the request stays in flight until Answer takes its callback from
// Waiting.
Subscription ScriptedHttp::Send(HttpRequest request, Callback<const HttpResponse&> done) {
    Sent.push_back(std::move(request));
    Waiting.push_back(std::move(done));
    return Subscription::Begin();
}

NetTest::NetTest() {
    Logging::Initialize(~LoggingChannel::None, {});
    // The client and the build settings are members passed by address, so the fixture has to
    // outlive whatever uses them.
    _binder.BindValue<IHttpClient>(&_http);
    _binder.BindValue<IBuildSettings>(&_buildSettings);
    _binder.BindValue<NetworkSettings>(
        std::make_shared<NetworkSettings>(NetworkSettings{.CurrentServerName = "Test", .ServersList = {{"Test"}}}));
    _binder.BindValue<Application>(std::make_shared<Application>("1.2.3"));
    _binder.BindShared<Preferences>();
    _binder.BindShared<IGamePrefs, GamePrefs>();
    _binder.BindShared<GameLoadingModel>();
    _binder.BindShared<IUserCity, EmptyCity>();
    _binder.BindShared<IProductsData, NoProducts>();
    _binder.BindShared<IRestaurant, ClosedRestaurant>();
    _binder.BindShared<IKivoAnalytics, SilentAnalytics>();
    _binder.BindSignals<UpdateTickSignal, SignalOnApplicationPause, SignalOnApplicationQuit, SignalReloadApplication,
                        ShowWindowSignal>();
    for (const auto bind : {UtilitesBinds, CommonBinds, ConfigsBinds, ServerBinds, PlayerProfileBinds,
                            CommonLevelsBinds, BindsMessageEventHandlers, AwardBinds}) {
        bind(_binder);
    }

    // Starts the game's time at LoginTime, the base from which tests reckon the server's time.
    Get<ITimerManager>().Init(LoginTime);
    Server().ErrorReceived.AddListener(_scope,
                                       [this](const ErrorData& error) { _failures.push_back(error.HttpErrorCode); });
    // A failed callback has no HTTP status; -1 marks it among the codes.
    Get<IStringSerializer>().CallbackFailed.AddListener(_scope, [this] { _failures.push_back(-1); });
}

void NetTest::Settle() {
    // Several rounds, since one step can set off the next: a parsed reply may lead to a request
    // that goes out only in a later frame. The number is fixed, so longer chains need another
    // call.
    for (int frame = 0; frame < 4; ++frame) {
        RunFrames();
        JsonWorker::Drain();
        Get<UpdateTickSignal>().Dispatch();
    }
}

void NetTest::Answer(std::string body, int status, HttpFields headers) {
    Settle();
    // Exactly one request must be waiting, or it would be unclear which one is answered. A failure
    // here leaves only this function, not the calling test.
    ASSERT_EQ(_http.Waiting.size(), 1u) << "requests are in flight";
    const auto done = _http.Waiting.front();
    // Cleared before the callback runs, because the callback may send a new request, and clearing
    // afterwards would lose it.
    _http.Waiting.clear();
    done({.Status = status, .Body = std::move(body), .Headers = std::move(headers)});
    Settle();
}

std::string NetTest::LastRequest() {
    Settle();
    if (_http.Sent.empty()) return "none";

    const HttpRequest& request = _http.Sent.back();
    // Trimming removes the space that an empty body leaves at the end.
    std::string text{Trim(request.Method + ' ' + request.Url + ' ' + request.Body)};
    for (const auto& [name, value] : request.Headers) {
        // These headers are left out of the text; others are appended, as in " [name=value]".
        const bool isCommon = name == "time" || name == "hash" || name == "access-token" || name == "Content-Type";
        if (!isCommon) text += fmt::format(" [{}={}]", name, value);
    }
    // Decoding covers the whole text, so escapes in the body and in the headers are resolved as
    // well as those in the URL.
    return Unescaped(text);
}

}  // namespace tarvello
