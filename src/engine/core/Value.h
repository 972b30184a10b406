#pragma once

#include <any>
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
    requires(!std::same_as<T, Value>) Value(T value) {
        if constexpr (std::is_enum_v<T>) {
            content = static_cast<int>(value);
        } else if constexpr (std::convertible_to<T, Ref<Referable>>) {
            content = Ref<Referable>(value);
        } else if constexpr (std::convertible_to<T, const char*>) {
            content = std::string(value);
        } else if constexpr (std::is_assignable_v<Content&, T>) {
            content = std::move(value);
        } else {
            content = std::any(std::move(value));
        }
    }

    /// Other is a record that only an event sends: data can't write it.
    enum class Argument { None, Bool, Int, Float, Text, TextAndNumber, Reference, Other };
    Argument Kind() const { return static_cast<Argument>(content.index()); }
    bool IsEmpty() const { return Kind() == Argument::None; }
    /// Numbers and bools turn into one another; anything else that doesn't fit reads as zero, empty or unset.
    template <class T>
    T As() const;

private:
    using Content = std::variant<std::monostate, bool, int, float, std::string, TextAndNumber, Ref<Referable>, std::any>;
    Content content;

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
    } else if constexpr (!std::derived_from<T, ReferenceMark>) {
        const auto* other = std::get_if<std::any>(&content);
        const T* value = other ? std::any_cast<T>(other) : nullptr;
        return value ? *value : T();
    } else {
        const auto* reference = std::get_if<Ref<Referable>>(&content);
        return reference ? Cast(*reference, T()) : T();
    }
}
