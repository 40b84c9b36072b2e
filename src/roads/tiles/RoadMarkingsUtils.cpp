/*
 * Chooses the markings of one road tile from its shape and its neighbours. Crossroads get a zebra;
 * other shapes carry on what a painted neighbour shows, usually with a divider recut to the piece
 * that fits here. Where no neighbour can decide, the tile falls back on a dashed line or a
 * divider's end, and a straight tile beside a crossroads may walk the whole road to choose between
 * them. Nothing is kept between calls, so the result depends on which neighbours were painted
 * first.
 */
#include "roads/tiles/RoadMarkingsUtils.h"

#include <stdexcept>
#include <unordered_set>

#include "roads/RoadMapObjectView.h"

namespace tarvello {

namespace {

using enum Directions;
using enum RoadMarkingsType;
using Road = RoadMapObjectView;

/// The neighbour's markings, with any divider becoming that piece of one.
RoadMarkingsType Continuing(const Road& neighbour, RoadMarkingsType dividerPiece) {
    return IsDivider(neighbour.MarkingsType()) ? dividerPiece : neighbour.MarkingsType();
}

/// For the middle of a road: the first of the two that is painted, and no crossroads, decides.
RoadMarkingsType Between(const Road& first, const Road& second) {
    for (const Road* neighbour : {&first, &second}) {
        if (neighbour->IsViewUpdated() && !neighbour->IsCrossroads()) return Continuing(*neighbour, DividerFull);
    }
    return YellowDashLine;
}

// Takes the first neighbour in the order of `AllSides` that is not `previous`, or null where the
// road stops. With one tile passed as both arguments no neighbour is left out, which is how
// `GetDeadlockMarkings` finds its own.
const Road* NextAlong(const Road& previous, const Road& current) {
    for (const Directions side : AllSides) {
        const Road* next = current.Adjacent(side);
        if (next && next != &previous) return next;
    }
    return nullptr;
}

/// Whether the road that leaves the crossroads this way enters the next one out of a turn.
bool DoesRoadEndWithTurn(const Road& crossroads, const Road& first) {
    // A tile that is straight by its level may have three neighbours, and lead the walk round in a circle.
    std::unordered_set<const Road*> visited;
    const Road* previous = &crossroads;
    for (const Road* current = &first; current && visited.insert(current).second;) {
        // By now `previous` is the last tile before this crossroads. On a road of a straight tile,
        // a turn and then a crossroads it is the turn, so the answer is true. A dead end or a
        // circle leaves the loop and gives false.
        if (current->IsCrossroads()) return previous->Shape() == RoadTileShape::Turn;
        const Road* next = NextAlong(*previous, *current);
        previous = std::exchange(current, next);
    }
    return false;
}

RoadMarkingsType GetStraightTileMarkings(const Road& road, const Road& left, const Road& right) {
    // With a crossroads at both ends, `Between` passes over the two and gives the dashed line;
    // with none, the first painted neighbour decides.
    if (left.IsCrossroads() == right.IsCrossroads()) return Between(left, right);

    const Road& crossroads = left.IsCrossroads() ? left : right;
    const Road& onward = left.IsCrossroads() ? right : left;
    if (onward.IsViewUpdated()) return Continuing(onward, DividerEnd);
    return DoesRoadEndWithTurn(crossroads, road) ? YellowDashLine : DividerEnd;
}

RoadMarkingsType GetStraightTileMarkings(const Road& road) {
    for (const Directions side : {LeftBottom, LeftTop}) {
        const Road* left = road.Adjacent(side);
        const Road* right = road.Adjacent(Invert(side));
        if (left && right) return GetStraightTileMarkings(road, *left, *right);
    }
    // Reached when neither opposite pair is complete, as for a tile with one neighbour or none. A
    // crossroads met first ends the search with the dashed line.
    for (const Directions side : AllSides) {
        const Road* neighbour = road.Adjacent(side);
        if (neighbour && neighbour->IsCrossroads()) break;
        if (neighbour && neighbour->IsViewUpdated()) return neighbour->MarkingsType();
    }
    return YellowDashLine;
}

RoadMarkingsType GetDeadlockMarkings(const Road& road) {
    const Road* neighbour = NextAlong(road, road);
    if (!neighbour) throw std::logic_error("Deadlock tile must have one adjacent tile!");
    if (neighbour->IsCrossroads()) return YellowDashLine;
    return neighbour->IsViewUpdated() ? Continuing(*neighbour, DividerEnd) : DividerEnd;
}

RoadMarkingsType GetTurnMarkings(const Road& road) {
    constexpr std::pair<Directions, Directions> Turns[]{
        {LeftBottom, LeftTop}, {LeftBottom, RightBottom}, {LeftTop, RightTop}, {RightBottom, RightTop}};
    for (const auto& [first, second] : Turns) {
        if (road.Adjacent(first) && road.Adjacent(second))
            return Between(*road.Adjacent(first), *road.Adjacent(second));
    }
    throw std::logic_error("Turn tile must have two adjacent tiles!");
}

}  // namespace

RoadMarkingsType RoadMarkingsUtils::GetRoadTileMarkings(const RoadMapObjectView& road) {
    switch (road.Shape()) {
        case RoadTileShape::Straight: return GetStraightTileMarkings(road);
        case RoadTileShape::Deadlock: return GetDeadlockMarkings(road);
        case RoadTileShape::Turn: return GetTurnMarkings(road);
        case RoadTileShape::Crossroads: return Zebra;
    }
    throw std::logic_error("Unsupported tile shape: " + EnumName(road.Shape()));
}

}  // namespace tarvello
