#pragma once

#include "engine/core/Component.h"

class LibrarianBossNPC;

/// The librarian doesn't speak to anybody who is still in the air.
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
