/*
 * Passes each listed action on to the scene's own event of that name while enabled; `this` marks
 * the listeners, so that Disabled can take them off.
 */
#include "engine/input/PlayerInput.h"

#include "engine/data/Register.h"

REGISTER_COMPONENT(PlayerInput, FIELDS(actions, events))

void PlayerInput::Enabled() {
    for (const auto& [action, event] : events) {
        actions->Happened(action).Add(this, [this](const InputContext& context) { events[context.action].Raise(context); });
    }
}

void PlayerInput::Disabled() {
    for (const auto& [action, event] : events) actions->Happened(action).RemoveAllOf(this);
}
