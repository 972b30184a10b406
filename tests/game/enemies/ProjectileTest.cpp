/*
 * Places hazards, shots and enemies in a small scene and checks whom they hurt, by how much, and
 * how they move. Shot builds the scene text of a projectile at x 4 with speed 5, to which the
 * tests add fields of their own; the time they let pass then gives the distance flown.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/physics/Body.h"
#include "engine/physics/Layers.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/enemies/Enemy.h"
#include "game/enemies/SimpleProjectile.h"

static std::string Shot(const std::string& fields) {
    return "- {object: Shot, at: [4, 0], layer: EnemyAttack, Body: {}, CircleCollider: {radius: 0.2}, SimpleProjectile: {speed: 5, " + fields + "}}\n";
}

TEST_CASE("A hazard hurts the player, also when it is switched on right over him") {
    Game game(GameScene("- {object: Spikes, active: false, layer: EnemyAttack, BoxCollider: {isTrigger: true}, Hazard: {damage: 2}}"));
    const Ref<Player> player = GameController::player;
    game.RunFrames(1);
    const int health = player->health;
    // No frame runs before the checks, so the damage has to be dealt during the activation itself.
    Object::FindAll<Hazard>(true)[0]->object->SetActive(true);
    CHECK(player->health == health - 2);
    CHECK(player->lastHitBy == "Spikes");
}

TEST_CASE("A shot flies straight, hits the player and ends there") {
    Game game(GameScene(Shot("sourceName: Spitter")));
    const Ref<Player> player = GameController::player;
    game.RunFrames(1);
    const int health = player->health;
    const Ref<SimpleProjectile> shot = Object::FindAny<SimpleProjectile>();
    // The length of the direction must not count: at speed 5, 0.2 seconds lead from 4 to 3, where
    // an unscaled -3 would lead to 1.
    shot->SetDirection({-3, 0});
    game.RunSeconds(0.2f);
    CHECK(shot->Position().x == doctest::Approx(3).epsilon(0.05));
    game.RunSeconds(1);
    CHECK_FALSE(shot);
    CHECK(player->health == health - 1);
    CHECK(player->lastHitBy == "Spitter");
}

TEST_CASE("A deflected shot flies back and hurts its sender twice as much") {
    Game game(GameScene(Shot("damage: 1") + "- {object: Sender, at: [6, 0], layer: Enemy, CircleCollider: {}, Enemy: {health: 5}}"));
    game.RunFrames(1);
    const Ref<SimpleProjectile> shot = Object::FindAny<SimpleProjectile>();
    const Ref<Enemy> sender = Object::FindAny<Enemy>();
    shot->SetSource(sender->object);
    shot->SetDirection({-1, 0});
    game.RunSeconds(0.2f);
    shot->Deflect();
    CHECK(Layers::NameOf(shot->object->GetLayer()) == "PlayerProjectile");
    game.RunSeconds(1);
    // The shot's damage of 1 is doubled on the way back: 5 - 2 = 3.
    CHECK(sender->health == 3);
    CHECK_FALSE(shot);
}

TEST_CASE("A homing shot follows the player for a while and then keeps its way") {
    Game game(GameScene(Shot("seeking: true, maxSeekingTime: 0.4")));
    game.RunFrames(1);
    const Ref<Object> player = Object::Find("Player");
    player->SetPosition(Vector2(4, 5));
    game.RunSeconds(0.3f);
    const Ref<SimpleProjectile> shot = Object::FindAny<SimpleProjectile>();
    CHECK(shot->Position().y > 1);
    // With this the shot has flown 0.5 seconds, past its 0.4 of seeking, so moving the player away
    // must not turn it. At speed 5 a whole second leads to about y 5, with x still 4.
    game.RunSeconds(0.2f);
    player->SetPosition(Vector2(-9, 0));
    game.RunSeconds(0.5f);
    CHECK(shot->Position().x == doctest::Approx(4).epsilon(0.01));
    CHECK(shot->Position().y > 4);
}
