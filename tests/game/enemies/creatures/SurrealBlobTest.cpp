/*
 * Takes a surreal blob through its death, the scene in which it swallows Riviz, and the ways in
 * which that scene can be cut short. The cases share one scene text, and saved values decide
 * whether the blob is there and what it may do. Much is called directly on the blob instead of
 * waiting for it, so the order of the calls matters: the scene is started, then she lands, and
 * after that the blob can be killed to let her out.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/physics/Collider.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/creatures/SurrealBlob.h"
#include "game/save/SaveManager.h"

/// It guards a gate, and Riviz waits to be let back in.
static std::string Guard(const std::string& more) {
    // The addition goes inside the braces of SurrealBlob, so it has to begin with a comma, as in
    // ", health: 1". An empty one leaves the health to the template.
    return GameScene(R"(
- {object: Gate, at: [0, 9], LockedDoor: {destroyOnUnlock: true}}
- {object: Eye, at: [9, 1]}
- {object: Spot, at: [8, 0]}
- {object: Land, at: [9, -2]}
- {object: ExploreFriend, active: false, at: [20, 0], Body: {}, ExploreFriend: {}}
- use: enemies/surreal-blob.template
  at: [8, 0]
  SurrealBlob: {exploreFriendScene: true, exploreFriend: /ExploreFriend, eyeJumpPoint: /Eye, rivizScenePoint: /Spot, rivizLandPoint: /Land,
    gateKey: effects/splash.template, gateFence: /Gate)" +
                     more + "}");
}

TEST_CASE("A surreal blob drops the key of its gate, again for who left without it, and is gone once the gate is open") {
    Game game(Guard(", health: 1"));
    game.RunFrames(2);
    Object::FindAny<SurrealBlob>()->TakeDamage(1);
    game.RunFrames(2);
    CHECK_FALSE(Object::FindAny<SurrealBlob>());
    CHECK(Object::Find("Splash"));

    // The gate is still locked, so the key has to be dropped again although the blob itself stays
    // away. Splash is what the template given as gateKey creates.
    Scenes::Load("Test");
    game.RunFrames(3);
    CHECK_FALSE(Object::FindAny<SurrealBlob>());
    CHECK(Object::Find("Splash"));

    SaveManager::SetInt("Gate.unlocked", 1);
    Scenes::Load("Test");
    game.RunFrames(3);
    CHECK_FALSE(Object::FindAny<SurrealBlob>());
    CHECK_FALSE(Object::Find("Splash"));

    // Not kept dead by the save either.
    SaveManager::SetInt("ExploreFriendLostInNightmareWoods", 1);
    Scenes::Load("Test");
    game.RunFrames(3);
    CHECK_FALSE(Object::FindAny<SurrealBlob>());
}

TEST_CASE("A worn-down surreal blob swallows Riviz, fights on, and lets her out when it dies") {
    Game game(Guard(", health: 12"));
    SaveManager::SetInt("ExploreFriendLostInNightmareWoods", 1);
    game.RunFrames(2);
    const Ref<SurrealBlob> blob = Object::FindAny<SurrealBlob>();
    const Ref<ExploreFriend> riviz = blob->exploreFriend;
    blob->TakeDamage(1);
    CHECK_FALSE(blob->rivizSceneTriggered);
    // The first hit takes it from 12 to 11 and nothing happens; this one takes it to 10 and starts
    // the scene.
    blob->TakeDamage(1);
    CHECK(blob->rivizSceneTriggered);
    CHECK_FALSE(blob->hittable);
    CHECK(blob->Get<Collider>()->isTrigger);
    // The view goes with it, and he can't walk out of that meanwhile.
    const Ref<FollowPlayer> view = SceneCamera::mainCameraFollowPlayer;
    CHECK(view->target == blob->object);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());

    // Switched off before she has come, it can begin anew.
    blob->object->SetActive(false);
    blob->object->SetActive(true);
    CHECK(blob->hittable);
    CHECK(blob->CanDoRivizScene());
    CHECK(view->target == ScenePlayer::player->object);
    CHECK(ScenePlayer::PlayerControlEnabled());

    // With 20 the landing shows its effect on health, which is 10 afterwards. The hit of 10 at the
    // end of the case then kills it exactly.
    blob->health = 20;
    blob->StartRivizScene(false);
    // Called in place of waiting for her jump. From here on the scene is over for good: she is
    // switched off inside the blob, and it can't be started again.
    blob->OnExploreFriendLand();
    CHECK(blob->hittable);
    CHECK(blob->aggro);
    CHECK_FALSE(blob->Get<Collider>()->isTrigger);
    CHECK(blob->health == 10);
    CHECK_FALSE(blob->CanDoRivizScene());
    CHECK_FALSE(riviz->object->IsActive());
    game.RunSeconds(1);
    CHECK(view->target == ScenePlayer::player->object);
    CHECK(ScenePlayer::PlayerControlEnabled());
    blob->TakeDamage(10);
    CHECK(riviz->object->IsActive());
    // She comes out at the eye, not where the blob stands, and still has the jump down to Land
    // before her.
    CHECK(riviz->Position() == Vector3(9, 1));
    CHECK(riviz->jumpDownTarget == Object::Find("Land"));
}

TEST_CASE("A surreal blob that would kill the player leaves him a last heart, and holds him until Riviz has come") {
    Game game(Guard(""));
    SaveManager::SetInt("ExploreFriendLostInNightmareWoods", 1);
    game.RunFrames(2);
    const Ref<SurrealBlob> blob = Object::FindAny<SurrealBlob>();
    const Ref<Player> player = ScenePlayer::player;
    player->SetHealthQuiet(1);
    blob->isHazardToTouch = true;
    // This is 1.2 to the left of the blob, near enough to touch it. With one health left the touch
    // would kill him, but it starts the scene instead.
    player->SetPosition(Vector2(6.8f, 0));
    game.RunFrames(5);
    CHECK(player->health == 1);
    CHECK(blob->rivizSceneTriggered);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    blob->object->SetActive(false);
    CHECK(ScenePlayer::PlayerControlEnabled());

    // Killed by others before she was there, it can't take her along.
    const Ref<ExploreFriend> riviz = blob->exploreFriend;
    blob->object->SetActive(true);
    blob->StartRivizScene(true);
    // Riviz was fetched before this, because the blob is gone afterwards and can't be asked for
    // her any more.
    blob->TakeDamage(99);
    game.RunFrames(2);
    CHECK_FALSE(blob);
    CHECK(riviz->object->IsActive());
    CHECK(ScenePlayer::PlayerControlEnabled());
}
