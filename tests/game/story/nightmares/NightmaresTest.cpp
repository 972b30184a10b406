#include "engine/graphics/SpriteRenderer.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/nightmares/NightmareController.h"
#include "game/story/nightmares/WaysToWake.h"
#include "game/world/Play.h"

namespace {

/// He died, and wakes in the forest, or doesn't.
class Death : public Play {
public:
    explicit Death(const std::function<void()>& life) : Play("TitleScreen") {
        Story::introPortal = true;
        SaveManager::SetDeathSpawnScene("ForestArea");
        SaveManager::SetString("DeathSpawnPoint", "BunShedRespawn");
        life();
        SaveManager::SetPlayerIsDead(true);
        Scenes::Load("ForestArea");
        RunSeconds(1.5f);
        RemoveEnemies();
    }
    bool Dreams(const std::string& scene) { return Scenes::Find(scene) && Hero().x > 2900; }
    /// Until he has arrived, or woken.
    void Walk(const std::vector<Vector2>& way) {
        for (const Vector2& place : way) {
            for (int i = 0; i < 500 && ScenePlayer::player && Hero().x > 2900 && Distance(Vector2(Hero()), place) > 0.3f; ++i) WalkTo(place, 1);
        }
    }
    bool Wakes() {
        return Comes(12, [this] { return ScenePlayer::player && Hero().x < 1000; }) && Comes(8, [] { return ScenePlayer::PlayerControlEnabled(); });
    }
};
}

TEST_CASE("Each nightmare leads back to a bed or a blanket") {
    struct Night {
        const char* scene;
        std::function<void()> life;
    };
    const Night nights[] = {
        {"NightmareBeastNightmare", [] { SaveManager::SetKilledBy("NightmareBeast"); }},
        {"FlashbackScene1", [] { SaveManager::SetInt("DeathCount", 2); }},
        {"FlashbackScene2",
         [] {
             Story::playerNightmare = 2;
             Story::expediateNightmares = true;
         }},
        {"FlashbackScene3",
         [] {
             Story::playerNightmare = 3;
             Story::expediateNightmares = true;
             for (const char* each : {"NightmareBeastNightmare", "FlashbackScene1", "FlashbackScene2"})
                 SaveManager::SetInt(std::string("NightmarePlayed.") + each, 1);
         }},
    };
    for (const Night& night : nights) {
        INFO(std::string(night.scene));
        Death death(night.life);
        death.Listen();
        death.RunSeconds(1);
        REQUIRE(death.Dreams(night.scene));
        CHECK(SaveManager::PlayerIsDead());
        death.Walk(WaysToWake.at(night.scene));
        INFO("he came to ", death.Hero().x, ", ", death.Hero().y);
        CHECK(death.Wakes());
        CHECK_FALSE(SaveManager::PlayerIsDead());
        CHECK(NightmareController::HasNightmarePlayed(night.scene));
        CHECK(AchievementController::IsAchievementUnlocked(AchievementController::GetAllFlashbacks) == (&night == std::end(nights) - 1));
        CHECK(Distance(death.Hero(), Object::Find("BunShedRespawn")->Position()) < 1);
        death.RunSeconds(1.5f);
        CHECK_FALSE(Scenes::Find(night.scene));
    }
}

TEST_CASE("The words before a dream are readable in its dark") {
    Death death([] {
        Story::playerNightmare = 2;
        Story::expediateNightmares = true;
    });
    REQUIRE(DialogManager::IsDialogRunning());
    CHECK(GameController::gameController->screenFadeRederer->color.a == 0);
    const Ref<Object> dark = NightmareController::me->backupScreenBlack;
    // He reads slowly.
    death.RunSeconds(4);
    REQUIRE(dark);
    CHECK(dark->IsActiveInScene());
    death.Listen();
    death.RunSeconds(1);
    CHECK_FALSE(dark);
}

TEST_CASE("Nightmares come after enough deaths or great fights, one by one") {
    struct Case {
        const char* when;
        std::function<void()> life;
        std::string scene;
    };
    const Case cases[] = {
        {"the first death", [] { SaveManager::SetInt("DeathCount", 1); }, ""},
        {"a great fight won",
         [] {
             SaveManager::SetInt("DeathCount", 1);
             Story::defeatedLibrarian = true;
         },
         "FlashbackScene1"},
        {"all dreamt",
         [] {
             SaveManager::SetInt("DeathCount", 99);
             Story::playerNightmare = 4;
         },
         ""},
        {"the beast's second time",
         [] {
             SaveManager::SetKilledBy("NightmareBeast");
             SaveManager::SetInt("NightmarePlayed.NightmareBeastNightmare", 1);
         },
         ""},
    };
    for (const Case& each : cases) {
        INFO(std::string(each.when));
        Death death(each.life);
        for (const char* scene : {"FlashbackScene1", "FlashbackScene2", "NightmareBeastNightmare"})
            CHECK(static_cast<bool>(Scenes::Find(scene)) == (scene == each.scene));
    }
}
