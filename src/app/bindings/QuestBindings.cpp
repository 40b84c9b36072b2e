#include "app/bindings/Bindings.h"

namespace tarvello {

void BindQuests(TarvelloGameContext&) {}

}  // namespace tarvello
