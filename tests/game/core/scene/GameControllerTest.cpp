/*
 * Checks what a scene load sets up, resets and carries over: the static references, the place
 * where the player starts, a nightmare after a death, and the kill counters. Small components
 * defined here take the place of spawn points, nightmares and beds, and are registered so that
 * scene text can name them. Enter writes a second scene and loads it, while the static state and
 * the save live on from the first.
 */
#include "game/core/scene/GameController.h"

#include "Game.h"
#include "GameScene.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/KillCounter.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/scene/Surroundings.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"
#include "game/story/nightmares/NightmareController.h"
#include "game/world/ways/ISpawnController.h"
#include "game/world/ways/SpawnPoint.h"

namespace {

/// Tells which point the player was placed at.
class TestSpawnPoint : public SpawnPoint {
    COMPONENT(TestSpawnPoint, SpawnPoint)
public:
    void SpawnPlayer() override { ScenePlayer::player->SetPosition(Position()); }
};
REGISTER_COMPONENT(TestSpawnPoint)

class TestNightmare : public NightmareController {
    COMPONENT(TestNightmare, NightmareController)
public:
    bool confirms = false;
    bool fails = false;

    bool CheckForNightmares() override {
        if (fails) throw std::runtime_error("bad dream");
        // Confirming tells the controller that the nightmare has placed the player itself, so no
        // spawn point may move him afterwards.
        if (confirms) GameController::ConfirmPlayerSpawned();
        return true;
    }
};
REGISTER_COMPONENT(TestNightmare, FIELDS(confirms, fails))

class TestBed : public ISpawnController {
    COMPONENT(TestBed, ISpawnController)
public:
    // Changes the save just before the point is chosen, so a player marked as dead starts at West
    // whatever was saved earlier.
    void BeforeSpawning() override { SaveManager::SetDeathSpawnPoint("West"); }
};
REGISTER_COMPONENT(TestBed)

const std::string Points = "- {object: East, at: [5, 0], TestSpawnPoint: {}}\n- {object: West, at: [-5, 0], TestSpawnPoint: {}}\n";

/// Leaves the present scene for another one.
void Enter(Game& game, const std::string& objects) {
    game.Write("scenes/Next.scene", "objects:\n" + objects);
    GameController::LoadScene("Next");
    game.RunFrames(1);
}

float PlayerX() { return ScenePlayer::player->Position().x; }
}

TEST_CASE("A scene starts by finding what everything else asks for") {
    Game game(GameScene());
    CHECK(ScenePlayer::player == Object::FindAny<Player>());
    CHECK(ScenePlayer::playerControl == Object::FindAny<PlayerControl>());
    CHECK(SceneCamera::mainCameraTransform == Object::Find("Rig"));
    CHECK(SceneCamera::mainCameraDialogAnchor == Object::Find("DialogAnchor"));
    CHECK(GameController::settingsObject == Object::Find("Settings"));
    CHECK(ScreenEffects::currentColorCurve == GameController::neutralColorCurve);
    const std::string log = game.TakeLog();
    CHECK(log.find("Loaded Scene: Test") != std::string::npos);
    // No HUD here: told, and no reason not to start.
    CHECK(log.find("Could not find hud: ") != std::string::npos);
    CHECK(log.find("Error") == std::string::npos);
}

TEST_CASE("The player starts at the saved point, after a death at the death's") {
    Game game(GameScene());
    SaveManager::SetSpawnPointByName("East");
    // The starting state for both subcases. Alive, the death's point is ignored even though West
    // exists; dead, Nowhere isn't found in the scene and the saved point is used. Both end at
    // East, x 5.
    SaveManager::SetDeathSpawnPoint("Nowhere");

    SUBCASE("alive") { SaveManager::SetDeathSpawnPoint("West"); }
    SUBCASE("dead, but the death's point stands in another scene") { SaveManager::SetPlayerIsDead(true); }
    Enter(game, GameScene(Points));
    CHECK(PlayerX() == 5);
    CHECK_FALSE(SaveManager::PlayerIsDead());

    // Spawn controllers have the last word.
    SaveManager::SetPlayerIsDead(true);
    // The bed replaces the death's point with West before the player is placed, hence -5 even
    // where Nowhere was saved.
    Enter(game, GameScene(Points + "- {object: Bed, TestBed: {}}\n", "spawnControllers: [/Bed]"));
    CHECK(PlayerX() == -5);
    CHECK_FALSE(SaveManager::PlayerIsDead());
}

