#pragma once

#include <string>

/// Knows in which state an animator on its object or below begins.
class IInitialAnimStateController {
public:
    virtual ~IInitialAnimStateController() = default;

    /// Empty: the state in which the animator begins by itself.
    virtual std::string GetInitialAnimState() = 0;
};
