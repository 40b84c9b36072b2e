/*
 * Translates the names in the balance files into ids, and lists of named amounts into Goods. The
 * constructor builds one table for products and one for buildings, and the readers only look names
 * up in them. ReadProducts builds on ReadPrice and that on ReadGoods, each adding a restriction to
 * what the one below accepts.
 */
#include "server/balance/Vocabulary.h"

#include "server/base/Find.h"

namespace tarvello::server {
namespace {

// Each word leads to the field of Goods that it fills, so one lookup tells a currency from a
// product and also says where the count goes.
const Words<int Goods::*> Currencies = {
    {"coins", &Goods::Coins}, {"premium", &Goods::Premium}, {"gold", &Goods::Gold}, {"exp", &Goods::Experience}};

// The pointer leads into the table itself, so it holds only until the table changes.
template <class T>
const T* FindWord(const Words<T>& words, const std::string& word) {
    const auto* found = FindBy(words, &Words<T>::value_type::first, word);
    return found ? &found->second : nullptr;
}

Words<int> ReadNames(const Entry& table) {
    Words<int> names;
    std::set<int> ids;
    for (const Entry& row : table.Items()) {
        const std::string name = row["name"].Text();
        // ReadGoods tries the currencies first, so a product named "gold" could never be reached.
        row.Require(!FindWord(names, name) && !FindWord(Currencies, name), "the name is taken");
        names.emplace_back(name, ReadId(row, ids));
    }
    return names;
}

}  // namespace

Vocabulary::Vocabulary(const Entry& products, const Entry& buildings)
    : _products(ReadNames(products)), _buildings(ReadNames(buildings)) {}

int Vocabulary::Value(const Entry& entry) const {
    // Buildings come first: a name that stands in both tables means the building.
    if (!entry.IsText()) return entry.Int();
    const int* building = FindWord(_buildings, entry.Text());
    return building ? *building : entry.Choose(_products);
}

SectorId Vocabulary::Sector(const Entry& name) {
    using enum SectorId;
    return name.Choose<SectorId>({{"global", Global}, {"town", Town}, {"industry", Industry}, {"farm", Farm}});
}

Goods Vocabulary::ReadGoods(const Entry& entry) const {
    Goods goods;
    for (const auto& [name, count] : entry.Members()) {
        if (const auto* currency = FindWord(Currencies, name)) {
            goods.** currency = count.Int(1);
        } else {
            goods.Products.push_back({entry.Meaning(_products, name), count.Int(1)});
        }
    }
    return goods;
}

Goods Vocabulary::ReadPrice(const Entry& entry, std::string_view key) const {
    const std::optional<Entry> member = entry.Find(key);
    if (!member) return {};

    const Goods price = ReadGoods(*member);
    member->Require(price.Experience == 0, "nothing is paid in experience");
    // {"gold": 5} passes, while {"gold": 5, "coins": 10} has two members and fails.
    member->Require(price.Gold == 0 || member->Members().size() == 1, "gold cannot be combined with anything");
    return price;
}

ProductList Vocabulary::ReadProducts(const Entry& entry, std::string_view key) const {
    const Goods goods = ReadPrice(entry, key);
    if (goods.HasMoney()) entry[key].Fail("only products can stand here");
    return goods.Products;
}

int ReadId(const Entry& row, std::set<int>& taken) {
    const int id = row["id"].Int(1);
    // The insertion is also the test: it reports false for an id that the set already holds.
    row.Require(taken.insert(id).second, "the id is taken");
    return id;
}

}  // namespace tarvello::server
