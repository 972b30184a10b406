#pragma once

#include "engine/core/Component.h"

class DisableContainer;
class NPC;

/// The square is cleared, and those who vote come to stand there.
class StudentFoxMayorSceneTrigger : public Component {
    COMPONENT(StudentFoxMayorSceneTrigger, Component)
public:
    /// They stay as they are.
    std::vector<Ref<NPC>> dontDisableNPCs;
    Ref<DisableContainer> sceneContainer;

    void TriggerEnter(Ref<Collider> other) override;
};
