#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class Animator;
class AudioClip;
class Flashback2Controller;
class NPC;
class TextBubble;

/// An area in the second nightmare where a line of its story appears when the player walks in.
class Flashback2TextSequence : public Component {
    COMPONENT(Flashback2TextSequence, Component)
public:
    bool once = true;
    std::string dialogKey = "description.flashback2Sequence.";
    float duration = 3;
    Ref<Flashback2Controller> flashback2Controller;
    /// Lines that won't appear any more once this one has: the player has gone another way.
    std::vector<Ref<Flashback2TextSequence>> disableSequence;

    void DisableSequence() { once = false; }

    void TriggerEnter(Ref<Collider> other) override;
};

/// The area at the end of the second nightmare. The player sees himself, as Yu, leave the sad machine that asks him to stay; then
/// he wakes.
class Flashback2Controller : public Component {
    COMPONENT(Flashback2Controller, Component)
public:
    /// Yu, who looks like the player.
    Ref<Animator> yuAnimator;
    Ref<AudioClip> yuSound;
    Ref<NPC> sadMachine;
    /// A dialog point of the sad machine, or the whole key of a text.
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
