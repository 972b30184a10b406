#pragma once

#include "game/companions/joxxi/StudentFox.h"

class DisableContainer;
class PlayerAreaCheck;

/// Joxxi, stuck in the town's gate to the cliffs, throws a book at its latch. Once the player sees neither her nor the gate, it's
/// open and she is gone.
class StudentFoxBookThrow : public StudentFox {
    COMPONENT(StudentFoxBookThrow, StudentFox)
public:
    /// Switched on when she has gone: the gate as it stands open.
    Ref<DisableContainer> closedGateContainer;
    /// Switched off then: what has barred the way.
    Ref<DisableContainer> openGateContainer;
    // The player has walked off when he isn't in `nearNpcArea`, or when he is in `insideArea`. Either may be unset.
    Ref<PlayerAreaCheck> nearNpcArea;
    Ref<PlayerAreaCheck> insideArea;
    bool openGateOnPlayerLeave = false;
    bool playDialogOnce = true;

    NextPoint GetNextPoint(const std::string& point) override;
    void PerformCustomAction(const std::string& anAction) override;

    void FirstFrame() override;
    void Frame() override;

private:
    bool HasPlayerLeft() const;
};
