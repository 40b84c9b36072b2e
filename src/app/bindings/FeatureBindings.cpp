#include "app/bindings/Bindings.h"

namespace tarvello {

void BindFeatures(TarvelloGameContext&) {}

}  // namespace tarvello
