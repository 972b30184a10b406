/*
 * Holds the settings of one shelf and the event through which listeners learn that it was read.
 */
#pragma once

#include "game/core/DynamicEntity.h"

/// A shelf with a book to read.
class Bookshelf : public DynamicEntity {
    COMPONENT(Bookshelf, DynamicEntity)
public:
    bool canInteract = true;
    std::string descriptionTextKey = "book.";
    bool excludeForAchievement = false;
    Event<Ref<Bookshelf>> onBookRead;

    // Shelves with the same text key share an id unless a subclass overrides this.
    virtual std::string GetBookshelfId() const { return descriptionTextKey; }
    bool IncludeForAchievement() const { return canInteract && !excludeForAchievement; }
    void OnBookRead(const Listener<Ref<Bookshelf>>& action) { onBookRead.Add(action); }
};
