#pragma once

#include "features/restaurant/RestaurantData.h"
#include "platform/assets/Sprite.h"
#include "platform/canvas/pointer/Pointer.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Image;

/// One layer of a burger, drawn by the `Image` beside it.
class BurgerPart final : public Component {
public:
    /// Hidden, until it is shown or flashed.
    void ResetWith(SpriteRef sprite, int y);
    void ShowIfNotYet();
    void Hide();
    /// Appears for a moment, as a hint.
    void Highlight();

private:
    Image& Picture() const;

    bool _wasShowed = false;
};

/// A burger that grows part by part.
class BurgerItem final : public Component {
public:
    struct MetaBurgerPart {
        void Describe(auto& fields) { fields("Type", Type)("Sprite", Sprite)("Height", Height); }

        IngredientType Type{};
        SpriteRef Sprite;
        int Height = 0;  ///< What it adds to the stack.
    };

    /// A `Task` is the recipe, which is always shown whole.
    enum class Role { Task, Player, Opponent };

    void Describe(Fields& fields) override;

    bool IsInited() const { return _burgerData != nullptr; }
    bool IsBurgerReady() const { return _burgerData->IsBurgerReady(); }
    int BurgerId() const { return _burgerData ? _burgerData->Id : 0; }
    bool CanAdd(IngredientType type) const { return _burgerData->CanIncrementReadyBy(type); }

    void ResetViewWith(BurgerPtr burger, Role role);
    /// Sees the finished burger off first.
    void ChangeViewWith(BurgerPtr burger);
    void UpdateReadinessView();
    /// Flashes the part that is needed next.
    void HighlightNeed();

private:
    static constexpr int StartY = 26;

    void ResetBurgerParts();
    Routine Change(BurgerPtr burger);
    void ShowOverBurger(Node& effect, int lift) const;

    Ref<BurgerPart> _partTemplate;
    Ref<Node> _burgerPartsContainer;
    std::vector<MetaBurgerPart> _metaBurgerParts;
    Ref<Image> _imageBottom;
    Ref<Node> _checkMark;
    Ref<Node> _particles;

    std::vector<Ref<BurgerPart>> _burgerParts;  // It only grows.
    BurgerPtr _burgerData;
    Role _role = Role::Player;
    int _height = 0;
    Subscription _changing;
};

/// A place on the counter, whose burger takes the ingredients that are dragged across it.
class BurgerSlot final : public Component, public IPointerEnterHandler {
public:
    void Describe(Fields& fields) override;
    void OnPointerEnter(const Pointer&) override { OnPointerEntered.Dispatch(*this); }

    BurgerItem& Burger() const { return *_burgerItem; }
    void HighlightRight();
    void HighlightWrong() { _burgerItem->HighlightNeed(); }

    Signal<BurgerSlot&> OnPointerEntered;

private:
    void OnEnable() override;

    Ref<BurgerItem> _burgerItem;
    Ref<Image> _imageHighlight;
};

}  // namespace tarvello
