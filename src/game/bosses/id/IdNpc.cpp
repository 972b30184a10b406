#include "game/bosses/id/IdNpc.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "game/bosses/id/IdBoss.h"
#include "game/bosses/id/IdBossArea.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/NoSlashArea.h"

void IdNpc::FirstFrame() {
    Base::FirstFrame();
    idBoss = Get<IdBoss>();
    noSlashArea = object->GetBelow<NoSlashArea>();
    // Id has no animations for walking or for his back, and nobody needs to be told in the log.
    if (GetNpcAnimator()) anim->logsMissing = false;
}

// He hovers: his picture hangs in the container that lifts him.
Ref<SpriteRenderer> IdNpc::GetMainSpriteRenderer() {
    if (!spriteRenderer && Get<IdBoss>()) spriteRenderer = Get<IdBoss>()->GetSpriteRenderer();
    return Base::GetMainSpriteRenderer();
}

void IdNpc::SetExpression(const std::string& expression) {
    if (GetNpcAnimator()) anim->CrossFade(expression);
}

void IdNpc::PerformCustomAction(const std::string& anAction) {
    if (anAction == "startBossFightOnDialogEnd" && canInteract) {
        // His last words close before he is somewhere else, or they would go along.
        DialogManager::AddPause(0.3f);
        DialogManager::AddActionTrigger({this, &IdNpc::StartIdFight});
        canInteract = false;
        // Whoever has walked off before the fight can come back for it.
        DialogManager::AddDialogOverListener({this, [this] { canInteract = !idFightStarted; }});
    }
    Base::PerformCustomAction(anAction);
}

// ---- The fight. ----

void IdNpc::StartIdFight() {
    idFightStarted = true;
    forgetRange = 15;
    if (noSlashArea) noSlashArea->object->Destroy();
    DialogManager::CancelAllDialog();
    DisableIdArea();
    if (const Ref<Body> body = GetRigidbody()) body->kind = Body::Kind::Dynamic;
    canInteract = false;
    if (idBoss) idBoss->StartFightAfterScene();
    IncrementFightNumber();
    Story::hasSeenId = true;
    // Whoever has beaten him gets a tougher one.
    if (idBoss && GetPlayerLastFightResult() == LAST_FIGHT_PLAYER_WON) idBoss->health += 20;
    SetPlayerLastFightResult(LAST_FIGHT_PLAYER_QUIT);
    ListenForResult();
}

void IdNpc::DisableIdArea() {
    if (const Ref<IdBossArea> area = object->GetAbove<IdBossArea>()) area->SetFightRun();
}

void IdNpc::ListenForResult() {
    const auto onDeath = [this] {
        if (idBoss && SaveManager::GetKilledBy() == idBoss->GetEnemyName()) OnKilledPlayer();
    };
    if (ScenePlayer::player) ScenePlayer::player->OnHittableDestroy({this, onDeath});
    SceneEvents::areaChangeEvent.Add(this, &IdNpc::OnPlayerRan);
}

void IdNpc::OnKilledPlayer() {
    SetPlayerLastFightResult(LAST_FIGHT_PLAYER_DIED);
    IncrementPlayerDeathCount();
    // His words would hop about with him.
    idBoss->StandStill();
    // He hovers as high as he is tall.
    idBoss->FallBack(2.4f);
    SetExpression("happy");
    if (GetFightNumber() == 1) SayDialogAsynchSequence("firstFightWin");
}

void IdNpc::OnPlayerRan() {
    if (idFightStarted) SetPlayerLastFightResult(LAST_FIGHT_PLAYER_RAN);
}

void IdNpc::OnLoosePlayer() {
    Base::OnLoosePlayer();
    LetPlaceSound();
}

// Id's talk has silenced the music of the place: it may play again.
void IdNpc::LetPlaceSound() {
    if (idBoss && !idFightStarted) idBoss->EnableMusicTriggerAreas(true);
}

void IdNpc::Disabled() {
    Base::Disabled();
    if (!idFightStarted) return LetPlaceSound();
    // The player has left the place, by whichever way, while they fought.
    const bool hasRun = ScenePlayer::player && (!GameController::IsLeaving() || GameController::wayOut == GameController::WayOut::Warp);
    if (hasRun && GetPlayerLastFightResult() == LAST_FIGHT_PLAYER_QUIT) {
        OnPlayerRan();
        if (!GameController::IsLeaving()) CallAfterPlayer();
    }
    object->Destroy();
}

// He is gone from here, so the words come from his crown.
void IdNpc::CallAfterPlayer() {
    if (!idBoss || !idBoss->enableOnDefeat) return;
    idBoss->LeaveCrown();
    const std::string line = GetFullCharacterDialogKey("playerRuns") + ".1";
    DialogManager::AddAsynchTextBubble(line, idBoss->enableOnDefeat, GetAsynchTextDurationRaw(line), textSoundEffect);
}

// ---- What he remembers. ----

int IdNpc::GetIdFightResult(const std::string& aFightKey) { return SaveManager::GetInt(FightKey(aFightKey), NO_FIGHT); }

void IdNpc::SetPlayerLastFightResult(int playerEndState) {
    SetCharacterInt(PLAYER_LAST_FIGHT_KEY, playerEndState);
    SaveManager::SetInt(FightKey(idFightKey), playerEndState);
}

int IdNpc::GetFightNumber() { return std::max(0, GetCharacterInt(FIGHT_NUMBER_KEY)); }
void IdNpc::IncrementFightNumber() { SetCharacterInt(FIGHT_NUMBER_KEY, SumWithinRange(GetFightNumber(), 1)); }
int IdNpc::GetPlayerDeathCount() { return std::max(0, GetCharacterInt(PLAYER_DEATH_COUNT_KEY)); }
void IdNpc::IncrementPlayerDeathCount() { SetCharacterInt(PLAYER_DEATH_COUNT_KEY, SumWithinRange(GetPlayerDeathCount(), 1)); }

REGISTER_COMPONENT(IdNpc, FIELDS(idFightKey), OPERATIONS(StartIdFight))
