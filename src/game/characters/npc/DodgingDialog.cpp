/*
 * Rolls a character away from threats. DodgeEnemies adds up the directions to them and hands the
 * opposite to DodgeRoll, which swaps the body's drag, gives one push and sets a timer.
 * StopDodgeRoll, called by that timer or by Disabled, puts back the drag and the usual movement.
 */
#include "game/characters/npc/DodgingDialog.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/physics/Body.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/GameTools.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/enemies/hazards/Hazard.h"

void DodgingDialog::DodgeEnemies() {
    Vector3 threats;
    bool isThreatened = false;
    for (const Ref<Entity>& each : GameTools::GetEntitiesNearby(Position(), enemyDodgeDistance, dodgeLayerMask)) {
        const Ref<Enemy> enemy = each.As<Enemy>();
        const Ref<Hazard> hazard = each.As<Hazard>();
        if (!(enemy && enemy->aggro) && !(hazard && hazard->hazardEnabled && hazard->damage > 0)) continue;
        isThreatened = true;
        // Each threat counts as a unit vector, however near it is: one to the right (1, 0) and one
        // above (0, 1) make (1, 1), so he rolls down and left.
        threats += (each->Position() - Position()).Normalized();
    }
    if (isThreatened) DodgeRoll(-threats);
}

void DodgingDialog::DodgeRoll(const Vector3& dodgeDirection) {
    if (!CanDodge() || !GetRigidbody()) return;
    const Vector3 direction = dodgeDirection.Normalized();
    if (anim) {
        SetMovementAnimValues(direction);
        anim->SetTrigger("dodge");
    }
    AudioManager::PlaySound(dodgeSound);
    isDodging = true;
    // Saved before dodgeDrag replaces it.
    originalDrag = myBody->drag;
    updateNpcMovement = false;
    myBody->drag = dodgeDrag;
    myBody->velocity = {};
    myBody->AddImpulse(direction * dodgeSpeed);
    OnDodge();
    After(dodgeEnd, dodgeTime, [this] { StopDodgeRoll(); });
}

void DodgingDialog::StopDodgeRoll() {
    dodgeEnd.Stop();
    if (myBody) myBody->drag = originalDrag;
    isDodging = false;
    updateNpcMovement = true;
}

void DodgingDialog::Disabled() {
    Base::Disabled();
    // Without a roll under way, originalDrag may be stale and mustn't reach the body.
    if (isDodging) StopDodgeRoll();
}

REGISTER_COMPONENT(DodgingDialog, FIELDS(dodgeLayerMask, enemyDodgeDistance, dodgeDrag, dodgeSpeed, dodgeTime, dodgeSound))
