/*
 * Plays the scenes Lighthouse and Beach, and checks a purchase, a shark, and how the hero and his
 * companions get along beside water and on a jetty. Most cases steer through Play; the shark's
 * case runs a bare Game and sets the player's position itself. Companions are first added and then
 * spawned, and get some time to catch up before their distance is measured. Where a path matters
 * and not just its end, the check runs after every frame.
 */
#include "Play.h"
#include "engine/graphics/Screen.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/creatures/CatShark.h"
#include "game/save/SaveManager.h"

TEST_CASE("Gramps sells what is paid for, on any device, and lets everybody go") {
    struct Visit {
        std::unique_ptr<Hands> (*device)(Game&);
        int width, height;
    };
    // Every pass builds a new Play, so no purchase carries over to the next device. Touch comes
    // twice, once on a wide and once on an upright screen.
    for (const Visit& visit :
         {Visit{Hands::OnKeyboard, 1280, 720}, Visit{Hands::OnGamepad, 1920, 1080}, Visit{Hands::OnScreen, 1280, 720}, Visit{Hands::OnScreen, 1080, 1920}}) {
        INFO(visit.width, " by ", visit.height);
        Play play("Lighthouse");
        play.hands = visit.device(play);
        Screen::SetResolution(visit.width, visit.height, false);
        play.PutHero({207.5f, 3});
        // The camera comes after him.
        play.RunSeconds(3);
        PlayerGear::AddMoney(45);

        const Ref<Object> gramps = Object::Find("LighthouseKeeper");
        const auto ask = [&](int answer) {
            play.WalkTo(gramps->Position() + Vector3(0, -1.3f));
            play.WalkTo(gramps->Position(), 5);
            // He takes a breath between two talks.
            for (int tries = 0; tries < 4 && !DialogManager::IsDialogQueued(); ++tries) {
                play.RunSeconds(0.7f);
                play.hands->Act(Play::OnScreen(gramps->Position()));
            }
            play.Listen();
            REQUIRE(Play::IsAsked());
            play.hands->Choose(answer);
            play.Listen();
        };
        const auto take = [&](int goods) {
            REQUIRE(Play::IsAsked());
            play.hands->Choose(goods);
            play.Listen();
            CHECK_FALSE(DialogManager::IsDialogQueued());
        };
        ask(1);
        take(0);
        CHECK(SaveManager::GetPlayerSlashDamage() == 2);
        // If the purse was empty before the 45 were added, goods 0 cost 30. The 15 left must then
        // survive the choice of goods 1 and of goods 4.
        CHECK(PlayerGear::GetMoney() == 15);
        ask(1);
        take(1);
        CHECK(PlayerGear::GetMoney() == 15);
        ask(1);
        take(4);
        CHECK(PlayerGear::GetMoney() == 15);

        play.WalkTo({207.5f, 1.5f}, 300);
        // He went in at an x of 207.5, so an x below 100 means that the door has taken him
        // outside.
        CHECK(play.Hero().x < 100);
    }
}

TEST_CASE("The lagoon's shark that has leapt ashore is soon back in its water") {
    Game game;
    Scenes::Load("Beach");
    game.RunSeconds(0.5f);
    const Ref<CatShark> shark = Object::Find("Lagoon")->GetBelow<CatShark>();
    ScenePlayer::player->object->SetPosition(Vector2(18.5f, 15));
    // The limit of 1000 frames makes a shark that never leaps fail the next line instead of
    // hanging the test.
    for (int i = 0; i < 1000 && shark->swimming; ++i) game.RunFrames(1);
    REQUIRE_FALSE(shark->swimming);
    // Nobody is there to be leapt at again.
    game.RunSeconds(1);
    ScenePlayer::player->object->SetPosition(Vector2(50, 21));
    game.RunSeconds(9);
    CHECK(shark->swimming);
    CHECK(shark->IsInWaterArea());
}

