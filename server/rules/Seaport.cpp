/*
 * Keeps the seaport's desk of orders, which take products and pay coins, experience and materials.
 * DrawOrder makes an ordinary order and SetLessonOrder a lesson's; both go through ClearOrder,
 * which gives the berth a new id, so the id of an order that was sent or shuffled no longer finds
 * it. Sending draws the next order at once, while shuffling also puts a wait on it, which
 * SkipSeaportWait can lift. Two hints steer the lessons: ShuffleSeaportHint stands for the swap,
 * and SendSeaportHint ends them and lifts the limits on what orders pay.
 */
#include "server/rules/Seaport.h"

#include "server/base/Find.h"
#include "server/rules/Goals.h"
#include "server/rules/Lessons.h"
#include "server/rules/Supplies.h"
#include "server/rules/Videos.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {

namespace {

const BuildingType& SeaportType(const Game& game) {
    return game.Tables.TypeOfKind(BuildingKind::Seaport);
}

/// What the next level of some dwelling needs of it; null when none does.
const ProductCount* NeedOfDwellings(const Game& game, int materialId) {
    // The first such dwelling in the list decides, and the count is for that one home. A home
    // without a next level needs nothing.
    for (const Building& building : game.State.Buildings) {
        const BuildingType& type = game.TypeOf(building);
        const BuildingLevel* next = type.Kind == BuildingKind::Dwelling ? type.FindLevel(building.Level + 1) : nullptr;
        if (const auto* need = next ? FindBy(next->Needs, &ProductCount::ProductId, materialId) : nullptr) return need;
    }
    return nullptr;
}

bool IsNeeded(const Game& game, int materialId) {
    return NeedOfDwellings(game, materialId) != nullptr;
}

/// What only the seaport hands out. Until it has been taught, its first orders pay nothing that a home needs, and every
/// later one does, so that a swap always helps.
std::vector<const Product*> Materials(const Game& game, bool areForFirstOrder) {
    std::vector<const Product*> all;
    std::vector<const Product*> forLesson;
    for (const Product& product : game.Tables.Products) {
        if (product.SourceId != SeaportType(game).Id || product.FromLevel > game.State.Level) continue;
        all.push_back(&product);
        // A first order keeps what no home needs, a later one what some home does. Should that
        // leave nothing, the full list serves instead.
        if (IsNeeded(game, product.Id) != areForFirstOrder) forLesson.push_back(&product);
    }
    const bool isTaught = game.State.HintsDone.contains(SendSeaportHint);
    return isTaught || forLesson.empty() ? all : forLesson;
}

void ClearOrder(Game& game, SeaportBerth& berth) {
    // The free skips belong to the day and not to the order, so they are carried over. All else
    // goes back to its default, the wait included, so a new wait must be started after this.
    berth = {.OrderId = game.NewId(), .FreeSkips = berth.FreeSkips, .FreeSkipsDay = berth.FreeSkipsDay};
}

/// Returns their worth.
int DrawNeeds(Game& game, SeaportBerth& berth) {
    const SeaportRules& rules = game.Tables.Seaport;
    const int usual = rules.BaseWorth + rules.WorthPerLevel * game.State.Level;
    // A usual worth of 30 gives something between 20 and 40.
    const int wanted = game.Between(usual * 2 / 3, usual * 4 / 3);
    const int kinds = game.Between(1, rules.MostKinds);

    int worth = 0;
    for (const Product* product : game.Draw(ProductsWithinReach(game), kinds)) {
        const int price = std::max(product->PremiumPrice, 1);
        // The worth is split evenly over the kinds, and the count is rounded up. For 40 over 2
        // kinds, a price of 3 gives (20 + 2) / 3 = 7 pieces, worth 21. Rounding and limits move
        // the sum away from what was wanted, so the order pays by the sum.
        const int count = std::clamp((wanted / kinds + price - 1) / price, 1, rules.MostOfAKind);
        berth.Needs[product->Id] = count;
        worth += count * price;
    }
    return worth;
}

void DrawOrder(Game& game, SeaportBerth& berth) {
    const SeaportRules& rules = game.Tables.Seaport;
    // Id 0 marks a berth that has had no order yet. This must be read before ClearOrder gives it
    // another id.
    const bool isFirst = berth.OrderId == 0;
    ClearOrder(game, berth);
    const int worth = DrawNeeds(game, berth);
    berth.Coins = worth * rules.CoinsPerWorth;
    berth.Experience = worth * rules.ExperiencePerWorth;

    // A card has room for two kinds.
    const std::vector<const Product*> materials = game.Draw(Materials(game, isFirst), 2);
    // Pays one piece for each WorthPerMaterial begun: a worth of 25 at 10 apiece gives three.
    for (int paid = 0; paid < worth && !materials.empty(); paid += rules.WorthPerMaterial)
        ++berth.Materials[game.Pick(materials)->Id];
}

// It pays no experience, since no level-up may fall inside a lesson.
void SetLessonOrder(Game& game, SeaportBerth& berth, int materialId) {
    Require(game.Tables.ProductById(materialId).SourceId == SeaportType(game).Id, Status::BadRequest,
            "The seaport does not hand that out");
    ClearOrder(game, berth);
    berth.Needs = CountsOf(game.Tables.Seaport.LessonNeeds);
    const ProductCount* need = NeedOfDwellings(game, materialId);
    // Pays the whole amount that the home's next level asks for, or 1 if no home wants the
    // material.
    berth.Materials = {{materialId, need ? need->Count : 1}};
    berth.Coins = game.Tables.Seaport.LessonCoins;
    berth.IsLesson = true;
}

SeaportBerth& BerthOfOrder(Game& game, int orderId) {
    const auto berth = std::ranges::find(game.State.Seaport, orderId, &SeaportBerth::OrderId);
    Require(berth != game.State.Seaport.end(), Status::NotAvailable, "The seaport has no such order");
    return *berth;
}

SeaportBerth& BerthAt(Game& game, int position) {
    // Fills the desk first, so a lesson may ask for its position before the seaport has been
    // opened.
    OpenSeaport(game);
    Require(position >= 1 && position <= std::ssize(game.State.Seaport), Status::BadRequest,
            "The seaport has no such position");
    return game.State.Seaport[position - 1];
}

void RequireNoWait(const Game& game, const SeaportBerth& berth) {
    Require(game.IsDue(berth.WaitEndsAt), Status::WrongTime, "The order still waits");
}

// The free skips are renewed only here: the answer to a shuffle is what tells the game how many there are.
void StartWait(Game& game, SeaportBerth& berth, int seconds) {
    berth.WaitEndsAt = game.ActedAt + seconds;
    const Time today = game.Now / SecondsPerDay;
    if (std::exchange(berth.FreeSkipsDay, today) != today) berth.FreeSkips = game.Tables.Seaport.FreeSkips;
}

}  // namespace

