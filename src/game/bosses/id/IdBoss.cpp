/*
 * Drives Id's fight from the first hop to the crown he leaves. StartFightAfterScene hops him away
 * and then enables the fight; from there DetermineNextAttack hands back the next step, an attack
 * or a rest, and SignalAttackEnd closes a step. Hops are shared by all of this: each stores what
 * follows in postDashAction, which TeleportOver runs. A blow cuts in through TakeDamage and
 * DashAfterHit, with waitingForHitDash holding back new attacks. Kill stops everything before the
 * last words, and IdBattleOver removes him.
 */
#include "game/bosses/id/IdBoss.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Log.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/CircleCollider.h"
#include "game/bosses/id/IdBossAttack.h"
#include "game/bosses/id/IdNpc.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/dialog/DialogManager.h"
#include "game/enemies/hazards/Projectile.h"
#include "game/interface/hud/OffScreenIndicator.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void IdBoss::FirstFrame() {
    Base::FirstFrame();
    FindAttacks();
    FindBody();
    stamina = maxStamina;
}

void IdBoss::FindAttacks() {
    // With a container, its attacks replace the list entirely. Each attack needs its link to Id
    // before it is asked anything, since its getters go through idBoss.
    if (allowedAttackContainer) allowedAttacks = allowedAttackContainer->GetAllBelow<IdBossAttack>();
    for (const Ref<IdBossAttack>& each : allowedAttacks) {
        if (each) each->SetIdBoss(this);
    }
}

void IdBoss::FindBody() {
    npc = Get<IdNpc>();
    collider = Get<Collider>();
    hoverContainer = object->Child("HoverContainer");
    spriteObject = object->Child("HoverContainer/Sprite");
    if (const Ref<Object> particles = object->Child("HoverContainer/PhaseChangeParticle")) phaseChangeParticle = particles->Get<ParticleSystem>();
    // Both children have to exist, and their order matters: Prop1 becomes index 0 and Prop2 index
    // 1 for SetProp.
    for (const char* each : {"HoverContainer/Props/Prop1", "HoverContainer/Props/Prop2"}) props.push_back(object->Child(each)->Get<SpriteRenderer>());
}

// ---- The fight. ----

void IdBoss::StartFightAfterScene() {
    ScenePlayer::EnablePlayerControl(true);
    aggro = isHovering = true;
    if (ScenePlayer::player) target = ScenePlayer::player->object;
    StartFightMusic();
    // Who has just talked to him stands so near that his first attack would end before it begins.
    DashToRandomPoint({this, &IdBoss::EnableFight});
}

void IdBoss::EnableFight() {
    Base::EnableFight();
    anim->SetBool("fightEnabled", true);
    EnableOffscreenIndicator();
}

void IdBoss::DisableFight() {
    Base::DisableFight();
    // currentAttack keeps the last choice after its end, so CancelAttack may reach an attack that
    // is already over.
    if (currentAttack) currentAttack->CancelAttack();
    anim->SetBool("fightEnabled", false);
    OffScreenIndicator::RemoveIndicator(object);
}

// Picks the next step but leaves running it to the caller. The stamina check comes before the
// count, so a rest takes no attack number. With 3 stamina and attacks that cost 1, numbers 1 to 3
// are attacks, the fourth call gives the rest, and the fifth is attack 4.
IdBoss::Attack IdBoss::DetermineNextAttack() {
    CancelPostHitDash();
    if (stamina <= 0) return {this, &IdBoss::BeTired};
    // Counted before the attacks are asked, because CanDoAttack and GetPriority may read the
    // number of the attack now being chosen.
    ++attackNumber;
    std::vector<Ref<IdBossAttack>> possibleAttacks;
    for (const Ref<IdBossAttack>& each : allowedAttacks) {
        if (each && each->CanDoAttack()) possibleAttacks.push_back(each);
    }
    if (possibleAttacks.empty()) {
        Log::Error("ERROR: IdBoss could not find attack to do!");
        return {this, &IdBoss::Hesitate};
    }
    currentAttack = DetermineAttack(possibleAttacks);
    return {this, &IdBoss::StartAttack};
}

Ref<IdBossAttack> IdBoss::DetermineAttack(const std::vector<Ref<IdBossAttack>>& possibleAttacks) const {
    // The list must not be empty, as the result is dereferenced. If two share the highest priority
    // above 0, the earlier one wins; a 90 beats any number of zeros without a draw.
    const auto first = std::max_element(possibleAttacks.begin(), possibleAttacks.end(),
                                        [](const Ref<IdBossAttack>& a, const Ref<IdBossAttack>& b) { return a->GetPriority() < b->GetPriority(); });
    return (*first)->GetPriority() > 0 ? *first : RandomTools::RandomEntry(possibleAttacks);
}

