#pragma once

#include "engine/core/Ref.h"

class WindTrigger;

/// Whatever wants to know of the wind that passes it.
class IWindInteractive {
public:
    virtual ~IWindInteractive() = default;
    virtual void RegisterWindTrigger(Ref<WindTrigger> aTrigger) = 0;
    virtual void UnregisterWindTrigger(Ref<WindTrigger> aTrigger) = 0;
};
