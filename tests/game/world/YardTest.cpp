/*
 * Plays whole scenes with injected keys: Yard, Glade and the title screen. Play loads a scene, and
 * its methods build on each other: Tap on Hold, Leave on PutHero and WalkTo, Arrives on Comes.
 * Scene changes and waking after death take an unknown number of frames, so the tests wait for
 * them with Comes before they look at the hero again.
 */
#include <chrono>
#include <thread>

#include "Game.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "game/core/Crate.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/core/PlayerControl.h"
#include "game/enemies/Enemy.h"
#include "game/enemies/Hazard.h"
#include "game/world/Coin.h"

/// The real scenes, played with the keyboard.
class Play : public Game {
public:
    // The half second lets the scene come up before its enemies are cleared away. Those of scenes
    // entered later stay.
    explicit Play(const std::string& scene) {
        Scenes::Load(scene);
        RunSeconds(0.5f);
        for (const Ref<Enemy>& enemy : Object::FindAll<Enemy>()) enemy->object->Destroy();
    }
    void Hold(const std::string& key, float seconds) {
        Input::InjectKey("keyboard/" + key, true);
        RunSeconds(seconds);
        Input::InjectKey("keyboard/" + key, false);
        // One more frame with the key up, so that the game sees the release before the next key
        // comes.
        RunFrames(1);
    }
    void Tap(const std::string& key) { Hold(key, 0.02f); }
    void PutHero(Vector2 place) {
        GameController::player->object->SetPosition(place);
        RunFrames(2);
    }
    /// Steers him straight there, until he has arrived or can't go on.
    void WalkTo(Vector2 place) {
        // Gives up after 100 frames, for instance at a wall. The player is tested each time
        // because a way out may take him away in the middle of the walk, and Hero() needs him.
        for (int i = 0; i < 100 && GameController::player; ++i) {
            const Vector2 way = place - Vector2(Hero());
            if (way.Length() < 0.2f) break;
            const auto steer = [](const char* key, bool isHeld) { Input::InjectKey(std::string("keyboard/") + key, isHeld); };
            // The keys are set anew each frame, so he can turn on the way. At least one is held
            // while he walks: with both distances within 0.1 the length would be at most 0.142,
            // and the loop ends below 0.2.
            steer("a", way.x < -0.1f);
            steer("d", way.x > 0.1f);
            steer("s", way.y < -0.1f);
            steer("w", way.y > 0.1f);
            RunFrames(1);
        }
        // However the loop ended, no key may stay down, or he would walk on in the next step.
        for (const char* key : {"a", "d", "s", "w"}) Input::InjectKey(std::string("keyboard/") + key, false);
        RunFrames(1);
    }
    /// From where a way's arrivals stand.
    void Leave(const char* way) {
        const Ref<Object> exit = Object::Find(way);
        PutHero(exit->Position());
        // The middle of the collider lies away from where he stands, so he walks into the trigger
        // as a player would.
        WalkTo(exit->Get<Collider>()->Bounds().center);
    }
    /// Scenes are read while the game goes on, and these frames pass faster than real ones.
    template <class Test>
    bool Comes(float seconds, Test&& test) {
        // Five seconds are 250 frames here, and each sleeps half a millisecond so that loading
        // gets some real time.
        for (int i = 0; i < static_cast<int>(seconds * 50) && !test(); ++i) {
            RunFrames(1);
            std::this_thread::sleep_for(std::chrono::microseconds(500));
        }
        // The condition has to hold two frames later as well; having been true for a moment isn't
        // enough.
        RunFrames(2);
        return test();
    }
    bool Arrives(const std::string& scene) {
        return Comes(5, [&scene] { return Scenes::ActiveName() == scene; });
    }
    Vector3 Hero() const { return GameController::player->Position(); }
};

TEST_CASE("The hero walks, rolls, breaks a crate and takes what was in it") {
    Play play("Yard");
    const Vector3 start = play.Hero();
    play.Hold("a", 0.5f);
    CHECK(play.Hero().x < start.x - 1.5f);
    const float before = play.Hero().x;
    play.Tap("k");
    play.RunSeconds(0.5f);
    CHECK(play.Hero().x < before - 2);

    const Ref<Crate> crate = Object::FindAny<Crate>();
    const Vector3 place = crate->Position();
    play.PutHero(place + Vector3(0, 1.2f));
    // Turns him down towards the crate, 1.2 below him, before he strikes.
    play.Hold("s", 0.06f);
    for (int i = 0; i < 3; ++i) {
        play.Tap("space");
        play.RunSeconds(0.5f);
    }
    CHECK_FALSE(crate);
    play.RunSeconds(1.5f);
    for (const Ref<Coin>& coin : Object::FindAll<Coin>()) {
        // The list was made before he began to collect, so a coin may be gone by its turn. Those
        // more than 4 away didn't come from this crate.
        if (!coin || (coin->Position() - place).Length() > 4) continue;
        play.PutHero(coin->Position());
        play.RunSeconds(0.1f);
    }
    CHECK(GameController::GetMoney() > 0);
}

TEST_CASE("Brambles hurt, death is dark, and the hero wakes at the shrine") {
    Play play("Yard");
    play.PutHero(Object::FindAny<Hazard>()->Position());
    play.RunSeconds(0.2f);
    CHECK(GameController::player->health == GameController::player->maxHealth - 1);

    play.RunSeconds(1);
    const Ref<Player> dying = GameController::player;
    dying->TakeDamage(1000);
    // He wakes as a new Player, so the old one is kept for comparison; while there is none, the
    // first half keeps the test from ending early.
    REQUIRE(play.Comes(15, [&dying] { return GameController::player && GameController::player != dying; }));
    CHECK(GameController::player->health == GameController::player->maxHealth);
    CHECK(play.Hero().x == doctest::Approx(Object::Find("YardRest")->Position().x));
    CHECK(play.Hero().y == doctest::Approx(Object::Find("YardRest")->Position().y));
    CHECK(GameController::IsPlayerInNoSlashArea());
}

TEST_CASE("The path leads to the glade and back, hurts and all") {
    Play play("Yard");
    GameController::player->TakeDamage(1);
    // Taken after the blow, so that the check in the glade tells health carried over from health
    // filled up.
    const int health = GameController::player->health;
    play.Leave("YardSouth");
    REQUIRE(play.Arrives("Glade"));
    CHECK(GameController::player->health == health);
    CHECK(play.Hero().x == doctest::Approx(Object::Find("GladeNorth")->Position().x));
    play.RunSeconds(1);
    play.Leave("GladeNorth");
    CHECK(play.Arrives("Yard"));
}

TEST_CASE("The title begins a game, and later goes on where the player was") {
    Play play("TitleScreen");
    play.Tap("return");
    REQUIRE(play.Arrives("Yard"));
    play.Leave("YardSouth");
    REQUIRE(play.Arrives("Glade"));
    GameController::QuitToTitle();
    REQUIRE(play.Arrives("TitleScreen"));
    play.RunSeconds(2.5f);
    play.Tap("return");
    CHECK(play.Arrives("Glade"));
    // Going on from the title puts him where he came into the glade, not in the yard where the
    // game began.
    CHECK(play.Hero().x == doctest::Approx(Object::Find("GladeNorth")->Position().x));
}
