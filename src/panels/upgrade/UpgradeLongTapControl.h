#pragma once

#include <optional>

#include "platform/canvas/pointer/Pointer.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"
#include "platform/values/Enum.h"

namespace tarvello {

class Label;

NAMED_ENUM(UpgradeControlType, Slot, Speed, Crystal, Experience, IncreaseCityHallMoneyPool, DwellingHousesMaxCount);

/// One of the things that an upgrade brings: its name and how much.
class UpgradeLongTapControl final : public Component, public IPointerUpHandler {
public:
    void Describe(Fields& fields) override;

    /// In the player's language.
    std::string ControlName() const;
    void Show(std::string_view amount);
    void OnPointerUp(const Pointer&) override { SignalOnPointerUp.Dispatch(); }

    Signal<UpgradeLongTapControl&> SignalOnLongPress;
    Signal<> SignalOnPointerUp;

private:
    void OnCreate() override;

    UpgradeControlType _upgradeControlType = UpgradeControlType::Slot;
    Ref<Label> _caption;
    Ref<Label> _amount;
};

}  // namespace tarvello
