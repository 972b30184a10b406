#pragma once

#include "game/characters/npc/NPC.h"

/// The sad machine, as somebody to talk to. Its face is a screen, and on it stands what it doesn't say aloud.
///
/// The player may carry a small one: it speaks when he holds it in his hands.
class SadMachine : public NPC {
    COMPONENT(SadMachine, NPC)
public:
    enum class Face { None, Closed, Idle, Squint };

    /// For lines that stand on the screen (".screenText").
    Ref<TextBubble> screenTextBubble;
    Ref<Object> screenTarget;
    /// Moves the machine in place of the animator on its own object.
    Ref<Animator> customAnim;
    bool screenOffAtStart = true;

    std::string GetCharacterName() override { return "SadMachine"; }
    Ref<Animator> GetNpcAnimator() override { return customAnim ? customAnim : Base::GetNpcAnimator(); }
    bool ShouldFollowThroughWarp() override { return false; }
    void ProcessDialogEffects(const std::string& aDialogKeyIndex) override;
    void AddTextBubble(const std::string& fullDialogKey) override;
    void AddOptionBubble(const std::string& fullDialogKey, const std::vector<TextOptionChoice>& choices, const Listener<int>& resultAction) override;
    using NPC::PerformAsynchDialogRaw;
    Ref<TextBubble> PerformAsynchDialogRaw(const std::string& aFullDialogKey, float duration, bool forceSay, bool cancelDialog,
                                           bool keepBubbleInCamera) override;

    void FirstFrame() override;
    void Disabled() override;

private:
    Ref<Object> GetScreenBubble() const;
    void LeaveScreen(const std::string& line);
};
