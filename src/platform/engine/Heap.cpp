#include "platform/engine/Heap.h"

#include <malloc.h>

namespace tarvello {

void ShareOneHeapAmongThreads() {
#ifdef M_ARENA_MAX
    mallopt(M_ARENA_MAX, 1);
#endif
}

}  // namespace tarvello
