/*
 * Chooses one direction for the player in each step of the fight with the boss. Act asks
 * LookAround for the dangers, which Notice lets through once HasNoticed agrees, and moves out of
 * those that reach him. With nothing to dodge he circles while the eyes are out, then slashes if
 * close, and otherwise walks to the boss's flank; the order of these branches is their priority.
 * Steer then turns the chosen direction for the 3D view before the base class uses it.
 */
#include "game/bosses/final/Duellist.h"

#include "engine/animation/Animator.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/CircleCollider.h"
#include "game/bosses/final/AbyssalBoss.h"
#include "game/bosses/final/AbyssalBossTorsoEyeController.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/GameTools.h"
#include "game/enemies/hazards/EnemyAttackArea.h"

namespace {
// The share of the way is clamped to 0..1, so the result never leaves the segment. From (0, 0) to
// (4, 0) with the point (1, 3), the share is 4 / 16 = 0.25 and the result (1, 0). Equal ends would
// divide by zero, hence the early answer.
Vector2 NearestOn(Vector2 from, Vector2 to, Vector2 point) {
    const Vector2 way = to - from;
    const float length = way.SquaredLength();
    return length == 0 ? from : from + way * Clamp01(Dot(point - from, way) / length);
}
}

// The address serves purely as an identity for HasNoticed; nothing is read through it here.
void Duellist::Notice(std::vector<Danger>& seen, const void* what, const Danger& danger) {
    if (HasNoticed(what)) seen.push_back(danger);
}

std::vector<Duellist::Danger> Duellist::LookAround() {
    std::vector<Danger> seen;
    const Ref<AbyssalBoss> boss = Object::FindAny<AbyssalBoss>();
    if (!boss) return seen;
    for (const char* name : {"HandShadow", "FarHandShadow"}) {
        for (const Ref<Animator>& each : Object::FindAll<Animator>()) {
            if (each->object->GetName() == name && each->Get<SpriteRenderer>()->IsEnabled()) Notice(seen, &*each, {each->Position(), each->Position(), 1.3f});
        }
    }
    const auto isIn = [&](const char* state) { return boss->anim->IsIn(state); };
    if (isIn("ChargeAttack")) {
        // The strip starts where the boss is now, so ground he has already crossed no longer
        // counts. It ends 3 units past the charge's target distance.
        Notice(seen, &boss->isCharging, {boss->Position(), Vector2(boss->startChargePosition + boss->chargeDirection * (boss->targetChargeDistance + 3)), 3});
    } else {
        Forget(&boss->isCharging);
    }
    if (isIn("FaceSmashFirst") || isIn("FaceSmash")) {
        const Vector2 place = boss->faceSmashAttackArea->Position();
        Notice(seen, &boss->facePlayer, {place, place, boss->faceSmashAttackArea->Get<CircleCollider>()->radius});
    } else {
        Forget(&boss->facePlayer);
    }
    return seen;
}

void Duellist::Steer(Vector2 way) {
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    // Act thinks in world directions. In 3D the angle towards the movement target is taken off
    // again; otherwise it is 0 and the direction stays as it is.
    const float angle = hero->IsMovement3D() ? GameTools::GetAngleBetween(hero->Position(), hero->movementTarget3d->Position()) : 0;
    Swordsman::Steer(Rotated(way, -angle));
}

Vector2 Duellist::Act() {
    const Ref<AbyssalBoss> boss = Object::FindAny<AbyssalBoss>();
    if (!boss) return {};
    const Vector2 place = ScenePlayer::player->Position(), enemy = boss->Position();
    constexpr float Body = 0.45f, BossRadius = 2.7f;
    Vector2 way;
    bool isThreatened = false;
    for (const Danger& danger : LookAround()) {
        const Vector2 away = place - NearestOn(danger.from, danger.to, place);
        if (away.Length() > danger.radius + Body) continue;
        isThreatened = true;
        // The pushes add up, so two dangers send him between their directions. Within 0.05 of the
        // centre there is no usable direction away, so he goes at right angles to the line to the
        // boss.
        way += away.Length() > 0.05f ? away.Normalized() : Rotated((enemy - place).Normalized(), 90);
    }
    if (isThreatened) {
        Roll();
        return way;
    }
    // Those eyes shoot at where he is: he runs on.
    if (boss->torsoEyeController->eyesOut) return Rotated((enemy - place).Normalized(), 80);
    if (Distance(place, enemy) - BossRadius < 1.3f) {
        Slash();
        return (enemy - place).Normalized() * 0.4f;
    }
    // To its side: its face is in front.
    const Vector2 front = -Vector2(boss->facePlayerTransform->World().up).Normalized();
    // The sign tells on which side of the face he already stands, so he needn't cross in front of
    // it.
    const float turn = Dot(Rotated(front, 90), (place - enemy).Normalized()) > 0 ? 90.0f : -90.0f;
    // The goal lies 2.7 + 0.9 = 3.6 from the boss's centre, inside the 4 units at which the slash
    // above begins.
    return (enemy + Rotated(front, turn) * (BossRadius + 0.9f) - place).Normalized();
}
