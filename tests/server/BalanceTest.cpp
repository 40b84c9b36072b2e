/*
 * Tests the game's balance data without a city in play. One part walks through the levels and
 * collects whatever is offered before a player could have it; others compare the data with the map
 * sizes and with the entries that the hints rely on. The last one breaks a single entry at a time
 * and expects the server to refuse to start with a message that leads to it. The unchanged balance
 * is loaded once and shared, while changed copies live in a scratch folder.
 */
#include "server/ServerFixture.h"
#include "server/balance/Entry.h"
#include "server/balance/LoadBalance.h"

namespace tarvello::server {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::ThrowsMessage;

const Balance& Shipped() {
    // Loaded on first use and kept until the program ends, so references to it stay valid in every
    // test.
    static const Balance balance = LoadBalance(ShippedData() / "balance");
    return balance;
}

/// Plays the balance level by level without premium currency, and lists what is offered but cannot be had.
class DeadEnds {
public:
    // The whole walk happens here, and Found is complete when the constructor returns. At each
    // level the gift comes first, then products are added until nothing new can be made, and then
    // the offers are checked. The last level entry is left out. Seeds and products are kept from
    // level to level, so they can only grow.
    explicit DeadEnds(const Balance& balance) : _balance(balance) {
        Receive(balance.Start.Belongings);
        for (_level = 0; _level + 1 < std::ssize(balance.Levels); ++_level) {
            Receive(balance.Levels[_level].Gift);
            while (MakeOneMore()) continue;
            CheckProducts();
            for (const BuildingType& type : balance.Buildings) CheckBuilding(type);
            CheckHall();
        }
    }

    std::vector<std::string> Found;

private:
    // Remembers which products were given, not how many. They serve as seeds for field crops and
    // do not count as something the player can make.
    void Receive(const Goods& goods) {
        for (const ProductCount& product : goods.Products) _seeds.insert(product.ProductId);
    }

    // A product must be makeable, and the amount must fit into the largest warehouse of this
    // level. An empty list passes, so free things need no special case.
    bool CanGet(const ProductList& products) const {
        return std::ranges::all_of(products, [&](const ProductCount& need) {
            return _made.contains(need.ProductId) && need.Count <= Highest(BuildingKind::Warehouse).Capacity;
        });
    }

    // Asks whether a power plant for this sector is on offer by now, without asking whether it can
    // be paid for.
    bool HasPower(SectorId sector) const {
        return std::ranges::any_of(_balance.Buildings, [&](const BuildingType& type) {
            return type.Kind == BuildingKind::PowerPlant && type.StandsIn(sector) && type.FromLevel() <= _level;
        });
    }

    // The first copy of the source building must be within reach. A field crop needs itself, so
    // its own needs could never be met from nothing; a seed decides instead. Other products need
    // their ingredients, and power as well if their building has slots.
    bool CanMake(const Product& product) const {
        const BuildingType& source = _balance.TypeById(product.SourceId);
        if (product.FromLevel > _level || !CanGet(source.Copies.front().Price.Products)) return false;
        if (source.Kind == BuildingKind::Field) return _seeds.contains(product.Id);
        return CanGet(product.Needs) && (!source.HasSlots() || HasPower(source.Sectors.front()));
    }

    // Adds at most one product per call, because any_of stops at the first one that is new.
    // Inserting a known product gives false, so the caller's loop ends once a full pass finds
    // nothing. Repeated passes make the order of the list irrelevant.
    bool MakeOneMore() {
        return std::ranges::any_of(_balance.Products, [&](const Product& product) {
            return CanMake(product) && _made.insert(product.Id).second;
        });
    }

    const BuildingLevel& Highest(const BuildingType& type) const {
        // Finds the first level that is still locked and steps back by one. With levels from 0, 3
        // and 9, level 5 gives the second entry. The search starts after the first entry, so that
        // one is the answer even when it is locked itself. The levels must be in rising order.
        const auto locked = [&](const BuildingLevel& level) { return level.FromLevel > _level; };
        return *(std::find_if(type.Levels.begin() + 1, type.Levels.end(), locked) - 1);
    }
    const BuildingLevel& Highest(BuildingKind kind) const { return Highest(_balance.TypeOfKind(kind)); }

