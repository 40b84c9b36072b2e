#pragma once

#include "harness/CityTest.h"
#include "model/construction/IConstructionController.h"
#include "roads/RoadMapObjectView.h"
#include "roads/RoadViewGrid.h"

namespace tarvello {

/// A play test that uses the road tools. Cells are the Town's, unless a sector is named.
class RoadTest : public CityTest {
protected:
    IConstructionController& Construction() { return Get<IConstructionController>(); }
    RoadViewGrid& Grid(BusinessSectorsTypes sector = BusinessSectorsTypes::Town);
    Vec2 AtTown(Vec2i cell) { return AtCellOf(BusinessSectorsTypes::Town, cell); }
    void LookAtCell(Vec2i cell, BusinessSectorsTypes sector = BusinessSectorsTypes::Town);

    /// Looks at the cell, unfolds the tools and takes "draw" or "remove".
    void TakeTool(std::string_view tool, Vec2i cell);

    /// One drag through the cells, with a rest on each.
    void Draw(const std::vector<Vec2i>& cells);
    void Confirm();
    void Cancel();
};

}  // namespace tarvello
