/*
 * Checks that the player's dustPrefab follows the trigger area he stands in, whether the area is
 * switched off and on around him or he leaves it.
 */
#include "game/world/scenery/DustChanger.h"

#include "Game.h"
#include "GameScene.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

TEST_CASE("The player kicks up what he runs on, and his own dust everywhere else") {
    Game game(GameScene("- {object: Snow}\n- {object: Field, layer: Area, BoxCollider: {isTrigger: true, size: [4, 4]}, DustChanger: {dustPrefab: /Snow}}"));
    game.RunFrames(2);
    const auto isOnSnow = [] { return ScenePlayer::playerControl->dustPrefab == Object::Find("Snow"); };
    const Ref<Object> field = Object::Find("Field");
    CHECK(isOnSnow());
    field->SetActive(false);
    CHECK_FALSE(isOnSnow());
    field->SetActive(true);
    CHECK(isOnSnow());
    // The box is 4 wide and so reaches 2 to each side, which leaves x = 9 well outside.
    ScenePlayer::playerControl->SetPosition(Vector2(9, 0));
    game.RunFrames(2);
    CHECK_FALSE(isOnSnow());
}
