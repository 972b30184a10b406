#pragma once

#include <string>

/// Knows in which state an animator on its object or below begins.
class IInitialAnimStateController {
public:
    virtual ~IInitialAnimStateController() = default;

    /// Empty: the animator's own.
    virtual std::string GetInitialAnimState() = 0;
};
