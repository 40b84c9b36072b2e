#pragma once

namespace tarvello {

/// For the start of `main`. Left to itself the C library gives each thread a heap, and what the server or the parser
/// needed for one large answer would lie idle there while the game's own heap grows.
void KeepHeapSmall();

}  // namespace tarvello
