#pragma once

#include <string>

#include "engine/core/Component.h"

class InputActions;
class Label;

/// Shows a key or button of an action, and takes another one for it when it is pressed.
class RebindButton : public Component {
    COMPONENT(RebindButton, Component)
public:
    Ref<InputActions> actions;
    std::string action;
    /// As the game comes: "keyboard/space".
    std::string path;
    Ref<Label> label;

    void Listen();
    void Refresh();

    void FirstFrame() override { Refresh(); }
    void Disabled() override;

private:
    int Binding() const;
    void StopListening(bool hasChanged);
    /// A key does one thing only: whoever had it gets the one that is free now.
    void GiveAway(const std::string& oldPath) const;

    bool isListening = false;
    std::string previousPath;
};
