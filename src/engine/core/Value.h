#pragma once

#include <string>
#include <variant>

#include "engine/core/Ref.h"

/// An argument of an operation that is called by its name, from an animation clip or an authored event.
class Value {
public:
    struct TextAndNumber {
        std::string text;
        float number = 0;
    };

    Value() = default;
    template <class T>
        requires(!std::same_as<T, Value>)
    Value(T value) {
        if constexpr (std::is_enum_v<T>) {
            content = static_cast<int>(value);
        } else if constexpr (std::convertible_to<T, Ref<Referable>>) {
            content = Ref<Referable>(value);
        } else if constexpr (std::convertible_to<T, const char*>) {
            content = std::string(value);
        } else {
            content = std::move(value);
        }
    }

    enum class Argument { None, Bool, Int, Float, Text, TextAndNumber, Reference };
    Argument Kind() const { return static_cast<Argument>(content.index()); }
    bool IsEmpty() const { return Kind() == Argument::None; }
    /// Numbers and bools turn into one another; anything else that doesn't fit reads as zero, empty or unset.
    template <class T>
    T As() const;

private:
    std::variant<std::monostate, bool, int, float, std::string, TextAndNumber, Ref<Referable>> content;

    double Number() const;
    template <class U>
    static Ref<U> Cast(const Ref<Referable>& reference, Ref<U>) {
        return reference.template As<U>();
    }
};

template <class T>
T Value::As() const {
    if constexpr (std::is_enum_v<T>) {
        return static_cast<T>(As<int>());
    } else if constexpr (std::is_arithmetic_v<T>) {
        return static_cast<T>(Number());
    } else if constexpr (requires { typename T::value_type; } || std::same_as<T, TextAndNumber>) {
        const T* value = std::get_if<T>(&content);
        return value ? *value : T();
    } else {
        const auto* reference = std::get_if<Ref<Referable>>(&content);
        return reference ? Cast(*reference, T()) : T();
    }
}
