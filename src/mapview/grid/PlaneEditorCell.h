#pragma once

#include "platform/math/Vectors.h"
#include "platform/render/Material.h"
#include "platform/scene/Component.h"

namespace tarvello {

/// One cell of a map that is painted by hand; its node's renderer shows whether it is filled.
class PlaneEditorCell final : public Component {
public:
    void Describe(Fields& fields) override;

    void Init(int x, int y) { _coordinates = {x, y}; }
    std::string GetCoordinatesInJsonFormat() const;

    bool Filled() const { return _filled; }
    void SetFilled(bool filled);
    void ToogleFilled() { SetFilled(!_filled); }

    MaterialRef EmptyCellMaterial;
    MaterialRef FilledCellMaterial;

private:
    Vec2i _coordinates{};
    bool _filled = false;
};

}  // namespace tarvello
