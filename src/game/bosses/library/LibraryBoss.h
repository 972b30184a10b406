#pragma once

#include "game/enemies/behaviour/MultiPhaseEnemy.h"

/// The eye below the library. By day it is the librarian: LibrarianBossNPC on the same object.
class LibraryBoss : public MultiPhaseEnemy {
    COMPONENT(LibraryBoss, MultiPhaseEnemy)
public:
    /// The librarian has begun the fight, and will have the last word.
    bool endFightWithDialog = false;
    Ref<Object> enableOnDefeat;

    void EnableFightAfterIntro();
    void OnFightOver();

    /// It only looks so far.
    Attack DetermineNextAttack() override { return {}; }
    void Kill() override;
};
