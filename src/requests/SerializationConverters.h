#pragma once

#include "platform/json/ReadContext.h"

namespace tarvello {

class Injector;

/// Makes a reading take the game's objects from the injector: a shared one is filled in place, and a map object, a
/// condition or an award is of the class that is bound to its kind. The converters keep a reference to `settings`.
void CollectConverters(ReadContext& settings, Injector& binder);

}  // namespace tarvello
