/*
 * Once the dialog action throwBook has run, Frame waits for the player to leave, then swaps the
 * two containers and destroys her. The saved ThrownBook value lets FirstFrame put her animation
 * into its later state on another visit.
 */
#include "game/companions/joxxi/StudentFoxBookThrow.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/core/scene/SceneCamera.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/conditions/DisableContainer.h"

void StudentFoxBookThrow::FirstFrame() {
    Base::FirstFrame();
    if (GetCharacterInt("ThrownBook") == 1) GetNpcAnimator()->SetTrigger("dieInside");
}

NextPoint StudentFoxBookThrow::GetNextPoint(const std::string&) {
    // The flag falls in the callback of the point, and from then on a talk gives one of her random
    // noises.
    if (playDialogOnce) return {"throwBook1", [this] { playDialogOnce = false; }};
    return {GetRandomDistressNoiseKey()};
}

void StudentFoxBookThrow::PerformCustomAction(const std::string& anAction) {
    Base::PerformCustomAction(anAction);
    if (anAction != "throwBook") return;
    SetCharacterInt("ThrownBook", 1);
    SaveManager::SetInt("JoxxiBookScene", 1);
    Story::townCliffGateOpen = true;
    openGateOnPlayerLeave = true;
}

// An unset area proves nothing, so with both unset he doesn't count as gone and she stays.
bool StudentFoxBookThrow::HasPlayerLeft() const { return (nearNpcArea && !nearNpcArea->IsPlayerInArea()) || (insideArea && insideArea->IsPlayerInArea()); }

void StudentFoxBookThrow::Frame() {
    Base::Frame();
    if (!openGateOnPlayerLeave || !HasPlayerLeft()) return;
    // He sees neither her go nor the gate open.
    if (SceneCamera::IsPointInCamera(Position()) || SceneCamera::IsPointInCamera(openGateContainer->Position())) return;
    closedGateContainer->EnableChildren();
    openGateContainer->DisableChildren();
    object->Destroy();
}

REGISTER_COMPONENT(StudentFoxBookThrow, FIELDS(closedGateContainer, openGateContainer, nearNpcArea, insideArea, openGateOnPlayerLeave))
