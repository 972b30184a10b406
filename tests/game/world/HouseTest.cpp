/*
 * Takes the hero, mostly with a friend beside him, through doors and up stairs, and checks where
 * both come out. The rooms lie in the same scene as the land outside, but far away in x, so the
 * cases tell inside from outside by a coordinate or a distance and wait for no new scene. The last
 * case stays in one room and measures how far the camera moves in a frame.
 */
#include "Play.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "game/characters/party/PartnerManager.h"

TEST_CASE("A friend who goes into a house with the hero, and out again, never ends up in a wall") {
    struct House {
        const char* scene;
        const char* door;
        const char* exit;
    };
    for (const House& house : {House{"ForestArea", "RodazuHouseDoor", "RodazuHouseExit"}, House{"Town", "RamenShopDoor", "RamenShopExit"},
                               House{"Town", "PlayersHouseDoor", "PlayersHouseExit"}, House{"Town", "TallHouseDoor", "TallHouseExit"},
                               House{"Town", "TownTunnelMouth", "BackAlleyExit"}, House{"Lighthouse", "LighthouseDoor", "LighthouseExit"},
                               House{"BlueWoods", "MerchantHouseDoor", "MerchantHouseExit"}}) {
        // Names the door in the message of a failed check, since the same checks run for all rows.
        INFO(std::string(house.door));
        Play play(house.scene);
        const Vector2 before = Vector2(Object::Find(house.door)->Position()) + Vector2(0, -1.5f);
        play.PutHero(before);
        PartnerManager::AddPartner("ExploreFriend");
        PartnerManager::SpawnCurrentPartners();
        const Ref<Object> riviz = PartnerManager::GetPartnerObject("ExploreFriend");
        // A wall here is a collider that is no trigger and has no body. Whatever has a body, such
        // as the hero, may touch her without counting.
        const auto standsFree = [&] {
            const std::vector<Ref<Collider>> all = Physics::OverlapCircle(riviz->Position(), 0.2f);
            return std::ranges::none_of(all, [](const Ref<Collider>& each) { return !each->isTrigger && !each->GetBody(); });
        };
        // Starts on the door and walks towards its centre one step at a time. Being taken to the
        // other side puts him 20 or more from that centre, which ends the loop; otherwise it gives
        // up after 60 steps.
        const auto goThrough = [&](const char* way) {
            play.PutHero(Object::Find(way)->Position());
            const Vector3 target = Object::Find(way)->Get<Collider>()->Bounds().center;
            for (int i = 0; i < 60 && Distance(play.Hero(), target) < 20; ++i) play.WalkTo(target, 1);
        };
        goThrough(house.door);
        CHECK(play.Hero().x > 150);
        CHECK(standsFree());
        play.RunSeconds(1.2f);
        goThrough(house.exit);
        CHECK(standsFree());
        // Nor does he go in again by himself.
        play.RunSeconds(1.2f);
        CHECK(play.Hero().x < 150);
    }
}

TEST_CASE("The merchant's stairs lead up to his bed and down again, and nowhere else") {
    Play play("BlueWoods");
    PartnerManager::AddPartner("ExploreFriend");
    play.PutHero({210.5f, 7});
    PartnerManager::SpawnCurrentPartners();
    const Ref<Object> riviz = PartnerManager::GetPartnerObject("ExploreFriend");
    play.Hold("w", 0.6f);
    // Three ranges of x tell the floors apart: about 210 outside, about 300 downstairs and above
    // 390 upstairs.
    CHECK(play.Hero().x > 290);
    CHECK(play.Travel({{304, 3.4f}, {306, 4.4f}, {310.8f, 7}, {310.8f, 9}, {306.5f, 11.6f}, {303.5f, 11.8f}}) == 6);
    play.Hold("w", 0.6f);
    CHECK(play.Hero().x > 390);
    play.RunSeconds(1);
    // The floors are about a hundred apart, so a distance below 4 means that she came along
    // through both doors.
    CHECK(Distance(riviz->Position(), play.Hero()) < 4);

    play.Hold("s", 0.8f);
    CHECK(play.Hero().x < 310);
    CHECK(play.Travel({{304.6f, 11.8f}, {310.8f, 9}}) == 2);
    // Over the edge
    play.Hold("s", 2);
    // Two seconds of walking down from y 9 must be stopped by the edge. Falling or walking through
    // would bring him below 4.5.
    CHECK(play.Hero().y > 4.5f);
    CHECK(play.Travel({{310.5f, 7}, {305, 3.6f}, {303.5f, 3}}) == 3);
    play.Hold("s", 1);
    CHECK(play.Hero().x < 220);
    play.RunSeconds(1);
    CHECK(Distance(riviz->Position(), play.Hero()) < 4);
}

TEST_CASE("East of the camp in the blue woods is west of the merchant's house, and the other way round") {
    Play play("BlueWoods");
    play.PutHero({60, 19.3f});
    play.Hold("d", 2.5f);
    CHECK(Distance(play.Hero(), Object::Find("MerchantHouse")->Position()) < 15);
    play.RunSeconds(2);
    play.Hold("a", 2.5f);
    CHECK(Distance(play.Hero(), Object::Find("LostMap")->Position()) < 10);
}

TEST_CASE("When an answer is chosen in a room, the camera glides to the next words and doesn't jump") {
    Play play("Town");
    play.PutHero(Object::Find("RamenClerk")->Position() - Vector3(0, 1.6f, 0));
    play.RunSeconds(2);
    play.ActOn("RamenClerk");
    // The longest way that the camera has gone in a single frame, over both answers.
    float fastest = 0;
    // Into his shop, and for something that the hero can't pay
    for (int answer = 0; answer < 2; ++answer) {
        play.Listen();
        REQUIRE(Play::IsAsked());
        play.RunSeconds(1);
        play.Tap("down");
        Input::InjectKey("keyboard/space", true);
        for (int i = 0; i < 50; ++i) {
            // Taken before the frame runs. The key goes down before the loop and up after its
            // first frame, so the frame that takes in the answer is measured too.
            const Vector2 last = SceneCamera::mainCamera->Position();
            play.RunFrames(1);
            Input::InjectKey("keyboard/space", false);
            fastest = std::max(fastest, Distance(last, Vector2(SceneCamera::mainCamera->Position())));
        }
    }
    CHECK(fastest < 2);
}
