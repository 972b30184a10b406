/*
 * These cases test how enemies notice, forget, attack, hurt and stay dead. Each builds a small
 * room from scene text, steps the game by frames or seconds, and reads the enemy's own fields
 * after it. The state under test moves on only when the game runs, so a changed position needs at
 * least one frame before it shows in what an enemy has noticed. Checks within a case build on each
 * other, and their order matters.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneEvents.h"
#include "game/enemies/behaviour/JumpingEnemy.h"
#include "game/interface/hud/DirectionalIndicator.h"
#include "game/interface/hud/OffScreenIndicator.h"

// The text breaks off inside the Enemy's braces, so that a case can add fields to it. Whoever uses
// it has to close both braces with "}}".
static const std::string Foe = "- {object: Foe, at: [6, 0], layer: Enemy, Body: {}, CircleCollider: {}, Enemy: {enemyName: Grump";

TEST_CASE("An enemy notices who comes near and forgets who is far") {
    Game game(GameScene(Foe + "}}"));
    game.RunFrames(2);
    const Ref<Object> player = Object::Find("Player");
    const Ref<Enemy> foe = Object::Find("Foe")->Get<Enemy>();
    // Measures from where the foe stands at that moment, so a foe that has moved in an earlier
    // frame doesn't spoil the distance.
    const auto noticesAt = [&](float distance) {
        player->SetPosition(foe->Position() - Vector3(distance, 0));
        game.RunFrames(1);
        return foe->IsNoticedTarget();
    };
    CHECK_FALSE(noticesAt(3.1f));
    CHECK(noticesAt(2.9f));
    // 3.9 is farther than the 3.1 that went unnoticed above. It passes because the foe has noticed
    // him at 2.9 and now holds on until the larger forget range, which lies between 3.9 and 4.1.
    // Swapped with the line before, it would fail.
    CHECK(noticesAt(3.9f));
    CHECK_FALSE(noticesAt(4.1f));
    CHECK(foe->lostTargetLastPosition == player->Position());

    // A blow is noticed at any distance, unless it mustn't hunt at all.
    foe->TakeDamage(1);
    CHECK(foe->IsNoticedTarget());
    foe->aggro = false;
    noticesAt(1);
    CHECK_FALSE(foe->IsNoticedTarget());
}

TEST_CASE("An enemy that hunts on when its room wakes up is pointed at again") {
    Game game(GameScene("- {object: Pointer, at: [50, 50], use: effects/off-screen-arrow.template}\n" + Foe +
                        ", noticeRange: 9, forgetRange: 9, offScreenIndicatorPrefab: /Pointer}}"));
    game.RunFrames(2);
    const Ref<Object> foe = Object::Find("Foe");
    // The set of targets belongs to the class and not to one indicator, so an enemy has to take
    // itself out when it is switched off and put itself in again when it wakes.
    CHECK(OffScreenIndicator::targets.contains(foe));
    foe->SetActive(false);
    CHECK_FALSE(OffScreenIndicator::targets.contains(foe));
    foe->SetActive(true);
    CHECK(OffScreenIndicator::targets.contains(foe));
}

TEST_CASE("A wall hides the player from an enemy that has to see him") {
    Game game(GameScene(
        Foe +
        ", useRaycastForNotice: true, rayCastMask: [Default], noticeRange: 9, forgetRange: 9}}\n- {object: Wall, at: [3, 0], BoxCollider: {size: [1, 3]}}"));
    game.RunFrames(3);
    const Ref<Enemy> foe = Object::Find("Foe")->Get<Enemy>();
    CHECK_FALSE(foe->IsNoticedTarget());
    // Nothing else changes here, so it must have been the wall at x 3 that kept the foe at x 6
    // from seeing him.
    Object::Find("Wall")->Destroy();
    game.RunFrames(2);
    CHECK(foe->IsNoticedTarget());
}

TEST_CASE("Touching an enemy hurts and pushes away") {
    Game game(GameScene(Foe + "}}"));
    const Ref<Object> player = Object::Find("Player");
    game.RunFrames(1);
    const Ref<Player> hurt = player->Get<Player>();
    hurt->canBlink = true;
    const int health = hurt->health;
    int touches = 0;
    SceneEvents::enemyTouchDamageEvent.Add(&*player, [&] { ++touches; });
    // He is put 0.6 to the left of the foe, so being pushed away means a negative x velocity.
    player->SetPosition(Vector2(5.4f, 0));
    game.RunFrames(4);
    // The event may come more than once in these four frames, but the health may drop by one only.
    CHECK(touches >= 1);
    CHECK(hurt->health == health - 1);
    CHECK(hurt->lastHitBy == "Grump");
    CHECK(player->Get<Body>()->velocity.x < 0);
}

TEST_CASE("An enemy killed for good doesn't come back") {
    Game game(GameScene(Foe + ", persistDeath: true}}\n- {object: Other, Enemy: {}}"));
    game.RunFrames(1);
    // Both die by the same blow. Only Foe has persistDeath, so after the reload Other shows that
    // the scene itself still brings back its enemies.
    for (const Ref<Enemy>& each : Object::FindAll<Enemy>()) each->TakeDamage(9);
    Scenes::Load("Test");
    game.RunFrames(3);
    CHECK_FALSE(Object::Find("Foe"));
    CHECK(Object::Find("Other"));
}

TEST_CASE("A companion draws an enemy away, and the player's slash brings it back") {
    Game game(GameScene(Foe + "}}\n- {object: Companion, at: [6, 2]}"));
    game.RunFrames(1);
    const Ref<Enemy> foe = Object::Find("Foe")->Get<Enemy>();
    const Ref<Object> player = Object::Find("Player"), companion = Object::Find("Companion");
    // Without a target to take it from, this call changes nothing. Once the companion has drawn
    // the foe, the same call does switch it to the player.
    foe->SetAggroIfTaken(player);
    CHECK_FALSE(foe->target);
    foe->SetAggro(companion);
    CHECK(foe->target == companion);
    foe->SetAggroIfTaken(player);
    CHECK(foe->target == player);
}

TEST_CASE("A slime winds up, leaps at the player, and hurts only while it leaps") {
    Game game(GameScene("- {use: enemies/slime.template, at: [3, 0]}"));
    game.RunFrames(1);
    const Ref<JumpingEnemy> slime = Object::FindAny<JumpingEnemy>();
    int blows = 0;
    slime->OnAttack({&*slime, [&] { ++blows; }});
    // Counted from the start, the slime still winds up at 0.3 seconds, is in its leap at 0.55, has
    // landed by 1.25 and has leapt again by 2.25.
    game.RunSeconds(0.3f);
    CHECK(slime->attackCooling);
    CHECK(blows == 0);
    CHECK(slime->Position() == Vector3(3, 0));
    CHECK_FALSE(slime->IsDealDamageOnTouch());
    game.RunSeconds(0.25f);
    CHECK(blows == 1);
    CHECK(slime->IsDealDamageOnTouch());
    game.RunSeconds(0.7f);
    CHECK(slime->Position().x < 2);
    CHECK_FALSE(slime->IsDealDamageOnTouch());
    game.RunSeconds(1);
    CHECK(blows == 2);

    // Sleeping and waking ends the cooling that the second leap has begun.
    slime->object->SetActive(false);
    slime->object->SetActive(true);
    CHECK(slime->CanAttack());
}
