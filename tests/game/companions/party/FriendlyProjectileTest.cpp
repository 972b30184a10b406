/*
 * Puts kinematic shots and an enemy into a scene and checks what a FriendlyProjectile does to the
 * enemy's health and aggro, and when the shot itself disappears.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/physics/Body.h"
#include "game/companions/party/FriendlyProjectile.h"
#include "game/enemies/behaviour/Enemy.h"

// Extra fields land inside the braces right after the speed, so they must begin with a comma, as
// in ", maxLifetime: 0.5".
static std::string Shot(const std::string& name, const std::string& fields = "") {
    return "- {object: " + name +
           ", at: [5, 5], layer: PlayerProjectile, Body: {kind: Kinematic}, CircleCollider: {radius: 0.2, isTrigger: true}, FriendlyProjectile: {speed: 4" +
           fields + "}}\n";
}

TEST_CASE("A companion's shot hurts an enemy and may draw it away from the player") {
    Game game(GameScene(Shot("Shot", ", oneInXToAggro: 0.5") +
                        "- {object: Companion, at: [5, 9]}\n- {object: Foe, at: [8, 5], layer: Enemy, CircleCollider: {}, Enemy: {}}"));
    game.RunFrames(1);
    const Ref<FriendlyProjectile> shot = Object::Find("Shot")->Get<FriendlyProjectile>();
    // A shot without a direction has to stay where it was placed.
    game.RunSeconds(0.5f);
    CHECK(shot->Position() == Vector3(5, 5));
    shot->SetSource(Object::Find("Companion"));
    // The foe is three units away, which takes at most 0.75 seconds at speed 4.
    shot->SetDirection({7, 0});
    game.RunSeconds(1);
    const Ref<Enemy> foe = Object::Find("Foe")->Get<Enemy>();
    CHECK(foe->health == 2);
    CHECK(foe->isAggroTaken);
    // The reference was taken before the hit and turns false once the shot is destroyed.
    CHECK_FALSE(shot);
}

TEST_CASE("A companion's shot ends at an enemy it can't hurt, and after its time") {
    Game game(GameScene(Shot("Shot") + Shot("Idle", ", maxLifetime: 0.5") +
                        "- {object: Foe, at: [8, 5], layer: Enemy, CircleCollider: {}, Enemy: {hittable: false}}"));
    game.RunFrames(1);
    Object::Find("Shot")->Get<FriendlyProjectile>()->SetDirection({1, 0});
    game.RunSeconds(1);
    // Covers two endings at once: Shot meets the foe, whose health stays at 3, and Idle, which got
    // no direction, runs out of its half second.
    CHECK_FALSE(Object::FindAny<FriendlyProjectile>());
    CHECK(Object::Find("Foe")->Get<Enemy>()->health == 3);
}
