/*
 * Builds small scenes from text and checks how defeated enemies open gates, how a change of floors
 * passes the hunt from one group of enemies to another, and how a summoned group comes and goes.
 * Frames run after a scene is built or the player is moved, so that starts, updates and triggers
 * can take effect. Where a check follows a call with no frame between, the effect has to happen
 * within that call.
 */
#include "game/world/areas/EnemyGate.h"

#include "Game.h"
#include "GameScene.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/world/areas/EnemyAggroContainer.h"
#include "game/world/areas/Summonable.h"

TEST_CASE("A gate opens when the last of its enemies is defeated, also on an earlier visit") {
    Game game(GameScene(R"(
- {object: Gate, at: [0, 3], EnemyGate: {enemies: [/One, /Other]}}
- {object: Hall, at: [90, 0], EnemyGate: {enemies: [/Other], onlyOpenOnscreen: true, openDistance: 5}}
- {object: One, at: [20, 0], Enemy: {persistDeath: true}}
- {object: Other, at: [30, 0], Enemy: {persistDeath: true}}
)"));
    game.RunFrames(3);
    // Looks the gate up anew at each call, as loading the scene again at the end replaces the
    // object.
    const auto isOpen = [] { return Object::Find("Gate")->Get<EnemyGate>()->opened; };
    CHECK_FALSE(isOpen());
    Object::Find("One")->Get<Enemy>()->Kill();
    game.RunFrames(2);
    CHECK_FALSE(isOpen());
    // Death by damage has to count just as Kill does, and the gate opens before another frame
    // runs.
    Object::Find("Other")->Get<Enemy>()->TakeDamage(99);
    CHECK(isOpen());

    const Ref<EnemyGate> hall = Object::Find("Hall")->Get<EnemyGate>();
    CHECK(hall->waitToOpen);
    // Hall's one enemy is dead by now, yet it waits for the player: 87 is 3 short of the gate at
    // 90, within its openDistance of 5.
    ScenePlayer::player->object->SetPosition(Vector2(87, 0));
    game.RunSeconds(0.5f);
    CHECK_FALSE(hall->waitToOpen);

    // Both deaths persist, so the new gate has to open without anyone being defeated again.
    Scenes::Load("Test");
    game.RunFrames(4);
    CHECK(isOpen());
}

TEST_CASE("Changing floors wakes the enemies there, calms those left behind, and makes room") {
    Game game(GameScene(R"(
- object: Stairs
  at: [10, 0]
  BoxCollider: {isTrigger: true}
  EntityFloorChangeTrigger: {changeToFloor: 1, enemiesToDeAggro: /Below, enemiesToAggro: /Above, moveOutsideAreas: /Landing}
- {object: Below, EnemyAggroContainer: {}, children: [{object: Toad, at: [50, 0], Enemy: {}}, {object: Sleeper, at: [60, 0], Enemy: {aggro: false}}]}
- {object: Above, EnemyAggroContainer: {disableAtStart: true}, children: [{object: Bat, at: [20.2, 0.3], Enemy: {}, CircleCollider: {isTrigger: true, radius: 0.2}}]}
- {object: Landing, at: [20, 0], BoxCollider: {isTrigger: true, size: [2, 2]}, MoveEnemiesOutsideArea: {moveDirection: Right}}
)"));
    game.RunFrames(3);
    const auto hunts = [](const char* name) { return Object::Find(name)->Get<Enemy>()->aggro; };
    CHECK(hunts("Toad"));
    CHECK_FALSE(hunts("Bat"));
    ScenePlayer::player->object->SetPosition(Vector2(10, 0));
    game.RunFrames(2);
    CHECK(ScenePlayer::player->GetEntityLayer() == 1);
    CHECK_FALSE(hunts("Toad"));
    CHECK(hunts("Bat"));
    // Landing reaches from 19 to 21, and Bat starts inside it at 20.2. Moved right, its centre
    // passes 21, but by less than its radius of 0.2.
    CHECK(Object::Find("Bat")->Position().x > 21);
    CHECK(Object::Find("Bat")->Position().x < 21.2f);
    Object::Find("Below")->Get<EnemyAggroContainer>()->EnableChildren();
    CHECK(hunts("Toad"));
    // EnableChildren wakes only those that were aggressive before, so Sleeper stays calm.
    CHECK_FALSE(hunts("Sleeper"));
}

TEST_CASE("A boss calls his helpers, and they go with him") {
    Game game(GameScene("- {object: Helpers, Summonable: {}, children: [{object: Imp, at: [30, 0], Enemy: {}}, {object: Torch}]}"));
    game.RunFrames(2);
    const Ref<Summonable> helpers = Object::FindAny<Summonable>();
    CHECK_FALSE(Object::Find("Imp"));
    helpers->Summon();
    game.RunFrames(2);
    CHECK(Object::Find("Imp"));
    helpers->DeSummon();
    CHECK_FALSE(Object::Find("Imp"));
    // DeSummon takes away the enemy, but Torch, which has no Enemy, stays.
    CHECK(Object::Find("Torch"));
}
