/*
 * Turns the place of a sliding knob into on or off, checked at every update. The state is not
 * stored apart: the background's sprite stands for it, and a change of sprite is what sends the
 * signal, so the two images must differ.
 */
#include "ui/settings/SettingsCheckmarkView.h"

#include "platform/canvas/controls/ScrollView.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(SettingsCheckmarkView);

constexpr float StillDistance = 0.01f;

}  // namespace

void SettingsCheckmarkView::Describe(Fields& fields) {
    fields("CheckmarkScroll", CheckmarkScroll)("AutoScrollVelocity", AutoScrollVelocity);
    fields("Background", Background)("CheckedImage", CheckedImage)("UncheckedImage", UncheckedImage);
}

void SettingsCheckmarkView::SetCheckmark(bool isOn) {
    CheckmarkScroll->SetHorizontalPosition(isOn ? 0 : 1);
    // Set together with the position, so that the next update finds no change to report.
    Background->SetSprite(isOn ? CheckedImage : UncheckedImage);
}

void SettingsCheckmarkView::OnUpdate() {
    CheckedMarkMoved(CheckmarkScroll->NormalizedPosition());
}

void SettingsCheckmarkView::CheckedMarkMoved(Vec2 position) {
    const bool isOn = position.x < 0.5f;
    // `std::exchange` stores the new position and returns the last one. Going from 0.4 to 0.405
    // counts as still, and the knob is then pushed towards 0.
    const bool isStill = std::abs(position.x - std::exchange(_lastPosition, position.x)) < StillDistance;
    if (isStill && position.x > 0 && position.x < 1) {
        CheckmarkScroll->SetVelocity({isOn ? AutoScrollVelocity : -AutoScrollVelocity, 0});
    }

    const SpriteRef& look = isOn ? CheckedImage : UncheckedImage;
    if (Background->GetSprite() == look) return;
    Background->SetSprite(look);
    OnCheckmarkStateChangedSignal.Dispatch(*this, isOn);
}

}  // namespace tarvello
