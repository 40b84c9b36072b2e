/*
 * Registers the toll gate's view as a component; its behaviour is inherited.
 */
#include "roads/IntercityRoadView.h"

namespace tarvello {

REGISTER_COMPONENTS(IntercityRoadView);

}  // namespace tarvello
