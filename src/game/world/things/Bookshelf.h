#pragma once

#include "game/world/things/DescriptionText.h"

/// A shelf with a book to read. The player can read it while he stands right before it, in its trigger area, and looks up.
class Bookshelf : public DescriptionText {
    COMPONENT(Bookshelf, DescriptionText)
public:
    static constexpr float EXIT_INTERACTION_RANGE = 1;

    // A book with a title asks first: its text has the key of the book and ".title".
    std::string readVerb = "item.read.verb";
    std::string dontVerb = "item.dontVerb";
    /// Where the player stands and reads.
    Vector3 interactPoint;
    Event<Ref<Bookshelf>> onBookRead;
    bool excludeForAchievement = false;

    virtual std::string GetBookshelfId() const { return descriptionTextKey; }
    bool IncludeForAchievement() const { return canInteract && !excludeForAchievement; }
    void OnBookRead(const Listener<Ref<Bookshelf>>& action) { onBookRead.Add(action); }
    /// Called with the player's answer: 0 reads the book.
    void ReadBook(int aResult);

    void OnInteract() override;
    bool IsPlayerFacingThis() override;
    bool IsPlayerOutsideInteraction() override;
    void AuthoringDefaults() override;

protected:
    void RememberPlace() { interactPoint = GetPlayer()->Position(); }
    /// What is queued now is broken off when the player leaves or the shelf is switched off.
    void OwnDialog();

private:
    void Read();
};
