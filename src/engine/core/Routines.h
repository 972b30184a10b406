#pragma once

#include "engine/core/Routine.h"

/// Resumes routines when what they wait for has come. Only the engine uses it.
class Routines {
public:
    static void RunTimed();
    static void RunAfterPhysicsStep();
    static void RunAtFrameEnd();

private:
    static void Resume(const Ref<RoutineState>& routine);
    /// Those whose awaited routine has ended.
    static void ResumeReleased();
    template <class IsDue>
    static void ResumeDue(Wait::For what, IsDue isDue);
};
