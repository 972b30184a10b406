#pragma once

#include <algorithm>
#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <string_view>
#include <unordered_map>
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
    requires std::invocable<Function, Arguments...> Listener(Owner* owner, Function function)
        : Listener(std::function<void(Arguments...)>(std::move(function))) {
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
    size_t Hash() const { return owner.Hash() ^ std::hash<std::string_view>()({identity.data(), identity.size()}) ^ std::hash<const void*>()(function.get()); }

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

/// A listener that an event may have: an operation, or one that was kept. A function written here would be another one than
/// any that was added, so it doesn't fit.
template <class... Arguments>
class KnownListener {
public:
    template <class Owner, class Declaring, class Result>
    KnownListener(Owner* owner, Result (Declaring::*operation)(Arguments...)) : listener(owner, operation) {}
    KnownListener(const Listener<Arguments...>& kept) : listener(kept) {}
    KnownListener(Listener<Arguments...>&&) = delete;

private:
    template <class... Others>
    friend class Event;
    Listener<Arguments...> listener;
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

    template <class Owner, class Declaring, class Result>
    void Remove(Owner* owner, Result (Declaring::*operation)(Arguments...)) {
        Remove({owner, operation});
    }
    /// Removes one that is equal.
    void Remove(const KnownListener<Arguments...>& known) {
        const size_t place = Find(known.listener);
        if (place == listeners.size()) return;
        listeners[place] = Listener();
        // One by one, closing the gaps would move all others each time.
        if (++gaps > listeners.size() / 2) DropMissing();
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
    size_t Find(const Listener& listener) {
        constexpr size_t Few = 32;
        if (listeners.size() <= Few) return static_cast<size_t>(std::find(listeners.begin(), listeners.end(), listener) - listeners.begin());
        for (; indexed < listeners.size(); ++indexed) places.emplace(listeners[indexed].Hash(), indexed);
        const auto [first, last] = places.equal_range(listener.Hash());
        const auto found = std::find_if(first, last, [&](const auto& each) { return listeners[each.second] == listener; });
        if (found == last) return listeners.size();
        const size_t place = found->second;
        places.erase(found);
        return place;
    }
    void DropMissing() {
        if (raising > 0) return;
        gaps = 0;
        if (std::erase_if(listeners, [](const Listener& each) { return !each.CanBeCalled(); }) == 0) return;
        places.clear();
        indexed = 0;
    }

    std::vector<Listener> listeners;
    int raising = 0;
    size_t gaps = 0;
    /// Where the first `indexed` listeners stand, by their hashes. Only an event with many needs it, when one of them goes.
    std::unordered_multimap<size_t, size_t> places;
    size_t indexed = 0;
};
