#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class Animator;
class AudioClip;
class NPC;

/// The area at the beginning of the third nightmare, from where Alice rides along on the player's back.
class Flashback3Intro : public Component {
    COMPONENT(Flashback3Intro, Component)
public:
    bool once = true;
    Ref<NPC> aliceNpc;

    void TriggerEnter(Ref<Collider> other) override;
};

/// The area at the end of the third nightmare: the machines that wait there turn round, Alice is gone, and the player wakes.
class Flashback3End : public Component {
    COMPONENT(Flashback3End, Component)
public:
    // Seconds: before the words, from them until the machines turn, and from there until the player wakes.
    float startWait = 2;
    float postDialogWait = 2;
    float sadMachineDuration = 1.5f;
    std::string descriptionTextKey = "description.flashback4End";
    std::vector<Ref<Animator>> sadMachineAnimators;
    Ref<AudioClip> sadMachineSound;
    Ref<NPC> aliceNpc;
    /// The words are shown over this, and so don't hide of whom they tell.
    Ref<Object> overAlice;
    bool once = true;

    void TriggerEnter(Ref<Collider> other) override;

private:
    Routine End();
};
