#include "Journey.h"
#include "game/characters/npc/NPC.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/hazards/Hazard.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/StoryValues.h"
#include "game/story/town/RamenClerk.h"

TEST_CASE("Journey: the first hour goes from the title to a bowl of soup, and on after a restart") {
    std::unique_ptr<Hands> (*device)(Game&) = nullptr;
    SUBCASE("with the keyboard") { device = Hands::OnKeyboard; }
    SUBCASE("with a gamepad") { device = Hands::OnGamepad; }
    SUBCASE("with fingers") { device = Hands::OnScreen; }
    Journey play(device);
    play.Begin();
    REQUIRE(play.Arrives("ForestArea"));
    // He falls out of the air first. Later he sleeps without dreams.
    REQUIRE(play.Comes(15, [] { return ScenePlayer::PlayerControlEnabled(); }));
    Story::playerNightmare = 9;
    play.RunSeconds(1);

    // A hedge is in the way, and behind it lives somebody.
    play.Go({{26, 14.2f}});
    for (int i = 0; i < 4; ++i) play.ActOn({27.4f, 14.2f, 0});
    play.Go({{29, 15}, {31.5f, 18}, {36, 20.5f}, {37.5f, 22}});
    play.Talk(Object::Find("Rodazu")->Get<NPC>());
    play.Answer(0);
    const float before = play.Hero().x;
    play.hands->Roll({-1, 0});
    play.RunSeconds(0.5f);
    CHECK(play.Hero().x < before - 2);

    // Brambles are bad for whoever runs into them again and again. Leaning on them does no harm.
    play.Go({{44, 22}, {46, 28}, {47, 30}});
    const Vector2 brambles = play.Nearest<Hazard>(20)->Position();
    for (int i = 0; i < 60 && ScenePlayer::player; ++i) {
        play.WalkTo(brambles - Vector2(2, 0));
        play.WalkTo(brambles);
    }
    play.WakeAt("BunShedRespawn");

    // The fight by the river may be lost once, or more often. Whoever does wakes by the same shed.
    const std::vector<Vector2> toTheBridge{{18, 17}, {17.5f, 24}, {17.5f, 31}, {20, 33.2f}, {25, 33.2f}, {28, 35}, {37, 35}, {42, 34.5f}, {37, 35}, {28, 35}};
    for (int lives = 8;; --lives) {
        REQUIRE(lives > 0);
        play.GoOrWake({{45.5f, 27}, {45.5f, 31}, {42.5f, 34.5f}, {40.5f, 38}, {39.5f, 43}}, "BunShedRespawn");
        play.GoThrough("ForestNorth", "River");
        if (play.Go(toTheBridge)) break;
        play.WakeAt("BunShedRespawn");
    }
    play.CollectCoins();

    // Who had lunch there has a plan. He only listens, and goes his own way.
    for (int i = 0; i < 12 && play.Hero().x < 46; ++i) {
        play.Listen();
        play.WalkTo({37, 35}, 150);
        play.WalkTo({47, 34}, 150);
    }

    // Past somebody who has riddles
    play.Go({{55, 40}, {55, 45}, {55, 52}});
    play.GoThrough("RiverNorth", "SecretPath");

    // Where the hedge only looks like one, and past the sword
    play.GoOrWake({{31.5f, 18}, {31, 24}, {26, 26}, {23, 29}, {23, 33}, {23, 40}, {24, 42.5f}, {30, 43.5f}, {33.5f, 47}}, "SecretPathRest");
    play.GoThrough("SecretPathNorth", "BigSword");
    play.GoOrWake({{31.5f, 25.5f}, {45, 25.5f}, {57.5f, 25.5f}, {58.5f, 32}, {58.5f, 40}, {58.5f, 45.5f}}, "BigSwordRest");
    play.GoThrough("BigSwordNorth", "Town");

    // Soup
    play.Go({{29.5f, 22}, {32, 24}, {32, 29.7f}, {18, 29.7f}});
    const Vector2 door = Object::Find("RamenShopDoor")->Get<Collider>()->Bounds().center;
    play.Go({door + Vector2(0, -1.2f)});
    play.WalkTo(door);
    REQUIRE(play.Comes(2, [&play] { return play.Hero().x > 190; }));
    play.RunSeconds(1);
    play.Go({{209.5f, 4.6f}, {209.5f, 11.7f}, {215.5f, 12.4f}, {215.5f, 13.4f}});
    const int money = PlayerGear::GetMoney();
    CHECK(money >= 7);
    const Ref<RamenClerk> clerk = Object::FindAny<RamenClerk>();
    play.Talk(clerk, 2.4f);
    play.Answer(0);
    play.Answer(0);
    CHECK(InventoryManager::HasItem("MushroomSkewer"));
    CHECK(PlayerGear::GetMoney() == money - 7);

    play.Stop();
    play.Start();
    Scenes::Load("TitleScreen");
    play.Begin();
    REQUIRE(play.Arrives("Town"));
    play.RunSeconds(1);
    CHECK(InventoryManager::HasItem("MushroomSkewer"));
    CHECK(PlayerGear::GetMoney() == money - 7);
}
