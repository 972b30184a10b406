/*
 * Strikes the player to the ground, by a direct call and by an enemy's hammer, and checks the hint
 * for getting free and the health he loses.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/canvas/CanvasElement.h"
#include "engine/canvas/Label.h"
#include "engine/input/Input.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/hazards/EnemyAttackArea.h"

TEST_CASE("Who is struck to the ground is told how to get free, until he is") {
    Game game(GameSceneWithDevices(""));
    game.RunSeconds(0.5f);
    ScenePlayer::playerControl->StompPlayer();
    game.RunSeconds(1.5f);
    const Ref<Object> hint = Object::Find("FreeHint");
    REQUIRE(hint);
    CHECK(hint->GetBelow<Label>()->color.a > 0.9f);

    // One press, held for three frames and let go, must free him and take the hint's object away,
    // not merely fade it.
    Input::InjectKey("keyboard/k", true);
    game.RunFrames(3);
    Input::InjectKey("keyboard/k", false);
    game.RunFrames(3);
    CHECK(!ScenePlayer::playerControl->isBound);
    CHECK(!Object::Find("FreeHint"));
}

TEST_CASE("Who stays on the ground is struck again") {
    Game game(GameSceneWithDevices(R"(
- {object: Hammer, layer: EnemyAttack, CircleCollider: {radius: 1, isTrigger: true}, EnemyAttackArea: {stompPlayer: true}})"));
    game.RunSeconds(0.5f);
    const Ref<EnemyAttackArea> hammer = Object::Find("Hammer")->Get<EnemyAttackArea>();
    // Gives the health lost to one swing. It is read before the area is switched on and again 0.2
    // seconds later, so a swing that hit twice in that time would give 2.
    const auto strike = [&] {
        const int before = ScenePlayer::player->health;
        hammer->QuickEnableAttackArea();
        game.RunSeconds(0.2f);
        return before - ScenePlayer::player->health;
    };
    CHECK(strike() == 1);
    CHECK(ScenePlayer::playerControl->isBound);
    game.RunSeconds(1.2f);
    CHECK(strike() == 1);
}
