/*
 * Collects the shelves that count, first those listed and then those found, and listens to each. A
 * reading is stored in the save under the shelf's id, and then the whole set is checked against
 * the save.
 */
#include "game/world/things/LibraryAchievementManager.h"

#include "engine/data/Register.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/world/things/Bookshelf.h"

namespace {
std::string KeyOf(const Bookshelf& bookshelf) { return "BookshelfRead." + bookshelf.GetBookshelfId(); }
}

void LibraryAchievementManager::FirstFrame() {
    for (const Ref<Bookshelf>& each : bookshelfs) TryAdd(each);
    for (const Ref<Bookshelf>& each : Object::FindAll<Bookshelf>()) TryAdd(each);
}

void LibraryAchievementManager::TryAdd(Ref<Bookshelf> bookshelf) {
    if (!bookshelf || !bookshelf->IncludeForAchievement()) return;
    // A shelf that is both listed and found would otherwise be listened to twice.
    if (std::find(allBookshelfs.begin(), allBookshelfs.end(), bookshelf) != allBookshelfs.end()) return;
    allBookshelfs.push_back(bookshelf);
    bookshelf->OnBookRead({this, &LibraryAchievementManager::OnBookshelfRead});
}

void LibraryAchievementManager::OnBookshelfRead(Ref<Bookshelf> bookshelf) {
    // Saved before the check, which reads the save, so that the last book counts.
    SaveManager::SetInt(KeyOf(*bookshelf), 1);
    if (HasReadAllBooks()) AchievementController::UnlockAchievement(AchievementController::ReadAllLibraryBooks);
}

bool LibraryAchievementManager::HasReadAllBooks() const {
    // A shelf that no longer exists doesn't block the achievement. A missing entry gives -1, which
    // is unread.
    return std::all_of(allBookshelfs.begin(), allBookshelfs.end(),
                       [](const Ref<Bookshelf>& each) { return !each || SaveManager::GetInt(KeyOf(*each), -1) == 1; });
}

REGISTER_COMPONENT(LibraryAchievementManager, FIELDS(bookshelfs))
