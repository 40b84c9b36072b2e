/*
 * Turns a folder of JSON files into one Balance, or throws at the first fault. LoadBalance() makes
 * a Loader, which opens the buildings and products at once to build the vocabulary from both, and
 * then reads file after file into _balance. Load() sets the order: methods look up what earlier
 * ones stored, such as building types for products, or quests for the start city. Once a file's
 * method returns, Read() rejects the keys it left unread. One set of condition ids runs through
 * quests and achievements, so that no two conditions share an id.
 */
#include "server/balance/LoadBalance.h"

#include "server/balance/ReadCatalogue.h"
#include "server/base/Find.h"

namespace tarvello::server {
namespace {

const Words<ConditionKind> ConditionKinds = {{"player_level", ConditionKind::PlayerLevel},
                                             {"have_building", ConditionKind::HaveBuilding},
                                             {"produce", ConditionKind::Produce},
                                             {"quests_collected", ConditionKind::QuestsCollected},
                                             {"population", ConditionKind::Population},
                                             {"happiness", ConditionKind::Happiness},
                                             {"produce_anything", ConditionKind::ProduceAnything},
                                             {"produced_in_all", ConditionKind::ProducedInAll},
                                             {"buy_land", ConditionKind::BuyLand},
                                             {"rename_city", ConditionKind::RenameCity},
                                             {"collect_taxes", ConditionKind::CollectTaxes},
                                             {"send_orders", ConditionKind::SendOrders},
                                             {"receive_from_orders", ConditionKind::ReceiveFromOrders},
                                             {"quest_done", ConditionKind::QuestDone},
                                             {"win_burger_games", ConditionKind::WinBurgerGames},
                                             {"spin_wheel", ConditionKind::SpinWheel},
                                             {"buy_chests", ConditionKind::BuyChests},
                                             {"buy_at_stalls", ConditionKind::BuyAtStalls},
                                             {"spend_gold_at_bazaar", ConditionKind::SpendGoldAtBazaar},
                                             {"cook_meals", ConditionKind::CookMeals},
                                             {"fill_food_bar", ConditionKind::FillFoodBar},
                                             {"construct", ConditionKind::Construct},
                                             {"own_buildings", ConditionKind::OwnBuildings}};

const Words<EffectTarget> EffectTargets = {
    {"production", EffectTarget::Production}, {"happiness", EffectTarget::Happiness}, {"gifts", EffectTarget::Gifts}};

const Words<EffectInfluence> EffectInfluences = {{"increase", EffectInfluence::Increase},
                                                 {"decrease", EffectInfluence::Decrease},
                                                 {"ability", EffectInfluence::Ability}};

/// The kinds of which the rules ask for "the" type.
const Words<BuildingKind> EssentialKinds = {
    {"city hall", BuildingKind::CityHall}, {"warehouse", BuildingKind::Warehouse},
    {"road", BuildingKind::Road},          {"seaport", BuildingKind::Seaport},
    {"bazaar", BuildingKind::Bazaar},      {"food supply", BuildingKind::FoodSupply}};

// Players' progress is stored by the ids of the conditions, so an id follows from the quest or achievement and the
// place there, and outlasts every change to the others.
constexpr int FirstGoalId(int questId) {
    return 1000 * questId;
}
// Quest 7 has its goals from 7000 and its unlock conditions from 7500; a 501st goal would reach
// 7500 and fail as a duplicate in ReadCondition().
constexpr int FirstUnlockId(int questId) {
    return FirstGoalId(questId) + 500;
}
// Achievement 57 gets 1000057. A quest numbered 1000 would start its goals at 1000000, inside this
// range.
constexpr int AchievementGoalId(int achievementId) {
    return 1'000'000 + achievementId;
}

Cell ReadCell(const Entry& entry) {
    const std::vector<int> numbers = entry.Ints(2);
    return {numbers[0], numbers[1]};
}

// The four numbers are x, y, width and height. map.Cells must be set beforehand, because the
// rectangle has to lie within it; a width or height of 0 is refused.
Rect ReadCells(const Entry& row, const SectorMap& map) {
    const std::vector<int> numbers = row["cells"].Ints(4);
    const Rect cells{numbers[0], numbers[1], numbers[2], numbers[3]};
    row.Require(cells.Width > 0 && cells.Height > 0 && map.Cells.Contains(cells), "it must lie on the map");
    return cells;
}

/// Reads the files in an order in which each leans only on those before it.
class Loader {
public:
    // Buildings name products and products name buildings, so both files are open before either is
    // read, and the vocabulary is built from both.
    explicit Loader(const std::filesystem::path& folder)
        : _folder(folder),
          _buildings(Entry::Open(folder / "buildings.json")),
          _products(Entry::Open(folder / "products.json")),
          _words(_products, _buildings) {}

