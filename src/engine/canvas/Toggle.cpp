/*
 * SetOn raises `changed` only on a real change; the mark catches up in the next Arrange.
 */
#include "engine/canvas/Toggle.h"

#include "engine/canvas/CanvasElement.h"
#include "engine/data/Register.h"

void Toggle::SetOn(bool value) {
    if (value == isOn) return;
    isOn = value;
    changed.Raise(value);
}

void Toggle::Arrange() {
    Base::Arrange();
    if (mark) mark->SetEnabled(isOn);
}

REGISTER_COMPONENT(Toggle, FIELDS(mark, changed, isOn), OPERATIONS(SetOn))
