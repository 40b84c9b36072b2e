#pragma once

#include "platform/context/View.h"
#include "platform/math/Vectors.h"

namespace tarvello {

class GridLayout;
struct SignalOnShownPanel;

/// Arranges its children, the active ones first, into pages of as many cells as its parent holds.
class HorizontalLayoutSnap final : public Component {
public:
    void Describe(Fields& fields) override;
    int ItemsPerPage() const;

    Vec2 CellSize{100};

private:
    void OnLateUpdate() override;
    Vec2 FrameSize() const;
    /// Columns and rows.
    Vec2i PageCells() const;

    Vec2 _spacing{0};
    Vec2 _padding{0};
    int _defaultItemsPerPage = 6;
};

/// Lets the `ScrollView` beside it scroll only while its content is larger than its frame.
class ScrollMovementTrigger final : public Component {
public:
    void Describe(Fields& fields) override;
    bool IsScrollOverContainer() const { return _isScrollOverContainer; }

    // For a content that is a grid.
    bool LockWidth = false;         ///< It is as wide as the frame and grows downwards, rather than sideways.
    bool ExpandScrollView = false;  ///< It is never shorter than the frame.

private:
    void OnLateUpdate() override;
    void SizeGrid(GridLayout& grid, Vec2 frame) const;

    bool _isScrollOverContainer = false;
};

/// Puts the `ScrollView` beside it back to its start when its panel opens or closes.
class ScrollBarStartAligment final : public View {
public:
    void Describe(Fields& fields) override;

private:
    void OnEnable() override;
    void OnDisable() override { SetPositions(); }
    Routine SetPositionsNextFrame();
    void SetPositions();

    Inject<SignalOnShownPanel> jSignalOnShownPanel{this};

    float _horizontalNormalizedPosition = 0;
    float _verticalNormalizedPosition = 1;
    bool _isNeedToWaitPanelShowAnimation = false;
};

}  // namespace tarvello
