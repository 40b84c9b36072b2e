#pragma once

#include "server/balance/Balance.h"
#include "server/balance/Entry.h"

namespace tarvello::server {

/// The names by which the balance files refer to products, buildings and sectors.
class Vocabulary {
public:
    Vocabulary(const Entry& products, const Entry& buildings);

    int BuildingId(const Entry& name) const { return name.Choose(_buildings); }
    /// A number, or the id of the building or product that is named.
    int Value(const Entry& entry) const;
    static SectorId Sector(const Entry& name);

    Goods ReadGoods(const Entry& goods) const;
    // These read the member `key` of `entry`, and find nothing when it is missing.
    Goods ReadPrice(const Entry& entry, std::string_view key) const;
    ProductList ReadProducts(const Entry& entry, std::string_view key) const;

private:
    Words<int> _products;
    Words<int> _buildings;
};

/// Reads the "id" of a table's row, which must not be among those `taken` so far.
int ReadId(const Entry& row, std::set<int>& taken);

}  // namespace tarvello::server
