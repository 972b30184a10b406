#pragma once

#include <string>

#include "engine/core/Component.h"

class InputActions;
class Label;

/// Shows a key or button of an action in the settings. When the player presses it, the next key or button he presses takes that one's place.
class RebindButton : public Component {
    COMPONENT(RebindButton, Component)
public:
    Ref<InputActions> actions;
    std::string action;
    /// The key or button as the game comes: "keyboard/space".
    std::string path;
    Ref<Label> label;

    void Listen();
    void Refresh();

    void FirstFrame() override { Refresh(); }
    void Disabled() override;

private:
    int Binding() const;
    void StopListening(bool hasChanged);
    /// Gives the key that is free now to the action that had the new one: a key does one thing only.
    void GiveAway(const std::string& oldPath) const;

    bool isListening = false;
    std::string previousPath;
};
