#include "ui/rewards/FlyingObject.h"

#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/effects/FlyEffects.h"

namespace tarvello {

REGISTER_COMPONENTS(FlyingObject, FlyingBalanceItemPanel);

void FlyingObject::Describe(Fields& fields) {
    fields("SpriteIcon", _spriteIcon)("SpecialEffect", _specialEffect)("AmountText", _amountText);
}

void FlyingObject::OnCreate() {
    _specialEffect->EffectStopped.AddListener(this, [this] { OnEffectStopped.Dispatch(*this); });
    _specialEffect->EffectCanceled.AddListener(this, [this] { OnEffectCanceled.Dispatch(*this); });
}

void FlyingObject::Retain() {
    GetNode().SetActive(true);
}

void FlyingObject::Release() {
    GetNode().SetActive(false);
}

void FlyingObject::Play(Vec2 screenPoint, SpriteRef sprite, std::string_view amountText, Node& destination) {
    GetNode().SetLocalScale(1);
    GetNode().SetPosition({screenPoint, 0});
    _spriteIcon->SetSprite(std::move(sprite));
    _amountText->SetText(amountText);
    _specialEffect->Destination = destination;
    _specialEffect->Play();
}

void FlyingBalanceItemPanel::Describe(Fields& fields) {
    fields("Container", Container)("MadeObject", MadeObject);
    fields("SpentObject", SpentObject)("SpentObjectDestination", SpentObjectDestination);
}

}  // namespace tarvello
