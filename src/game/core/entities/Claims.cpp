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
    // If `who` is switched off, Begin() calls the end at once, which removes the claim again.
    who->Begin(holders[who], [this, key = Ref(who)] {
        holders.erase(key);
        changed();
    });
    changed();
}
