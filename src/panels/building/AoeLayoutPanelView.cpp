/*
 * Ties four toggles to the corners of a building's area of effect, in both directions.
 * `Initialize` turns on the toggle of the current layout, and a toggle turned on by the player
 * switches the building. `GetToggleFor` is the one mapping between the two.
 */
#include "panels/building/AoeLayoutPanelView.h"

#include "core/logging/Logging.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(EntertaimentAoeLayoutPanelView, EnergyLayoutPanelView);

void AoeLayoutPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("TopRight", _topRight)("TopLeft", _topLeft)("BottomLeft", _bottomLeft)("BottomRight", _bottomRight);
}

void AoeLayoutPanelView::OnCreate() {
    UIPanelView::OnCreate();
    using enum AoeLayout;
    for (const AoeLayout layout : {TopRight, TopLeft, BottomLeft, BottomRight}) {
        GetToggleFor(layout)->OnValueChanged.AddListener(this, [this, layout](bool isOn) {
            // The toggle being left reports false and is ignored. Comparing the layouts keeps a
            // toggle that only displays the current one from requesting a switch.
            if (isOn && Building && Building->AoeLayoutType != layout) Building->SwitchAoeLayout(layout);
        });
    }
}

void AoeLayoutPanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    // Set before the toggle below, so that the listener compares with the new building and not the
    // previous one.
    Building = parameter.As<IAoeBuilding>();
    if (!Building) throw std::invalid_argument("The layout panel needs a building with an area of effect");
    // A layout that is no corner leaves the toggles as they were.
    if (Toggle* toggle = GetToggleFor(Building->AoeLayoutType)) toggle->SetOn(true);
}

Toggle* AoeLayoutPanelView::GetToggleFor(AoeLayout layout) const {
    switch (layout) {
        case AoeLayout::TopRight: return _topRight.Get();
        case AoeLayout::TopLeft: return _topLeft.Get();
        case AoeLayout::BottomLeft: return _bottomLeft.Get();
        case AoeLayout::BottomRight: return _bottomRight.Get();
        default: Logging::LogError(LoggingChannel::Ui, fmt::format("{}{}", UnexpectedLayoutText(), layout));
    }
    return nullptr;
}

}  // namespace tarvello
