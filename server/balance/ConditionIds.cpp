/*
 * Moves saved counts from the listed old numbers to the ids that goals have now, changing the
 * caller's map in place.
 */
#include "server/balance/ConditionIds.h"

#include <utility>

namespace tarvello::server {
namespace {

/// The former numbers of the goals that count, with their ids.
constexpr std::pair<int, int> FormerNumbers[] = {
    {5, 2000},      {8, 3000},      {11, 4000},     {14, 5000},     {17, 6000},     {26, 9000},    {29, 10000},
    {30, 10001},    {33, 11000},    {36, 12000},    {42, 14000},    {44, 18000},    {47, 19000},   {49, 60000},
    {52, 61000},    {54, 62000},    {57, 63000},    {59, 20000},    {62, 21000},    {65, 22000},   {66, 22001},
    {69, 23000},    {72, 24000},    {75, 25000},    {78, 26000},    {81, 27000},    {82, 27001},   {85, 28000},
    {88, 29000},    {91, 30000},    {94, 31000},    {97, 32000},    {99, 64000},    {102, 65000},  {104, 66000},
    {107, 67000},   {109, 40000},   {112, 41000},   {115, 42000},   {118, 43000},   {121, 44000},  {122, 44001},
    {125, 45000},   {128, 46000},   {131, 47000},   {134, 48000},   {137, 49000},   {140, 50000},  {147, 1000030},
    {148, 1000031}, {149, 1000032}, {150, 1000040}, {151, 1000041}, {154, 1000060}, {155, 1000057}};

}  // namespace

// Entries under unlisted numbers stay as they are. The smallest id in the table, 2000, lies above
// the largest former number, 155, so a second run changes nothing: {5: 3} becomes {2000: 3} and
// stays so.
void RenumberGoals(std::map<int, int>& progress) {
    for (const auto& [number, id] : FormerNumbers) {
        if (auto stored = progress.extract(number)) {
            // The key can change only while the node is out of the map; an entry already under the
            // id wins.
            stored.key() = id;
            progress.insert(std::move(stored));
        }
    }
}

}  // namespace tarvello::server
