#pragma once

#include "engine/core/Component.h"

class Bookshelf;

/// Unlocks an achievement when the player has read every book of the library.
class LibraryAchievementManager : public Component {
    COMPONENT(LibraryAchievementManager, Component)
public:
    /// Shelves that may be inactive when the scene starts; the others are found.
    std::vector<Ref<Bookshelf>> bookshelfs;

    void FirstFrame() override;
    void OnBookshelfRead(Ref<Bookshelf> bookshelf);
    bool HasReadAllBooks() const;

private:
    std::vector<Ref<Bookshelf>> allBookshelfs;

    void TryAdd(Ref<Bookshelf> bookshelf);
};
