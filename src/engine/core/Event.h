#pragma once

#include <algorithm>
#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Ref.h"

struct AuthoredCall;

/// Logs the exception being handled; `place` tells what was running. For use in a catch block.
void ReportException(const std::string& place);

/// An operation of some object: something to call later, to compare, and to forget once its owner is gone.
template <class... Arguments>
class Listener {
public:
    Listener() = default;
    /// A virtual operation calls the most derived one.
    template <class Owner, class Declaring, class Result>
    Listener(Owner* owner, Result (Declaring::*operation)(Arguments...)) : owner(owner), target(static_cast<Declaring*>(owner)) {
        using Operation = Result (Declaring::*)(Arguments...);
        static_assert(sizeof(Operation) <= sizeof(identity));
        std::memcpy(identity.data(), &operation, sizeof(Operation));
        call = [](const Listener& self, Arguments... arguments) {
            Operation stored;
            std::memcpy(&stored, self.identity.data(), sizeof(Operation));
            (static_cast<Declaring*>(self.target)->*stored)(arguments...);
        };
    }
    /// A function that is dropped with its owner. It equals its own copies only.
    template <class Owner, class Function>
        requires std::invocable<Function, Arguments...>
    Listener(Owner* owner, Function function) : Listener(std::function<void(Arguments...)>(std::move(function))) {
        this->owner = owner;
        isFree = false;
    }
    /// A function that nobody owns: it stays until it is removed.
    explicit Listener(std::function<void(Arguments...)> action)
        : function(std::make_shared<std::function<void(Arguments...)>>(std::move(action))), isFree(true) {
        call = [](const Listener& self, Arguments... arguments) { (*self.function)(arguments...); };
    }
    /// A call that stands in the data; `Function` makes it.
    template <class Function>
    static Listener Authored(std::shared_ptr<AuthoredCall> authored, Function) {
        Listener listener;
        listener.authored = std::move(authored);
        listener.isFree = true;
        listener.call = [](const Listener& self, Arguments... arguments) { Function()(*self.authored, arguments...); };
        return listener;
    }

    bool CanBeCalled() const { return call && (owner || isFree); }
    /// Nothing happens when it is unset or its owner is gone.
    void operator()(Arguments... arguments) const {
        if (CanBeCalled()) call(*this, arguments...);
    }
    Ref<Referable> Owner() const { return owner; }

    bool operator==(const Listener&) const = default;

private:
    template <class... Others>
    friend class Event;
    friend class Copier;

    Ref<Referable> owner;
    void* target = nullptr;
    std::array<char, 16> identity{};
    std::shared_ptr<std::function<void(Arguments...)>> function;
    std::shared_ptr<AuthoredCall> authored;
    void (*call)(const Listener&, Arguments...) = nullptr;
    bool isFree = false;
};

/// Something that others can listen to.
///
///     lamp->litEvent.Add(this, &Moth::FlyToLight);
///
/// Listeners are called in the order they were added, also on inactive objects and disabled components; those of
/// destroyed owners are dropped. A listener may do anything to the event that calls it: one added meanwhile is called
/// from the next raise on, one removed meanwhile isn't called any more.
template <class... Arguments>
class Event {
public:
    using Listener = ::Listener<Arguments...>;

    template <class Owner, class Operation>
    void Add(Owner* owner, Operation operation) {
        Add(Listener(owner, operation));
    }
    void Add(Listener listener) { listeners.push_back(std::move(listener)); }

    /// Operations only: a function equals nothing but its own copies, so none written here would be found.
    template <class Owner, class Declaring, class Result>
    void Remove(Owner* owner, Result (Declaring::*operation)(Arguments...)) {
        Remove(Listener(owner, operation));
    }
    /// Removes one that is equal.
    void Remove(const Listener& listener) {
        // Those that came one after another mostly go so, too: it's looked for on both sides of the last one that went.
        const size_t count = listeners.size();
        lastRemoved = std::min(lastRemoved, count);
        for (size_t away = 0; away <= count; ++away) {
            if (RemoveAt(lastRemoved + away, listener) || (away <= lastRemoved && RemoveAt(lastRemoved - away, listener))) break;
        }
        // One by one, closing the gaps would move all others each time.
        if (gaps > count / 2) DropMissing();
    }
    void RemoveAllOf(const Ref<Referable>& owner) {
        for (Listener& each : listeners) {
            if (each.owner == owner) each = Listener();
        }
        DropMissing();
    }
    void Clear() {
        for (Listener& each : listeners) each = Listener();
        DropMissing();
    }

    void Raise(Arguments... arguments) {
        ++raising;
        const size_t count = listeners.size();
        for (size_t i = 0; i < count; ++i) Call(Listener(listeners[i]), arguments...);
        --raising;
        DropMissing();
    }
    /// Takes all listeners out first, so that one added meanwhile stays for the next time.
    void RaiseOnce(Arguments... arguments) {
        const std::vector<Listener> taken = listeners;
        Clear();
        for (const Listener& listener : taken) Call(listener, arguments...);
    }

    bool IsEmpty() const {
        for (const Listener& each : listeners) {
            if (each.CanBeCalled()) return false;
        }
        return true;
    }

private:
    friend class Copier;

    static void Call(const Listener& listener, Arguments... arguments) {
        try {
            listener(arguments...);
        } catch (...) {
            ReportException(listener.owner ? "a listener of " + listener.owner->Describe() : "a listener");
        }
    }
    bool RemoveAt(size_t place, const Listener& listener) {
        if (place >= listeners.size() || !(listeners[place] == listener)) return false;
        listeners[place] = Listener();
        lastRemoved = place;
        ++gaps;
        return true;
    }
    void DropMissing() {
        if (raising > 0) return;
        const auto isMissing = [](const Listener& each) { return !each.CanBeCalled(); };
        lastRemoved = std::min(lastRemoved, listeners.size());
        const auto last = listeners.begin() + static_cast<std::ptrdiff_t>(lastRemoved);
        lastRemoved -= static_cast<size_t>(std::count_if(listeners.begin(), last, isMissing));
        std::erase_if(listeners, isMissing);
        gaps = 0;
    }

    std::vector<Listener> listeners;
    int raising = 0;
    size_t lastRemoved = 0;
    size_t gaps = 0;
};
