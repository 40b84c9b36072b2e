#pragma once

#include <array>

#include "model/buildings/IMapBuilding.h"

namespace tarvello {

/// The corner of its building at which an area of effect is anchored.
NAMED_ENUM(AoeLayout, None, BottomRight, TopRight, BottomLeft, TopLeft);

inline constexpr std::array AllAoeLayouts{AoeLayout::BottomRight, AoeLayout::TopRight, AoeLayout::BottomLeft,
                                          AoeLayout::TopLeft};

/// A building that serves a rectangle of cells beside it. The server decides who is covered.
class IAoeBuilding : public virtual IMapBuilding {
public:
    /// Takes effect at once; the server hears only the last of several switches within a second.
    virtual void SwitchAoeLayout(AoeLayout layout) = 0;

    /// Whether it serves buildings of that one's kind.
    virtual bool IsCoveringBuilding(const IMapObject& building) const = 0;

    AoeLayout AoeLayoutType = AoeLayout::None;
    Vector2F AoeSize;  ///< In cells, before the layout turns it.
    std::vector<Id_IMapObject> AoeConnected;

    Signal<std::shared_ptr<IAoeBuilding>> AoeLayoutChanged;
};

class IPowerPlantBuilding : public virtual IAoeBuilding {};
class IBuildingProduceHappiness : public virtual IAoeBuilding {};

}  // namespace tarvello
