#include "engine/platform/Memory.h"

#include <cstdint>
#include <cstdlib>

#ifdef __GLIBC__
#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

void Memory::UseLargePages() {
    // What the first scene takes.
    constexpr int Room = 32 << 20;
    constexpr size_t SmallPage = 4096;
    mallopt(M_TOP_PAD, Room);

    // The heap gets this room once its first, small one is full: a few pieces are enough for that.
    const auto end = reinterpret_cast<uintptr_t>(sbrk(0));
    void* pieces[4]{};
    for (void*& each : pieces) {
        if (reinterpret_cast<uintptr_t>(sbrk(0)) == end) each = std::malloc(64 << 10);
    }
    for (void* const each : pieces) std::free(each);

    const uintptr_t begin = end / SmallPage * SmallPage;
    madvise(reinterpret_cast<void*>(begin), reinterpret_cast<uintptr_t>(sbrk(0)) - begin, MADV_HUGEPAGE);
}
#else
void Memory::UseLargePages() {}
#endif
