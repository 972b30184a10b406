#pragma once

#include <cstdint>
#include <vector>

/// Adds to a list whose members know their place in it, so that each can leave at once. Leaving changes the order.
template <class T>
void AddTo(std::vector<T*>& list, uint32_t T::*place, T& item) {
    item.*place = static_cast<uint32_t>(list.size());
    list.push_back(&item);
}

template <class T>
void RemoveFrom(std::vector<T*>& list, uint32_t T::*place, const T& item) {
    list[item.*place] = list.back();
    list.back()->*place = item.*place;
    list.pop_back();
}
