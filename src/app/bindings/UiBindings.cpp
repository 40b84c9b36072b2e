#include "app/bindings/Bindings.h"

namespace tarvello {

void BindUi(TarvelloGameContext&) {}

}  // namespace tarvello
