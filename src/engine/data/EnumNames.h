#pragma once

#include <array>
#include <string>
#include <utility>
#include <vector>

template <auto value>
constexpr std::string_view EnumValueName() {
    // The compiler writes a known value as "... value = Direction::Left]" and an unknown one as a number in brackets.
    constexpr std::string_view text = __PRETTY_FUNCTION__;
    constexpr size_t from = text.find("value = ") + 8;
    constexpr std::string_view name = text.substr(from, text.find_first_of(";]", from) - from);
    if constexpr (name.front() == '(') return {};
    constexpr size_t colon = name.rfind(':');
    return colon == std::string_view::npos ? name : name.substr(colon + 1);
}

/// The names of the values 0 to 63 of an enum, empty where there is none, so that data can use them.
template <class T>
const std::vector<std::string>& EnumNames() {
    static const std::vector<std::string> names = []<size_t... numbers>(std::index_sequence<numbers...>) {
        return std::vector<std::string>{std::string(EnumValueName<static_cast<T>(numbers)>())...};
    }
    (std::make_index_sequence<64>());
    return names;
}
