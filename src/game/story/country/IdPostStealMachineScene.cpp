/*
 * Opens with one of two lines, depending on whether the player has seen Id, and leads both into
 * the same second line and then a repeating one. On the dialog's "faceCrow" action, the player and
 * Riviz, if she is the partner, turn to the speaker. The scene's end gives the player control
 * again.
 */
#include "game/story/country/IdPostStealMachineScene.h"

#include "engine/data/Register.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/save/StoryValues.h"

void IdPostStealMachineScene::AuthoringDefaults() {
    Base::AuthoringDefaults();
    startingDialogKey = "postIdStealMachine";
}

void IdPostStealMachineScene::SayDialogOnSceneStart(bool) {
    // If Riviz is there, what she does fills that pause.
    if (!PartnerManager::IsCurrentPartner("ExploreFriend")) DialogManager::AddPause(2.5f);
    SayDialog(Story::hasSeenId ? startingDialogKey : neverMetIdStartingKey);
}

NextPoint IdPostStealMachineScene::GetNextPoint(const std::string& point) {
    // Every point but the two openings gives the loop line, the loop line itself included, so the
    // talk never runs out.
    return {point == startingDialogKey || point == neverMetIdStartingKey ? "postIdStealMachineTwo" : "postIdStealMachineLoop"};
}

void IdPostStealMachineScene::PerformCustomAction(const std::string& anAction) {
    // The turning is handed to the dialog manager as a trigger, not done on the spot.
    if (anAction == "faceCrow") DialogManager::AddActionTrigger({this, &IdPostStealMachineScene::AllFaceCrow});
}

void IdPostStealMachineScene::AllFaceCrow() {
    ScenePlayer::playerControl->FacePosition(npc->Position());
    const Ref<NPC> riviz = PartnerManager::GetCurrentPartnerNPC("ExploreFriend");
    if (!riviz) return;
    riviz->SpawnNoticeEffect();
    riviz->FacePoint(npc->Position());
}

void IdPostStealMachineScene::EndScene() {
    // Nothing in this class takes control away; this returns what the player had lost before the
    // scene.
    ScenePlayer::EnablePlayerControl(true);
    Base::EndScene();
}

REGISTER_COMPONENT(IdPostStealMachineScene, FIELDS(neverMetIdStartingKey))
