#pragma once

#include <functional>
#include <unordered_map>

#include "engine/core/Component.h"

/// Something that is taken away for as long as anybody wants it so: the player's control, his roll, the HUD.
///
///     Claims rollTakers{[this] { dodgeEnabled = !rollTakers; }};
///     rollTakers.Set(who, true);
///
/// A claim ends when it is given up, or when its component is switched off or gone; who is off can hold nothing. Without
/// a component it is the one claim that all of the story shares, for where one takes and another gives back.
class Claims {
public:
    /// `changed` is called whenever somebody has begun or ended a claim.
    explicit Claims(std::function<void()> changed);

    void Set(Component* who, bool wants);
    operator bool() const { return isShared || !holders.empty(); }

private:
    std::function<void()> changed;
    bool isShared = false;
    std::unordered_map<Ref<Component>, TimedState> holders;
};
