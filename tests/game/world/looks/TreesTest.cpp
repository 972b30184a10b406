#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/SpriteMask.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"

TEST_CASE("Who stands behind a tree is seen through it, who stands before it isn't drawn twice") {
    Game game(GameScene("- {use: props/tree.template, at: [6, 5]}\n"));
    const Ref<SpriteMask> treetop = Object::Find("Tree")->Get<SpriteMask>();
    const Ref<Object> hero = ScenePlayer::player->object;
    const Ref<SpriteRenderer> silhouette = Object::Find("Silhouette")->Get<SpriteRenderer>();

    hero->SetPosition(Vector2(6, 6.5f));
    game.RunSeconds(0.1f);
    CHECK(treetop->ActsOn(*silhouette));
    hero->SetPosition(Vector2(6, 4));
    game.RunSeconds(0.1f);
    CHECK_FALSE(treetop->ActsOn(*silhouette));
}
