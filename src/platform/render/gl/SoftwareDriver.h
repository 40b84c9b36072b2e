#pragma once

namespace tarvello {

/// Whether Mesa paints without a graphics card, which makes some savings worth their while.
bool PaintsInSoftware();

}  // namespace tarvello
