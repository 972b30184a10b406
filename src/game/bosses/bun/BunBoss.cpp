/*
 * Drives a boss fight in two phases and shares the work with the axe. DetermineNextAttack() picks
 * a move; the axe carries out slams and spins and reports their end, while a swing is run by calls
 * from her animation. In phase 1 a blow makes her roll and sets isDodgeVulnerable for a short
 * time, and AxeCollide() ends the phase if the axe, able to hurt her, touches her then.
 * EndPhaseOne() leads through a flash into a scene, Kill() into peace.
 */
#include "game/bosses/bun/BunBoss.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/bosses/bun/BunBossAxe.h"
#include "game/bosses/bun/TutorialBunBossScene2.h"
#include "game/bosses/bun/TutorialBunBossSceneEnd.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/player/StepBack.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/hazards/EnemyAttackArea.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/areas/NoSlashArea.h"

void BunBoss::FirstFrame() {
    Base::FirstFrame();
    // Has to be read before a roll changes the drag, since StopDodgeRoll() puts back this value.
    if (myBody) originalDrag = myBody->drag;
    // While she fights, only blows and rolls move her.
    if (npc) npc->SetUseNpcMovement(false);
    SceneEvents::playerKilledEvent.Add(this, &BunBoss::OnPlayerKilled);
}

void BunBoss::Enabled() {
    // Without Base::Enabled() once she is beaten: she doesn't go back to where she fought.
    if (!bunDefeated) return Base::Enabled();
    if (anim) anim->CrossFade("Defeat");
}

void BunBoss::Disabled() {
    Base::Disabled();
    forceDirection = isDodgeVulnerable = false;
    if (myBody) StopDodgeRoll();
}

void BunBoss::Frame() {
    Base::Frame();
    // Comes before KeepInside(), so that the drift is held within the area as well.
    if (phase1SlowMove) SetPosition(Position() + phase1SlowMoveVector * Clock::FrameTime());
    KeepInside(stayInsideArea);
}

// ---- Attacks. ----

BunBoss::Attack BunBoss::DetermineNextAttack() {
    if (phase == 1) {
        if (std::exchange(firstAttack, false)) return {this, &BunBoss::AxeSlamAttack};
        // Of the eleven numbers from 0 to 10, four (7 to 10) bring the spin. It is forced once
        // currentSlam reaches the maximum: with 6, six counted slams in a row are followed by a
        // bounce. The opening slam above isn't counted.
        const int draw = RandomTools::RandomIntInclusive(0, 10);
        if (draw > 6 || currentSlam >= maxSlamsBeforeBounce) {
            currentSlam = 0;
            return {this, &BunBoss::AxeBounceAttack};
        }
        ++currentSlam;
        return {this, &BunBoss::AxeSlamAttack};
    }
    // Without a target the distance is 0, which is below the default minimum of 2, so she slams.
    // At 4 she swings, at 7 she slams again.
    const float distance = target ? Distance(target->Position(), Position()) : 0;
    const bool isInReach = distance > phase2SlashMinDistance && distance < phase2SlashMaxDistance;
    if (std::exchange(firstAttack, false) || isInReach) return {this, &BunBoss::AxeSlashAttack};
    return {this, &BunBoss::AxeSlamAttackFast};
}

void BunBoss::Snap() {
    anim->ResetTrigger("snap");
    anim->SetTrigger("snap");
}

void BunBoss::OrderSlam(bool fast) {
    Snap();
    axe->DoSlamAttack(fast);
}

void BunBoss::AxeBounceAttack() {
    Snap();
    axe->DoBounceAttack(bounceAttackTime);
}

