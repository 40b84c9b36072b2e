/*
 * Checks that the ids named in code equal those in the balance tables, after rewriting each
 * balance name as code spells it.
 */
#include "core/values/KnownIds.h"

#include <gmock/gmock.h>

#include "platform/assets/AssetLibrary.h"
#include "platform/json/Json.h"

namespace tarvello {
namespace {

/// "iron_ore" as code writes it: "IronOre".
std::string NameInCode(std::string_view name) {
    std::string result;
    bool starts = true;
    for (const char letter : name) {
        // The shift to a capital needs a lowercase letter at the start of each word.
        if (letter != '_') result += starts ? static_cast<char>(letter - 'a' + 'A') : letter;
        starts = letter == '_';
    }
    return result;
}

TEST(KnownIds, AreThoseOfTheBalance) {
    for (const auto& [known, table] :
         {std::pair{Known::NamedBuildings(), "buildings"}, {Known::NamedProducts(), "products"}}) {
        std::map<std::string, int> numbers;
        const Json rows = Json::Parse(AssetLibrary::BuiltIn().ReadFile(fmt::format("balance/{}.json", table)));
        for (const Json& row : rows.Items()) numbers[NameInCode(row["name"].AsText())] = row["id"].AsInt();
        // Balance rows without a known name pass. A known name missing from the table reads as 0.
        for (const auto& [name, number] : known.Entries()) EXPECT_EQ(number, numbers[std::string(name)]) << name;
    }
}

}  // namespace
}  // namespace tarvello
