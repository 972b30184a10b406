/*
 * Opens the gate once. The callback from an enemy, the check in Frame and a call from outside all
 * end in Open. Open sets openTrigger at once, or, with onlyOpenOnscreen, sets immediateTrigger and
 * waitToOpen; Frame then sets openTrigger when the player is in range.
 */
#include "game/world/areas/EnemyGate.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/Enemy.h"

void EnemyGate::FirstFrame() {
    Base::FirstFrame();
    if (!triggeredByEnemiesDefeated) return;
    for (const Ref<Enemy>& enemy : enemies) {
        if (enemy) enemy->OnHittableDestroy({this, &EnemyGate::CheckEnemies});
    }
}

void EnemyGate::CheckEnemies() {
    // A defeated enemy may still exist here, so health counts too: 0, 0 and a null reference open
    // the gate, 0, 3 and null don't.
    if (std::all_of(enemies.begin(), enemies.end(), [](const Ref<Enemy>& enemy) { return !enemy || enemy->health <= 0; })) Open();
}

void EnemyGate::Open() {
    // Frame calls this again and again once all are gone; without this line the animation would be
    // triggered each time.
    if (std::exchange(opened, true)) return;
    waitToOpen = onlyOpenOnscreen;
    TriggerAnim(onlyOpenOnscreen ? immediateTrigger : openTrigger);
}

void EnemyGate::Frame() {
    Base::Frame();
    // Asked in every frame, since not all of them die in a fight here: enemies killed on an earlier visit destroy themselves when
    // the scene starts.
    const bool areAllGone = std::none_of(enemies.begin(), enemies.end(), [](const Ref<Enemy>& enemy) { return static_cast<bool>(enemy); });
    // An empty list counts as all gone too.
    if (triggeredByEnemiesDefeated && areAllGone) Open();
    if (!waitToOpen || !IsPlayerInRange()) return;
    waitToOpen = false;
    TriggerAnim(openTrigger);
}

bool EnemyGate::IsPlayerInRange() const {
    if (openDistance <= 0) return SceneCamera::IsPointInCamera(Position());
    return ScenePlayer::player && Distance(Position(), ScenePlayer::player->Position()) < openDistance;
}

void EnemyGate::TriggerAnim(const std::string& aTrigger) {
    const Ref<Animator> animator = Get<Animator>();
    if (animator && !aTrigger.empty()) animator->SetTrigger(aTrigger);
}

REGISTER_COMPONENT(EnemyGate, FIELDS(triggeredByEnemiesDefeated, enemies, openTrigger, onlyOpenOnscreen, openDistance, immediateTrigger), OPERATIONS(Open))
