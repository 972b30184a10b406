#pragma once

#include "game/characters/npc/NPC.h"

/// A crow by the wayside that says one thing when it notices the player, and is gone when he comes back.
class DialogCrow : public NPC {
    COMPONENT(DialogCrow, NPC)
public:
    /// Seconds.
    float waitToStartDialog = 1;
    /// Empty: it doesn't speak first.
    std::string dialogKey;
    // What it remembers afterwards, if anything.
    std::string postTalkSetCharacterIntKey;
    int postTalkSetCharacterIntValue = 0;
    bool waitingToDialog = false;
    bool saidDialog = false;
    /// It goes on once the player has had time to look where it points.
    bool waitingForLook = false;
    bool interactiveAtStart = false;

    void FinishWaitForLook();

    std::string GetCharacterName() override { return "Crow"; }
    void OnNoticePlayer() override;
    /// It greets nobody to whom it is about to speak.
    void PerformNoticeDialog() override;
    void OnLoosePlayer() override { lookWait.Stop(); }
    void PerformCustomAction(const std::string& anAction) override;
    void OnDialogCompletion() override;
    void Enabled() override;
    void Disabled() override;

private:
    Routine dialogWait;
    Routine lookWait;

    void Speak();
    void WaitForLook();
    /// Not before others have finished, either.
    void GoOn();
};
