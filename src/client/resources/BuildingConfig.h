#pragma once

#include <vector>

#include "platform/assets/Sprite.h"
#include "platform/object/Ref.h"
#include "platform/scene/Component.h"

namespace tarvello {

/// One visual level of a building type.
struct BuildingLevelViewData {
    void Describe(Fields& fields);

    int Level = 0;
    Ref<Node> View;
    SpriteRef Sprite;
    SpriteRef Body;  ///< The sprite without the parts that move, if it has any.
};

/// How a building type looks. Each `.xml` file of the bundle "buildings_configs" is a template that holds any number
/// of these, on any of its nodes. It can name the bundle's sprites, and use the game's widgets and templates:
///
///     <Node>
///       <BuildingConfig BuildingId="90">
///         <ViewsList><Item Level="1" View="@map/views/Cottage" Sprite="building_90_1"/></ViewsList>
///       </BuildingConfig>
///     </Node>
class BuildingConfig final : public Component {
public:
    void Describe(Fields& fields) override;

    // Of the first entry with exactly that level; null without one.
    const Node* GetBuildingView(int buildingLevel) const;
    SpriteRef GetBuildingSprite(int buildingLevel) const;
    SpriteRef GetBuildingBody(int buildingLevel) const;

    int BuildingId = 0;
    std::vector<BuildingLevelViewData> ViewsList;

private:
    const BuildingLevelViewData* Find(int buildingLevel) const;
};

}  // namespace tarvello