    // Callable on an rvalue only, because it moves the balance out and leaves the loader spent. A
    // file may move up the list only if nothing it looks up is stored later: products need
    // buildings, the attractions need products, and the start city needs buildings and quests.
    Balance Load() && {
        Read(Entry::Open(_folder / "levels.json"), &Loader::ReadLevels);
        Read(_buildings, &Loader::ReadBuildings);
        Read(_products, &Loader::ReadProducts);
        Read(Entry::Open(_folder / "maps.json"), &Loader::ReadMaps);
        Read(Entry::Open(_folder / "rules.json"), &Loader::ReadRules);
        Read(Entry::Open(_folder / "daily-bonus.json"), &Loader::ReadDailyBonus);
        Read(Entry::Open(_folder / "seaport.json"), &Loader::ReadSeaport);
        Read(Entry::Open(_folder / "quests.json"), &Loader::ReadQuests);
        Read(Entry::Open(_folder / "achievements.json"), &Loader::ReadAchievements);
        Read(Entry::Open(_folder / "attractions.json"), &Loader::ReadAttractions);
        Read(Entry::Open(_folder / "start-city.json"), &Loader::ReadStartCity);
        return std::move(_balance);
    }

private:
    // Runs one method and then checks its file. The check must come second, since a key counts as
    // read once the method has asked for it.
    void Read(const Entry& file, void (Loader::*read)(const Entry&)) {
        (this->*read)(file);
        file.RejectUnreadKeys();
    }

    void ReadLevels(const Entry& file) {
        for (const Entry& row : file.Items()) {
            PlayerLevel level{.Experience = row["exp"].Int(), .GiftBox = row.IntOr("gift_box", 0)};
            if (const auto gift = row.Find("gift")) level.Gift = _words.ReadGoods(*gift);
            row.Require(level.Gift.Experience == 0, "a level's gift cannot hold experience");
            _balance.Levels.push_back(level);
        }
        file.Require(_balance.Levels.size() >= 2, "there must be a level, and a spare row after it");
    }

    void ReadBuildings(const Entry& file) {
        for (const Entry& row : file.Items()) _balance.Buildings.push_back(ReadBuildingType(row, _words));
        // ReadStartCity() later asks TypeOfKind() for the city hall and the warehouse, which this
        // check has made sure of. A second type of the same kind passes.
        for (const auto& [name, kind] : EssentialKinds) {
            file.Require(FindBy(_balance.Buildings, &BuildingType::Kind, kind), "there is no " + name);
        }
    }

    void ReadProducts(const Entry& file) {
        for (const Entry& row : file.Items()) _balance.Products.push_back(ReadProduct(row, _words, _balance));
    }

    void ReadMaps(const Entry& file) {
        // One set of ids serves the areas and plots of all maps, so it lives outside the loop.
        std::set<int> ids;
        for (const Entry& row : file.Items()) {
            const Cell size = ReadCell(row["size"]);
            // The map gets its size before its areas and plots, which are checked against it.
            SectorMap map{.Id = Vocabulary::Sector(row["name"]), .Cells = {0, 0, size.X, size.Y}};
            for (const Entry& area : row["areas"].Items()) map.Areas.push_back(ReadArea(area, map, ids));
            for (const Entry& plot : row["land"].Items()) map.Land.push_back(ReadPlot(plot, map, ids));
            row.Require(map.Land.empty() || !map.Areas.empty(), "the game sells no land in a sector without an area");
            _balance.Maps.push_back(std::move(map));
        }
        // Another sector may have no map or several; these three must have exactly one.
        for (const SectorId sector : {SectorId::Town, SectorId::Industry, SectorId::Farm}) {
            const auto count = std::ranges::count(_balance.Maps, sector, &SectorMap::Id);
            file.Require(count == 1, "the town, the industry and the farm need one map each");
        }
    }

    Area ReadArea(const Entry& row, const SectorMap& map, std::set<int>& ids) const {
        Area area{ReadId(row, ids), ReadCells(row, map)};
        if (const auto only = row.Find("only")) {
            for (const Entry& type : only->Items()) area.OnlyTypes.insert(_words.BuildingId(type));
        }
        return area;
    }

    Plot ReadPlot(const Entry& row, const SectorMap& map, std::set<int>& ids) const {
        const Plot plot{ReadId(row, ids), ReadCells(row, map), _words.ReadPrice(row, "price")};
        // map.Land holds the plots read so far, so comparing each new one with them covers every
        // pair within the map. Plots of different maps are not compared.
        for (const Plot& other : map.Land) row.Require(!other.Cells.Overlaps(plot.Cells), "it overlaps another plot");
        return plot;
    }

