#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class Animator;
class AudioClip;
class NPC;

/// Alice rides along from here.
class Flashback3Intro : public Component {
    COMPONENT(Flashback3Intro, Component)
public:
    bool once = true;
    Ref<NPC> aliceNpc;

    void TriggerEnter(Ref<Collider> other) override;
};

/// Here the machines turn round, and she is gone.
class Flashback3End : public Component {
    COMPONENT(Flashback3End, Component)
public:
    // Seconds: before the words, from them to the machines, and until one wakes.
    float startWait = 2;
    float postDialogWait = 2;
    float sadMachineDuration = 1.5f;
    std::string descriptionTextKey = "description.flashback4End";
    std::vector<Ref<Animator>> sadMachineAnimators;
    Ref<AudioClip> sadMachineSound;
    Ref<NPC> aliceNpc;
    bool once = true;

    void TriggerEnter(Ref<Collider> other) override;

private:
    Routine End();
};
