/*
 * Runs a fight against a head and two feet that move apart from each other. The head follows the
 * target until a blow begins; its clip calls HeadHitGround, and Strike keeps the head down before
 * it lets it follow and attack again. Blows counted in TakeDamage lead to TakeStep, and
 * FootHitGround then swaps the roles of the feet. Kill doesn't destroy the object at once: Frame
 * lifts the head and feet while FlyAway drops the loot, and only then does the object go.
 */
#include "game/bosses/lesser/Flamingo.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/maths/Random.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/Surroundings.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/sound/MusicChunk.h"
#include "game/core/tools/RandomTools.h"
#include "game/enemies/hazards/EnemyAttackArea.h"
#include "game/world/areas/PlayerAreaCheck.h"
#include "game/world/looks/ParticleDeleter.h"
#include "game/world/things/Bouncy.h"
#include "game/world/things/Coin.h"

Flamingo::Foot::Foot(Ref<Object> aFoot) : obj(aFoot), anim(aFoot->Get<Animator>()) {}

void Flamingo::FirstFrame() {
    Base::FirstFrame();
    headAnim = head->Get<Animator>();
    headHitArea = head->GetBelow<EnemyAttackArea>();
    headDustParticle = head->GetBelow<ParticleSystem>();
    headCollider = head->GetBelow<Collider>();
    headAreaCheck = head->GetBelow<PlayerAreaCheck>();
    // The head can be passed through until it lands; Strike makes it solid while isHeadDown lasts.
    headCollider->isTrigger = true;
    if (feathers) feathersParticle = feathers->Get<ParticleSystem>();
    // Stays fixed as the centre of both the head's reach and the ring in which the feet may step.
    startPoint = Position();
    downFoot = Foot(foot1);
    upFoot = Foot(foot2);
    triggerEnemyTrackOnNotice = false;
}

void Flamingo::Frame() {
    Base::Frame();
    if (dead) return Rise();
    if (!target) return;
    if (canMoveHead) FollowTarget();
    if (!isAttacking && headAreaCheck->IsPlayerInArea()) DoHeadAttack();
}

// ---- The head. ----

void Flamingo::FollowTarget() {
    // The goal is kept within headReach of startPoint. With a reach of 10, a player 14 units away
    // draws the head to the point 10 units out in his direction.
    Vector3 goal = target->Position() - startPoint;
    if (goal.Length() > headReach) goal = goal.Normalized() * headReach;
    // Measured from the hit area and not from the head's own origin, so that the part that strikes
    // comes over the player.
    const Vector3 way = (startPoint + goal - headHitArea->Position()).Normalized();
    head->SetPosition(head->Position() + way * (moveSpeed * Clock::FrameTime()));
    head->SetScale({downFoot.obj->Position().x > head->Position().x ? -1.0f : 1.0f, 1, 1});
}

void Flamingo::DoHeadAttack() {
    // Without aggro the head may follow the player but doesn't strike by itself. The blow at a
    // given place below doesn't ask for it, which lets FlamingoEatItemScene use it before the
    // fight.
    if (!aggro) return;
    isAttacking = true;
    headAnim->SetBool("raised", false);
}

void Flamingo::DoHeadAttack(const Vector3& pos, const Listener<>& after) {
    if (after.CanBeCalled()) onHeadAttackEvent.Add(after);
    // Shifts the head by what the hit area is away from pos, so that the hit area and not the
    // head's origin lands there.
    head->SetPosition(head->Position() + pos - headHitArea->Position());
    isAttacking = true;
    canMoveHead = false;
    headAnim->SetBool("raised", false);
    headAnim->SetTrigger("fastDrop");
}

void Flamingo::HeadHitGround() {
    Strike();
    onHeadAttackEvent.RaiseOnce();
    AudioManager::EnableEnemyTrack(true);
}

Routine Flamingo::Strike() {
    if (headDustParticle) headDustParticle->Play();
    AudioManager::PlaySound(headHitGroundSound);
    headHitArea->EnableAttackArea(true);
    headCollider->isTrigger = false;
    // Ending isHeadDown undoes the landing: the area is harmless, the head rises and can be passed
    // through again.
    Begin(isHeadDown, [this] {
        headHitArea->hazardEnabled = false;
        headAnim->SetBool("raised", true);
        headCollider->isTrigger = true;
    });
    SceneCamera::ShakeScreen(3, 0.5f);
    // The blow hurts for a shorter time than the head lies there. With the defaults it hurts for
    // 0.2 seconds, lies solid for 2 more and has 1 to rise, so the next blow can begin after 3.2
    // seconds.
    co_await Seconds(headAttackAreaTime);
    headHitArea->hazardEnabled = false;
    co_await Seconds(headDownTime);
    isHeadDown.End();
    co_await Seconds(1);
    isAttacking = false;
    canMoveHead = true;
}

void Flamingo::Disabled() {
    Base::Disabled();
    // What the blow would have put right again by itself
    isAttacking = takingStep = false;
    canMoveHead = true;
}

// ---- The feet. ----