// Fixes the way of the swing at its start: the target may move on, but push, clip and hit areas
// keep this direction. The target is tested before DoSlashAttack(), so that without one the axe
// isn't claimed for a swing that never comes.
void BunBoss::AxeSlashAttack() {
    // Without the swing, she chooses an attack anew after a pause, or the fight would stop here.
    if (!target || !axe->DoSlashAttack()) return Hesitate();
    npc->FacePlayer();
    slashMoveVector = (target->Position() - Position()).Normalized();
    forceDirection = true;
    currentSlash = 0;
    switch (npc->GetDirectionFromVector(slashMoveVector)) {
        case Direction::Left:
            anim->CrossFade("Phase2SlashLeft");
            currentSlashAreas = leftSlashAreas;
            break;
        case Direction::Up:
            anim->CrossFade("Phase2SlashUp");
            currentSlashAreas = upSlashAreas;
            break;
        case Direction::Right:
            anim->CrossFade("Phase2SlashRight");
            currentSlashAreas = rightSlashAreas;
            break;
        case Direction::Down:
            anim->CrossFade("Phase2SlashDown");
            currentSlashAreas = downSlashAreas;
            break;
    }
    AnnounceSlash();
}

// Warns of the blow that currentSlash points to. With two areas, the start announces area 0, the
// first hit strikes 0 and announces 1, the second strikes 1 and announces nothing, and a third
// would just shake the screen.
void BunBoss::AnnounceSlash() {
    const auto blow = static_cast<size_t>(currentSlash);
    if (blow < currentSlashAreas.size()) currentSlashAreas[blow]->Announce();
}

void BunBoss::AxeSlashMovement() { myBody->AddForce(slashMoveVector * slashAttackMoveForce); }

void BunBoss::AxeSlashHit() {
    SceneCamera::ShakeScreen(0.5f, 0.1f);
    const auto blow = static_cast<size_t>(currentSlash);
    if (blow >= currentSlashAreas.size()) return;
    currentSlashAreas[blow]->QuickEnableAttackArea();
    ++currentSlash;
    AnnounceSlash();
}

void BunBoss::AxeSlashAttackEnd() {
    // The axe is freed first, so that it doesn't refuse if her next attack follows from
    // SignalAttackEnd().
    axe->SlashAttackEnd();
    forceDirection = false;
    SignalAttackEnd();
}

void BunBoss::StopAllAttackAreas() {
    for (const auto* side : {&leftSlashAreas, &upSlashAreas, &rightSlashAreas, &downSlashAreas}) {
        for (const Ref<EnemyAttackArea>& each : *side) each->EnableAttackArea(false);
    }
}

// ---- Rolling. ----

bool BunBoss::TakeDamage(int damage) {
    if (phase != 1) return Base::TakeDamage(damage);
    // The end of the roll clears this again: by the defaults after 0.4 seconds of rolling and 0.4
    // more, so the axe has about 0.8 seconds to hit her.
    isDodgeVulnerable = true;
    DodgeRoll(true);
    SayPhase1Dialog();
    return false;
}

// Away from the player while she is in her area or has none. Outside it, or without a player, she
// rolls to the centre if there is one. With neither player nor centre the answer is straight down.
Vector2 BunBoss::GetDodgeDirection() {
    const Vector3 place = Position();
    const bool isAtHome = !naturalArea || naturalArea->Bounds().Contains(place);
    if (naturalAreaCenter && (!ScenePlayer::player || !isAtHome)) return Vector2(naturalAreaCenter->Position() - place).Normalized();
    return ScenePlayer::player ? Vector2(place - ScenePlayer::player->Position()).Normalized() : Vector2(0, -1);
}

void BunBoss::DodgeRoll(bool useCustomLayer) {
    if (!object->IsActiveInScene()) return;
    // An older roll has to go first: its timer would otherwise restore the drag and clear
    // isDodgeVulnerable in the middle of the new one.
    dodge.Stop();
    dodge = Roll(useCustomLayer);
}

Routine BunBoss::Roll(bool useCustomLayer) {
    const Vector2 way = GetDodgeDirection();
    anim->SetFloat("xSpeed", way.x);
    anim->SetFloat("ySpeed", way.y);
    anim->SetTrigger("dodge");
    AudioManager::PlaySound(dodgeSound);
    if (useCustomLayer) SetCustomPhysicalLayer(rollLayer);
    myBody->drag = dodgeDrag;
    // The old speed is wiped, so that the impulse alone decides the roll.
    myBody->velocity = {};
    myBody->AddImpulse(way * dodgeSpeed);
    co_await Seconds(dodgeTime);
    StopDodgeRoll();
    co_await Seconds(postDodgeVulnerableTime);
    isDodgeVulnerable = false;
    ClearCustomPhysicalLayer();
}

