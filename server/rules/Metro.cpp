/*
 * Runs the metro's trains, which ask for goods and pay gold. A train's place in the vector decides
 * its track, so trains are replaced where they stand. A train is either at the platform or away on
 * an errand until BackAt, and OpenMetro brings it in when that time has come. DealOrders fills the
 * wagons, LoadWagon takes the goods, and ShipTrain pays and puts a new, arriving train in the old
 * one's place. Shuffling deals the unloaded wagons again, and the two skips end a wait early.
 */
#include "server/rules/Metro.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "server/base/Find.h"
#include "server/base/Refusal.h"
#include "server/rules/Goals.h"
#include "server/rules/Lessons.h"
#include "server/rules/Supplies.h"
#include "server/rules/Videos.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {
namespace {

using Errand = Train::Errand;

/// Loaded wagons stay as they are. No product comes twice while there are others to ask for.
void DealOrders(Game& game, Train& train, int wagons) {
    constexpr std::array Loads{0.6, 1.0, 1.4};
    const MetroRules& rules = game.Tables.Metro;
    const double wagonWorth = rules.WagonWorth + rules.WagonWorthPerLevel * game.State.Level;

    // At least 1, since the wagon's worth is divided by it.
    const auto unitWorth = [](const Product& product) { return std::max(product.PremiumPrice, 1); };
    std::vector<const Product*> wares = ProductsWithinReach(game);
    // Brings a lesson's train, which may have fewer wagons, back to the track's full number.
    train.Wagons.resize(wagons);
    for (const Wagon& wagon : train.Wagons) {
        if (wagon.Loaded) std::erase(wares, &game.Tables.ProductById(wagon.ProductId));
    }

    int worth = 0;
    for (Wagon& wagon : train.Wagons) {
        if (!wagon.Loaded) {
            // Once each product has been dealt or is already loaded, the choice starts over, and
            // only then can one repeat.
            if (wares.empty()) wares = ProductsWithinReach(game);
            const Product* product = game.Pick(wares);
            std::erase(wares, product);
            // With a wagon worth of 20, a load of 1.4 and a unit worth of 5, 28 / 5 rounds to 6
            // pieces. Dear goods may round to 0, which the clamp below lifts to 1.
            const long count = std::lround(wagonWorth * game.Pick(Loads) / unitWorth(*product));
            wagon = {game.NewId(), product->Id, std::clamp<int>(count, 1, rules.MostPerWagon)};
        }
        worth += unitWorth(game.Tables.ProductById(wagon.ProductId)) * wagon.Count;
    }
    // Loaded wagons add to the worth as well, so a shuffle does not lose their share of the pay.
    train.Gold = std::max<int>(std::lround(worth * rules.GoldPerWorth), 1);
    train.IsLesson = false;
}

Train NewTrain(Game& game, const MetroTrack& track) {
    Train train{.Id = game.NewId()};
    DealOrders(game, train, track.Wagons);
    return train;
}

void SendAway(const Game& game, Train& train, Errand errand, int seconds) {
    train.Away = errand;
    train.LeftAt = game.ActedAt;
    train.BackAt = game.ActedAt + seconds;
}

void BringIn(Train& train) {
    train.Away = Errand::None;
    train.LeftAt = train.BackAt = 0;
}

Train& TrainById(Game& game, int trainId) {
    Train* train = FindBy(game.State.Metro.Trains, &Train::Id, trainId);
    Require(train, Status::NotFound, "There is no such train");
    return *train;
}

const MetroTrack& TrackOf(const Game& game, const Train& train) {
    const auto& tracks = game.Tables.Metro.Tracks;
    // The index comes from the train's address, so `train` must be the element in the state and
    // not a copy. Trains beyond the last track use the last track's rules.
    return tracks[std::min<size_t>(&train - game.State.Metro.Trains.data(), tracks.size() - 1)];
}

void RequireAtPlatform(const Train& train) {
    Require(train.Away == Errand::None, Status::WrongTime, "The train is not at the platform");
}

/// At most that many single pieces, first of what the player has most. A crop's last grain is its seed.
std::vector<int> GoodsToSpare(const Game& game, int most) {
    ProductList spare;
    for (const auto& [productId, count] : game.State.Products) {
        const Product& product = game.Tables.ProductById(productId);
        // A product that is listed among its own needs is a crop. With one grain left it has 0 to
        // spare, and the loop below adds nothing.
        const int seeds = FindBy(product.Needs, &ProductCount::ProductId, productId) ? 1 : 0;
        if (product.Seconds > 0) spare.push_back({productId, count - seeds});
    }
    std::ranges::stable_sort(spare, std::ranges::greater{}, &ProductCount::Count);

    std::vector<int> goods;
    // With 3 of one product, 2 of another and `most` at 4, the result is three of the first and
    // one of the second.
    for (const auto& [productId, count] : spare) {
        for (int piece = 0; piece < count && std::ssize(goods) < most; ++piece) goods.push_back(productId);
    }
    return goods;
}

/// One video brings back all trains that are being shuffled, each with a request of its own.
void CountVideo(Game& game) {
    Moment<>& last = game.State.Metro.LastVideoAt;
    // LastVideoAt moves only when a video is spent, so a row of requests cannot stretch the time
    // in which they share one.
    if (game.Now - last <= Game::ClockSlack) return;
    SpendVideo(game, VideoPlacement::Metro);
    last = game.Now;
}

}  // namespace

