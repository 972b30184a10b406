/*
 * Raises onBookRead by hand and checks that the achievement comes only with the last shelf that
 * counts, even across a reload.
 */
#include "game/world/things/LibraryAchievementManager.h"

#include "Game.h"
#include "game/save/AchievementController.h"
#include "game/world/things/Bookshelf.h"

using Achievements = AchievementController;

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
    // Only A is listed in the library, yet B is still missing. The sealed shelf and the excluded
    // one aren't waited for.
    CHECK_FALSE(Achievements::IsAchievementUnlocked(Achievements::ReadAllLibraryBooks));
    Scenes::Load("Test");
    game.RunFrames(2);
    // A isn't read again, so it must have been remembered.
    read("B");
    CHECK(Achievements::IsAchievementUnlocked(Achievements::ReadAllLibraryBooks));
}
