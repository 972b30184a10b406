/*
 * Runs the HUD in a small scene and reads the result from what is drawn: animator states,
 * rectangles on the screen and the alpha of the stats. The tests call HealthBar, MoneyCount and
 * HudController directly, then mostly run frames or seconds so that animations and layout can
 * catch up before the check. Rectangles count y from the bottom, so the top of the window has the
 * largest y.
 */
#include "game/core/scene/SceneCamera.h"
#include "game/interface/hud/HudController.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/animation/Animator.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/canvas/Label.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/TextBubble.h"
#include "game/interface/hud/HealthBar.h"
#include "game/interface/hud/InventoryUI.h"
#include "game/interface/hud/MoneyCount.h"
#include "game/interface/items/Item.h"

TEST_CASE("Hearts show the player's health, with the money beside them") {
    Game game(GameSceneWithDevices());
    game.RunFrames(1);
    const Ref<HealthBar> bar = Object::FindAny<HealthBar>();
    // The scene's own hearts go first, so that the counts below start from nothing. The list is
    // emptied before the objects in it are destroyed, and the animators are cleared too because
    // they belonged to those hearts.
    for (const Ref<Object>& heart : std::exchange(bar->hearts, {})) heart->Destroy();
    bar->heartAnims.clear();
    // One letter for each heart after a second of settling: x for full, a dot for empty, and a
    // question mark for a heart in neither state, as under pain killers.
    const auto look = [&] {
        game.RunSeconds(1);
        std::string hearts;
        for (const Ref<Animator>& heart : bar->heartAnims) hearts += heart->IsIn("Full") ? 'x' : heart->IsIn("Empty") ? '.' : '?';
        return hearts;
    };
    bar->AddHearts(5, 3);
    CHECK(look() == "xxx..");
    // ModifyHealth sets the health and doesn't add to it, and holds it within the bar: 9 shows as
    // five full hearts, and -2 as none, where adding would have left three.
    bar->ModifyHealth(9);
    CHECK(look() == "xxxxx");
    bar->ModifyHealth(-2);
    CHECK(look() == ".....");
    bar->UsePainKillers();
    CHECK(look() == "?????");
    bar->UndoPainKillers();
    bar->AddHeartAnimated();
    bar->ModifyHealth(6);
    CHECK(look() == "xxxxxx");

    const Ref<MoneyCount> money = Object::FindAny<MoneyCount>();
    const Rect lastHeart = bar->hearts.back()->Get<CanvasRect>()->OnScreen();
    CHECK(money->Get<CanvasRect>()->OnScreen().x >= lastHeart.x + lastHeart.width);
    money->Hide();
    CHECK(!money->coinText->object->IsActive());
    money->UpdateMoney(12);
    CHECK(money->coinText->object->IsActive());
    CHECK(money->coinText->text == "12");
}

TEST_CASE("The hearts keep to the corner of any window") {
    Game game(GameSceneWithDevices(), {.width = 1280, .height = 720});
    game.RunFrames(2);
    for (const auto& [width, height] : {std::pair(1280, 720), std::pair(600, 900), std::pair(1920, 1080)}) {
        Screen::SetResolution(width, height, false);
        game.RunFrames(2);
        const Rect heart = Object::FindAny<HealthBar>()->hearts.front()->Get<CanvasRect>()->OnScreen();
        const float unit = Object::FindAny<Canvas>()->ScaleFactor();
        // The margin is six canvas units, so its size in pixels follows the scale of the canvas:
        // 12 pixels at a scale of 2.
        CHECK(heart.x == 6 * unit);
        CHECK(heart.y + heart.height == static_cast<float>(height) - 6 * unit);
    }
}

TEST_CASE("The inventory slides in when there is something in it") {
    Game game(GameSceneWithDevices("- {object: Key, KeyItem: {itemNameKey: key}}"));
    game.RunFrames(1);
    const Ref<HudController> hud = Object::FindAny<HudController>();
    const Ref<CanvasRect> panel = hud->inventory->Get<CanvasRect>();
    const float closed = panel->OnScreen().y;
    hud->ShowInventory();
    CHECK(!hud->showInventory);

    hud->inventory->UpdateItems({Object::FindAny<Item>()});
    hud->ShowInventory();
    game.RunSeconds(2);
    CHECK(hud->showInventory);
    CHECK(panel->OnScreen().y < closed - 10);
    // Switching the inventory off also closes it, and ShowInventory has no effect until it is
    // switched on again.
    hud->EnableInventory(false);
    game.RunSeconds(2);
    CHECK(panel->OnScreen().y == doctest::Approx(closed).epsilon(0.01));
    hud->ShowInventory();
    CHECK(!hud->showInventory);

    hud->EnableInventory(true);
    hud->ShowInventory();
    CHECK(hud->showInventory);
    // A scene takes hold of him while he looks into his bag.
    ScenePlayer::EnablePlayerControl(false);
    game.RunFrames(1);
    CHECK(!hud->showInventory);
    ScenePlayer::EnablePlayerControl(true);
    hud->ShowInventory();
    CHECK(hud->showInventory);
    ScenePlayer::player->TakeDamage(1000);
    // No frame runs in between, so the bag must be closed within the call to TakeDamage itself.
    CHECK(!hud->showInventory);
}

TEST_CASE("A whole new bar of hearts comes after a while") {
    Game game(GameSceneWithDevices());
    game.RunFrames(1);
    const Ref<HealthBar> bar = Object::FindAny<HealthBar>();
    bar->HideHearts();
    CHECK(bar->GetMaxHearts() == 0);
    bar->AddHeartsAnimatedDelayed(7, 1);
    // Seven hearts are ordered with a delay of one second, so at 0.9 there is still none; at 4.9
    // all seven must be there and full.
    game.RunSeconds(0.9f);
    CHECK(bar->GetMaxHearts() == 0);
    game.RunSeconds(4);
    CHECK(bar->currentHealth == 7);
    for (const Ref<Animator>& heart : bar->heartAnims) CHECK(heart->IsIn("Full"));

    bar->AddHeartAnimated();
    CHECK(bar->heartGainParticleInstance);
    game.RunSeconds(5);
    CHECK_FALSE(Object::Find("HeartGain"));
}

TEST_CASE("Words that lie behind the hearts are read all the same") {
    Game game(GameSceneWithDevices("- {use: stage/sounds.template}\n- {use: stage/dialog.template}\n- {object: Crow}"), {.width = 1280, .height = 720});
    game.RunSeconds(1);
    const Ref<CanvasGroup> stats = Object::FindAny<HudController>()->statsRect->Get<CanvasGroup>();
    DialogManager::AddTextBubble("I can see your hearts from here.", Object::Find("Crow"));
    game.RunSeconds(1);
    CHECK(stats->alpha > 0.99f);
    const Ref<TextBubble> bubble = DialogManager::GetCurrentTextBubble().As<TextBubble>();
    // The bubble lets go of its own position, so that it stays where the next line puts it: up and
    // to the left of the camera's centre, over the hearts.
    bubble->controlPosition = false;
    bubble->object->SetPosition(SceneCamera::mainCamera->Position() + Vector3(-6, 5, 10));
    game.RunSeconds(1.5f);
    CHECK(stats->alpha < 0.01f);
    DialogManager::CancelAllDialog();
    game.RunSeconds(1.5f);
    CHECK(stats->alpha > 0.99f);
}
