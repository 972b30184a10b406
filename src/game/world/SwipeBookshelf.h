#pragma once

#include "game/world/Bookshelf.h"

/// A shelf with the book that teaches the dodge roll.
class SwipeBookshelf : public Bookshelf {
    COMPONENT(SwipeBookshelf, Bookshelf)
public:
    static constexpr const char* SWIPE_KEY = "DodgeRollBookButton";
    static constexpr const char* UNSET_KEY = "[UNSET]";

    /// What the book called the button, for those who talk about it later.
    static std::string GetRollButtonText();
};
