/*
 * Runs the player's death from GameController::HandlePlayerDeath to waking in the next scene, and
 * quitting to the title alongside it. The first test has death scenes compete by priority; the
 * later ones let the usual death run in game time and read the outcome from SaveManager, the cover
 * and the new player. A destination has to be written into the Game before the switch to it. Since
 * loading needs real time as well as frames, the switch itself is awaited in WaitForNextScene.
 */
#include <chrono>
#include <thread>

#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/scenes/PlayerDeathScene.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

namespace {

// Answers each question of a death scene from a plain field, so scene text can set up the contest.
// Its routine ends without ever waiting, and hasPlayed tells whether it was started.
class TestDeathScene : public PlayerDeathScene {
    COMPONENT(TestDeathScene, PlayerDeathScene)
public:
    int priority = 0;
    bool canPlay = true;
    bool dies = true;
    bool flashes = true;
    bool hasPlayed = false;

    int GetPriority() override { return priority; }
    bool CanPlayScene() override { return canPlay; }
    bool DoesPlayerDie() override { return dies; }
    bool ShouldFlashScreen() override { return flashes; }
    bool ShouldDestroyPlayer() override { return false; }
    Routine DeathSceneEnumerator() override {
        hasPlayed = true;
        co_return;
    }
};
REGISTER_COMPONENT(TestDeathScene, FIELDS(priority, canPlay, dies, flashes))

bool HasPlayed(const char* name) { return Object::Find(name)->Get<TestDeathScene>()->hasPlayed; }

/// Scenes are read beside the running one, and these frames are faster than any player's.
void WaitForNextScene(Game& game) {
    // The name is copied first, because the loop ends when the active one differs from it. Each
    // pass gives loading a real millisecond and then one frame. After 2000 passes it gives up
    // without failing, so callers check where they are.
    const std::string left = Scenes::ActiveName();
    for (int i = 0; i < 2000 && Scenes::ActiveName() == left; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        game.RunFrames(1);
    }
}

const std::string Home = "- {object: Bed, at: [3, 4], SimpleSpawnPoint: {}}";
}