void BunBoss::StopDodgeRoll() { myBody->drag = originalDrag; }

void BunBoss::SayPhase1Dialog() {
    const auto line = static_cast<size_t>(dodgeRollNumber);
    // While another line is queued, dodgeRollNumber stays put, so a line is put off and not lost.
    // An empty entry makes for a silent roll, and once the list is used up she says no more.
    if (!npc || line >= phase1DodgeDialogs.size() || DialogManager::IsDialogQueued()) return;
    if (!phase1DodgeDialogs[line].empty()) npc->SayDialogAsynchSequence(phase1DodgeDialogs[line]);
    ++dodgeRollNumber;
}

// Touches don't count while the axe floats or swings at her side. One that can't hurt her, as in
// the warm-up of a spin or with no blow before it, makes her roll away, and that roll doesn't set
// isDodgeVulnerable.
void BunBoss::AxeCollide() {
    const BunBossAxe::AxeState state = axe->GetState();
    if (state != BunBossAxe::AxeState::BounceAttack && state != BunBossAxe::AxeState::SlamAttack) return;
    if (isDodgeVulnerable && axe->CanDealBunDamage() && phase == 1) PhaseOneBunHit();
    else DodgeRoll(false);
}

// ---- Between the phases. ----

void BunBoss::PhaseOneBunHit() {
    if (phase != 1) return;
    SignalAttackEnd();
    GoToNextPhase();
    aggro = false;
    EndPhaseOne();
    npc->StopAsynchDialogs();
    StopFightMusic();
}

// Takes 5.5 seconds: 2 of slow drift, then a push and 3.5 to slide, then the scene. The slide
// borrows the drag of a roll, which is given back just before the scene.
Routine BunBoss::EndPhaseOne() {
    FreezeForFlash();
    AlterSlowMoveVector();
    phase1SlowMove = true;
    co_await Seconds(2);

    phase1SlowMove = false;
    myBody->drag = dodgeDrag;
    myBody->AddForce(phase1SlowMoveVector * postSlowMoveMultiplier);
    axe->PhaseOneFlashMode(false);
    npc->ResetMainSpriteLayers();
    npc->GetMainSpriteRenderer()->color = {};
    co_await Seconds(3.5f);

    phase1EndScene->boss = this;
    npc->SetScene(phase1EndScene);
    npc->FaceDirection(Direction::Down);
    firstAttack = false;
    attackCooldown = phase2AttackCooldown;
    StopDodgeRoll();
    phase1EndScene->StartScene();
}

void BunBoss::FreezeForFlash() {
    const Ref<Player> hurt = ScenePlayer::player;
    hurt->hittable = false;
    axe->PhaseOneFlashMode(true);
    DisableFight();
    ScenePlayer::EnablePlayerControl(false, phase1EndScene ? &*phase1EndScene : nullptr);
    hittable = true;
    anim->CrossFade("Phase1End");
    npc->MoveSpriteAboveDarknessLater();
    npc->GetMainSpriteRenderer()->color = {0, 0, 0, 1};
    ScreenEffects::FlashScreen(2);
    hurt->GainHealthQuiet(999);
    // Too close, the player is moved straight up and keeps his x. With a minimum of 1, she at (3,
    // 2) and he at (3.4, 2.5) are about 0.64 apart, so he goes to (3.4, 3).
    if (Distance(hurt->Position(), Position()) < phase1EndMinPlayerDistance) {
        hurt->SetPosition({hurt->Position().x, Position().y + phase1EndMinPlayerDistance, 0});
    }
    SceneCamera::SetCameraTargetToPlayer();
}

// Turns the default drift towards the centre: to the right of it, 0.25 becomes -0.25. This changes
// the field itself, which the later push uses too, so a second call would turn it back.
void BunBoss::AlterSlowMoveVector() {
    if (naturalAreaCenter && Position().x > naturalAreaCenter->Position().x) phase1SlowMoveVector.x *= -1;
    phase1SlowMoveVector.z = 0;
}