TEST_CASE("A nightmare takes over from a death, and one that comes to nothing doesn't keep the player") {
    Game game(GameScene(Points));
    SaveManager::SetDeathSpawnPoint("West");
    SaveManager::SetPlayerIsDead(true);
    const auto enterWith = [&](const std::string& nightmare) {
        Enter(game, GameScene(Points + "- {object: Cover}\n- {object: Nightmares, TestNightmare: " + nightmare + "}\n",
                              "systemNightmareController: /Nightmares, nightmareScreenBlack: /Cover"));
    };

    SUBCASE("it places the player") {
        enterWith("{confirms: true}");
        // Longer than the wait in the next subcase, to show that a confirmed nightmare is never
        // overruled: he stays at 0, and the death isn't cleared.
        game.RunSeconds(3);
        CHECK(PlayerX() == 0);
        CHECK(SaveManager::PlayerIsDead());
    }
    SUBCASE("it never does") {
        enterWith("{}");
        // The controller waits about two seconds for the confirmation. At 1.9 s the cover still
        // hides the screen; 0.2 s later he stands at the death's point, and the cover is gone.
        game.RunSeconds(1.9f);
        CHECK(PlayerX() == 0);
        CHECK(Object::Find("Cover"));
        game.RunSeconds(0.2f);
        CHECK(PlayerX() == -5);
        CHECK_FALSE(Object::Find("Cover"));
        CHECK_FALSE(SaveManager::PlayerIsDead());
    }
    SUBCASE("it breaks") {
        enterWith("{fails: true}");
        // An exception needs no waiting: he is placed within the single frame that Enter runs.
        CHECK(PlayerX() == -5);
        const std::string log = game.TakeLog();
        CHECK(log.find("ERROR: Something went wrong spawning nightmare!") != std::string::npos);
        CHECK(log.find("bad dream") != std::string::npos);
    }
}

TEST_CASE("What a flashback took is back in the next scene") {
    Game game(GameScene());
    SaveManager::SetMoney(7);
    // From here on static state is changed, which outlives a scene unless the load resets it. The
    // save keeps 7 while the purse says 0, so the 7 below shows that the money was read again.
    PlayerGear::persistMoney = false;
    PlayerGear::money = 0;
    Surroundings::EnableCanTriggerInteractions(false);
    DialogManager::AddTextDescription("A letter.");
    GameController::isReadingDocument = true;
    SceneCamera::SetCameraTarget(Object::Find("Rig"));
    GameController::settingsOpen = true;
    Enter(game, GameScene());
    CHECK(PlayerGear::GetMoney() == 7);
    CHECK(PlayerGear::persistMoney);
    CHECK(Surroundings::CanTriggerInteractions());
    CHECK_FALSE(GameController::IsPlayerReadingDocument());
    CHECK_FALSE(SceneCamera::CameraTargetNotPlayer());
    CHECK_FALSE(GameController::IsSettingsOpen());
}

TEST_CASE("Kills count once the enemy is gone, for those who are still there") {
    Game game(GameScene("- {object: Old, KillCounter: {persistString: Bees}}"));
    game.RunFrames(1);
    Enter(game, GameScene("- {object: Saved, KillCounter: {persistString: Bees, resetOnDeath: true}}\n- {object: Brief, KillCounter: {persistString: ' '}}"));
    game.RunFrames(1);
    const auto count = [](const char* name) { return Object::Find(name)->Get<KillCounter>()->GetKillCount(); };

    // The kill is counted one frame later, so the counters still say 0 right after the call.
    // Afterwards the saved number is 1 and not 2: the counter Old of the scene left behind no
    // longer listens.
    Surroundings::InvokeEnemyKilledNextFrame();
    CHECK(count("Saved") == 0);
    game.RunFrames(1);
    CHECK(count("Saved") == 1);
    CHECK(count("Brief") == 1);
    CHECK(SaveManager::GetInt("KillCounter.Bees") == 1);

    // Loading the same counters again tells the two kinds apart. Saved takes its 1 from the save,
    // while Brief, whose persistString is blank, starts at 0.
    Enter(game, GameScene("- {object: Saved, KillCounter: {persistString: Bees, resetOnDeath: true}}\n- {object: Brief, KillCounter: {persistString: ' '}}"));
    game.RunFrames(1);
    CHECK(count("Saved") == 1);
    CHECK(count("Brief") == 0);
    // Raised directly, the event counts at once. The death then sets the saved count to 0 because
    // of resetOnDeath; Brief lacks that field and keeps its 1.
    SceneEvents::enemyKilledEvent.Raise();
    SceneEvents::playerKilledEvent.Raise();
    CHECK(SaveManager::GetInt("KillCounter.Bees") == 0);
    CHECK(count("Brief") == 1);
}
