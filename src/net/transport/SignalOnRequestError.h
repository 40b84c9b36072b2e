#pragma once

#include "net/transport/RequestData.h"

namespace tarvello {

/// A request has failed, and its popup is about to show.
struct SignalOnRequestError : Signal<const ErrorData&> {};

}  // namespace tarvello
