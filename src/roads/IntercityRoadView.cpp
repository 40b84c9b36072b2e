#include "roads/IntercityRoadView.h"

#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(IntercityRoadView);

}  // namespace tarvello
