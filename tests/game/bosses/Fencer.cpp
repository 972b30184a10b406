/*
 * Steers the player through a boss fight. Fight repeats Play until one side is down or the time is
 * up; Act gives the direction for the moment. Danger comes first: marks, blows and shots add their
 * pushes, and while the sum isn't zero the enemy is left alone. The length of that sum counts too:
 * from 1 on he rolls, below it he walks. Without danger he closes in on the nearest enemy,
 * slashes, and backs off now and then from one that hurts to touch.
 */
#include "game/bosses/Fencer.h"

#include <cmath>
#include <tuple>

#include "engine/core/Clock.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/DirectionalAttackEnemy.h"
#include "game/enemies/hazards/Projectile.h"

namespace {
constexpr float Girth = 0.4f;

/// To the nearest part of it.
Vector2 ToSurface(const Enemy& foe, Vector2 place) {
    // The enemy's own position is the starting value, so one without a solid collider still gives
    // a direction.
    Vector2 nearest = Vector2(foe.Position()) - place;
    for (const Ref<Collider>& each : foe.object->GetAllBelow<Collider>()) {
        if (each->isTrigger || !each->IsEnabled()) continue;
        const Vector2 way = each->ClosestPoint(place) - place;
        if (way.Length() < nearest.Length()) nearest = way;
    }
    return nearest;
}
}

// Pushes are added up, so two of 0.9 at right angles make 1.27 and become a roll, though one alone
// would be walked.
Vector2 Fencer::WayOut() {
    Vector2 way = OutOfMarks() + AwayFromBlows() + AwayFromShots();
    // Who stands before a large enemy goes round it.
    const Vector2 place = ScenePlayer::player->Position();
    const Ref<Enemy> foe = Nearest();
    if (way.Length() > 0 && foe && ToSurface(*foe, place).Length() < 1 && Dot(way.Normalized(), ToSurface(*foe, place).Normalized()) > 0.5f)
        way = Rotated(way, 90);
    // Whoever gathers for a shot is left alone.
    if (const Ref<Object> gathering = Object::Find("Reading"); gathering && HasNoticed(&*gathering) && way.Length() == 0) {
        const Vector2 aside = place - Vector2(gathering->Position());
        // Near it, 40 degrees off the straight way out still leads outwards; farther off, 100
        // degrees leads slightly back in. So he circles it at about 3.5.
        way += Rotated(aside.Normalized(), aside.Length() < 3.5f ? 40.0f : 100.0f) * 0.9f;
    }
    return AlongTheRim(way);
}

Vector2 Fencer::OutOfMarks() {
    const Vector2 place = ScenePlayer::player->Position();
    Vector2 way;
    for (const Ref<SpriteRenderer>& each : Object::FindAll<SpriteRenderer>()) {
        if (each->object->GetName() != "Mark") continue;
        const Box mark = each->Bounds();
        // With Girth added, he counts as inside until he is 0.4 past the edge. Long marks are left
        // upwards or downwards.
        const Vector2 half = Vector2(mark.extents) + Vector2(Girth, Girth), aside = place - Vector2(mark.center);
        if (std::abs(aside.x) > half.x || std::abs(aside.y) > half.y || !HasNoticed(&*each)) continue;
        // The shortest way out. A ring has one to every side.
        if (std::abs(mark.extents.x - mark.extents.y) < 0.1f) way += aside.Length() > 0.1f ? aside.Normalized() : Vector2(0, -1);
        else way += Vector2(0, aside.y < 0 ? -1.0f : 1.0f);
    }
    return way;
}

Vector2 Fencer::AwayFromBlows() {
    const Vector2 place = ScenePlayer::player->Position();
    Vector2 way;
    for (const Ref<DirectionalAttackEnemy>& each : Object::FindAll<DirectionalAttackEnemy>()) {
        if (!each->forceDirection) Forget(&*each);
        if (!each->forceDirection || !HasNoticed(&*each)) continue;
        // It looks where it will strike. A wheel that spins on the spot afterwards will be here soon.
        const Vector2 aside = place - Vector2(each->Position()), fromBlow = aside - Vector2(each->walkdirection) * 1.4f;
        // The blow is expected 1.4 ahead of the enemy. With the enemy at 0 facing right and the
        // player 2 to its right, he is 0.6 beyond that spot, within 1.8, and is pushed on to the
        // right.
        if (!HasNoticed(&*each, 0.55f) && fromBlow.Length() < 1.8f) way += fromBlow.Normalized();
        else if (HasNoticed(&*each, 1.5f) && aside.Length() < 2.5f) way += aside.Normalized();
    }
    for (const Ref<Enemy>& each : Object::FindAll<Enemy>()) {
        // Whoever comes rolling is let past.
        if (!each->target || !each->isHazardToTouch || !each->myBody || each->myBody->velocity.Length() < 2) continue;
        const Vector2 course = Vector2(each->myBody->velocity).Normalized(), towards = place - Vector2(each->Position());
        // The sign says on which side of the course he stands, and he is pushed further to that
        // side. At 3 ahead and 1 aside he gives way; at 1.5 aside he isn't pushed.
        const float side = Dot(Rotated(course, 90), towards);
        if (Dot(course, towards) > 0 && Dot(course, towards) < 4 && std::abs(side) < 1.4f) way += Rotated(course, side < 0 ? -90.0f : 90.0f) * 0.9f;
    }
    return way;
}

