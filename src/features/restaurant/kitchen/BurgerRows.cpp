/*
 * Routes updates to the burger items of a row by burger id, and lets pointer entries through just
 * for burgers that can still take something. The rows for recipes and for the player share this
 * lookup, while the opponent has a single item and needs none.
 */
#include "features/restaurant/kitchen/BurgerRows.h"

#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Find.h"

namespace tarvello {

REGISTER_COMPONENTS(TaskSubview, BurgersSubview, OpponentSubview);

void SubviewWithBurgersConatiner::Describe(Fields& fields) {
    fields("BurgerItems", _burgerItems);
}

void SubviewWithBurgersConatiner::ResetViewWith(const std::vector<BurgerPtr>& burgers) {
    // Stops at the shorter list: with three burgers and two items the third is not shown, and
    // spare items keep what they had.
    for (size_t i = 0; i < std::min(burgers.size(), _burgerItems.size()); ++i)
        _burgerItems[i]->ResetViewWith(burgers[i], _role);
}

// The id is that of the burger to be replaced, not of the new one.
void SubviewWithBurgersConatiner::ChangeBurgerWith(int burgerId, BurgerPtr burger) {
    if (BurgerItem* item = ItemShowing(burgerId)) item->ChangeViewWith(std::move(burger));
}

void SubviewWithBurgersConatiner::UpdateReadinessViewFor(int burgerId) {
    if (BurgerItem* item = ItemShowing(burgerId)) item->UpdateReadinessView();
}

Vec3 SubviewWithBurgersConatiner::GetScreenPositionFor(int burgerId) const {
    const BurgerItem* item = ItemShowing(burgerId);
    return (item ? item->GetNode() : GetNode()).Position();
}

// Null when no item shows the burger; callers then do nothing or fall back to the row itself.
BurgerItem* SubviewWithBurgersConatiner::ItemShowing(int burgerId) const {
    return FindPointerBy(_burgerItems, &BurgerItem::BurgerId, burgerId).Get();
}

void BurgersSubview::Describe(Fields& fields) {
    SubviewWithBurgersConatiner::Describe(fields);
    fields("BurgerSlots", _burgerSlots);
}

void BurgersSubview::OnCreate() {
    for (const Ref<BurgerSlot>& slot : _burgerSlots)
        slot->OnPointerEntered.AddListener(this, &BurgersSubview::OnPointerEntered);
}

void BurgersSubview::OnPointerEntered(BurgerSlot& slot) {
    // Checks for a burger first, because readiness is read from its data.
    if (slot.Burger().IsInited() && !slot.Burger().IsBurgerReady()) OnBurgerPointerEntered.Dispatch(slot);
}

void OpponentSubview::Describe(Fields& fields) {
    fields("BurgerItemProgress", _burgerItemProgress);
}

}  // namespace tarvello