    void ReadRules(const Entry& file) {
        _balance.TutorialConstructionSeconds = file["tutorial"]["construction_time"].Int();
        _balance.TutorialProductionSeconds = file["tutorial"]["production_time"].Int(1);
        _balance.TaxPerResidentHour = file["taxes"]["per_resident_hour"].Int();
        _balance.TaxBubbleShare = file["taxes"]["bubble_share"].Number();
        _balance.VideosPerDay = file["videos_per_day"].Int();
        ReadCinemaRewards(file["cinema_rewards"]);
        ReadCitizenGifts(file["citizen_gifts"]);

        const Entry happiness = file["happiness"];
        _balance.Happiness = {happiness["shown_from"].Int(), happiness["base"].Int(), happiness["services"].Int(),
                              happiness["entertainment"].Int(), happiness["police"].Int()};

        ReadSkipBands(file["skip_prices"]);
        ReadEffects(file["status_effects"]);
        // The effects must be in the balance before the food, whose zones refer to them by id.
        _balance.Food = ReadFoodRules(file["food"], _balance);
        // A separate set from that of the effects: a coin package may have the same id as a status
        // effect.
        std::set<int> ids;
        for (const Entry& row : file["coin_packages"].Items()) {
            _balance.CoinPackages.push_back(
                {ReadId(row, ids), row["name"].Text(), row["premium"].Int(1), row["coins"].Int(1)});
        }
    }

    // Bounds must rise strictly, which keeps the bands in order: the first is at least 1, and
    // after one under 60 the next must be under 61 or more.
    void ReadSkipBands(const Entry& table) {
        std::vector<SkipBand>& bands = _balance.SkipBands;
        for (const Entry& row : table.Items()) {
            bands.push_back(
                {row["under"].Int(bands.empty() ? 1 : bands.back().UnderSeconds + 1), row["premium"].Int()});
        }
        table.Require(!bands.empty(), "there must be at least one");
    }

    void ReadEffects(const Entry& table) {
        std::set<int> ids;
        for (const Entry& row : table.Items()) {
            const StatusEffect effect{ReadId(row, ids), row["affects"].Choose(EffectTargets),
                                      row["influence"].Choose(EffectInfluences), row["value"].Number()};
            // The limit holds for production alone: 0.5 passes, 1 does not. A happiness or gift
            // effect may have a larger value.
            row.Require(effect.Target != EffectTarget::Production || effect.Value < 1, "the value must be below 1");
            _balance.Effects.push_back(effect);
        }
    }

    void ReadCinemaRewards(const Entry& rewards) {
        for (const Entry& row : rewards.Items()) {
            // One key is one kind: a row with two keys fails before its goods are read.
            row.Require(row.Members().size() == 1, "it must be of one kind");
            _balance.CinemaRewards.push_back(_words.ReadGoods(row));
        }
        rewards.Require(!_balance.CinemaRewards.empty(), "there must be at least one reward");
    }

    void ReadCitizenGifts(const Entry& rules) {
        _balance.GiftSeconds = rules["every_seconds"].Int(1);
        for (const Entry& row : rules["gifts"].Items()) {
            const Goods& gift = _balance.CitizenGifts.emplace_back(_words.ReadGoods(row));
            row.Require(gift.HasMoney() && gift.Products.empty() && gift.Experience == 0, "a citizen gives only money");
        }
        rules.Require(!_balance.CitizenGifts.empty(), "there must be at least one gift");
    }

    void ReadDailyBonus(const Entry& file) {
        for (const Entry& day : file.Items()) {
            _balance.DailyBonus.push_back(_words.ReadGoods(day));
            day.Require(!_balance.DailyBonus.back().IsEmpty(), "the day has no gift");
        }
        file.Require(_balance.DailyBonus.size() == 30, "there must be 30 days, after which the game starts over");
    }

    void ReadSeaport(const Entry& file) { _balance.Seaport = ReadSeaportRules(file, _words); }

    void ReadQuests(const Entry& file) {
        std::set<int> ids;
        for (const Entry& row : file.Items()) {
            // Read first, because the ids of both condition lists are derived from it. The braces
            // below evaluate from left to right, so the unlock conditions claim their ids before
            // the goals do.
            const int id = ReadId(row, ids);
            _balance.Quests.push_back({id, row["name"].Text(), Vocabulary::Sector(row["sector"]),
                                       row.IntOr("gift_box", 0), ReadConditions(row["unlock"], FirstUnlockId(id)),
                                       ReadConditions(row["goals"], FirstGoalId(id)), _words.ReadGoods(row["award"])});
        }
    }

