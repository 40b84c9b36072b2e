#pragma once

#include "core/framework/Views.h"

namespace tarvello {

class Label;

/// A row of the food supply's tooltip: one effect on the city.
class TooltipStatusEffectItem final : public AView {
public:
    void Describe(Fields& fields) override;
    void Show() override;
    void Hide() override;

    Label& StatusEffectName() const { return *_statusEffectName; }
    Label& StatusEffectValueText() const { return *_statusEffectValueText; }

private:
    Ref<Label> _statusEffectName;
    Ref<Label> _statusEffectValueText;
};

}  // namespace tarvello
