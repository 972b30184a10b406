#pragma once

#include "game/companions/riviz/ExploreFriend.h"

/// Riviz on her way ahead of the player: she looks back, waves and calls when he falls behind.
class ExploreFriendLead : public ExploreFriend {
    COMPONENT(ExploreFriendLead, ExploreFriend)
public:
    /// A point with numbered calls, said one after the other and then anew.
    std::string lookBackDialogKey;
    int lookBackDialogIndex = 1;
    bool isStopLeadingPlayer = false;
    Routine stopLeadingCoroutine;

    void StopLeading();
    void SayLookBackDialog();

    void Disabled() override;
    void OnWaitForPlayer() override;
    void OnResumeLeadPlayer() override;

private:
    Routine LookBack();
    std::string LookBackLine();
    bool IsStrangerWithPlayer();
};
