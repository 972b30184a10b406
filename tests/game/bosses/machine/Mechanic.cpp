/*
 * Plays the fight against the machine like a person with a gamepad, one frame for each call of
 * Play. LeaveMarks comes first, Fight chooses a way only if there is no mark to leave, and
 * PastShots bends the result around the projectiles before it goes to the stick. Dangers count
 * only after the reaction time, which HasNoticed measures through firstSeen.
 */
#include "game/bosses/machine/Mechanic.h"

#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "game/bosses/machine/SadMachineCrusherMechanism.h"
#include "game/bosses/machine/SadMachineLaserMechanism.h"
#include "game/bosses/machine/SadMachineTurretMechanism.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/hazards/Projectile.h"
#include "game/world/things/HealthUp.h"

namespace {
/// Seconds from seeing to doing.
constexpr float Reaction = 0.35f;
// Both speeds serve only to foretell places in PastShots; they don't move anything.
constexpr float Speed = 4.6f, ShotSpeed = 3.4f;
constexpr float Width = 0.4f;

Vector2 Hero() { return ScenePlayer::player->Position(); }
/// Slower over the last bit.
Vector2 WayTo(Vector2 place) { return (place - Hero()).Normalized() * std::min(1.0f, Distance(place, Hero()) * 2 + 0.3f); }
/// The gap between two of its eight shots that is nearest to him.
Vector2 PlaceAt(const SadMachineTurretMechanism& turret) {
    // The shots are 45 degrees apart, and the half step leads to the middle between two of them:
    // at 100 degrees he is sent to 2.5 * 45 = 112.5, at -10 to -22.5.
    constexpr float Step = 45;
    const Vector2 middle = turret.GetBulletSpawnPosition();
    const float gap = (std::floor(SignedAngle({1, 0}, Hero() - middle) / Step) + 0.5f) * Step;
    return middle + Rotated({1, 0}, gap) * 1.75f;
}
}

bool Mechanic::HasNoticed(const void* what) {
    // An entry that exists is left as it is, so the time of the first sight stays. The first call
    // for a thing therefore returns false.
    const auto [known, isNew] = firstSeen.emplace(what, Clock::Time());
    return Clock::Time() - known->second >= Reaction;
}

// Does nothing until the pause is over. Play lets go of the key at its next call, so a press lasts
// one frame.
void Mechanic::Press(const std::string& key, float& next, float pause) {
    if (Clock::Time() < next) return;
    Input::InjectKey(key, true);
    next = Clock::Time() + pause;
}

// Adds up the ways out of all marks he has noticed. A zero result means that there is nothing to
// leave, and Play relies on that.
Vector2 Mechanic::LeaveMarks() {
    Vector2 way;
    float depth = 0;
    const auto leave = [&](Vector2 from, float radius) {
        // How far he still has to go: 1.0 from the middle of a mark with radius 1.3, it is 1.3 +
        // 0.4 - 1.0 = 0.7.
        const float missing = radius + Width - from.Length();
        if (missing <= 0) return;
        // In the very middle there is no direction to take, so he goes right.
        way += from.Length() > 0.05f ? from.Normalized() : Vector2(1, 0);
        // The deepest mark decides about the roll, which needs more than 0.45 in two frames
        // running: the first only turns the stick, so that the roll has a direction.
        depth = std::max(depth, missing);
    };
    for (const Ref<SadMachineCrusherMechanism>& each : Object::FindAll<SadMachineCrusherMechanism>()) {
        const bool isMarked = each->crosshairRenderer && each->crosshairRenderer->IsEnabled();
        // Forgotten once the mark is gone, so that the next one takes him the full reaction time
        // again.
        if (!isMarked) firstSeen.erase(&*each);
        else if (HasNoticed(&*each)) leave(Hero() - Vector2(each->startPos), 1.3f);
    }
    for (const Ref<SadMachineLaserMechanism>& each : Object::FindAll<SadMachineLaserMechanism>()) {
        // While it still follows him, stepping aside would be no use. Once it is fixed, only the
        // sideways distance counts, since the beam runs up and down.
        const bool isAimed = each->laserAnimator->IsIn("FireLaser") && !each->trackPlayer;
        if (!isAimed) firstSeen.erase(&*each);
        else if (HasNoticed(&*each)) leave({Hero().x - each->Position().x, 0}, 1.2f);
    }
    // He rolls where he is already heading.
    if (std::exchange(isLeaving, depth > 0.45f) && isLeaving) Press("gamepad/east", nextRoll, 0.6f);
    return way;
}

