#include "engine/core/StartValues.h"

StartValues::Restorers& StartValues::OfRun() {
    static Restorers restorers;
    return restorers;
}

StartValues::Restorers& StartValues::OfScene() {
    static Restorers restorers;
    return restorers;
}

void StartValues::Restore(const Restorers& restorers) {
    // A copy: what a value held may use others as it goes.
    for (const auto& [value, restore] : Restorers(restorers)) restore();
}
