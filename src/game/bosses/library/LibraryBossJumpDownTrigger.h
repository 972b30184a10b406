#pragma once

#include "engine/core/Component.h"

class LibrarianBossNPC;

/// Keeps the librarian from noticing and addressing the player while he still jumps down to her.
class LibraryBossJumpDownTrigger : public Component {
    COMPONENT(LibraryBossJumpDownTrigger, Component)
public:
    float normalNoticeRange = 6;
    Ref<LibrarianBossNPC> librarianBossNPC;

    void FirstFrame() override;

private:
    void Jump();
    void Land();
};
