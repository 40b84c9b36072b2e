#include "app/bindings/Bindings.h"

namespace tarvello {

void BindRoads(TarvelloGameContext&) {}

}  // namespace tarvello