void OpenSeaport(Game& game) {
    game.RequireLevel(SeaportType(game).FromLevel());
    // Berths that exist are left alone, so a repeated call changes nothing.
    while (std::ssize(game.State.Seaport) < game.Tables.Seaport.Positions)
        DrawOrder(game, game.State.Seaport.emplace_back(SeaportBerth{.FreeSkips = game.Tables.Seaport.FreeSkips}));
}

void SendSeaportOrder(Game& game, int orderId) {
    SeaportBerth& berth = BerthOfOrder(game, orderId);
    RequireNoWait(game, berth);
    Pay(game, {.Products = ListOf(berth.Needs)});
    Grant(game, {.Coins = berth.Coins, .Experience = berth.Experience, .Products = ListOf(berth.Materials)});

    const int sector = static_cast<int>(SectorId::Industry);
    CountTowardsGoals(game, ConditionKind::SendOrders, 1, {sector});
    for (const auto& [productId, count] : berth.Materials)
        CountTowardsGoals(game, ConditionKind::ReceiveFromOrders, count, {sector, productId});

    // The materials must be looked at before DrawOrder replaces them. The hints come before it
    // too, because the draw depends on whether SendSeaportHint is done.
    const auto isNeeded = [&](const auto& material) { return IsNeeded(game, material.first); };
    const bool paysHome = std::ranges::any_of(berth.Materials, isNeeded);
    if (paysHome || berth.IsLesson) CompleteHint(game, ShuffleSeaportHint);  // What follows helps without a swap.
    if (paysHome) CompleteHint(game, SendSeaportHint);
    DrawOrder(game, berth);
}

void ShuffleSeaportOrder(Game& game, int orderId) {
    SeaportBerth& berth = BerthOfOrder(game, orderId);
    RequireNoWait(game, berth);
    DrawOrder(game, berth);
    StartWait(game, berth, game.Tables.Seaport.ShuffleSeconds);
}

void SkipSeaportWait(Game& game, int orderId, bool byVideo) {
    SeaportBerth& berth = BerthOfOrder(game, orderId);
    if (berth.WaitEndsAt <= game.ActedAt) return;

    // A video is used if the player asked for one, otherwise a free skip, and premium is paid once
    // no free skip is left.
    if (byVideo) {
        SpendVideo(game, VideoPlacement::Seaport);
    } else if (berth.FreeSkips > 0) {
        --berth.FreeSkips;
    } else {
        Pay(game, {.Premium = game.SkipPrice(berth.WaitEndsAt)});
    }
    berth.WaitEndsAt = 0;
}

void OpenSeaportLesson(Game& game, int materialId) {
    SeaportBerth& berth = BerthAt(game, SeaportRules::LessonPosition);
    const std::set<int>& done = game.State.HintsDone;
    // After the swap, only what a home needs ends the lesson. Anything else would be paid again and again.
    const bool isOver =
        done.contains(SendSeaportHint) || (done.contains(ShuffleSeaportHint) && !IsNeeded(game, materialId));
    // A lesson order that pays this material already is kept, so its id stays good when the lesson
    // is opened twice.
    if (isOver || (berth.IsLesson && berth.Materials.contains(materialId))) return;
    SetLessonOrder(game, berth, materialId);
}

void ShuffleSeaportLesson(Game& game, int position, int materialId) {
    SeaportBerth& berth = BerthAt(game, position);
    const std::set<int>& done = game.State.HintsDone;
    // The game may ask again before it knows that the first swap was the lesson's. An ordinary wait would hold it up.
    const bool isAskedAgain = berth.IsLesson && berth.Materials.contains(materialId);
    const bool isLesson =
        position == SeaportRules::LessonPosition && (isAskedAgain || !done.contains(ShuffleSeaportHint));
    if (!isLesson || done.contains(SendSeaportHint)) return ShuffleSeaportOrder(game, berth.OrderId);
    // Unlike an ordinary shuffle, the lesson's swap does not ask for an earlier wait to be over.
    CompleteHint(game, ShuffleSeaportHint);
    SetLessonOrder(game, berth, materialId);
    StartWait(game, berth, game.Tables.Seaport.LessonShuffleSeconds);
}

}  // namespace tarvello::server
