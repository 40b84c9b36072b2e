#include "app/bindings/Bindings.h"

namespace tarvello {

void BindPanels(TarvelloGameContext&) {}

}  // namespace tarvello