    void Expect(bool possible, const std::string& what) {
        // Adds the level to the text, which gives entries such as "glass at level 6".
        if (!possible) Found.push_back(fmt::format("{} at level {}", what, _level));
    }

    void CheckProducts() {
        for (const Product& product : _balance.Products) {
            // Looks at a product only at the level that introduces it, so a dead end is reported
            // once and not again at each later level.
            if (product.FromLevel == _level) Expect(_made.contains(product.Id), product.Name);
        }
    }

    void CheckBuilding(const BuildingType& type) {
        // Repair, copies and upgrades are each judged at the level that offers them, against what
        // can be made by then.
        if (type.FromLevel() == _level) Expect(CanGet(type.Repair), "repairing " + type.Name);
        for (const BuildingCopy& copy : type.Copies) {
            if (copy.FromLevel == _level) Expect(CanGet(copy.Price.Products), "buying " + type.Name);
        }
        for (const BuildingLevel& level : type.Levels) {
            if (level.FromLevel != _level || StartsAtLeastAt(type, level)) continue;
            Expect(CanGet(level.Needs) && CanGet(level.Price.Products), "upgrading " + type.Name);
        }
    }

    /// The start city's building is past this level, and the next of its type comes later.
    bool StartsAtLeastAt(const BuildingType& type, const BuildingLevel& level) const {
        return std::ranges::any_of(_balance.Start.Buildings, [&](const StartBuilding& start) {
            // With a single copy on offer, the start city's building is the one the player owns,
            // so nobody has to pay for this upgrade. A second copy would start lower and need it.
            return start.TypeId == type.Id && start.Level >= level.Number && Copies(type) == 1;
        });
    }

    int Copies(const BuildingType& type) const {
        return static_cast<int>(
            std::ranges::count_if(type.Copies, [&](const BuildingCopy& copy) { return copy.FromLevel <= _level; }));
    }

    void CheckHall() {
        int residents = 0;
        // The fullest city: each copy on offer stands at its highest level. Its residents must fit
        // under the limit of the best city hall of the same level.
        for (const BuildingType& type : _balance.Buildings) residents += Copies(type) * Highest(type).Population;
        Expect(residents <= Highest(BuildingKind::CityHall).PopulationLimit, fmt::format("housing {}", residents));
    }