void IdBoss::StartAttack() {
    hittable = true;
    // May fall below 0: 1 left and an expense of 2 gives -1, which DetermineNextAttack treats like
    // 0.
    stamina -= currentAttack->GetStaminaExpense();
    currentAttack->OnAttackStart();
}

void IdBoss::AttackTrigger(int aTriggerIndex) {
    if (currentAttack) currentAttack->OnAttackTrigger(aTriggerIndex);
}

Vector3 IdBoss::GetTargetPosition() const { return target ? target->Position() : lostTargetLastPosition; }

// ---- Out of breath. ----

void IdBoss::BeTired() {
    anim->SetBool("tired", true);
    stamina = maxStamina;
    // The rest starts only as the end action of the hop. Its routine is kept in tiredCoroutine so
    // that CancelTired can stop it.
    const auto rest = [this] {
        tiredCoroutine.Stop();
        tiredCoroutine = Rest();
    };
    StartDashToMultipleEdges(1, {this, rest});
}

// If CancelTired stops it during the wait, the end is not signalled from here; after a blow,
// DashAfterHit does that instead.
Routine IdBoss::Rest() {
    co_await Seconds(tiredTime);
    anim->SetBool("tired", false);
    SignalAttackEnd();
}

void IdBoss::CancelTired() {
    // Rest clears the flag only after its wait, so stopping the routine alone would leave him
    // looking tired.
    tiredCoroutine.Stop();
    anim->SetBool("tired", false);
}

// ---- Caught. ----

bool IdBoss::TakeDamage(int damage) {
    // Only the first blow after a random hop gets in here; later ones just do their damage until
    // DashToRandomPoint clears the flag. That blow also ends a rest and refills his stamina.
    if (CanBeHit() && timeToDashAfterHit > 0 && !takenDamageBeforeTeleport) {
        CancelPostHitDash();
        CancelTired();
        takenDamageBeforeTeleport = true;
        stamina = maxStamina;
        // Begun before the base handles the damage: should that lead to Kill, StandStill can still
        // stop this routine.
        postHitDashCoroutine = DashAfterHit();
    }
    return Base::TakeDamage(damage);
}

// With both times at 1, the attack breaks off at once, he hops after one second and may attack
// again after two.
Routine IdBoss::DashAfterHit() {
    // Set before CancelAttack, which may itself signal the attack's end, as IdBossFloorHandsAttack
    // does. CanAttack already says no by then.
    waitingForHitDash = true;
    if (currentAttack) currentAttack->CancelAttack();
    co_await Seconds(timeToDashAfterHit);
    // This hop replaces any others that he had begun.
    currentCoroutine.Stop();
    ClearProps();
    hittable = false;
    anim->ResetTrigger("hit");
    // He can be hit again when the hop's end action runs, not when the wait below is over.
    DashToRandomPoint({this, [this] { hittable = true; }});
    co_await Seconds(postHitPostDashWait);
    waitingForHitDash = false;
    SignalAttackEnd();
}

// ---- Hopping. ----

void IdBoss::DashToRandomPoint(const Listener<>& endAction) {
    takenDamageBeforeTeleport = false;
    if (!bossArea) {
        Log::Error("No boss area given for IdBoss!");
        // The end action runs even without a hop, or the fight would never be enabled after the
        // scene and he would stay unhittable after a blow.
        return endAction();
    }
    Base::DashToRandomPoint(endAction);
}

// Not near the player, and in view up to the tip of Id's crown.
bool IdBoss::IsGoodPoint(const Vector3& point) const {
    const Vector3 top = point + Vector3(0, 2.5f);
    return SceneCamera::IsPointInCamera(point) && SceneCamera::IsPointInCamera(top) && Distance(point, GetTargetPosition()) >= randomDashMinDistance;
}

void IdBoss::StartDashToPoint(const Vector3& point, const Listener<>& endAction) {
    // Made before he moves, so that it stays behind where he was.
    if (dashResiduePrefab) Instantiate(dashResiduePrefab, spriteObject->Position(), {}, object->Parent());
    SetPosition(point);
    // Replaces the action of an earlier hop. It has to be in place before the clip starts, since
    // the clip's end calls it.
    postDashAction = endAction;
    AudioManager::PlaySound(dashSound);
    anim->SetTrigger("dash");
}

// ---- How he looks. ----

void IdBoss::Frame() {
    Base::Frame();
    Hover();
}

// As currentAttack outlasts its attack, one that disables hovering keeps him down until another is
// chosen.
bool IdBoss::IsHovering() { return isHovering && !(currentAttack && currentAttack->DisableHover()); }

