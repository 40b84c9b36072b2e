#pragma once

#include <map>
#include <string>
#include <vector>

#include "platform/assets/Bundle.h"
#include "platform/reactive/Random.h"
#include "platform/scene/Component.h"

namespace tarvello {

/// Sets the map's art up after a plan of letters, with no game behind it: for showing and measuring the engine.
/// The plan's last row begins at the node; its letters run along +x, and the rows above it lie towards +z.
class Diorama final : public Component {
public:
    /// What a letter stands for. It marks the footprint's lowest cell.
    struct Piece {
        std::vector<std::string> Sprites;  ///< One is chosen, of the built-in ones or the buildings.
        float Size = 1;
        float Jitter = 0;  ///< How far it may stand off its cell.

        void Describe(Fields& fields);
    };

    static constexpr char Road = '#';

    void Describe(Fields& fields) override;

    std::vector<std::string> Rows;
    std::map<std::string, Piece> Pieces;

private:
    void OnCreate() override;

    char LetterAt(Vec2i cell) const;
    void LayRoad(Vec2i cell);
    void Stand(const Piece& piece, Vec2i cell);

    BundleRef _buildings;
    RandomSource _random{1};
};

}  // namespace tarvello
