#include "ui/rewards/FlyingObject.h"

#include <algorithm>

#include "platform/canvas/CanvasTweens.h"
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
    Node& icon = _spriteIcon->GetNode();
    icon.SetLocalScale(1);
    GetNode().SetPosition({screenPoint, 0});
    _specialEffect->Destination = destination;
    StepAside();
    icon.SetPosition(GetNode().Position());
    _spriteIcon->SetSprite(std::move(sprite));
    _specialEffect->Play();

    // It stays where it is: rewards may cross on their way, and amounts that meet would read as one.
    _amountText->SetText(amountText);
    _amountText->SetAlpha(1);
    Tweens::Fade(*_amountText, 0, 0.2f).SetDelay(0.5f).While(Lease());
}

// Rewards that start together stand side by side, so that each amount can be read, and in the order of their
// destinations, so that none flies across another. A place is free again once its amount fades.
void FlyingObject::StepAside() {
    Node& node = GetNode();
    const auto corners = _spriteIcon->GetRect().WorldCorners();
    const float spacing = 1.8f * (corners[2].x - corners[0].x);
    const auto isInTheWay = [&](const FlyingObject* other) {
        return other != this && other->_amountText->GetColor().A == 1 &&
               glm::distance(other->GetNode().Position(), node.Position()) < spacing / 2;
    };
    const auto goal = [](const FlyingObject& object) {
        const Node* destination = object._specialEffect->Destination.Get();
        return destination ? destination->Position().x : 0;
    };

    const std::vector<FlyingObject*> flying = node.Parent()->GetAllInChildren<FlyingObject>();
    const auto first = std::ranges::find_if(flying, isInTheWay);
    if (first == flying.end()) return;
    const Vec3 step{goal(*this) < goal(**first) ? -spacing : spacing, 0, 0};
    while (std::ranges::any_of(flying, isInTheWay)) node.SetPosition(node.Position() + step);
}

void FlyingBalanceItemPanel::Describe(Fields& fields) {
    fields("Container", Container)("MadeObject", MadeObject);
    fields("SpentObject", SpentObject)("SpentObjectDestination", SpentObjectDestination);
}

}  // namespace tarvello