void BunBoss::SayPhase2Dialogs() {
    if (std::exchange(saidPhase2Dialogs, true)) return;
    // She may be beaten during the wait, so bunDefeated is asked when the time is up.
    After(phase2DialogWaitTime, [this] {
        if (!bunDefeated) npc->SayDialogAsynchSequence(phase2Dialog);
    });
}

// ---- Ends. ----

void BunBoss::OnPlayerKilled() {
    if (!aggro || !fightEnabled) return;
    const int kills = Story::bunBossKillCount;
    Story::bunBossKillCount = kills + 1;
    SaveManager::SetCurrentScene("ShatteredArea");
    if (kills == 0) Story::trollCage = TrollCage::Shut;
    // The partners have to be asked for before ClearPartners(), or there would be none left to
    // record.
    if (PartnerManager::IsCurrentPartner("ExploreFriend")) {
        Story::killedByBunWithRiviz = true;
        SaveManager::SetInt("ShatteredPartnerRegain.ExploreFriend", 0);
    }
    if (PartnerManager::IsCurrentPartner("StudentFox")) {
        Story::killedByBunWithJoxxi = true;
        SaveManager::SetInt("ShatteredPartnerRegain.StudentFox", 0);
    }
    PartnerManager::ClearPartners();
    npc->StopAsynchDialogs();
    npc->SayDialogAsynch(killPlayerDialog);
}

void BunBoss::Kill() {
    if (std::exchange(bunDefeated, true)) return;
    Base::Kill();
    Story::befriendedRodazu = true;
    ScreenEffects::TimeStop(0.25f);
    SpawnDeathPoof();
    AudioManager::PlaySound(deathSoundEffect);
    aggro = false;
    StopAllAttackAreas();
    // StopFight() breaks off the blow and makes the axe idle; BunDefeated() then bars new attacks
    // and starts the landing.
    axe->StopFight();
    axe->BunDefeated();
    npc->StopAsynchDialogs();
    // A stopped roll no longer restores the drag itself, so StopDodgeRoll() has to follow.
    dodge.Stop();
    StopDodgeRoll();
    npc->FaceDirection(Direction::Down);
    MakePeace();
}

void BunBoss::MakePeace() {
    bossEndScene->boss = this;
    npc->SetScene(bossEndScene);
    bossEndScene->StartScene();
    anim->CrossFade("Defeat");
    npc->EnableExpressionControllers(false);
    // Her axe gives control back to the player, once it has landed.
    ScenePlayer::EnablePlayerControl(false);
    ScenePlayer::playerControl->FacePosition(Position());
    // The player has just struck her from close by, and her large figure would hide him.
    StepBackFrom(Position(), 1.5f);
    hittable = false;
    npc->canInteract = true;
    if (postFightNoSlashArea) postFightNoSlashArea->object->SetActive(true);
    myBody->velocity = {};
    myBody->kind = Body::Kind::Kinematic;
    // The steps below need tiedUpRiviz; whatever must happen without it belongs above.
    if (!tiedUpRiviz) return;
    tiedUpRiviz->canInteract = true;
    tiedUpRiviz->noticeRange = 4;
    tiedUpRiviz->forgetRange = 5;
}

REGISTER_COMPONENT(BunBoss,
                   FIELDS(axe, npc, dodgeSpeed, dodgeTime, dodgeDrag, postDodgeVulnerableTime, naturalArea, naturalAreaCenter, stayInsideArea, dodgeSound,
                          rollLayer, phase1DodgeDialogs, slashAttackMoveForce, bounceAttackTime, maxSlamsBeforeBounce, phase2AttackCooldown,
                          phase2SlashMinDistance, phase2SlashMaxDistance, leftSlashAreas, upSlashAreas, rightSlashAreas, downSlashAreas,
                          phase1EndMinPlayerDistance, phase1EndScene, phase1SlowMoveVector, postSlowMoveMultiplier, phase2DialogWaitTime, phase2Dialog,
                          killPlayerDialog, bossEndScene, postFightNoSlashArea, tiedUpRiviz),
                   OPERATIONS(AxeSlashMovement, AxeSlashHit, AxeSlashAttackEnd))
