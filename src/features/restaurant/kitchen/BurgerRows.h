#pragma once

#include "features/restaurant/kitchen/BurgerItem.h"

namespace tarvello {

/// A row of burgers, which are found by their ids.
class SubviewWithBurgersConatiner : public Component {
public:
    void Describe(Fields& fields) override;

    void ResetViewWith(const std::vector<BurgerPtr>& burgers);
    void ChangeBurgerWith(int burgerId, BurgerPtr burger);
    void UpdateReadinessViewFor(int burgerId);
    /// The middle of the row when no item shows that burger.
    Vec3 GetScreenPositionFor(int burgerId) const;

protected:
    explicit SubviewWithBurgersConatiner(BurgerItem::Role role) : _role(role) {}

private:
    BurgerItem* ItemShowing(int burgerId) const;

    BurgerItem::Role _role;
    std::vector<Ref<BurgerItem>> _burgerItems;
};

/// The recipes.
class TaskSubview final : public SubviewWithBurgersConatiner {
public:
    TaskSubview() : SubviewWithBurgersConatiner(BurgerItem::Role::Task) {}
};

/// The burgers that the player works on.
class BurgersSubview final : public SubviewWithBurgersConatiner {
public:
    BurgersSubview() : SubviewWithBurgersConatiner(BurgerItem::Role::Player) {}
    void Describe(Fields& fields) override;

    /// Only for a slot whose burger still needs something.
    Signal<BurgerSlot&> OnBurgerPointerEntered;

private:
    void OnCreate() override;
    void OnPointerEntered(BurgerSlot& slot);

    std::vector<Ref<BurgerSlot>> _burgerSlots;
};

/// The burger that the opponent works on.
class OpponentSubview final : public Component {
public:
    void Describe(Fields& fields) override;

    void ResetViewWith(BurgerPtr burger) {
        _burgerItemProgress->ResetViewWith(std::move(burger), BurgerItem::Role::Opponent);
    }
    void ChangeCurrentBurger(BurgerPtr burger) { _burgerItemProgress->ChangeViewWith(std::move(burger)); }
    void UpdateReadinessView() { _burgerItemProgress->UpdateReadinessView(); }

private:
    Ref<BurgerItem> _burgerItemProgress;
};

}  // namespace tarvello
