#include "app/bindings/Bindings.h"

namespace tarvello {

void BindMapView(TarvelloGameContext&) {}

}  // namespace tarvello
