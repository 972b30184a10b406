#pragma once

#include <map>

#include "engine/core/Component.h"
#include "engine/input/InputActions.h"

/// Tells the components of a scene what the player does, as the scene's data wants it:
///
///     PlayerInput:
///       actions: player
///       events:
///         Roll: [{on: ../Hero, call: StartRoll}]
class PlayerInput : public Component {
    COMPONENT(PlayerInput, Component)
public:
    Ref<InputActions> actions;
    /// By the action's name.
    std::map<std::string, Event<const InputContext&>> events;

    void Enabled() override;
    void Disabled() override;
};
