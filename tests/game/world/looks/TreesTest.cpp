/*
 * Checks when the mask of a tree or shelf acts on the silhouette of a figure, so that someone
 * covered is still seen. The figure is placed behind or before the scenery or on another floor,
 * frames run so that drawing orders and masks are brought up to date, and ActsOn tells whether the
 * silhouette shows. A greater y means further back, so with the tree at y 5 a figure at 6.5 is
 * behind it and one at 4 before it.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/SpriteMask.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/turrets/RelicTurret.h"
#include "game/world/looks/SeenThrough.h"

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

TEST_CASE("Each tree of a wood has one picture, and one is seen through all of it") {
    Game game(GameScene(R"(
- object: Wood
  use: stage/ground.template
  TileMap:
    map: |
      tttppp
      wwwaaa
)"));
    size_t trees = 0;
    for (const Ref<SeenThrough>& each : Object::FindAll<SeenThrough>()) {
        ++trees;
        // A second renderer would draw the tree twice, and the mask has to have the outline of the
        // very picture that covers the figure.
        REQUIRE(each->object->GetAll<SpriteRenderer>().size() == 1);
        CHECK(each->Get<SpriteRenderer>()->sprite == each->Get<SpriteMask>()->sprite);
    }
    // Two rows of six letters, with one tree for each.
    CHECK(trees == 12);
}

TEST_CASE("Who stands behind a tree is never covered without being seen through it, and the rim round him never shows without him") {
    Game game(GameScene("- {use: props/tree.template, at: [6, 5]}\n"));
    const Ref<SpriteMask> treetop = Object::Find("Tree")->Get<SpriteMask>();
    const Ref<Object> hero = ScenePlayer::player->object;
    const Ref<Object> silhouette = Object::Find("Silhouette");
    const Ref<SpriteRenderer> picture = hero->Child("Sprite")->Get<SpriteRenderer>(), tree = treetop->Get<SpriteRenderer>();
    // Beside the trunk, which would push him away.
    for (float height = 4.5f; height < 5.5f; height += 0.05f) {
        CAPTURE(height);
        hero->SetPosition(Vector2(7, height));
        game.RunFrames(2);
        // The heights pass the tree's own y of 5 in steps of 0.05, to catch the moment when the
        // order changes. Equal orders count as covered. Were the two sides to switch at different
        // heights, the hero would vanish or be drawn twice for a few steps.
        CHECK(treetop->ActsOn(*silhouette->Get<SpriteRenderer>()) == (picture->order <= tree->order));
        // The silhouette's first child is the rim, which has to switch at the same height.
        CHECK(treetop->ActsOn(*silhouette->Get<SpriteRenderer>()) == treetop->ActsOn(*silhouette->Children()[0]->Get<SpriteRenderer>()));
    }
}

TEST_CASE("One is seen through what stands on one's own floor") {
    Game game(GameScene("- {use: props/shelf.template, at: [6, 5], StaticEntity: {startingFloor: 1}}\n"));
    const Ref<SpriteMask> shelf = Object::Find("Shelf")->Get<SpriteMask>();
    const Ref<Player> hero = ScenePlayer::player;
    const Ref<SpriteRenderer> silhouette = Object::Find("Silhouette")->Get<SpriteRenderer>();
    hero->SetPosition(Vector2(6, 6.5f));
    // The hero stands behind the shelf all the time, so only the floor makes the difference. Going
    // back to 0 shows that the mask also lets go again.
    for (const int floor : {0, 1, 0}) {
        hero->ChangeLayer(floor);
        game.RunFrames(2);
        CHECK(shelf->ActsOn(*silhouette) == (floor == 1));
    }
}

TEST_CASE("A turret is seen through what stands before it, but not while it lies under its tile") {
    Game game(GameScene(R"(
- {use: props/tree.template, at: [6, 5]}
- {use: enemies/relic-turret.template, at: [6, 6.5], children: [{object: Sprite, children: [{use: effects/silhouette.template}]}]})"));
    game.RunSeconds(0.1f);
    const Ref<SpriteMask> treetop = Object::Find("Tree")->Get<SpriteMask>();
    const Ref<RelicTurret> turret = Object::FindAny<RelicTurret>();
    const Ref<SpriteRenderer> silhouette = turret->object->Child("Sprite/Silhouette")->Get<SpriteRenderer>();
    // The turret stands where a hero would be seen through the tree, so it is only its sprite
    // layer that keeps the mask off.
    CHECK_FALSE(treetop->ActsOn(*silhouette));
    turret->SetSpriteLayerToDefault();
    // The mask follows the new layer only after frames have run.
    game.RunFrames(2);
    CHECK(treetop->ActsOn(*silhouette));
}
