#pragma once

#include <cstddef>

/// Memory for many things of few sizes. Things of one size lie side by side, which makes walking them fast, and a freed
/// place is used again first. With address checking on, every thing has memory of its own, so that misuse is found.
class Pool {
public:
    static void* Take(size_t size);
    static void Give(void* memory, size_t size);
};
