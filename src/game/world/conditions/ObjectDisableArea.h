#pragma once

#include <vector>

#include "engine/core/Component.h"

/// Switches objects on or off when the player enters its trigger area, and when he leaves.
class ObjectDisableArea : public Component {
    COMPONENT(ObjectDisableArea, Component)
public:
    enum class Command { Enable, Disable, DoNothing };

    std::vector<Ref<Object>> objects;
    Command onEnterArea = Command::Enable;
    Command onExitArea = Command::DoNothing;

    void EnableObjects(bool enable);

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    void Perform(Command command);
};
