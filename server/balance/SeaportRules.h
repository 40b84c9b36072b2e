#pragma once

#include "server/balance/Goods.h"

namespace tarvello::server {

class Entry;
class Vocabulary;

/// An order's worth is the premium price of the goods that it asks for.
struct SeaportRules {
    static constexpr int LessonPosition = 2;  ///< To whose order the hints point.

    int Positions = 0;
    int ShuffleSeconds = 0;
    int FreeSkips = 0;  // a day, at each position

    int BaseWorth = 0;
    int WorthPerLevel = 0;
    int MostKinds = 0;
    int MostOfAKind = 0;

    int CoinsPerWorth = 0;
    int ExperiencePerWorth = 0;
    int WorthPerMaterial = 0;

    int LessonShuffleSeconds = 0;
    int LessonCoins = 0;
    ProductList LessonNeeds;
};

SeaportRules ReadSeaportRules(const Entry& file, const Vocabulary& words);

}  // namespace tarvello::server
