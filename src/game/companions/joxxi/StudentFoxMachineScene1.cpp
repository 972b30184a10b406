/*
 * Asks the player about the machine and loops on a refusal until he gives in. The first question
 * marks the machine as Shown whatever the answer; a yes, there or in the loop, also sets
 * joxxiMachineSaidYes.
 */
#include "game/companions/joxxi/StudentFoxMachineScene1.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/save/StoryValues.h"

void StudentFoxMachineScene1::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneKey = "JoxxiCaveScene1";
    startingDialogKey = "machineCaveInside1";
}

void StudentFoxMachineScene1::InitializeScene() {
    // Who has declined and comes again has seen it: she only asks.
    if (npc->HasSaidDialogLine("machineCaveInsideBad")) startingDialogKey = "machineCaveInsideBadLoop";
}

NextPoint StudentFoxMachineScene1::GetNextPoint(const std::string& point) {
    const int answer = GetNPC()->GetCharacterOptionResult(point);
    if (point == "machineCaveInside1") {
        // Only option 1 refuses. Any other result gets the good line, but the yes is stored for
        // option 0 alone.
        return {answer == 1 ? "machineCaveInsideBad" : "machineCaveInsideGood", [answer] {
                    Story::joxxiMachine = JoxxiMachine::Shown;
                    if (answer == 0) Story::joxxiMachineSaidYes = true;
                }};
    }
    if (point == "machineCaveInsideBad" || point == "machineCaveInsideBadAgain") return {"machineCaveInsideBadLoop"};
    if (point == "machineCaveInsideBadLoop") {
        if (answer == 1) return {"machineCaveInsideBadAgain"};
        // Shown isn't set again, since the loop is reached through the first question.
        return {"machineCaveInsideGood", [answer] {
                    if (answer == 0) Story::joxxiMachineSaidYes = true;
                }};
    }
    return {};
}

REGISTER_COMPONENT(StudentFoxMachineScene1)