    const Balance& _balance;
    // The loop in the constructor counts with this field and the checks read it, so they make
    // sense only during that walk.
    int _level = 0;
    std::set<int> _seeds;
    std::set<int> _made;
};

TEST(BalanceTest, WhateverALevelOffersCanBeHadByThen) {
    EXPECT_THAT(DeadEnds(Shipped()).Found, IsEmpty());

    const ScratchFolder folder;
    // Glass now needs an ore that comes too late. The casino's repair needs glass, so it fails
    // along with it, and it comes second because products are checked before buildings.
    const Balance lateGlass =
        LoadBalance(folder.ChangedBalance("products.json", "{\"sand\": 2}", "{\"copper_ore\": 2}"));
    EXPECT_THAT(DeadEnds(lateGlass).Found, ElementsAre("glass at level 6", "repairing casino at level 6"));
}

TEST(BalanceTest, EverythingIsOfferedBeforeTheTopLevelAndFitsOnItsMap) {
    // The list has 21 entries, 0 to 20. The last is the top level, so 19 is the last one at which
    // something new may appear, and also where the walk above ends.
    const int top = static_cast<int>(Shipped().Levels.size()) - 2;
    EXPECT_EQ(top, 19);
    std::map<SectorId, int> cells;
    for (const BuildingType& type : Shipped().Buildings) {
        // Looks at the last copy and the last level alone, which is enough as long as both lists
        // rise.
        EXPECT_LE(std::max(type.Copies.back().FromLevel, type.Levels.back().FromLevel), top) << type.Name;
        // Counts the ground that all copies of a type cover together, on the first sector where
        // the type may stand.
        cells[type.Sectors.front()] += static_cast<int>(type.Copies.size()) * type.Width * type.Height;
    }
    // The other half is for roads.
    for (const SectorMap& map : Shipped().Maps) EXPECT_LE(cells[map.Id], map.Cells.Width * map.Cells.Height / 2);
}

TEST(BalanceTest, TheHintsFindWhatTheyPointAt) {
    const Balance& balance = Shipped();
    for (const auto& [type, level] : {std::pair{140, 2}, {Field, 4}, {135, 4}, {Hospital, 4}, {57, 7}}) {
        EXPECT_EQ(balance.TypeById(type).FromLevel(), level) << type;
    }
    for (const BuildingType& type : balance.Buildings) {
        // Apart from roads, nothing may be offered for the farm before level 4.
        EXPECT_TRUE(!type.StandsIn(SectorId::Farm) || type.Id == Road || type.FromLevel() >= 4) << type.Name;
    }
    for (const auto& [type, copy] : {std::pair{Field, 0}, {Field, 1}, {Hospital, 0}}) {
        // The first two fields and the first hospital must come at level 4 and cost nothing.
        EXPECT_EQ(balance.TypeById(type).Copies.at(copy).FromLevel, 4);
        EXPECT_TRUE(balance.TypeById(type).Copies.at(copy).Price.IsEmpty());
    }
    EXPECT_EQ(balance.TypeById(Apartments).Level(2).FromLevel, 2);
}

TEST(BalanceTest, TheServerRefusesABalanceThatIsWrongAndNamesTheEntry) {
    // One replacement in one file, and a part of the message that must come back. The complaints
    // name the path to the entry, so a test fails if the error is found but the place is not.
    struct Case {
        const char *File, *Text, *Replacement, *Complaint;
    };
    const Case cases[] = {
        {"levels.json", "[", "[[", "levels.json: "},
        {"products.json", "\"id\": 158", "\"id\": 157", "products.json > stone: the id is taken"},
        {"products.json", "{\"logs\": 2}", "{\"lgos\": 2}", "products.json > planks > needs: \"lgos\" is unknown"},
        {"products.json", "{\"corn\": 1}", "{\"wheat\": 1}", "corn: a crop needs itself"},
        {"buildings.json", "\"capacity\": 80", "\"capacity\": 80, \"area\": 2",
         "warehouse > levels > 1: \"area\" means"},
        {"buildings.json", "\"from\": 9, \"time\": 300", "\"from\": 3, \"time\": 300", "2 > from: must be at least 4"},
        {"buildings.json", "\"needs\": {\"iron_ore\": 2}, ", "", "apartments > levels > 1: an upgrade starts with"},
        {"buildings.json", "{\"bricks\": 6, \"glass\": 2, \"furniture\": 1}",
         "{\"bricks\": 6, \"glass\": 2, \"furniture\": 1, \"nails\": 1, \"planks\": 1}",
         "villa > levels > 1: an upgrade needs four"},
        {"maps.json", "[18, 0, 7, 8]", "[18, 0, 7, 9]", "maps.json > town > land > 3: it overlaps"},
        {"seaport.json", "\"positions\": 4", "\"positions\": 1", "seaport.json > positions: must be at least 2"},
        {"rules.json", "\"under\": 300", "\"under\": \"soon\"", "skip_prices > 1 > under: expected a whole number"},
        {"start-city.json", "[6, 1]", "[0, 6]", "start-city.json > duplex at [0, 6]: The place is taken"},
    };
    const ScratchFolder folder;
    for (const Case& wrong : cases) {
        const ServerOptions options{.DataFolder = folder.Path,
                                    .BalanceFolder = folder.ChangedBalance(wrong.File, wrong.Text, wrong.Replacement)};
        // The server is built inside the function, so that the exception from its constructor
        // reaches the matcher.
        EXPECT_THAT([&] { LocalServer{options}; }, ThrowsMessage<BalanceError>(HasSubstr(wrong.Complaint)));
    }
}

}  // namespace

}  // namespace tarvello::server
