/*
 * Picks a casting spot beside the target, decides when the book may cast, and turns each cast into
 * a circle, a bolt and a short-lived hitbox. GetCurrentTarget names the spot, CanAttack measures
 * against it, and BeginAttack halts the book and turns it. Then the clip has its say through
 * SpawnCircles and EndAttack, and isAttacking stays open until it is ended.
 */
#include "game/enemies/creatures/BookEnemy.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/PolygonCollider.h"
#include "game/core/sound/AudioManager.h"
#include "game/world/looks/MagicCircle.h"

void BookEnemy::Enabled() {
    Base::Enabled();
    if (!skipBookForm) return;
    if (!anim) anim = Get<Animator>();
    if (anim) anim->SetTrigger("skipBookForm");
    doBookFormAttack = false;
}

void BookEnemy::FirstFrame() {
    Base::FirstFrame();
    autoFlipXSprite = false;
    attackImmediately = true;
    triggerEnemyTrackOnNotice = false;
    magicObject = object->Child("Magic");
}

Vector3 BookEnemy::GetCurrentTarget() {
    if (!target) return {};
    const Vector2 middle = target->Position();
    const float far = attackDistance;
    const Vector2 sides[] = {{-far, 0}, {far, 0}, {0, -far}, {0, far}};
    const auto wayTo = [&](Vector2 side) { return Distance(Position(), Vector3(middle + side)); };
    // The point nearest the book wins, and a tie goes to the earlier one in the list. With the
    // target at (0, 0) and the book at (5, 1), the right point (2.8, 0) is about 2.4 away and the
    // upper one about 5.3, so the right one is taken.
    return Vector3(middle + *std::min_element(std::begin(sides), std::end(sides), [&](Vector2 a, Vector2 b) { return wayTo(a) < wayTo(b); }));
}

bool BookEnemy::CanAttack() {
    if (!Base::CanAttack()) return false;
    if (doBookFormAttack || Distance(Position(), GetCurrentTarget()) < attackDistanceLenience) return true;
    return target && Distance(Position(), target->Position()) < closeAttackDistance;
}

void BookEnemy::BeginAttack() {
    forceDirection = true;
    // The callback releases forceDirection, so whatever ends isAttacking also frees the facing.
    Begin(isAttacking, [this] { forceDirection = false; });
    if (myBody) myBody->velocity = {};
    if (target) FacePoint(target->Position());
    doBookFormAttack = false;
}

void BookEnemy::EndAttack() { isAttacking.End(); }

void BookEnemy::AnimatorSetDirection(Direction aDirection) {
    direction = aDirection;
    // Scaling the object instead of flipping the sprite mirrors the child "Magic" too, bolt and
    // hitbox included.
    object->SetScale({direction == Direction::Right ? -1.0f : 1.0f, 1, 1});
}

void BookEnemy::SpawnCircles() {
    AudioManager::PlaySound(magicSound);
    if (!castCirclePrefab) return;
    const Ref<MagicCircle> circle = Instantiate(castCirclePrefab, Position());
    MoveToMySpriteLayer(circle);
    circle->SetColor(castCircleColor);
    circle->SetDuration(magicCircleDuration);
}

void BookEnemy::DoAttack() {
    Base::DoAttack();
    AudioManager::PlaySound(magicBoltSound);
    if (!magicObject) return;
    // Ending the last bolt first lets its callback run while magicCollider still names the old
    // collider. Otherwise the callback would destroy the new one and leave the old one behind.
    isBoltOut.End();
    magicCollider = magicObject->Add<PolygonCollider>();
    magicCollider->isTrigger = true;
    if (const Ref<SpriteRenderer> bolt = magicObject->Get<SpriteRenderer>(); bolt && bolt->sprite) {
        const Rect area = bolt->sprite->Area();
        magicCollider->points = {{area.x, area.y}, {area.x + area.width, area.y}, {area.x + area.width, area.y + area.height}, {area.x, area.y + area.height}};
    }
    Begin(isBoltOut, attackHitboxDuration, [this] { magicCollider->Destroy(); });
}

void BookEnemy::PlayInitSound() { AudioManager::PlaySound(initSound); }

REGISTER_COMPONENT(BookEnemy,
                   FIELDS(skipBookForm, castCirclePrefab, castCircleColor, attackDistance, attackDistanceLenience, closeAttackDistance, attackHitboxDuration,
                          magicCircleDuration, initSound, magicSound, magicBoltSound),
                   OPERATIONS(AnimatorSetDirection, SpawnCircles, EndAttack, PlayInitSound))
