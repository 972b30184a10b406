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
    for (const auto& restore : restorers) restore();
}
