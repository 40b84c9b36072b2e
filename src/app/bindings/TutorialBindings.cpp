#include "app/bindings/Bindings.h"

namespace tarvello {

void BindTutorial(TarvelloGameContext&) {}

}  // namespace tarvello
