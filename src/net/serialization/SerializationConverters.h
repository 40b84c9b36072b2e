#pragma once

#include "platform/json/ReadContext.h"

namespace tarvello {

class Injector;

/// The reading that takes the game's objects from the injector: a shared one is filled in place, and a map object, a
/// condition or an award is of the class that is bound to its kind.
ReadContext CreateReadingSettings(Injector& binder);

}  // namespace tarvello
