/*
 * Hands out memory from free lists, one for each multiple of 16 bytes up to 1024, and passes
 * larger requests to operator new. An empty list is refilled from a new 64 KiB block, and blocks
 * are never given back.
 */
#include "engine/core/Pool.h"

#include <new>

namespace {

constexpr size_t Step = 16;
constexpr size_t LargestPooled = 1024;
constexpr size_t BlockSize = 64 * 1024;

struct Free {
    Free* next;
};
Free* freePlaces[LargestPooled / Step + 1];

// For index 3 a place has 48 bytes, so a block yields 1365 places and 16 bytes stay unused.
[[maybe_unused]] void AddBlock(size_t index) {
    const size_t size = index * Step;
    char* const block = static_cast<char*>(::operator new(BlockSize));
    // From the back, so that places are handed out in the order they lie in.
    for (size_t i = BlockSize / size; i-- > 0;) freePlaces[index] = new (block + i * size) Free{freePlaces[index]};
}
}

#ifdef __SANITIZE_ADDRESS__

void* Pool::Take(size_t size) { return ::operator new(size); }
void Pool::Give(void* memory, size_t) { ::operator delete(memory); }

#else

void* Pool::Take(size_t size) {
    if (size > LargestPooled) return ::operator new(size);
    // Rounds up to whole steps: 40 bytes give index 3.
    const size_t index = (size + Step - 1) / Step;
    if (!freePlaces[index]) AddBlock(index);
    Free* const place = freePlaces[index];
    freePlaces[index] = place->next;
    return place;
}

// The size must be the one given to Take, as it alone picks the list.
void Pool::Give(void* memory, size_t size) {
    if (size > LargestPooled) return ::operator delete(memory);
    const size_t index = (size + Step - 1) / Step;
    freePlaces[index] = new (memory) Free{freePlaces[index]};
}

#endif
