/*
 * Lets Id hop several times, then throw a random number of things. The hops' end action starts the
 * clip and fills his hands; each blow of the clip calls OnAttackTrigger, which throws one thing
 * and sets loopFinished after the last.
 */
#include "game/bosses/id/IdBossThrowAttack.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/maths/Random.h"
#include "game/bosses/id/IdBoss.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/enemies/hazards/Projectile.h"

void IdBossThrowAttack::OnAttackStart() {
    numberOfProjectiles = RandomTools::RandomIntInclusive(minProjectiles, maxProjectiles);
    // Cleared before the clip starts, since the last throw of the previous attack left it true.
    GetAnimator()->SetBool("loopFinished", false);
    const auto throwThem = [this] {
        GetAnimator()->SetTrigger("throwAttack");
        ShowHandProps();
    };
    idBoss->StartDashToMultipleEdges(numberOfTeleports, {this, throwThem});
}

void IdBossThrowAttack::ShowHandProps() {
    if (!useProjectilesAsProps) {
        if (!handProp) return;
        idBoss->SetProp(0, handProp);
        idBoss->SetProp(1, handProp);
        return;
    }
    const auto show = [this](int hand, Ref<Projectile>& held) {
        // The thing shown is remembered, so that the very same one is thrown later.
        held = GetPossibleSpawn(possibleProjectles);
        if (held) idBoss->SetProp(hand, held->GetMainSprite());
    };
    // One projectile fills only the right hand, two or more fill both.
    if (numberOfProjectiles > 0) show(0, rightHandStart);
    if (numberOfProjectiles > 1) show(1, leftHandStart);
}

void IdBossThrowAttack::OnAttackTrigger(int) {
    idBoss->ClearProps();
    // The left hand goes first, then the right, then fresh draws: of three throws, the third comes
    // from the pool. The exchange empties a hand, so nothing is thrown from it twice.
    Ref<Projectile> next = std::exchange(leftHandStart, nullptr);
    if (!next) next = std::exchange(rightHandStart, nullptr);
    Throw(next ? next : GetPossibleSpawn(possibleProjectles));
    AudioManager::PlaySound(throwSound);
    // A missing projectile counts, too, or he would throw for ever.
    if (--numberOfProjectiles <= 0) GetAnimator()->SetBool("loopFinished", true);
}

void IdBossThrowAttack::Throw(const Ref<Projectile>& prefab) {
    const Vector3 hands = GetProjectileSpawnPosition();
    const Ref<Projectile> thrown = Spawn(prefab, hands);
    // Aimed from the hands at where the target is now. The random shift moves the point aimed at,
    // so it matters more at short range.
    if (thrown) thrown->SetDirection(GetTargetPosition() - hands + Vector3(Random::Shared().PointInCircle() * accuracyLoss));
}

void IdBossThrowAttack::RemoveHandProps() { idBoss->ClearProps(); }

REGISTER_COMPONENT(IdBossThrowAttack,
                   FIELDS(numberOfTeleports, minProjectiles, maxProjectiles, accuracyLoss, possibleProjectles, useProjectilesAsProps, handProp, throwSound))