    void ReadAchievements(const Entry& file) {
        std::set<int> ids;
        for (const Entry& row : file.Items()) {
            const int id = ReadId(row, ids);
            _balance.Achievements.push_back(
                {id, ReadCondition(row["goal"], AchievementGoalId(id)), _words.ReadGoods(row["award"])});
        }
    }

    // Ids follow the position in the list: the third goal of quest 7 gets 7002. Inserting or
    // moving a row therefore gives the later rows other ids, and with them the progress that was
    // stored for their neighbours; new rows belong at the end.
    std::vector<Condition> ReadConditions(const Entry& list, int firstId) {
        std::vector<Condition> conditions;
        for (const Entry& row : list.Items()) {
            conditions.push_back(ReadCondition(row, firstId + static_cast<int>(conditions.size())));
        }
        list.Require(!conditions.empty(), "there must be at least one");
        return conditions;
    }

    Condition ReadCondition(const Entry& row, int id) {
        // insert() reports whether the id was new, which makes one call both the test and the
        // record. An id taken by a quest or achievement read earlier fails too.
        row.Require(_conditionIds.insert(id).second, "another condition has its id");
        Condition condition{id, row["kind"].Choose(ConditionKinds)};
        for (const Entry& value : row["values"].Items()) condition.Values.push_back(_words.Value(value));
        row.Require(!condition.Values.empty(), "a condition needs a value");
        return condition;
    }

    void ReadAttractions(const Entry& file) {
        // operator[] fails if one of the three is absent; Members() also marks their keys as read,
        // and its result is dropped.
        for (const char* name : {"souk", "restaurant", "casino"}) file[name].Members();
        _balance.Restaurant = ReadRestaurant(file["restaurant"], file["burger_games"]);
        _balance.Casino = ReadCasino(file["casino"], _balance.Products);
        _balance.Metro = ReadMetroRules(file["metro"]);
        _balance.Bazaar = ReadBazaarRules(file["souk"], file["bazaar_offers"], _balance.Products);
        // The readers above take what they need, and the file is kept as raw JSON besides. Whole()
        // exempts it from the check for unread keys.
        _balance.Attractions = file.Whole();
    }

    void ReadStartCity(const Entry& file) {
        // A reference to the balance's own start city: ReadStartBuilding() appends to the same
        // object, so the check at the end sees the buildings it added.
        StartCity& start = _balance.Start;
        start = {file["name"].Text(), _words.ReadGoods(file["goods"]), file["taxes"].Int()};
        for (const Entry& quest : file["quests"].Items()) {
            quest.Require(FindBy(_balance.Quests, &Quest::Id, quest.Int()), "there is no such quest");
            start.Quests.push_back(quest.Int());
        }
        for (const Entry& row : file["buildings"].Items()) ReadStartBuilding(row);

        for (const BuildingKind kind : {BuildingKind::CityHall, BuildingKind::Warehouse}) {
            const BuildingType& type = _balance.TypeOfKind(kind);
            file.Require(FindBy(start.Buildings, &StartBuilding::TypeId, type.Id), "there is no " + type.Name);
        }
    }

    void ReadStartBuilding(const Entry& row) {
        const BuildingType& type = _balance.TypeById(_words.BuildingId(row["type"]));
        StartBuilding building{type.Id, row.IntOr("level", 0), type.Sectors.front()};
        row.Require(type.FindLevel(building.Level), "there is no such level");
        // The sector is asked for only where the type leaves a choice. A type with one home takes
        // that one, and a "sector" key in its row would be rejected as unread.
        if (type.Sectors.size() > 1) building.Sector = Vocabulary::Sector(row["sector"]);
        if (const auto mapId = row.Find("map_id")) building.MapId = mapId->Int(1);

        // Global buildings have no place on a map and keep the default cell.
        const Cell from = building.Sector == SectorId::Global ? Cell() : ReadCell(row["at"]);
        // Only a road can stretch: with "to", the loop stores one building for each cell of the
        // span, alike in all but the place. Otherwise both ends are the same cell.
        const Cell to = type.Kind == BuildingKind::Road && row.Find("to") ? ReadCell(row["to"]) : from;
        for (const Cell cell : Span(from, to).Cells()) {
            building.At = cell;
            _balance.Start.Buildings.push_back(building);
        }
    }

    const std::filesystem::path _folder;
    // Members are initialised in the order of declaration, so both entries must stay above _words,
    // which is built from them.
    const Entry _buildings;
    const Entry _products;
    const Vocabulary _words;
    Balance _balance;
    std::set<int> _conditionIds;
};

}  // namespace

Balance LoadBalance(const std::filesystem::path& folder) {
    return Loader(folder).Load();
}

}  // namespace tarvello::server