void OpenMetro(Game& game) {
    game.RequireLevel(game.Tables.TypeOfKind(BuildingKind::Metro).FromLevel());
    std::vector<Train>& trains = game.State.Metro.Trains;
    const std::vector<MetroTrack>& tracks = game.Tables.Metro.Tracks;
    // The first train comes whatever its track's level. After that the loop stops at the first
    // track that the player's level does not reach, so later tracks wait for it.
    while (trains.size() < tracks.size() && (trains.empty() || tracks[trains.size()].FromLevel <= game.State.Level)) {
        trains.push_back(NewTrain(game, tracks[trains.size()]));
    }
    for (Train& train : trains) {
        if (game.IsDue(train.BackAt)) BringIn(train);
    }
}

// What is loaded stays, and so do the ids, since the panel may be showing the train.
void PrepareLessonTrain(Game& game, bool loaded) {
    // ShipTrain completes this hint for the first train, which ends the lesson for good.
    if (game.State.HintsDone.contains(MetroRewardHint)) return;
    Train& train = game.State.Metro.Trains.front();
    BringIn(train);
    const auto kept = std::ranges::count_if(train.Wagons, &Wagon::Loaded);
    // A lesson's train with something loaded is kept. With nothing loaded it is dealt anew on each
    // call, from what the player can spare now.
    if (!train.IsLesson || kept == 0) {
        const std::vector<int> goods = GoodsToSpare(game, TrackOf(game, train).Wagons - kept);
        if (goods.empty()) return;
        // Loaded wagons move to the front, so the resize cuts only unloaded ones. With 1 of 4
        // loaded and 2 goods to spare, 3 wagons remain.
        std::ranges::stable_partition(train.Wagons, &Wagon::Loaded);
        train.Wagons.resize(kept + goods.size());
        for (size_t place = 0; place < goods.size(); ++place) {
            Wagon& wagon = train.Wagons[kept + place];
            // An id of 0 marks a wagon that the resize has just added.
            wagon = {wagon.Id != 0 ? wagon.Id : game.NewId(), goods[place], 1};
        }
        train.Gold = std::max(train.Gold, game.Tables.Metro.LessonGold);
        train.IsLesson = true;
    }
    // With `loaded` the wagons fill without any payment; without it, nothing that is loaded gets
    // unloaded.
    for (Wagon& wagon : train.Wagons) wagon.Loaded |= loaded;
}

void LoadWagon(Game& game, int wagonId) {
    for (Train& train : game.State.Metro.Trains) {
        Wagon* wagon = FindBy(train.Wagons, &Wagon::Id, wagonId);
        if (!wagon) continue;
        RequireAtPlatform(train);
        Require(!wagon->Loaded, Status::NotAvailable, "The wagon is loaded already");
        // The wagon is marked only after Pay has returned, so a refused payment leaves it empty.
        Pay(game, {.Products = {{wagon->ProductId, wagon->Count}}});
        wagon->Loaded = true;
        return;
    }
    throw Refusal(Status::NotFound, "There is no such wagon");
}

void ShipTrain(Game& game, int trainId) {
    Train& train = TrainById(game, trainId);
    Require(std::ranges::all_of(train.Wagons, &Wagon::Loaded), Status::NotAvailable, "The train is not fully loaded");

    Grant(game, {.Gold = train.Gold});
    CountTowardsGoals(game, ConditionKind::SendOrders, 1, {static_cast<int>(SectorId::Town)});
    // Not only a lesson's train, since what was loaded for nothing stays through a shuffle.
    if (&train == &game.State.Metro.Trains.front()) {
        CompleteHint(game, LoadMetroHint);
        CompleteHint(game, MetroRewardHint);
    }
    const MetroTrack& track = TrackOf(game, train);
    // The assignment keeps the train's place in the vector, and with it the track.
    train = NewTrain(game, track);
    SendAway(game, train, Errand::Coming, track.WaitSeconds);
}

void ShuffleTrain(Game& game, int trainId) {
    Train& train = TrainById(game, trainId);
    RequireAtPlatform(train);
    DealOrders(game, train, TrackOf(game, train).Wagons);
    SendAway(game, train, Errand::Shuffling, game.Tables.Metro.ShuffleSeconds);
}

void SkipTrainWait(Game& game, int trainId) {
    Train& train = TrainById(game, trainId);
    Require(train.Away != Errand::Shuffling, Status::NotAvailable, "The train is being shuffled");
    if (train.Away == Errand::None) return;
    Pay(game, {.Premium = game.SkipPrice(train.BackAt)});
    BringIn(train);
}

void SkipTrainShuffle(Game& game, int trainId, bool paid) {
    Train& train = TrainById(game, trainId);
    Require(train.Away != Errand::Coming, Status::NotAvailable, "The train is not being shuffled");
    if (train.Away == Errand::None) return;
    const int price = game.SkipPrice(train.BackAt);
    // When no time is left to skip, neither premium nor a video is used up.
    if (price > 0) paid ? Pay(game, {.Premium = price}) : CountVideo(game);
    BringIn(train);
}

}  // namespace tarvello::server
