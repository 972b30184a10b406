/*
 * Lets Riviz open the bridge chat with a line about Joxxi if one fits the story, and otherwise
 * with the usual start. The state of Joxxi's machine decides which line fits, and lines already
 * said are passed over.
 */
#include "game/companions/riviz/ExploreFriendBridgeScene2.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/characters/party/PartnerManager.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

std::string ExploreFriendBridgeScene2::FindFoxPoint() {
    if (!GetNPC()) return "";
    if (Story::joxxiMachine == JoxxiMachine::Broken && !npc->HasSaidDialogLine("SecondBridgeSceneJoxxiTrail")) return "SecondBridgeSceneJoxxiTrail";
    const bool isHere = Story::joxxiMachine == JoxxiMachine::JoxxiJoined && PartnerManager::IsCurrentPartner("StudentFox");
    return isHere && !npc->HasSaidDialogLine("SecondBridgeSceneJoxxiFollow") ? "SecondBridgeSceneJoxxiFollow" : "";
}

void ExploreFriendBridgeScene2::SayDialogOnSceneStart(bool isAsynch) {
    const std::string point = FindFoxPoint();
    if (point.empty()) {
        Base::SayDialogOnSceneStart(isAsynch);
    } else {
        // The usual opening counts as said although the Joxxi line takes its place. FindFoxPoint()
        // gives an empty point without a character, so npc is set here.
        npc->SetSaidDialogLine("SecondBridgeScene1");
        SayDialog(point);
    }
    PauseController::SetCherub("Riviz");
    PauseController::ResetCherubLater(240);
}

void ExploreFriendBridgeScene2::EndScene() {
    // Replaces the 1 that ExploreFriendInitialBigSwordPlan::SetTalkedAbout() saves.
    SaveManager::SetInt("ExploreFriendBridgeScene2", 2);
    Base::EndScene();
}

REGISTER_COMPONENT(ExploreFriendBridgeScene2)
