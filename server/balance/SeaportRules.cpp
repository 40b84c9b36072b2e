/*
 * Turns the seaport's entry of the balance files into one SeaportRules value, with the general
 * numbers from its top level and the others from the groups order, reward and lesson.
 */
#include "server/balance/SeaportRules.h"

#include "server/balance/Vocabulary.h"

namespace tarvello::server {

SeaportRules ReadSeaportRules(const Entry& file, const Vocabulary& words) {
    const Entry order = file["order"];
    const Entry reward = file["reward"];
    const Entry lesson = file["lesson"];
    // C++ wants these initialisers in the order in which the struct declares its fields.
    // ReadProducts leaves LessonNeeds empty when the lesson has no "needs".
    return {.Positions = file["positions"].Int(SeaportRules::LessonPosition),
            .ShuffleSeconds = file["shuffle_time"].Int(1),
            .FreeSkips = file["free_skips"].Int(),
            .BaseWorth = order["worth"].Int(1),
            .WorthPerLevel = order["worth_per_level"].Int(),
            .MostKinds = order["most_kinds"].Int(1),
            .MostOfAKind = order["most_of_a_kind"].Int(1),
            .CoinsPerWorth = reward["coins_per_worth"].Int(),
            .ExperiencePerWorth = reward["exp_per_worth"].Int(),
            .WorthPerMaterial = reward["worth_per_material"].Int(1),
            .LessonShuffleSeconds = lesson["shuffle_time"].Int(1),
            .LessonCoins = lesson["coins"].Int(),
            .LessonNeeds = words.ReadProducts(lesson, "needs")};
}

}  // namespace tarvello::server
