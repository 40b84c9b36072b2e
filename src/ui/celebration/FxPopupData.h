#pragma once

#include <string>

#include "platform/object/Signal.h"

namespace tarvello {

enum class FxPanelType { Quest, OrderDesk, Achievement };

/// The parameter with which `FxPopUpPanelView` is opened.
struct FxPopupData {
    std::string PopUpMessage;
    float AnimationTime = 0;  ///< Seconds until it closes.
    FxPanelType FxType = FxPanelType::Quest;
};

/// Nothing dispatches it.
struct StartFxPopUpAnimationSignal : Signal<const std::string&, float, FxPanelType> {};

}  // namespace tarvello
