#include <chrono>
#include <thread>

#include "Game.h"
#include "engine/input/Input.h"
#include "game/core/Crate.h"
#include "game/core/GameController.h"
#include "game/core/Player.h"
#include "game/core/PlayerControl.h"
#include "game/enemies/Enemy.h"
#include "game/world/Coin.h"

/// The real scenes, played with the keyboard.
class Play : public Game {
public:
    explicit Play(const std::string& scene) {
        Scenes::Load(scene);
        RunSeconds(0.5f);
        for (const Ref<Enemy>& enemy : Object::FindAll<Enemy>()) enemy->object->Destroy();
    }
    void Hold(const std::string& key, float seconds) {
        Input::InjectKey("keyboard/" + key, true);
        RunSeconds(seconds);
        Input::InjectKey("keyboard/" + key, false);
        RunFrames(1);
    }
    void Tap(const std::string& key) { Hold(key, 0.02f); }
    void PutHero(float x, float y) {
        GameController::player->object->SetPosition(Vector2(x, y));
        RunFrames(2);
    }
    /// So far off something in the scene.
    void PutHeroBy(const std::string& name, float right, float up) {
        const Vector3 place = Object::Find(name)->Position();
        PutHero(place.x + right, place.y + up);
    }
    /// Scenes are read while the game goes on, and these frames pass faster than real ones.
    template <class Test>
    bool Comes(float seconds, Test&& test) {
        for (int i = 0; i < static_cast<int>(seconds * 50) && !test(); ++i) {
            RunFrames(1);
            std::this_thread::sleep_for(std::chrono::microseconds(500));
        }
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
    play.PutHero(place.x, place.y + 1.2f);
    play.Hold("s", 0.06f);
    for (int i = 0; i < 3; ++i) {
        play.Tap("space");
        play.RunSeconds(0.5f);
    }
    CHECK_FALSE(crate);
    play.RunSeconds(1.5f);
    for (const Ref<Coin>& coin : Object::FindAll<Coin>()) {
        if (!coin || (coin->Position() - place).Length() > 4) continue;
        play.PutHero(coin->Position().x, coin->Position().y);
        play.RunSeconds(0.1f);
    }
    CHECK(GameController::GetMoney() > 0);
}

TEST_CASE("Brambles hurt, death is dark, and the hero wakes at the shrine") {
    Play play("Yard");
    play.PutHeroBy("Brambles", 2.5f, 0);
    play.Hold("a", 0.6f);
    CHECK(GameController::player->health == GameController::player->maxHealth - 1);

    play.RunSeconds(1);
    const Ref<Player> dying = GameController::player;
    dying->TakeDamage(1000);
    REQUIRE(play.Comes(15, [&dying] { return GameController::player && GameController::player != dying; }));
    CHECK(GameController::player->health == GameController::player->maxHealth);
    CHECK(play.Hero().x == doctest::Approx(Object::Find("YardRest")->Position().x));
    CHECK(play.Hero().y == doctest::Approx(Object::Find("YardRest")->Position().y));
    CHECK(GameController::IsPlayerInNoSlashArea());
}

TEST_CASE("The path leads to the glade and back, hurts and all") {
    Play play("Yard");
    GameController::player->TakeDamage(1);
    const int health = GameController::player->health;
    play.PutHeroBy("YardSouth", 0, 0.5f);
    play.Hold("s", 0.5f);
    REQUIRE(play.Arrives("Glade"));
    CHECK(GameController::player->health == health);
    CHECK(play.Hero().x == doctest::Approx(Object::Find("GladeNorth")->Position().x));
    play.RunSeconds(1);
    play.Hold("w", 0.8f);
    CHECK(play.Arrives("Yard"));
    CHECK(play.TakeLog().find("Error") == std::string::npos);
}

TEST_CASE("The title begins a game, and later goes on where the player was") {
    Play play("TitleScreen");
    play.Tap("return");
    REQUIRE(play.Arrives("Yard"));
    play.PutHeroBy("YardSouth", 0, 0.5f);
    play.Hold("s", 0.5f);
    REQUIRE(play.Arrives("Glade"));
    GameController::QuitToTitle();
    REQUIRE(play.Arrives("TitleScreen"));
    play.Tap("return");
    CHECK(play.Arrives("Glade"));
    CHECK(play.Hero().x == doctest::Approx(Object::Find("GladeNorth")->Position().x));
}
