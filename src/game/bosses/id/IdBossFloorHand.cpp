/*
 * Picks a direction once, towards the player's side at the first frame, and then moves the hand
 * that way without turning. Its clip switches the harmful collider on and off and finally destroys
 * it.
 */
#include "game/bosses/id/IdBossFloorHand.h"

#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

void IdBossFloorHand::FirstFrame() {
    Base::FirstFrame();
    destroyOnCollision = false;
    if (ScenePlayer::player) target = ScenePlayer::player->object;
    handCollider = object->GetBelow<Collider>(true);
    const bool runsLeft = target && target->Position().x < Position().x;
    actualSpeed = runsLeft ? -speed : speed;
    // Unmirrored, the hand suits a run to the left. To the right, also when there is no target,
    // sprite and collider offset are mirrored together.
    if (runsLeft) return;
    if (const Ref<SpriteRenderer> sprite = object->GetBelow<SpriteRenderer>()) sprite->flipX = true;
    if (handCollider) handCollider->offset.x = -handCollider->offset.x;
}

void IdBossFloorHand::Frame() {
    Base::Frame();
    // At speed 1, a frame of 0.02 seconds moves it 2 units.
    SetPosition(Position() + Vector3(actualSpeed * Clock::FrameTime() * 100, 0));
}

void IdBossFloorHand::EnableDamage() { handCollider->SetEnabled(true); }
void IdBossFloorHand::DisableDamage() { handCollider->SetEnabled(false); }

REGISTER_COMPONENT(IdBossFloorHand, FIELDS(speed), OPERATIONS(EnableDamage, DisableDamage, DestroyOnAnimEnd))
