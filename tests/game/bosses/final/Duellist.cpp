#include "game/bosses/final/Duellist.h"

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/input/Input.h"
#include "game/bosses/final/AbyssalBoss.h"
#include "game/bosses/final/AbyssalBossTorsoEyeController.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/hazards/EnemyAttackArea.h"
#include "game/save/GameTools.h"

namespace {
/// Seconds from seeing to doing.
constexpr float Reaction = 0.35f;

Vector2 NearestOn(Vector2 from, Vector2 to, Vector2 point) {
    const Vector2 way = to - from;
    const float length = way.SquaredLength();
    return length == 0 ? from : from + way * Clamp01(Dot(point - from, way) / length);
}
}

void Duellist::Notice(std::vector<Danger>& seen, const void* what, const Danger& danger) {
    const auto [known, isNew] = firstSeen.emplace(what, Clock::Time());
    if (Clock::Time() - known->second >= Reaction) seen.push_back(danger);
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
        Notice(seen, &boss->isCharging, {boss->Position(), Vector2(boss->startChargePosition + boss->chargeDirection * (boss->targetChargeDistance + 3)), 3});
    } else {
        firstSeen.erase(&boss->isCharging);
    }
    if (isIn("FaceSmashFirst") || isIn("FaceSmash")) {
        const Vector2 place = boss->faceSmashAttackArea->Position();
        Notice(seen, &boss->facePlayer, {place, place, 2});
    } else {
        firstSeen.erase(&boss->facePlayer);
    }
    return seen;
}

void Duellist::Steer(Vector2 way) {
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    const float angle = hero->IsMovement3D() ? GameTools::GetAngleBetween(hero->Position(), hero->movementTarget3d->Position()) : 0;
    Input::InjectAxis("gamepad/leftStick", Rotated(way, -angle));
}

Duellist::~Duellist() {
    Input::InjectKey("gamepad/south", false);
    Input::InjectKey("gamepad/east", false);
    Input::InjectAxis("gamepad/leftStick", {});
}

void Duellist::Play() {
    const Ref<AbyssalBoss> boss = Object::FindAny<AbyssalBoss>();
    const Ref<Player> hero = ScenePlayer::player;
    const int health = hero->health;
    Input::InjectKey("gamepad/south", false);
    Input::InjectKey("gamepad/east", false);
    Vector2 way;
    if (!ScenePlayer::PlayerControlEnabled()) {
        // He reads what is said to him.
        Input::InjectKey("gamepad/south", Clock::FrameCount() % 30 < 2);
    } else if (boss) {
        const Vector2 place = hero->Position(), enemy = boss->Position();
        constexpr float Body = 0.45f, BossRadius = 2.7f;
        bool isThreatened = false;
        for (const Danger& danger : LookAround()) {
            const Vector2 away = place - NearestOn(danger.from, danger.to, place);
            if (away.Length() > danger.radius + Body) continue;
            isThreatened = true;
            way += away.Length() > 0.05f ? away.Normalized() : Rotated((enemy - place).Normalized(), 90);
        }
        if (boss->torsoEyeController->eyesOut && !isThreatened) {
            // Those eyes shoot at where he is: he runs on.
            way = Rotated((enemy - place).Normalized(), 80);
        } else if (isThreatened) {
            if (Clock::Time() >= nextRoll) {
                Input::InjectKey("gamepad/east", true);
                nextRoll = Clock::Time() + 0.6f;
            }
        } else {
            // To its side: its face is in front.
            const Vector2 front = -Vector2(boss->facePlayerTransform->World().up).Normalized();
            const Vector2 toMe = (place - enemy).Normalized();
            const float turn = Dot(Rotated(front, 90), toMe) > 0 ? 90.0f : -90.0f;
            const Vector2 goal = enemy + Rotated(front, turn) * (BossRadius + 0.9f);
            const float distance = Distance(place, enemy) - BossRadius;
            if (distance < 1.3f) {
                way = (enemy - place).Normalized() * 0.4f;
                if (Clock::Time() >= nextSlash) {
                    Input::InjectKey("gamepad/south", true);
                    nextSlash = Clock::Time() + 0.25f;
                    ++slashes;
                }
            } else {
                way = (goal - place).Normalized();
            }
        }
    }
    Steer(way.SquaredLength() > 1 ? way.Normalized() : way);
    game.RunFrames(1);
    if (ScenePlayer::player && ScenePlayer::player->health < health) ++hitsTaken;
}
