#include "Play.h"
#include "game/core/PlayerControl.h"
#include "game/save/SaveManager.h"
#include "game/world/SlashableWheat.h"

TEST_CASE("From the river, the keys lead through a hedge and over a hill to the town, and on to the wheat") {
    Play play("River");
    play.Leave("RiverNorth");
    REQUIRE(play.Arrives("SecretPath"));
    play.RemoveEnemies();
    play.RunSeconds(1);
    CHECK(play.Travel({{31.5f, 26}, {26, 29.4f}, {23, 29.4f}, {23, 43.5f}, {28, 44}, {34.5f, 47}, {34.5f, 49.5f}}) == 7);
    play.Leave("SecretPathNorth");
    REQUIRE(play.Arrives("BigSword"));
    play.RemoveEnemies();
    play.RunSeconds(1);
    CHECK(play.Travel({{31.5f, 25}, {44, 25}, {57, 25}, {58.5f, 30}, {58.5f, 47}}) == 5);
    play.Leave("BigSwordNorth");
    REQUIRE(play.Arrives("Town"));
    play.RunSeconds(1);
    play.Leave("TownWest");
    REQUIRE(play.Arrives("WheatField"));
    play.RunSeconds(1);
    CHECK(play.Travel({{48, 26}, {33, 26}}) == 2);
}

TEST_CASE("Who cuts the wheat is answered by a sign when he comes again") {
    Play play("WheatField");
    CHECK_FALSE(Object::Find("WheatSign1"));
    const auto isStanding = [](const Ref<SlashableWheat>& stalk) { return stalk && stalk->once; };
    for (int cuts = 0; cuts < 12; ++cuts) {
        const std::vector<Ref<SlashableWheat>> stalks = Object::FindAll<SlashableWheat>();
        const auto next = std::ranges::find_if(stalks, isStanding);
        REQUIRE(next != stalks.end());
        play.PutHero(Vector2((*next)->Position()) + Vector2(0, -0.8f));
        GameController::playerControl->FacePosition((*next)->Position());
        play.Tap("space");
        play.RunSeconds(0.6f);
    }
    CHECK(SaveManager::GetInt("WheatSignCount", 0) == 1);
    play.Leave("WheatFieldEast");
    REQUIRE(play.Arrives("Town"));
    play.RunSeconds(1);
    play.Leave("TownWest");
    REQUIRE(play.Arrives("WheatField"));
    CHECK(Object::Find("WheatSign1"));
    CHECK_FALSE(Object::Find("WheatSign2"));
}