// Low keeps priority 0, First and Second share 5. Silent has the highest number but no
// enableOnStart, and so it must not be chosen.
TEST_CASE("The best death scene takes the place of the usual death") {
    Game game(GameScene(R"(
- {object: Low, TestDeathScene: {enableOnStart: true}}
- {object: First, TestDeathScene: {enableOnStart: true, priority: 5, dies: false, flashes: false}}
- {object: Second, TestDeathScene: {enableOnStart: true, priority: 5}}
- {object: Silent, TestDeathScene: {priority: 9}}
)"));
    game.RunFrames(1);
    const Ref<TestDeathScene> first = Object::Find("First")->Get<TestDeathScene>();

    SUBCASE("the first of equals") {
        CHECK_FALSE(GameController::ShouldFlashOnLastHit());
        CHECK(GameController::ShouldPlayDeathSound());
        CHECK_FALSE(GameController::HandlePlayerDeath());
        CHECK(first->hasPlayed);
        CHECK_FALSE(HasPlayed("Second"));
        // First says that nobody dies, so neither the dead flag nor the death count may change.
        CHECK_FALSE(SaveManager::PlayerIsDead());
        CHECK(SaveManager::GetDeathCount() == 0);
    }
    SUBCASE("the next one, once it is gone") {
        // With First gone, Second leads with its 5. It keeps dies at true, so this time the death
        // is counted, though the usual one is still replaced.
        first->object->Destroy();
        CHECK_FALSE(GameController::HandlePlayerDeath());
        CHECK(HasPlayed("Second"));
        CHECK(SaveManager::PlayerIsDead());
        CHECK(SaveManager::GetDeathCount() == 1);
    }
    // A best scene that can't play doesn't hand over to Second or Low: the usual death runs and
    // HandlePlayerDeath returns true. The two inner cases each lead through the same checks.
    SUBCASE("no other, when the best can't play") {
        SUBCASE("as it says") { first->canPlay = false; }
        SUBCASE("as it is switched off") { first->object->SetActive(false); }
        CHECK(GameController::ShouldFlashOnLastHit());
        CHECK(GameController::HandlePlayerDeath());
        CHECK_FALSE(HasPlayed("Second"));
        CHECK_FALSE(HasPlayed("Low"));
        CHECK(SaveManager::PlayerIsDead());
    }
}

TEST_CASE("After the usual death the player wakes where he was last safe") {
    Game game(GameScene("- {use: stage/sounds.template}"));
    game.Write("scenes/Home.scene", "objects:\n" + GameScene(Home));
    game.Write("scenes/SurrealShatteredArea.scene", "objects:\n" + GameScene(Home));
    SaveManager::SetDeathSpawnPoint("Bed");
    SaveManager::SetMaxHealth(8);
    SaveManager::SetCurrentHealth(0);
    SaveManager::SetPainkillersActive(true);
    // As the last warp has left it.
    GameSystem::SetFadeInOnSceneLoad(false);

    std::string scene;
    int health = 8;
    SUBCASE("healed by a friend") { scene = "Home"; }
    SUBCASE("just alive without one") {
        scene = "Home";
        Story::bunHealingActive = false;
        health = 1;
    }
    // The flag is false as in the case before, yet health stays at the full 8: here the scene
    // decides.
    SUBCASE("healed where the world is broken") {
        scene = "SurrealShatteredArea";
        Story::bunHealingActive = false;
    }
    SaveManager::SetDeathSpawnScene(scene);
    CHECK(GameController::HandlePlayerDeath());
    // After 4.9 seconds the old scene must still be there; the wait below covers the rest.
    game.RunSeconds(4.9f);
    CHECK(Scenes::ActiveName() == "Test");
    WaitForNextScene(game);
    CHECK(Scenes::ActiveName() == scene);
    // The new scene has to begin covered even though fading in on load was turned off above.
    CHECK(GameController::gameController->screenFadeRederer->color.a > 0.5f);
    CHECK(SaveManager::GetCurrentHealth() == health);
    CHECK_FALSE(SaveManager::PainkillersActive());
    CHECK_FALSE(SaveManager::PlayerIsDead());
    CHECK(Object::FindByTag("Player")->Position().x == 3);
}

TEST_CASE("A death spawn point in a scene that doesn't exist lets him wake where he died") {
    Game game(GameScene("- {use: stage/sounds.template}"));
    SaveManager::SetDeathSpawnScene("Nowhere");
    game.RunFrames(1);
    // The Ref turns empty when its player is destroyed, which shows below that a new player woke
    // and the old one wasn't revived.
    const Ref<Player> dead = ScenePlayer::player;
    dead->Kill();
    game.RunSeconds(7);
    CHECK(game.TakeLog().find("there is no scene \"Nowhere\"") != std::string::npos);
    CHECK_FALSE(dead);
    REQUIRE(ScenePlayer::player);
    CHECK(ScenePlayer::player->health > 0);
    CHECK_FALSE(SaveManager::PlayerIsDead());
}

TEST_CASE("Who quits sees black at once and the title after two seconds") {
    Game game(GameScene());
    game.Write("scenes/TitleScreen.scene", "objects: [{object: Title}]");
    game.Write("scenes/Home.scene", "objects:\n" + GameScene(Home));
    SaveManager::SetDeathSpawnScene("Home");
    game.RunFrames(1);
    // Empty on purpose: the steps below run once without a death before them.
    SUBCASE("alive") {}
    SUBCASE("about to wake from his death") {
        ScenePlayer::player->Kill();
        game.RunSeconds(4);
        // The usual death is four seconds in and hasn't changed the scene yet. Quitting has to win
        // over that pending wake-up in Home, and also get on while time is stopped.
        ScreenEffects::TimeStop(0.1f);
    }
    GameController::QuitToTitle();
    game.RunFrames(1);
    CHECK(GameController::gameController->screenFadeRederer->color.a > 0.99f);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    game.RunSeconds(1.9f);
    CHECK(Scenes::ActiveName() == "Test");
    WaitForNextScene(game);
    CHECK(Object::Find("Title"));
}
