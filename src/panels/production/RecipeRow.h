#pragma once

#include <vector>

#include "ui/drag/DraggableProductItem.h"

namespace tarvello {

/// A fixed row of recipe icons, of which it shows as many as it has recipes for.
class RecipeRow final : public Component {
public:
    void Describe(Fields& fields) override;

    const std::vector<Ref<DraggableProductItem>>& Items() const { return _items; }
    /// What does not fit is left out.
    void Fill(const RecipeList& unlocked, const RecipeList& locked);

    /// A row that scrolls points onwards from the fourth icon on.
    void SetAvailableProductsBg(size_t count) {
        if (_rightArrow) _rightArrow->SetActive(count > 3);
    }
    void CancelDrags();

private:
    std::vector<Ref<DraggableProductItem>> _items;
    Ref<Node> _rightArrow;  // Null for a row that shows all of its icons at once.
};

}  // namespace tarvello
