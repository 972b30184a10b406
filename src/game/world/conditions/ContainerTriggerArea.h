#pragma once

#include "engine/core/Component.h"

class Container;

/// Switches what is in a container on or off when the player enters its trigger area, and when he leaves.
class ContainerTriggerArea : public Component {
    COMPONENT(ContainerTriggerArea, Component)
public:
    enum class Command { Enable, Disable, DoNothing };

    Ref<Container> container;
    Command onEnterArea = Command::Enable;
    Command onExitArea = Command::DoNothing;

    void TriggerEnter(Ref<Collider> other) override;
    void TriggerLeave(Ref<Collider> other) override;

private:
    void Perform(Command command);
};
