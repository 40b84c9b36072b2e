#include "platform/engine/Heap.h"

#include <malloc.h>

namespace tarvello {

void KeepHeapSmall() {
#ifdef M_ARENA_MAX
    mallopt(M_ARENA_MAX, 1);

    // What large pictures took goes back to the system at once. Setting either of these fixes both.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_TRIM_THRESHOLD, 4 << 20);
#endif
}

}  // namespace tarvello
