/*
 * Runs a character who either stands on her own or follows the player, with a separate axe kept in
 * step with her. SetPartner() and OnAgencyChange() both switch between FollowTarget() and
 * StandStill(), and set `updateNpcMovement` to the opposite of following. What she sees of the
 * player's deaths goes into character values, from which TutorialBunHouseDialog later chooses her
 * words.
 */
#include "game/companions/rodazu/TutorialBun.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/bosses/bun/BunAxe.h"

void TutorialBun::InitializeVariables() {
    SetCharacterInt("GreetPlayer", 0);
    SetCharacterInt("LastSpokeDeathCount", 0);
    SetCharacterInt("DeathDialogIndex", 1);
    SetCharacterInt("FirstTimeNotice", 1);
    SetCharacterInt("FirstNightmareWoods", 0);
    SetCharacterString("SawPassOutKey", "");
}

void TutorialBun::FirstFrame() {
    Base::FirstFrame();
    // Without a template, an axe already set in `axe` is used.
    if (spawnAxePrefab) axe = Instantiate(spawnAxePrefab, Position() + Vector3(-1, 1));
    if (axe) axe->SetBun(this);
    if (!isPartner) return;
    SetPartner(true);
    if (axe) axe->SetFollowBun(true);
}

void TutorialBun::Enabled() {
    Base::Enabled();
    if (axe) axe->SetBun(this);
}

void TutorialBun::Destroyed() {
    Base::Destroyed();
    // Only a partner takes her axe with her; otherwise it outlasts her.
    if (isPartner && axe) axe->object->Destroy();
}

// ---- With the player. ----

void TutorialBun::SetPartner(bool enable) {
    Base::SetPartner(enable);
    updateNpcMovement = !enable;
    if (!enable) return StandStill();
    FollowTarget();
    // As a companion she neither greets the player nor calls after him.
    SetNoticeDialogGroup("NO_NEW_DIALOG");
    SetAllLooseDialogGroups("NO_NEW_DIALOG");
}

void TutorialBun::OnAgencyChange() {
    updateNpcMovement = !isAgencyEnabled;
    isAgencyEnabled ? FollowTarget() : StandStill();
}

void TutorialBun::StandStill() {
    StopFollowing();
    StopMoving();
    // Following has scaled the speed, and she would go on standing at that pace.
    if (anim) anim->speed = 1;
}

void TutorialBun::DoTransformBasedMovementAnimations(const Vector3& aMoveVector) {
    Base::DoTransformBasedMovementAnimations(aMoveVector);
    // The vector is measured against her position, so it is taken as a place. With the factor 25,
    // a step of 0.04 gives speed 1, and one of 0.2 would give 5 but is cut to 2.5.
    if (isPartner && anim) anim->speed = std::clamp(Distance(Position(), aMoveVector) * animSpeedFactor, 0.3f, 2.5f);
}

void TutorialBun::OnFollowerPostWarp(const Vector3& oldPosition) {
    Base::OnFollowerPostWarp(oldPosition);
    // Keeps the axe's offset: if she warps from x 2 to 10, an axe at 3 goes to 11.
    if (axe) axe->SetPosition(axe->Position() - oldPosition + Position());
}

// ---- What she sees. ----

void TutorialBun::WitnessPlayerDeath() {
    if (IsNoticedPlayer()) {
        SetCharacterInt("SawPassOut", 1);
        SetCharacterString("SawPassOutKey", sawPassOutKey);
    }
    Base::WitnessPlayerDeath();
}

void TutorialBun::OnLoosePlayer() {
    Base::OnLoosePlayer();
    SetExpression("idle");
    SetCharacterInt("SawPassOut", 0);
}

// Without GetNextPoint(): that one goes on from "died1" to "died2", and each of those has a death of its own.
NextPoint TutorialBun::DecideNextPoint(const std::string& point) {
    NextPoint next = GetScene() ? scene->GetNextPoint(point) : NextPoint();
    if (next.point.empty()) next.point = "nothingNew";
    return next;
}

// ---- For her animations. ----

void TutorialBun::AxeAnimTrigger(const std::string& aTrigger) {
    if (axe) axe->TriggerAnim(aTrigger);
}

void TutorialBun::MoveToSpriteLocation() {
    const Ref<Object> sprite = GetMainSpriteRenderer()->object;
    const Vector3 way = sprite->Position() - Position();
    SetPosition(sprite->Position());
    // The picture has moved along with her, so its own offset must go, or it would count twice.
    sprite->SetLocalPosition({});
    // The shadow was carried along as well. If she goes from x 2 to 5, `way` is 3, and a shadow
    // moved from 2 to 5 returns to 2.
    if (const Ref<Object> shadow = object->Child("Shadow")) shadow->SetPosition(shadow->Position() - way);
}

REGISTER_COMPONENT(TutorialBun, FIELDS(axe, spawnAxePrefab, sawPassOutKey, animSpeedFactor), OPERATIONS(AxeAnimTrigger, MoveToSpriteLocation))