bool Flamingo::TakeDamage(int damage) {
    if (!Base::TakeDamage(damage)) return false;
    // Blows during a step are counted but start no other. If 5 are needed and 5 fall during a
    // step, the first one after it sets off the next step at once.
    if (++currentFootHit >= footHitsUntilStep && !takingStep && !dead) {
        currentFootHit = 0;
        TakeStep();
    }
    return true;
}

void Flamingo::TakeStep() {
    // Held until footRaiseTime after the foot has landed, so that neither foot is sent off while
    // the other is still on its way.
    if (std::exchange(takingStep, true)) return;
    const Vector3 place = FindStep();
    upFoot.obj->SetPosition(place);
    upFoot.obj->SetScale({startingPosition.x > place.x ? 1.0f : -1.0f, 1, 1});
    upFoot.anim->SetTrigger("lower");
}

Vector3 Flamingo::FindStep() const {
    // Tries places at random in the circle of footStepRadius and refuses those too near to
    // startPoint or with something solid within footRadius. With the defaults a place 4 units away
    // is refused, and one 6 units away is taken if it is free.
    for (int i = 0; i < 1000; ++i) {
        const Vector3 place = startPoint + Vector3(Random::Shared().PointInCircle() * footStepRadius);
        if (Distance(place, startPoint) >= footStepMinRadius && Physics::OverlapCircle(place, footRadius, LayerMask::All(), Physics::Triggers::Ignored).empty())
            return place;
    }
    // Without room anywhere, the foot comes down where it is.
    return upFoot.obj->Position();
}

void Flamingo::FootHitGround() {
    // The foot that stood until now must be raised before the swap, for afterwards downFoot is the
    // one that has just landed.
    downFoot.anim->SetTrigger("raise");
    std::swap(downFoot, upFoot);
    After(footRaiseTime, [this] { takingStep = false; });
}

// ---- The end. ----

void Flamingo::Kill() {
    // Not the base's: it isn't dead, only offended.
    if (std::exchange(dead, true)) return;
    health = 0;
    AudioManager::PlaySound(deathSoundEffect);
    Surroundings::InvokeEnemyKilledNextFrame();
    aggro = false;
    for (const Foot& each : {downFoot, upFoot}) each.anim->SetTrigger("raise");
    headAnim->SetBool("raised", true);
    if (feathersParticle) {
        feathersParticle->Play();
        // Cut loose, so that the feathers don't go with the flamingo when FlyAway destroys it.
        feathers->SetParent(nullptr);
        feathers->Add<ParticleDeleter>();
    }
    FlyAway();
    if (postFightMusic) postFightMusic->Play();
    onDefeatEvent.Raise();
}

void Flamingo::Rise() {
    // The speed grows by 2.5 units a second every second: after 2 seconds the parts have risen
    // about 5 units, and after 5 seconds, when FlyAway ends, about 31.
    riseSpeed += 2.5f * Clock::FrameTime();
    for (const Ref<Object>& each : {foot1, foot2, head}) each->SetPosition(each->Position() + Vector3(0, riseSpeed * Clock::FrameTime(), 0));
}
// Coins fall after 2 seconds and the item after 5, while Frame still lifts the parts.
Routine Flamingo::FlyAway() {
    co_await Seconds(2);
    SpawnLoot();
    co_await Seconds(3);
    SpawnLootItem();
    if (flyAwaySprite) {
        flyAwaySprite->SetActive(true);
        // Moved beside the flamingo, or it would be destroyed along with it below.
        flyAwaySprite->SetParent(object->Parent());
    }
    object->Destroy();
}

void Flamingo::SpawnLoot() {
    // Not the base's: it comes down from high up, all over the lawn.
    for (const Ref<Coin>& each : PlayerGear::TendCoins(lootValue)) {
        // The coins are scattered round the flamingo's own object, which Rise leaves on the
        // ground, and not round the risen head.
        const Vector3 place = Position() + Vector3(Random::Shared().PointInCircle() * 7);
        DropOnLawn(each->object, place, RandomTools::RandomFloat(lootMinSpeed * 0.5f, lootMaxSpeed * 0.5f));
    }
}

void Flamingo::SpawnLootItem() {
    if (dropItemOnKill) DropOnLawn(dropItemOnKill, Position(), 5);
}

void Flamingo::DropOnLawn(const Ref<Object>& prefab, const Vector3& place, float speed) {
    const Ref<Object> thing = Instantiate(prefab, place);
    // A layer of -1 means there is none to pass on, so the thing keeps its own.
    if (const Ref<Entity> entity = thing->Get<Entity>(); entity && GetSpriteLayer() != -1) MoveToMySpriteLayer(entity);
    if (const Ref<Bouncy> bouncy = thing->Get<Bouncy>()) bouncy->SetNewStartParameters(45, speed);
}

REGISTER_COMPONENT(Flamingo,
                   FIELDS(head, moveSpeed, headReach, headDownTime, headAttackAreaTime, headHitGroundSound, foot1, foot2, footHitsUntilStep, footStepRadius,
                          footStepMinRadius, footRadius, footRaiseTime, feathers, flyAwaySprite, dropItemOnKill, postFightMusic),
                   OPERATIONS(HeadStopFollowing, HeadHitGround, FootHitGround))
REGISTER_COMPONENT(FlamingoAnimTrigger)
