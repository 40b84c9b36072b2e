/*
 * Shows or hides a row by switching its whole node, so both labels go with it and keep their text
 * for the next time.
 */
#include "ui/balance/TooltipStatusEffectItem.h"

#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(TooltipStatusEffectItem);

void TooltipStatusEffectItem::Describe(Fields& fields) {
    fields("StatusEffectName", _statusEffectName)("StatusEffectValueText", _statusEffectValueText);
}

void TooltipStatusEffectItem::Show() {
    GetNode().SetActive(true);
}

void TooltipStatusEffectItem::Hide() {
    GetNode().SetActive(false);
}

}  // namespace tarvello