TEST_CASE("Nobody gets into the lagoon, not even with a roll") {
    Play play("Beach");
    const Vector2 lagoon = Object::Find("Lagoon")->Position();
    for (const Vector2 side : {Vector2(0, 4), Vector2(5, 0), Vector2(0, -4)}) {
        play.PutHero(lagoon + side);
        for (int i = 0; i < 3; ++i) {
            play.hands->Roll(Play::Towards(-side));
            play.RunSeconds(0.8f);
        }
        // Both distances are needed. Coming from (0, 4), he may stop at (0, 3), which is 3 from
        // the middle and 1 from his start; at (0, -4) he would be far enough from the middle, but
        // 8 from his start.
        CHECK(Distance(Vector2(play.Hero()), lagoon) > 2.5f);
        // On the side he came from
        CHECK(Distance(Vector2(play.Hero()), lagoon + side) < 2.5f);
    }
}

TEST_CASE("A companion who was left behind comes round the lagoon, not over its water") {
    Play play("Beach");
    const Vector2 lagoon = Object::Find("Lagoon")->Position();
    play.PutHero(lagoon + Vector2(0, 3.6f));
    PartnerManager::AddPartner("ExploreFriend");
    PartnerManager::SpawnCurrentPartners();
    const Ref<Object> riviz = PartnerManager::GetPartnerObject("ExploreFriend");
    REQUIRE(play.Travel({lagoon + Vector2(2.5f, 3.6f), lagoon + Vector2(4.7f, 1), lagoon + Vector2(4.7f, -1), lagoon + Vector2(2.5f, -3.6f), lagoon + Vector2(0, -3.6f)}) == 5);
    // She is put back where the walk began, 7.2 from the hero, with the middle of the lagoon on
    // the straight line between them. Ending within 5 of him therefore takes a real walk.
    riviz->SetPosition(lagoon + Vector2(0, 3.6f));
    for (int i = 0; i < 50 * 6; ++i) {
        play.RunFrames(1);
        // She may wet a toe.
        REQUIRE(Distance(Vector2(riviz->Position()), lagoon) > 2.4f);
    }
    CHECK(Distance(riviz->Position(), play.Hero()) < 5);
}

TEST_CASE("Companions wait on the bank while the player wades, and come along afterwards") {
    Play play("Beach");
    play.RemoveEnemies();
    play.PutHero({26, 31});
    PartnerManager::AddPartner("ExploreFriend");
    PartnerManager::SpawnCurrentPartners();
    play.RunSeconds(2);
    const Ref<Object> riviz = PartnerManager::GetPartnerObject("ExploreFriend");
    for (const Vector2 place : {Vector2(20.5f, 31), Vector2(20.7f, 32.7f), Vector2(22, 30)}) {
        REQUIRE(play.Travel({place}) == 1);
        play.RunSeconds(2);
        // The hero's three places have an x of 22 at most, so a companion beyond 23.9 hasn't
        // followed him in.
        CHECK(riviz->Position().x > 23.9f);
    }
    REQUIRE(play.Travel({{28, 30}, {32, 28}}) == 2);
    play.RunSeconds(3);
    CHECK(Distance(riviz->Position(), play.Hero()) < 5);
}

TEST_CASE("On the narrow jetty friends keep close, and make room for whoever turns back to them") {
    Play play("Lighthouse");
    play.PutHero({52, 45.2f});
    for (const char* each : {"ExploreFriend", "StudentFox"}) PartnerManager::AddPartner(each);
    PartnerManager::SpawnCurrentPartners();
    play.RunSeconds(1);
    play.Hold("d", 2);
    for (const float back : {0.15f, 0.15f, 0.2f, 0.3f}) {
        play.Hold("a", back);
        play.RunSeconds(2);
        std::vector<float> places{play.Hero().x};
        for (const Ref<Object>& each : PartnerManager::GetCurrentPartnerObjects()) places.push_back(each->Position().x);
        // Sorted, because turning back can change who stands where. With 10, 11.5 and 13, both
        // gaps are 1.5 and the whole row is 3 long, which passes.
        std::ranges::sort(places);
        CHECK(places[1] - places[0] > 0.8f);
        CHECK(places[2] - places[1] > 0.8f);
        CHECK(places[2] - places[0] < 4);
    }
}
