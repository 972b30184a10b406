#include "game/core/entities/Claims.h"

#include <utility>

Claims::Claims(std::function<void()> aChanged) : changed(std::move(aChanged)) {}

void Claims::Set(Component* who, bool wants) {
    if (!who) {
        if (std::exchange(isShared, wants) != wants) changed();
        return;
    }
    const auto held = holders.find(who);
    if (wants == (held != holders.end())) return;
    if (!wants) return held->second.End();
    // One who is off ends his claim in this call.
    who->Begin(holders[who], [this, key = Ref(who)] {
        holders.erase(key);
        changed();
    });
    changed();
}
