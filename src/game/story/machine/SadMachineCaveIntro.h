#pragma once

#include "engine/core/Component.h"

class AudioClip;
class SadMachine;

/// Switches the sad machine in its cave on when the player comes. The first time its screen flickers scarily while he can't move.
class SadMachineCaveIntro : public Component {
    COMPONENT(SadMachineCaveIntro, Component)
public:
    /// Unset: the one on its object.
    Ref<SadMachine> sadMachine;
    Ref<AudioClip> flickerOnRiff;
    Ref<AudioClip> flickerOnNormalRiff;
    /// Leads the player to the middle, until he is there.
    Ref<Object> forcePlayerCenter;
    bool doOnce = true;
    bool firstTimeSeen = false;
    // Seconds: from his arrival to the flicker, and from there until he may move.
    float timeBeforeFlicker = 1;
    float timeBeforeEnableControl = 5;

    Routine SadMachineIntroCoroutine();

    void FirstFrame() override;
    void TriggerStay(Ref<Collider> other) override;
    void Disabled() override;

private:
    bool HasSeenScaryFlicker();
    void LeavePlayerAlone();
    /// Once the game is over it travels with the player, and only its voice is heard when he plays a tape.
    void SpeakFromBag();
};
