#include "app/bindings/Bindings.h"

namespace tarvello {

void BindHud(TarvelloGameContext&) {}

}  // namespace tarvello
