/*
 * Follows the hero through holding up an item, putting it away and being interrupted, and checks
 * what his animations and palettes change on him. Holding locks his movement; putting the item
 * away calls the given callback at once but frees him about a second later. With a dialog in the
 * scene, the text runs between these two and its end puts the item away. The tests run time to
 * just before and just after such moments.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/PlayerAnimationTrigger.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/interface/items/Item.h"
#include "game/world/looks/SwapSprites.h"

static const char* const Find = "- {object: Find, DoNothingItem: {itemNameKey: Pearl, itemIcon: props/crate}}";

TEST_CASE("He holds up what he has found until it is put away, and then moves again") {
    Game game(GameScene(std::string(Find) + "\n- {use: stage/sounds.template}"));
    game.RunFrames(3);
    PlayerControl& hero = *ScenePlayer::playerControl;
    int stowed = 0;
    hero.HoldItem(Object::Find("Find")->Get<Item>(), {&hero, [&] { ++stowed; }}, "PlayerItemUse", 1, false);
    // One thing at a time.
    hero.HoldItem(Object::Find("Find")->Get<Item>(), {&hero, [&] { stowed += 10; }});
    game.RunSeconds(5);
    CHECK(hero.IsHoldingItem());
    CHECK_FALSE(hero.CanMove());
    CHECK(hero.propRenderer->IsEnabled());
    CHECK(hero.propRenderer->sprite == hero.itemToHold->itemIcon);
    CHECK(hero.prop->Position().y > hero.Position().y + 1);

    hero.StowItem();
    // The callback has run by the time the call returns, while he himself stays locked for about a
    // second: not free after 0.9, free after 1.1.
    CHECK(stowed == 1);
    game.RunSeconds(0.9f);
    CHECK_FALSE(hero.CanMove());
    CHECK_FALSE(hero.propRenderer->IsEnabled());
    CHECK_FALSE(hero.itemToHold);
    game.RunSeconds(0.2f);
    CHECK(hero.CanMove());
}

TEST_CASE("What he has found is told, and put away when that has been read") {
    Game game(GameScene(std::string(Find) + "\n- {use: stage/sounds.template}\n- {use: stage/dialog.template}",
                        "systemCircularRayPrefab: finds/found-glow.template"));
    game.RunFrames(3);
    PlayerControl& hero = *ScenePlayer::playerControl;
    hero.HoldItem(Object::Find("Find")->Get<Item>());
    // The text opens between 2.4 and 2.6 seconds after he has lifted the thing.
    game.RunSeconds(2.4f);
    CHECK_FALSE(DialogManager::IsDialogRunning());
    game.RunSeconds(0.2f);
    CHECK(DialogManager::IsDialogRunning());
    CHECK_FALSE(DialogManager::IsAllowTextSkip());
    CHECK(hero.circularRayFade);

    // However long nobody presses anything, the text stays open and the item stays up.
    game.RunSeconds(8);
    CHECK(hero.IsHoldingItem());
    // The thing can be seen meanwhile.
    const Rect told = DialogManager::currentTextBubble.As<TextBubble>()->OnScreen();
    const Box shown = hero.propRenderer->Bounds();
    const auto height = [](const Vector3& place) { return SceneCamera::mainCamera->WorldToScreen(place).y; };
    // The heights covered by the bubble and by the item must not overlap, so the bubble begins
    // above the top of the item or ends below its bottom.
    CHECK((told.y >= height(shown.Highest()) || told.y + told.height <= height(shown.Lowest())));
    // Two frames follow each press so that it is noticed before the next one. The limit of 50 lets
    // a text that doesn't end fail the test instead of hanging it.
    for (int i = 0; i < 50 && hero.IsHoldingItem(); ++i) {
        VirtualInput::TriggerButton("Action");
        game.RunFrames(2);
    }
    CHECK_FALSE(hero.IsHoldingItem());
    CHECK_FALSE(hero.CanMove());
    game.RunSeconds(1.1f);
    CHECK(hero.CanMove());
    CHECK(DialogManager::IsAllowTextSkip());
    game.RunSeconds(1);
    CHECK_FALSE(hero.circularRayFade);
}

TEST_CASE("Switched off in the middle of anything, he is free when he is back") {
    Game game(GameScene(std::string(Find) + "\n- {use: stage/sounds.template}"));
    game.RunFrames(3);
    PlayerControl& hero = *ScenePlayer::playerControl;
    // Without this skill the check of the deflecting slash below would tell nothing about the
    // interrupted one.
    hero.SetCanDeflectProjectiles(true);
    int stowed = 0;

    SUBCASE("holding something up") {
        hero.HoldItem(Object::Find("Find")->Get<Item>(), {&hero, [&] { ++stowed; }});
    }
    SUBCASE("putting it away") {
        hero.HoldItem(Object::Find("Find")->Get<Item>(), {&hero, [&] { ++stowed; }});
        hero.StowItem();
    }
    SUBCASE("getting up from a knock-out") { hero.WakeFromKo(1); }
    SUBCASE("slashing") { hero.attack(); }
    // Noted before he is switched off, since that ends the holding. It is true for the two item
    // cases, whether the callback is still due or has already run.
    const bool held = hero.IsHoldingItem() || stowed;
    hero.object->SetActive(false);
    hero.object->SetActive(true);
    CHECK(hero.CanMove());
    CHECK(hero.CanSlashDeflect());
    CHECK(DialogManager::IsAllowTextSkip());
    // The bool counts as 0 or 1: an item's callback has to run exactly once, on being switched off
    // or before, and not at all when there was no item. The same check after three seconds catches
    // a late second call.
    CHECK(stowed == held);
    game.RunSeconds(3);
    CHECK(hero.CanMove());
    CHECK(stowed == held);
}

TEST_CASE("His animations can move him, and a way that is none is reported") {
    Game game(GameScene());
    game.RunFrames(3);
    PlayerControl& hero = *ScenePlayer::playerControl;
    const Ref<PlayerAnimationTrigger> trigger = hero.object->GetBelow<PlayerAnimationTrigger>();
    // A way needs exactly two numbers; with one or three of them he isn't set moving.
    trigger->SetForceMovement("1");
    trigger->SetForceMovement("1,2,3");
    CHECK_FALSE(hero.isForceMovement);
    // Empties the log, so that the error found below can come from the next call alone.
    game.TakeLog();
    trigger->SetForceMovement("1,up");
    CHECK_FALSE(hero.isForceMovement);
    CHECK(game.TakeLog().find("Error: \"1,up\"") != std::string::npos);
    trigger->SetForceMovement("0.5,-1");
    CHECK(hero.forceMoveVector == Vector3(0.5f, -1));
}

TEST_CASE("He wears another palette while he is given one") {
    // Both idle pictures are replaced by the crate, so the check holds whichever of them the
    // animation has reached.
    Game game(
        GameScene("- {object: Masks, SwapSprites: {spritePalletes: [{suffix: _x}, {suffix: _y, hardOverrides: "
                  "[{oldSprite: hero/idle_down_0, newSprite: props/crate}, {oldSprite: hero/idle_down_1, newSprite: props/crate}]}]}}"));
    game.RunFrames(3);
    PlayerControl& hero = *ScenePlayer::playerControl;
    // Palettes are counted from 0, so 1 picks the second one, which has the overrides.
    hero.SetSpritePallette(Object::Find("Masks")->Get<SwapSprites>(), 1);
    game.RunFrames(2);
    CHECK(hero.GetRenderer()->sprite == Sprite::Load("props/crate"));
    hero.ClearSpritePallette();
    game.RunFrames(2);
    CHECK(hero.GetRenderer()->sprite != Sprite::Load("props/crate"));
}
