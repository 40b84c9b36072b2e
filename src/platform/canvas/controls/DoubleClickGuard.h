#pragma once

#include "platform/scene/Component.h"

namespace tarvello {

/// Lets the `Image` beside it cover a window that has only just opened: the second half of the double click that opened
/// it must neither close it nor accept what it asks.
class DoubleClickGuard final : public Component {
    void OnEnable() override;
};

}  // namespace tarvello
