#pragma once

#include <functional>
#include <type_traits>
#include <unordered_map>
#include <utility>

/// Gives values the content they had at program start back when the engine stops, so that the next run in the same
/// process, such as the next test, starts like a fresh program. Static values of the game say so by their type:
///
///     static inline RunValue<int> money{0};          // begins anew with each run
///     static inline SceneValue<bool> isPaused{false};  // and this one with each scene as well
///
/// For values whose type can't tell it there is a list, behind them in their source file:
///
///     static const StartValues startValues(templates, ...);
class StartValues {
public:
    template <class... Values>
    explicit StartValues(Values&... values) {
        (OfRun().emplace(&values, [&values, start = values] { values = start; }), ...);
    }

protected:
    /// By the value's address.
    using Restorers = std::unordered_map<const void*, std::function<void()>>;
    static Restorers& OfRun();
    /// Between the end of one scene and the first object of the next.
    static Restorers& OfScene();

    StartValues() = default;

private:
    friend class Engine;
    friend class Scenes;
    template <class T, bool isOfScene>
    friend class StartingValue;
    static void Restore(const Restorers& restorers);
};

/// The same list for what begins anew with each scene.
class SceneValues : public StartValues {
public:
    template <class... Values>
    explicit SceneValues(Values&... values) {
        (OfScene().emplace(&values, [&values, start = values] { values = start; }), ...);
    }
};

/// A number or the like. Used as if it were one.
template <class T>
class PlainValue {
public:
    PlainValue() = default;
    explicit PlainValue(T aValue) : value(aValue) {}
    operator T&() { return value; }
    operator const T&() const { return value; }

private:
    T value{};
};

template <class T, bool isOfScene>
class StartingValue : public std::conditional_t<std::is_class_v<T>, T, PlainValue<T>> {
    using Base = std::conditional_t<std::is_class_v<T>, T, PlainValue<T>>;

public:
    StartingValue() { Remember(); }
    template <class... Start>
    requires(sizeof...(Start) > 0) explicit StartingValue(Start&&... start) : Base(std::forward<Start>(start)...) { Remember(); }
    /// One made in passing, as by std::exchange, is forgotten again.
    ~StartingValue() {
        if (isRemembered) Restorers().erase(this);
    }
    /// A copy is a value like any other: nothing gives it its start back.
    StartingValue(const StartingValue& other) : Base(static_cast<const Base&>(other)) {}
    StartingValue(StartingValue& other) : Base(static_cast<const Base&>(other)) {}
    StartingValue& operator=(const StartingValue& other) {
        static_cast<Base&>(*this) = static_cast<const Base&>(other);
        return *this;
    }
    StartingValue& operator=(const T& value) {
        static_cast<Base&>(*this) = Base(value);
        return *this;
    }

private:
    static StartValues::Restorers& Restorers() { return isOfScene ? StartValues::OfScene() : StartValues::OfRun(); }
    void Remember() {
        isRemembered = true;
        Restorers().emplace(this, [this, first = Base(static_cast<const Base&>(*this))] { static_cast<Base&>(*this) = first; });
    }

    bool isRemembered = false;
};

template <class T>
using RunValue = StartingValue<T, false>;
template <class T>
using SceneValue = StartingValue<T, true>;
