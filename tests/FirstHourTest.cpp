#include "engine/canvas/CanvasRect.h"
#include "engine/graphics/Camera.h"
#include "game/characters/npc/NPC.h"
#include "game/dialog/DialogManager.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/TextOptionBubble.h"
#include "game/enemies/hazards/Hazard.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/town/RamenClerk.h"
#include "game/world/Play.h"
#include "game/world/things/Coin.h"

namespace {

/// Nothing here moves the hero, answers or hurts anybody but the hands.
class FirstHour : public Play {
public:
    explicit FirstHour(std::unique_ptr<Hands> (*device)(Game&)) : Play("TitleScreen") { hands = device(*this); }

    /// The first entry of the title's menu.
    void Begin() {
        // Its curtain rises first.
        RunSeconds(2.5f);
        Ref<Object> entry = Object::Find("Title")->Child("Page/Menu/Touch/Begin");
        if (!entry) entry = Object::Find("Title")->Child("Page/Menu/Console/Begin");
        hands->Act(entry->Get<CanvasRect>()->OnScreen().Center());
    }
    /// He uses and strikes what he looks at.
    void ActOn(const Vector3& target) {
        const Vector2 way = Vector2(target - Hero());
        const Vector2 side = std::abs(way.x) > std::abs(way.y) ? Vector2(way.x < 0 ? -1 : 1, 0) : Vector2(0, way.y < 0 ? -1 : 1);
        for (int i = 0; i < 4; ++i) {
            hands->Steer(side);
            RunFrames(1);
        }
        hands->Steer({});
        if (GameController::player) hands->Act(OnScreen(target));
    }
    void Answer(int answer) {
        REQUIRE(IsAsked());
        hands->Choose(answer);
        Listen();
    }
    void Talk(const Ref<NPC>& person, float distance = 1.2f) {
        // People move, and don't talk while they are threatened.
        for (int i = 0; i < 10 && !DialogManager::IsDialogQueued(); ++i) {
            Fight(5);
            WalkTo(Vector2(person->Position()) - Vector2(0, distance));
            RunSeconds(0.6f);
            ActOn(person->Position());
            RunFrames(5);
        }
        INFO("to ", person->object->GetName());
        REQUIRE(DialogManager::IsDialogQueued());
        Listen();
    }

    /// Strikes at whatever comes nearer than that, until nothing does or he has fallen.
    void Fight(float range) {
        for (int i = 0; i < 600 && GameController::player; ++i) {
            const Ref<Enemy> enemy = Nearest<Enemy>(range);
            if (!enemy) break;
            const Vector2 way = Vector2(enemy->Position() - Hero());
            if (way.Length() > 1.5f) {
                hands->Steer(Towards(way));
                RunFrames(1);
                continue;
            }
            ActOn(enemy->Position());
        }
        hands->Steer({});
        RunFrames(1);
    }
    void CollectCoins() {
        RunSeconds(1);
        for (int i = 0; i < 30; ++i) {
            const Ref<Coin> coin = Nearest<Coin>(9);
            if (!coin) return;
            WalkTo(coin->Position());
            StayUp();
        }
    }
    /// On foot and sword in hand. False when he fell on the way.
    bool Go(const std::vector<Vector2>& places) {
        // Who listens long enough may die and wake meanwhile.
        const Ref<Player> walker = GameController::player;
        for (const Vector2& place : places) {
            for (int leg = 0; leg < 12 && GameController::player && Distance(Vector2(Hero()), place) > 0.5f; ++leg) {
                Fight(4);
                // Somebody may go on talking after his death.
                if (!GameController::player) return false;
                StayUp();
                if (walker && GameController::player == walker) WalkTo(place, 25);
                else return false;
            }
            if (!walker || GameController::player != walker) return false;
            INFO("on the way to ", place.x, ", ", place.y, " he stands at ", Hero().x, ", ", Hero().y, " in ", Scenes::ActiveName());
            REQUIRE(Distance(Vector2(Hero()), place) < 0.6f);
        }
        return true;
    }
    /// As often as it takes, within reason.
    void GoOrWake(const std::vector<Vector2>& places, const char* rest) {
        for (int lives = 8; !Go(places); --lives) {
            REQUIRE(lives > 0);
            WakeAt(rest);
        }
    }
    /// Not over the edge: the way is long enough.
    void StayUp() {
        Listen();
        if (IsAsked()) Answer(1);
    }
    void GoThrough(const char* way, const std::string& scene) {
        WalkTo(Object::Find(way)->Get<Collider>()->Bounds().center);
        INFO("through ", std::string(way), " from ", Hero().x, ", ", Hero().y, " in ", Scenes::ActiveName());
        REQUIRE(Arrives(scene));
        RunSeconds(1);
    }
    void WakeAt(const char* place) {
        REQUIRE(Comes(15, [] { return static_cast<bool>(GameController::player); }));
        RunSeconds(2);
        CHECK(Distance(Hero(), Object::Find(place)->Position()) < 1);
        CHECK(GameController::player->health == GameController::player->maxHealth);
    }
    template <class T>
    Ref<T> Nearest(float range) {
        Ref<T> nearest;
        for (const Ref<T>& each : Object::FindAll<T>()) {
            const float distance = Distance(each->Position(), Hero());
            if (distance < range) nearest = each, range = distance;
        }
        return nearest;
    }
};
}

TEST_CASE("The first hour goes from the title to a bowl of soup, and on after a restart") {
    std::unique_ptr<Hands> (*device)(Game&) = nullptr;
    SUBCASE("with the keyboard") { device = Hands::OnKeyboard; }
    SUBCASE("with a gamepad") { device = Hands::OnGamepad; }
    SUBCASE("with fingers") { device = Hands::OnScreen; }
    FirstHour play(device);
    play.Begin();
    REQUIRE(play.Arrives("ForestArea"));
    // He falls out of the air first. Later he sleeps without dreams.
    REQUIRE(play.Comes(15, [] { return GameController::PlayerControlEnabled(); }));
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

    // Brambles are bad for whoever doesn't give up.
    play.Go({{44, 22}, {46, 28}, {47, 30}});
    const Vector2 brambles = play.Nearest<Hazard>(20)->Position();
    for (int i = 0; i < 60 && GameController::player; ++i) play.WalkTo(brambles, 20);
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
    const int money = GameController::GetMoney();
    CHECK(money >= 7);
    const Ref<RamenClerk> clerk = Object::FindAny<RamenClerk>();
    play.Talk(clerk, 2.4f);
    play.Answer(0);
    play.Answer(0);
    CHECK(InventoryManager::HasItem("MushroomSkewer"));
    CHECK(GameController::GetMoney() == money - 7);

    play.Stop();
    play.Start();
    Scenes::Load("TitleScreen");
    play.Begin();
    REQUIRE(play.Arrives("Town"));
    play.RunSeconds(1);
    CHECK(InventoryManager::HasItem("MushroomSkewer"));
    CHECK(GameController::GetMoney() == money - 7);
}
