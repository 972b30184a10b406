#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class Animator;
class AudioClip;
class Flashback2Controller;
class NPC;
class TextBubble;

/// A few words of the dream, where the player walks into them.
class Flashback2TextSequence : public Component {
    COMPONENT(Flashback2TextSequence, Component)
public:
    bool once = true;
    std::string dialogKey = "description.flashback2Sequence.";
    float duration = 3;
    Ref<Flashback2Controller> flashback2Controller;
    /// What he has passed isn't said any more.
    std::vector<Ref<Flashback2TextSequence>> disableSequence;

    void DisableSequence() { once = false; }

    void TriggerEnter(Ref<Collider> other) override;
};

/// The end of that road: a machine asks somebody to stay, and he goes.
class Flashback2Controller : public Component {
    COMPONENT(Flashback2Controller, Component)
public:
    Ref<Animator> yuAnimator;
    Ref<AudioClip> yuSound;
    Ref<NPC> sadMachine;
    /// Short, or a whole key.
    std::string sadMachineTextKey = "npc.SadMachine.dialogPoint.flashback2EndDialog";
    // Seconds.
    float waitToMoveYu = 3;
    float waitWakeUp = 0.5f;
    bool once = true;
    Ref<TextBubble> currentSequenceBubble;

    void CloseCurrentBubble();
    void SetCurrentAsynchBubble(Ref<TextBubble> aBubble) { currentSequenceBubble = aBubble; }

    void TriggerEnter(Ref<Collider> other) override;

private:
    Routine End();
    void SaySadMachineLine();
};
