/*
 * Draws a burger as a stack of layers over a bottom bun and animates its growth and replacement.
 * The item shares the burger's data and reads from it which layers are ready, so whoever changes
 * the data has to ask for a view update afterwards. A replacement plays its effects and fades the
 * old layers out before the new data is taken. The slot adds pointer input and a highlight around
 * one item.
 */
#include "features/restaurant/kitchen/BurgerItem.h"

#include "features/restaurant/kitchen/AnimationUtils.h"
#include "features/restaurant/kitchen/RestaurantConst.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Find.h"

namespace tarvello {

using namespace RestaurantConst;

REGISTER_COMPONENTS(BurgerPart, BurgerItem, BurgerSlot);

Image& BurgerPart::Picture() const {
    return GetNode().Require<Image>();
}

void BurgerPart::ResetWith(SpriteRef sprite, int y) {
    _wasShowed = false;
    GetNode().SetLocalPosition({0, y, 0});
    Picture().SetSprite(std::move(sprite));
    Picture().SetNativeSize();
    AnimationUtils::SetColorAtOnce(Picture(), ColorWhite0);
}

void BurgerPart::ShowIfNotYet() {
    // Every update asks all ready layers to show; without the flag the old ones would fade in
    // again with each new ingredient.
    if (std::exchange(_wasShowed, true)) return;
    GetNode().SetActive(true);
    AnimationUtils::FadeIn(Picture());
}

void BurgerPart::Hide() {
    AnimationUtils::FadeOut(Picture());
}

// Leaves the shown flag alone, so the layer can still appear for good once its ingredient is put
// on.
void BurgerPart::Highlight() {
    GetNode().SetActive(true);
    AnimationUtils::Highlight(Picture(), HighlightTime, ColorWhite0, Colors::White).OnComplete({this, [this] {
                                                                                                    GetNode().SetActive(
                                                                                                        false);
                                                                                                }});
}

void BurgerItem::Describe(Fields& fields) {
    fields("PartTemplate", _partTemplate)("BurgerPartsContainer", _burgerPartsContainer);
    fields("MetaBurgerParts", _metaBurgerParts)("ImageBottom", _imageBottom);
    fields("CheckMark", _checkMark)("Particles", _particles);
}

void BurgerItem::ResetViewWith(BurgerPtr burger, Role role) {
    _burgerData = std::move(burger);
    _role = role;
    _checkMark->SetActive(false);
    _particles->SetActive(false);
    AnimationUtils::FadeIn(*_imageBottom);
    // Comes before the readiness update, which looks up a layer for each ingredient of the new
    // burger.
    ResetBurgerParts();
    UpdateReadinessView();
}

void BurgerItem::ResetBurgerParts() {
    // Layers are reused between burgers, and those beyond the new recipe's length stay switched
    // off.
    for (const Ref<BurgerPart>& part : _burgerParts) part->GetNode().SetActive(false);

    _height = StartY;
    for (size_t index = 0; const IngredientType type : _burgerData->IngredientTypes) {
        if (index == _burgerParts.size()) _burgerParts.push_back(_burgerPartsContainer->Instantiate(*_partTemplate));
        const MetaBurgerPart* found = FindBy(_metaBurgerParts, &MetaBurgerPart::Type, type);
        // A type without a look gets no sprite and no height, so the next layer lies at the same
        // place.
        const MetaBurgerPart look = found ? *found : MetaBurgerPart{};
        _burgerParts[index++]->ResetWith(look.Sprite, _height);
        // Layers of heights 10 and 14 lie at 26 and 36 and leave the stack's height at 50.
        _height += look.Height;
    }
}

void BurgerItem::UpdateReadinessView() {
    for (int index = 0; index < std::ssize(_burgerData->IngredientTypes); ++index) {
        if (_role == Role::Task || _burgerData->IsPartReady(index)) _burgerParts[index]->ShowIfNotYet();
    }
}

void BurgerItem::HighlightNeed() {
    // On a finished burger the index would be one past the last ingredient.
    if (!IsBurgerReady()) _burgerParts[_burgerData->ReadyIngredients]->Highlight();
}

void BurgerItem::ChangeViewWith(BurgerPtr burger) {
    // Stops a change still under way, which would otherwise put its own burger in later.
    _changing.Cancel();
    _changing = StartRoutine(Change(std::move(burger)));
}

// Holds the burger by value across the waits. A recipe skips the effects and goes straight to the
// fade.
Routine BurgerItem::Change(BurgerPtr burger) {
    if (_role != Role::Task) {
        ShowOverBurger(*_checkMark, 30);
        if (_role == Role::Player) ShowOverBurger(*_particles, 10);
        co_await Seconds(_role == Role::Player ? ParticlesAnimationTime : CheckAnimationTime);
    }

    AnimationUtils::FadeOut(*_imageBottom);
    for (const Ref<BurgerPart>& part : _burgerParts) part->Hide();
    co_await Seconds(FadeTime);
    // Until here the item still shows the old burger and answers to its id.
    ResetViewWith(burger, _role);
}

void BurgerItem::ShowOverBurger(Node& effect, int lift) const {
    effect.SetActive(true);
    // Sits at half the old stack's height plus the lift: a height of 50 and a lift of 30 give 55.
    effect.SetLocalPosition({0, _height / 2 + lift, 0});
}

void BurgerSlot::Describe(Fields& fields) {
    fields("BurgerItem", _burgerItem)("ImageHighlight", _imageHighlight);
}

void BurgerSlot::OnEnable() {
    // Clears any tint left by a flash before the slot was switched off.
    AnimationUtils::SetColorAtOnce(*_imageHighlight, Colors::White);
}

void BurgerSlot::HighlightRight() {
    AnimationUtils::Highlight(*_imageHighlight, HighlightTime, Colors::White, ColorRight);
}

}  // namespace tarvello
