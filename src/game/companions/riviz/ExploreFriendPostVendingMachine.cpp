/*
 * Opens the talk with the freed Riviz, with another line if joxxiMachine is Broken, and unlocks
 * the achievement for freeing her.
 */
#include "game/companions/riviz/ExploreFriendPostVendingMachine.h"

#include "engine/data/Register.h"
#include "game/characters/npc/SceneCapableDialog.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"

void ExploreFriendPostVendingMachine::AuthoringDefaults() {
    Base::AuthoringDefaults();
    sceneKey = "PostVendingMachine";
    startingDialogKey = "PostVendingMachine1";
    trigger = Trigger::OnInteract;
    sequentialSceneDialogKeys = true;
    endSceneOnDialogEnd = false;
}

void ExploreFriendPostVendingMachine::FirstFrame() {
    Base::FirstFrame();
    // Unlocked as soon as this scene has its first frame, whether or not the player talks to her.
    AchievementController::UnlockAchievement(AchievementController::SaveRivizFromVending);
}

void ExploreFriendPostVendingMachine::SayDialogOnSceneStart(bool) {
    if (Story::joxxiMachine == JoxxiMachine::Broken) {
        GetNPC()->SayDialog("PostVendingMachine1JoxxiTrail");
        // The usual opening is marked as said and made the current key, so the talk stands as if
        // it had begun there and not with the Joxxi line.
        npc->SetSaidDialogLine(startingDialogKey);
        npc->SetCurrentDialogKey(startingDialogKey);
    } else {
        SayDialog(startingDialogKey);
    }
    PauseController::SetCherub("Riviz");
    PauseController::ResetCherubLater(180);
}

REGISTER_COMPONENT(ExploreFriendPostVendingMachine)