Vector2 Fencer::AwayFromShots() {
    const Vector2 place = ScenePlayer::player->Position();
    Vector2 way;
    for (const Ref<Projectile>& each : Object::FindAll<Projectile>()) {
        // For a direction of length 1, a product above 0.85 means that the shot points at him
        // within about 32 degrees. Then he goes across its course with a full push, enough for a
        // roll.
        const Vector2 towards = place - Vector2(each->Position()), course = each->direction;
        if (!HasNoticed(&*each) || towards.Length() > 4) continue;
        // From what follows him he runs.
        if (each->followTarget) way += towards.Normalized() * 0.9f;
        else if (towards.Length() < 3.2f && Dot(towards.Normalized(), course) > 0.85f)
            way += Rotated(course, Dot(Rotated(course, 90), towards) < 0 ? -90.0f : 90.0f);
    }
    return way;
}

bool Fencer::IsOutside(Vector2 place) const {
    const Vector2 aside = place - middle;
    return std::abs(aside.x) > halfSize.x || std::abs(aside.y) > halfSize.y;
}

Vector2 Fencer::AlongTheRim(Vector2 way) const {
    const Vector2 place = ScenePlayer::player->Position();
    // The smallest turn that stays inside after 1.2 units wins; if none does, the way is left as
    // it was. Turning keeps the length, so a roll stays a roll.
    for (const float turn : {0.0f, 45.0f, -45.0f, 80.0f, -80.0f, 110.0f, -110.0f}) {
        if (const Vector2 turned = Rotated(way, turn); !IsOutside(place + turned.Normalized() * 1.2f)) return turned;
    }
    return way;
}

Ref<Enemy> Fencer::Nearest() const {
    Ref<Enemy> nearest;
    for (const Ref<Enemy>& each : Object::FindAll<Enemy>()) {
        if (!each->target || !each->hittable || Distance(each->Position(), ScenePlayer::player->Position()) > 14) continue;
        if (!nearest || Distance(each->Position(), ScenePlayer::player->Position()) < Distance(nearest->Position(), ScenePlayer::player->Position()))
            nearest = each;
    }
    return nearest;
}

Vector2 Fencer::Retreat(const Enemy& foe) const {
    const Vector2 place = ScenePlayer::player->Position();
    const float room = ToSurface(foe, place).Length();
    Vector2 best;
    float most = -100;
    for (int i = 0; i < 16; ++i) {
        const Vector2 way = Rotated({1, 0}, static_cast<float>(i) * 22.5f), there = place + way * 2.2f;
        // Never into a corner, and never along the enemy.
        const bool isTight = ToSurface(foe, place + way * 0.3f).Length() < room + 0.1f || ToSurface(foe, place + way).Length() < room + 0.2f;
        // A place 3 from the enemy and 4 from the middle is worth 3 - 2 = 1, and -9 if it is
        // outside.
        const float worth = ToSurface(foe, there).Length() - 0.5f * Distance(there, middle) - (IsOutside(there) ? 10.0f : 0.0f) - (isTight ? 5.0f : 0.0f);
        if (worth > most) std::tie(most, best) = std::pair(worth, way);
    }
    return best;
}

void Fencer::Approach(const Enemy& foe, Vector2& way) {
    const Vector2 place = ScenePlayer::player->Position();
    const Vector2 to = ToSurface(foe, place);
    // He begins now: nothing has kept him from the enemy yet.
    if (lastSlash == 0) lastSlash = Clock::Time();
    const Vector2 toMiddle = to.Length() > 0.1f ? to : Vector2(foe.Position()) - place;
    if (Clock::Time() < awayUntil) {
        way = Retreat(foe);
    } else if (to.Length() < (foe.isHazardToTouch ? 1.5f : 1.2f)) {
        way = toMiddle.Normalized() * (foe.isHazardToTouch ? 0.05f : 0.2f);
        // A slash that doesn't come off changes neither the time of the last one nor the count.
        if (!Slash()) return;
        lastSlash = Clock::Time();
        // Where touch hurts, he doesn't stay.
        if (foe.isHazardToTouch && ++slashesInARow % 2 == 0) awayUntil = Clock::Time() + 0.7f;
    } else {
        // After 5 seconds without a slash the sine picks the side, and changes it about every 3.14
        // seconds, so both ways round get their turn.
        way = to.Normalized();
        // Something stands between them.
        if (Clock::Time() > lastSlash + 5) way = Rotated(way, std::sin(Clock::Time()) > 0 ? 80.0f : -80.0f);
    }
}

Vector2 Fencer::Act() {
    Vector2 way = WayOut();
    if (way.Length() >= 1) Roll();
    if (way.Length() > 0) return way;
    if (const Ref<Enemy> foe = Nearest()) Approach(*foe, way);
    // He has been driven out, and goes back.
    else if (IsOutside(ScenePlayer::player->Position())) way = (middle - Vector2(ScenePlayer::player->Position())).Normalized();
    return way;
}

bool Fencer::Fight(Ref<Enemy> boss, float seconds) {
    const float start = Clock::Time();
    while (boss && boss->health > 0 && ScenePlayer::player && ScenePlayer::player->health > 0 && Clock::Time() < start + seconds) Play();
    fightSeconds = Clock::Time() - start;
    LetGo();
    // A boss that is gone counts as beaten, also when there was none to begin with. Running out of
    // time, or losing the player, while the boss is still alive does not.
    return !boss || boss->health <= 0;
}