void IdBoss::SetProp(int aPropIndex, Ref<Sprite> aSprite) { props[static_cast<size_t>(aPropIndex)]->sprite = aSprite; }

void IdBoss::ClearProps() {
    for (const Ref<SpriteRenderer>& each : props) each->sprite = nullptr;
}

// ---- His end. ----

// Without Base::Kill(): he isn't gone before he has said his last words.
void IdBoss::Kill() {
    // Comes first, so that no hop, rest or attack goes on behind his last words.
    StandStill();
    StopFightMusic();
    SpawnLoot();
    Projectile::DestroyAll(despawnOnDefeat);
    ScenePlayer::EnablePlayerControl(false, this);
    if (npc) npc->SetPlayerLastFightResult(IdNpc::LAST_FIGHT_PLAYER_WON);
    if (phaseChangeParticle) phaseChangeParticle->Play();
    AudioManager::PlaySound(deathSoundEffect);
    FallBack(1.6f);
    SitDown();
    // The exchange lets this Id count once, even if Kill runs again.
    if (std::exchange(incrementKillOnce, false)) SaveManager::IncrementIdDefeatCount();
    if (!npc || defeatDialogKey.empty()) return IdBattleOver();
    // Queued in order: a pause, his words, a pause, then IdBattleOver. That one destroys him, so
    // nothing may follow it.
    DialogManager::AddPause(4);
    npc->SayDialog(defeatDialogKey);
    DialogManager::AddPause(1);
    DialogManager::AddActionTrigger({this, &IdBoss::IdBattleOver});
}

void IdBoss::FallBack(float room) {
    const Vector3 away = Position() - GetTargetPosition();
    // Under linear drag a body coasts velocity / drag in all, so the missing distance times drag
    // takes him just far enough. At 0.6 units away with room 1.6 and drag 5, he gets speed 5 and
    // slides 1 unit.
    if (myBody && away.Length() < room) myBody->velocity = Vector2(away.Normalized() * ((room - away.Length()) * myBody->drag));
}

void IdBoss::SitDown() {
    isHovering = false;
    anim->SetTrigger("defeat");
    // His crown lies on the left of him, or the player would stand in it.
    const bool isPlayerLeft = GetTargetPosition().x < Position().x;
    // With the player at x = 2 and Id at 5, he is flipped and the crown's x scale is -1, which
    // puts it on his right, away from the player.
    if (GetSpriteRenderer()) spriteRenderer->flipX = isPlayerLeft;
    if (enableOnDefeat) enableOnDefeat->SetScale({isPlayerLeft ? -1.0f : 1.0f, 1, 1});
    // His words come from where his head is now.
    if (npc) npc->dialogOverrideTarget = nullptr;
}

void IdBoss::StandStill() {
    // Before the stops below, because cancelling the attack may signal its end.
    DisableFight();
    hittable = false;
    CancelPostHitDash();
    currentCoroutine.Stop();
    CancelTired();
    attackCooldownCoroutine.Stop();
    // Otherwise a hop still under way could end in its old action and make him hittable or start
    // his rest.
    postDashAction = {};
}

void IdBoss::IdBattleOver() {
    // Gives back the control that Kill took, under the same owner.
    ScenePlayer::EnablePlayerControl(true, this);
    if (dashResiduePrefab) Instantiate(dashResiduePrefab, spriteObject->Position(), {}, object->Parent());
    AudioManager::PlaySound(dashSound);
    LeaveCrown();
    PauseController::ResetCherubLater(180);
    if (Story::idDefeatCount > 2) AchievementController::UnlockAchievement(AchievementController::BeatAllIds);
    object->Destroy();
}

void IdBoss::LeaveCrown() {
    if (!enableOnDefeat) return;
    enableOnDefeat->SetPosition(Position());
    enableOnDefeat->SetActive(true);
}

// His routines end by themselves. The next fight is a new one, and nothing that he sent out runs after who has left him.
void IdBoss::Disabled() {
    Projectile::DestroyAll(despawnOnDefeat);
    postDashAction = {};
    // A routine cut short never reaches its own reset, and waitingForHitDash left set would block
    // every attack of the next fight.
    waitingForHitDash = takenDamageBeforeTeleport = false;
    stamina = maxStamina;
    // The next choice is number 1 again, which brings the opening attack.
    attackNumber = 0;
    Base::Disabled();
}

REGISTER_COMPONENT(IdBoss,
                   FIELDS(allowedAttacks, allowedAttackContainer, maxStamina, tiredTime, dashResiduePrefab, timeToDashAfterHit, postHitPostDashWait, isHovering,
                          hoverHeight, hoverAmount, hoverSpeed, enableOnDefeat),
                   OPERATIONS(AttackTrigger, TeleportOver))