Vector2 Mechanic::Fight() {
    Ref<SadMachineBossMechanism> goal;
    float nearest = Infinity;
    for (const Ref<SadMachineBossMechanism>& each : Object::FindAll<SadMachineBossMechanism>()) {
        const float distance = Distance(Vector2(each->Position()), Hero());
        // A part that can't be hit now is passed over, however near it is.
        if (!each->hittable || !each->active || !each->inPosition || distance >= nearest) continue;
        goal = each;
        nearest = distance;
    }
    if (!goal) {
        const Ref<HealthUp> heart = ScenePlayer::player->health <= 3 ? Object::FindAny<HealthUp>() : nullptr;
        return heart ? WayTo(heart->Position()) : WayTo({58, 30.4f});
    }
    // The edge nearest to him, since he could never reach the middle of a solid part.
    const Vector2 edge = goal->Get<Collider>()->ClosestPoint(Hero());
    const Ref<SadMachineTurretMechanism> turret = goal.As<SadMachineTurretMechanism>();
    // At a turret he first has to stand within 0.2 of the gap between its shots; at other parts it
    // is enough to be within 0.9 of the edge.
    const bool isThere = turret ? Distance(PlaceAt(*turret), Hero()) < 0.2f : Distance(edge, Hero()) < 0.9f;
    if (!isThere) return WayTo(turret ? PlaceAt(*turret) : edge);
    Press("gamepad/south", nextSlash, 0.25f);
    return (edge - Hero()).Normalized() * 0.35f;
}

// Compares the wanted way with sixteen directions and with standing still, and returns the one
// with the best score.
Vector2 Mechanic::PastShots(Vector2 wanted) {
    std::vector<Ref<Projectile>> shots = Object::FindAll<Projectile>();
    std::erase_if(shots, [this](const Ref<Projectile>& each) { return !HasNoticed(&*each); });
    const auto judge = [&](Vector2 way) {
        float nearest = Infinity;
        for (const Ref<Projectile>& each : shots) {
            // Looks half a second ahead in steps of 0.1, moving both him and the shot, so a way
            // that crosses behind a shot stays open.
            for (float time = 0; time < 0.6f; time += 0.1f) {
                nearest = std::min(nearest, Distance(Hero() + way * (Speed * time), Vector2(each->Position() + each->direction * (ShotSpeed * time))));
            }
        }
        // A shot that comes within 0.62 costs between 6.9 and 10, while two ways of length 1 or
        // less differ by at most 2. So a detour that stays clear beats any hit, and among clear
        // ways the one closest to his wish wins.
        return (nearest < 0.62f ? nearest * 5 - 10 : 0) - Distance(way, wanted);
    };
    Vector2 best = wanted;
    float bestScore = judge(wanted);
    for (int i = 0; i <= 16; ++i) {
        const Vector2 way = i == 16 ? Vector2() : Rotated({1, 0}, static_cast<float>(i) * 22.5f);
        // Only a better score replaces the wanted way, so he keeps his course when nothing is
        // gained.
        if (const float score = judge(way); score > bestScore) {
            best = way;
            bestScore = score;
        }
    }
    return best;
}

void Mechanic::Play() {
    // Both keys are let go first, so that a press in this frame counts as a new one.
    Input::InjectKey("gamepad/south", false);
    Input::InjectKey("gamepad/east", false);
    const int health = ScenePlayer::player->health;
    Vector2 way = LeaveMarks();
    if (way.SquaredLength() == 0) way = Fight();
    // Shortened only when longer than 1, as the sum of several marks can be; a slow step such as
    // 0.35 keeps its length.
    Input::InjectAxis("gamepad/leftStick", PastShots(way.SquaredLength() > 1 ? way.Normalized() : way));
    game.RunFrames(1);
    // The frame may have removed the player, so he is looked up again. Any loss within one frame
    // counts as one hit, whatever its size.
    if (ScenePlayer::player && ScenePlayer::player->health < health) ++hitsTaken;
}
