#pragma once

#include "game/companions/joxxi/StudentFox.h"

class DisableContainer;
class PlayerAreaCheck;

/// Joxxi, stuck where she can be seen. She throws a book, and what it has opened shows once nobody looks.
class StudentFoxBookThrow : public StudentFox {
    COMPONENT(StudentFoxBookThrow, StudentFox)
public:
    /// Switched on when she has gone.
    Ref<DisableContainer> closedGateContainer;
    /// Switched off then: what has barred the way.
    Ref<DisableContainer> openGateContainer;
    // He has left when he isn't near her, or when he is inside. Either may be unset.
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
