/*
 * Spreads the unlocked recipes and then the locked ones over a fixed set of icons, and blanks the
 * icons left over.
 */
#include "panels/production/RecipeRow.h"

#include "platform/json/Fields.h"
namespace tarvello {

REGISTER_COMPONENTS(RecipeRow);

void RecipeRow::Describe(Fields& fields) {
    fields("Items", _items)("RightArrow", _rightArrow);
}

void RecipeRow::Fill(const RecipeList& unlocked, const RecipeList& locked) {
    for (size_t index = 0; index < _items.size(); ++index) {
        if (index < unlocked.size()) {
            _items[index]->SetProduct(unlocked[index], true);
        } else if (index - unlocked.size() < locked.size()) {
            // The subtraction cannot wrap, as the index has reached unlocked.size() here. With 3
            // unlocked and 2 locked, icon 4 takes locked[1].
            _items[index]->SetProduct(locked[index - unlocked.size()], false);
        } else {
            _items[index]->SetEmpty();
        }
    }
}

void RecipeRow::CancelDrags() {
    for (const Ref<DraggableProductItem>& item : _items) item->CancelDrag();
}

}  // namespace tarvello
