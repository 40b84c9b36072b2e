#pragma once

#include "sounds/Instrument.h"

namespace tarvello::tools {

/// Plays the sections of a `music` statement one after another.
Tape PlayMusic(const Statement& music, const Orchestra& orchestra);

}  // namespace tarvello::tools
