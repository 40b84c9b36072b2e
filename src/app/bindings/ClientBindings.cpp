#include "app/bindings/Bindings.h"

namespace tarvello {

void BindClientServices(TarvelloGameContext&) {}

}  // namespace tarvello
