#pragma once

#include "engine/core/Ref.h"

class WindTrigger;

/// Base of whatever wants to be told when a gust, a WindTrigger, reaches it and leaves it.
class IWindInteractive {
public:
    virtual ~IWindInteractive() = default;
    virtual void RegisterWindTrigger(Ref<WindTrigger> aTrigger) = 0;
    virtual void UnregisterWindTrigger(Ref<WindTrigger> aTrigger) = 0;
};
