/*
 * Checks that control and rolling are taken from the player by claims, each belonging to whoever
 * made it, and return when no claim is left. Claims come from components, from areas he stands in,
 * or from nobody in particular, and the tests release them in different orders to see that one
 * release doesn't lift another's claim.
 */
#include "Game.h"
#include "GameScene.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/interface/items/Item.h"

TEST_CASE("The player moves again when nobody holds him any more") {
    Game game(GameScene("- {object: Witch, Sign: {}}\n- {object: Wolf, Sign: {}}"));
    game.RunFrames(2);
    const PlayerControl& hero = *ScenePlayer::playerControl;
    const Ref<Component> witch = Object::Find("Witch")->Get<Component>(), wolf = Object::Find("Wolf")->Get<Component>();
    const auto hold = [](Component* who) { ScenePlayer::EnablePlayerControl(false, who); };
    const auto letGo = [](Component* who) { ScenePlayer::EnablePlayerControl(true, who); };

    // The witch holds twice but lets go once: a holder counts once, however often it asks. A null
    // holder is a claim of its own, so after both releases the wolf's is left.
    hold(&*witch);
    hold(&*witch);
    hold(&*wolf);
    hold(nullptr);
    letGo(&*witch);
    letGo(nullptr);
    CHECK_FALSE(hero.PlayerControlEnabled());

    // Each of these runs in a pass of its own from the top, and each must end the wolf's claim,
    // also when it never lets go itself.
    SUBCASE("given up") { letGo(&*wolf); }
    SUBCASE("switched off") { wolf->object->SetActive(false); }
    SUBCASE("gone") {
        wolf->object->Destroy();
        game.RunFrames(1);
    }
    CHECK(hero.PlayerControlEnabled());
    CHECK(hero.playerControlEnabled);

    // A holder that is switched off already can't take control at all.
    witch->SetEnabled(false);
    hold(&*witch);
    CHECK(hero.PlayerControlEnabled());
}

TEST_CASE("Who leaves one of two places where nobody rolls still can't roll in the other") {
    Game game(GameScene(R"(
- {object: Wide, layer: Area, CircleCollider: {radius: 5, isTrigger: true}, DisableDodgeArea: {}}
- {object: Small, layer: Area, CircleCollider: {radius: 1, isTrigger: true}, DisableDodgeArea: {}}
)"));
    game.RunSeconds(0.1f);
    PlayerControl& hero = *ScenePlayer::playerControl;
    CHECK_FALSE(hero.PlayerDodgeEnabled());
    // The areas share a middle, with radii 5 and 1. At 3 he has left the small one but is still in
    // the wide one; at 9 he is outside both.
    hero.SetPosition(Vector2(3, 0));
    game.RunSeconds(0.1f);
    CHECK_FALSE(hero.PlayerDodgeEnabled());
    hero.SetPosition(Vector2(9, 0));
    game.RunSeconds(0.1f);
    CHECK(hero.PlayerDodgeEnabled());
}

TEST_CASE("What takes control while a find is put away keeps it") {
    Game game(GameScene("- {use: stage/sounds.template}\n- {object: Find, DoNothingItem: {itemNameKey: Pearl, itemIcon: props/crate}}"));
    game.RunFrames(3);
    PlayerControl& hero = *ScenePlayer::playerControl;
    hero.HoldItem(Object::Find("Find")->Get<Item>(), {}, "PlayerItemUse", 1, false);
    game.RunSeconds(2);
    hero.StowItem();
    // This claim is made while the find is still being put away. Four seconds later that is over,
    // and its own release must not have taken this one along.
    ScenePlayer::EnablePlayerControl(false);
    game.RunSeconds(4);
    CHECK_FALSE(hero.PlayerControlEnabled());
    ScenePlayer::EnablePlayerControl(true);
    CHECK(hero.PlayerControlEnabled());
}
