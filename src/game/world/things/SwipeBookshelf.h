#pragma once

#include "game/world/things/Bookshelf.h"

/// A shelf with the book that teaches the dodge roll. What it calls the button when it is first read stays in the save, for
/// those who talk about it later.
class SwipeBookshelf : public Bookshelf {
    COMPONENT(SwipeBookshelf, Bookshelf)
public:
    static constexpr const char* SWIPE_KEY = "DodgeRollBookButton";
    static constexpr const char* SWIPE_EN_KEY = "DodgeRollBookButtonEn";
    static constexpr const char* UNSET_KEY = "[UNSET]";
    static constexpr const char* TOUCH_KEY = "[TOUCH]";

    /// The book for those who roll with a button.
    std::string controllerSpecificKey;
    std::string originalKey;

    static std::string GetRollButtonText();
    /// The same in English.
    static std::string GetRollButtonKey();

    /// Once and for all, by the device that the player uses now.
    static void RecordRollButton();

    std::string GetBookshelfId() const override { return originalKey; }
    void OnInteract() override;
    void FirstFrame() override;
};
