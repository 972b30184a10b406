/*
 * Lets the player die on paper, loads the place where he is to wake, and checks which nightmare
 * comes in between and how he gets out of it. Death first writes the saved state and then loads
 * the scene, so the dream follows from what each case has set up. Dreaming and waking are told
 * apart by x: a dreamer is beyond 2900, somebody awake below 1000. The routes in WaysToWake all
 * lie beyond 3000, so Walk can stop as soon as he has left the dream.
 */
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/nightmares/NightmareController.h"
#include "game/story/nightmares/WaysToWake.h"
#include "game/world/Play.h"

namespace {

/// The player has died. He wakes at this place, perhaps after a nightmare.
class Death : public Play {
public:
    // The order matters. life runs after the waking place is set and before the scene is loaded,
    // so its marks are there when the scene starts and the dream is chosen. Set after the load,
    // they would come too late.
    explicit Death(const std::function<void()>& life, const std::string& scene = "ForestArea", const std::string& place = "BunShedRespawn")
        : Play("TitleScreen") {
        Story::introPortal = true;
        SaveManager::SetDeathSpawnScene(scene);
        SaveManager::SetDeathSpawnPoint(place);
        life();
        SaveManager::SetPlayerIsDead(true);
        Scenes::Load(scene);
        RunSeconds(1.5f);
        // Without enemies nothing but the story can touch him while he is led about.
        RemoveEnemies();
    }
    // Both are asked, because the dream's scene may be loaded while he is still in the waking
    // world.
    bool Dreams(const std::string& scene) { return Scenes::Find(scene) && Hero().x > 2900; }
    /// Until he has arrived, or woken.
    void Walk(const std::vector<Vector2>& way) {
        for (const Vector2& place : way) {
            // Walks in short calls, so that the conditions are looked at again after each. Waking
            // takes the player away or sets him below 2900, and then this place and those after it
            // are passed over, so nobody steers him in the waking world. Within 0.3 a place counts
            // as reached, and after 500 tries the next one is taken.
            for (int i = 0; i < 500 && ScenePlayer::player && Hero().x > 2900 && Distance(Vector2(Hero()), place) > 0.3f; ++i) WalkTo(place, 1);
        }
    }
    bool Wakes() {
        // He is moved before he may act, so control gets a limit of its own, 8 after the 12 for
        // the place. The null check is for the time in which there is no player.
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
        // Some dreams have words before them that must be read before the dream goes on.
        death.Listen();
        death.RunSeconds(1);
        REQUIRE(death.Dreams(night.scene));
        // He counts as dead for as long as he dreams, and only waking clears it.
        CHECK(SaveManager::PlayerIsDead());
        death.Walk(WaysToWake.at(night.scene));
        INFO("he came to ", death.Hero().x, ", ", death.Hero().y);
        CHECK(death.Wakes());
        CHECK_FALSE(SaveManager::PlayerIsDead());
        CHECK(NightmareController::HasNightmarePlayed(night.scene));
        // Expected only for the last row, which marks the three other dreams as played in its
        // life, so its own completes the set. The address comparison works because night is a
        // reference into the array, and a row added behind the last would move the expectation.
        CHECK(AchievementController::IsAchievementUnlocked(AchievementController::GetAllFlashbacks) == (&night == std::end(nights) - 1));
        CHECK(Distance(death.Hero(), Object::Find("BunShedRespawn")->Position()) < 1);
        // The dream's scene may take a moment to go after he has woken.
        death.RunSeconds(1.5f);
        CHECK_FALSE(Scenes::Find(night.scene));
    }
}

TEST_CASE("Who has dreamt wakes where he was to wake, and whoever joins him there comes to him") {
    struct Place {
        const char* scene;
        const char* point;
        std::function<void()> life;
    };
    const Place places[] = {
        {"SurrealShatteredArea", "BehindTheLawn", [] { Story::worldShattered = true; }},
        {"SurrealShatteredArea", "BeforeTheLastDoor", [] { Story::worldShattered = true; }},
        {"ShatteredArea", "CageRespawn", [] { Story::worldShattered = true; }},
        {"Chasm", "ChasmRest", [] {}},
    };
    for (const Place& place : places) {
        CAPTURE(std::string(place.point));
        Death death(
            [&] {
                place.life();
                Story::expediateNightmares = true;
            },
            place.scene, place.point);
        // expediateNightmares is enough for the first flashback, without a count of deaths.
        REQUIRE(death.Dreams("FlashbackScene1"));
        CHECK(ScenePlayer::PlayerControlEnabled());
        // Only the first step of the way is walked here. The waking itself is called directly, as
        // this test is about where he arrives.
        death.Walk({{3012, 8}});
        NightmareController::WakeFromNightmare();
        REQUIRE(death.Wakes());
        CHECK(Distance(Vector2(death.Hero()), Vector2(Object::Find(place.point)->Position())) < 1);
        CHECK(SaveManager::GetString("DeathSpawnPoint") == place.point);
        // Whoever quits now comes back here.
        CHECK(SaveManager::GetCurrentSceneName() == place.scene);

        PartnerManager::AddPartner("ExploreFriend");
        PartnerManager::SpawnCurrentPartners();
        const Ref<Object> riviz = PartnerManager::GetPartnerObject("ExploreFriend");
        // She starts exactly 4 away, so anything below 4 afterwards means that she has come nearer
        // by herself.
        riviz->SetPosition(death.Hero() + Vector3(4, 0));
        death.RunSeconds(3);
        CHECK(Distance(riviz->Position(), death.Hero()) < 4);
    }
}

TEST_CASE("Who travels with a friend dreams alone, and wakes beside her") {
    Death death(
        [] {
            SaveManager::SetPartners("ExploreFriend");
            Story::expediateNightmares = true;
        },
        "Chasm", "ChasmRest");
    REQUIRE(death.Dreams("FlashbackScene1"));
    CHECK_FALSE(PartnerManager::GetPartnerObject("ExploreFriend"));
    NightmareController::WakeFromNightmare();
    // She has to be there almost at once, not only after a later load.
    death.RunSeconds(0.1f);
    const Ref<Object> riviz = PartnerManager::GetPartnerObject("ExploreFriend");
    REQUIRE(riviz);
    CHECK(Distance(riviz->Position(), death.Hero()) < 2);
}

TEST_CASE("Nobody speaks to a dreamer, nor to one who lies on the ground afterwards") {
    struct Night {
        const char* scene;
        const char* point;
        std::function<void()> life;
    };
    const Night nights[] = {
        // Joxxi has seen him die on their way through the library.
        {"Library", "LibraryRest",
         [] {
             Story::joxxiLibraryScene = JoxxiLibrary::Joined;
             Story::playerDiedInLibraryEscort = true;
         }},
        // Riviz asks for the name of somebody who has died in the woods before.
        {"NightmareWoods", "NightmareWoodsRest", [] { SaveManager::SetInt("NightmareWoodsDeathCount", 1); }},
    };
    for (const Night& night : nights) {
        for (const int dream : {1, 2}) {
            CAPTURE(std::string(night.scene));
            CAPTURE(dream);
            Death death(
                [&] {
                    night.life();
                    Story::expediateNightmares = true;
                    Story::playerNightmare = dream;
                },
                night.scene, night.point);
            // Only the second flashback has words before it. Those have to be read first, or the
            // dream wouldn't begin.
            if (dream == 2) death.Listen();
            death.RunSeconds(2);
            REQUIRE(death.Dreams("FlashbackScene" + std::to_string(dream)));
            CHECK_FALSE(DialogManager::IsDialogRunning());
            NightmareController::WakeFromNightmare();
            // Silence must hold for 4 seconds after waking. Then the scene's own talk has to begin
            // within the next wait, so it is put off and not lost.
            death.RunSeconds(4);
            CHECK_FALSE(DialogManager::IsDialogRunning());
            CHECK(death.Comes(5, DialogManager::IsDialogRunning));
        }
    }
}

TEST_CASE("The words before a dream are readable in its dark") {
    Death death([] {
        Story::playerNightmare = 2;
        Story::expediateNightmares = true;
    });
    REQUIRE(DialogManager::currentTextBubble);
    CHECK(Rect(0, 0, 1280, 720).Contains(Play::OnScreen(DialogManager::currentTextBubble->Position())));
    // The usual fade has to be fully clear while he reads. The dark comes from backupScreenBlack
    // instead.
    CHECK(GameController::gameController->screenFadeRederer->color.a == 0);
    const Ref<Object> dark = NightmareController::me->backupScreenBlack;
    // He reads slowly.
    death.RunSeconds(4);
    // The reference turns empty once the object is destroyed. Time alone must not do that, only
    // reading to the end.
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
    // An empty scene means that no dream may come. One death brings nothing, but one death and a
    // great fight won bring the first flashback, as two deaths do above. With playerNightmare at 4
    // even 99 deaths bring none, and the beast's dream isn't repeated once it is marked as played.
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
        // The comparison is by text, as each.scene is a std::string. For an empty one it is false
        // each time, so all three scenes must be missing.
        for (const char* scene : {"FlashbackScene1", "FlashbackScene2", "NightmareBeastNightmare"})
            CHECK(static_cast<bool>(Scenes::Find(scene)) == (scene == each.scene));
    }
}
