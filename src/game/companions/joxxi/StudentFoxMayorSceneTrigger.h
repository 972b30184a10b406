#pragma once

#include "engine/core/Component.h"

class DisableContainer;
class NPC;

/// When the player enters this area, the town's square is cleared, and those who will elect a mayor come to stand there.
class StudentFoxMayorSceneTrigger : public Component {
    COMPONENT(StudentFoxMayorSceneTrigger, Component)
public:
    /// Those who stay as they are when all others are switched off.
    std::vector<Ref<NPC>> dontDisableNPCs;
    /// Holds those who vote.
    Ref<DisableContainer> sceneContainer;

    void TriggerEnter(Ref<Collider> other) override;
};
