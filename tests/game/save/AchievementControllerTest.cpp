#include "game/save/AchievementController.h"

#include "Game.h"
#include "game/bosses/Flamingo.h"
#include "game/core/GameController.h"
#include "game/enemies/NightmareBeast.h"
#include "game/save/SaveManager.h"
#include "game/world/Bookshelf.h"
#include "game/world/LibraryAchievementManager.h"
#include "game/world/PlayerAreaCheck.h"

using Achievements = AchievementController;

TEST_CASE("All endings, or one without upgrades, are achievements that outlive the save") {
    Game game;
    SaveManager::InitializeGamePrefs();
    SaveManager::SetMaxHealth(6);
    for (const char* ending : {"NoFriends", "Rodazu", "Joxxi", "Riviz", "RodazuJoxxi", "RodazuRiviz", "JoxxiRiviz"}) {
        SaveManager::SetIntergameInt(std::string("Ending.").append(ending), 1);
    }
    Achievements::CheckEndingAchievement();
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::AllEndings));
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::BeatGameWithoutUpgrades));

    SaveManager::SetIntergameInt("Ending.RodazuJoxxiRiviz", 1);
    SaveManager::SetMaxHealth(5);
    Achievements::CheckEndingAchievement();
    SaveManager::ClearSaveData();
    game.Stop();
    game.Start();
    CHECK(Achievements::IsAchievementUnlocked(Achievements::AllEndings));
    CHECK(Achievements::IsAchievementUnlocked(Achievements::BeatGameWithoutUpgrades));
}

TEST_CASE("The library is read when every shelf that counts is, in one visit or several") {
    Game game(R"(
- {object: A, Bookshelf: {descriptionTextKey: book.a}}
- {object: B, Bookshelf: {descriptionTextKey: book.b}}
- {object: Sealed, Bookshelf: {canInteract: false}}
- {object: Map, Bookshelf: {excludeForAchievement: true}}
- {object: Library, LibraryAchievementManager: {bookshelfs: [../A]}}
)");
    const auto read = [](const char* name) {
        const Ref<Bookshelf> shelf = Object::Find(name)->Get<Bookshelf>();
        shelf->onBookRead.Raise(shelf);
    };
    game.RunFrames(1);
    read("A");
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::ReadAllLibraryBooks));
    Scenes::Load("Test");
    game.RunFrames(2);
    read("B");
    CHECK(Achievements::IsAchievementUnlocked(Achievements::ReadAllLibraryBooks));
}

TEST_CASE("Five beasts at once count when they still hunt after a while") {
    std::string scene = "- {object: Woods, tag: Player, NightmareWoodsAchievementManager: {allBeasts: [../B0, ../B1, ../B2, ../B3, ../B4]}}";
    for (int i = 0; i < 5; ++i) scene.append("\n- {object: B").append(std::to_string(i)).append(", NightmareBeast: {}}");
    Game game(scene);
    game.RunSeconds(2);
    const Ref<NightmareBeast> beast = Object::FindAny<NightmareBeast>();
    beast->aggro = false;
    game.RunSeconds(2);
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::FiveNightmareBeastsAtOnce));
    beast->aggro = true;
    game.RunSeconds(4);
    CHECK(Achievements::IsAchievementUnlocked(Achievements::FiveNightmareBeastsAtOnce));
}

TEST_CASE("The surreal area is won with its last flamingo") {
    Game game(R"(
- {object: A, Flamingo: {}}
- {object: B, Flamingo: {}}
- {object: Area, SurrealAchievementManager: {allFlamingos: [../A, ../B]}}
)");
    game.RunFrames(1);
    Object::Find("A")->Get<Flamingo>()->Kill();
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::DefeatAllFlamingosInSurreal));
    game.RunFrames(1);
    Object::Find("B")->Get<Flamingo>()->Kill();
    CHECK(Achievements::IsAchievementUnlocked(Achievements::DefeatAllFlamingosInSurreal));
}

TEST_CASE("A hit on the way through the woods counts until the start is entered again") {
    Game game(R"(
- {object: Start, PlayerAreaCheck: {}}
- {object: Finish, PlayerAreaCheck: {}}
- {object: Woods, NightmareWoodsAchievementManager: {playerNotHitStartArea: ../Start, playerNotHitFinishArea: ../Finish}}
)");
    const auto enter = [](const char* area) { Object::Find(area)->Get<PlayerAreaCheck>()->playerEnterEvent.Raise(); };
    game.RunFrames(1);
    enter("Start");
    GameController::playerHitEvent.Raise();
    Scenes::Load("Test");
    game.RunFrames(2);
    enter("Finish");
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::TakeNoDamageInNightmareWoods));
    enter("Start");
    enter("Finish");
    CHECK(Achievements::IsAchievementUnlocked(Achievements::TakeNoDamageInNightmareWoods));
}
