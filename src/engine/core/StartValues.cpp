#include "engine/core/StartValues.h"

std::vector<std::function<void()>>& StartValues::Restorers() {
    static std::vector<std::function<void()>> restorers;
    return restorers;
}

void StartValues::Restore() {
    for (const auto& restore : Restorers()) restore();
}
