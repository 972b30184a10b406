#pragma once

#include "engine/core/Component.h"
#include "engine/core/ComponentType.h"
#include "engine/core/Event.h"

/// Makes the engine's call to a component: an exception ends that call alone, and the log tells whose it was.
template <class Action>
void Guarded(const Component& component, const char* call, Action action) {
    try {
        action();
    } catch (...) {
        ReportException(component.Type().GetName().Text() + "." + call + " of " + component.Describe());
    }
}
