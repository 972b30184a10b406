#pragma once

#include "engine/core/Component.h"

class DisableContainer;
class JumpDownArea;
class LibrarianBossNPC;
class NpcScene;
class StudentFoxLibraryDeathController;

/// In the library, Joxxi stays behind when the player jumps down into the librarian's arena.
class StudentFoxLibraryJumpDown : public Component {
    COMPONENT(StudentFoxLibraryJumpDown, Component)
public:
    /// In the broken world she is left behind only once on each visit.
    bool doOnce = true;
    Ref<JumpDownArea> jumpDown;
    /// Where the player finds Joxxi again after the fight.
    Ref<DisableContainer> teleportBackSceneContainer;
    /// The Joxxi who followed the player when he jumped.
    Ref<Object> partnerObject;
    Ref<StudentFoxLibraryDeathController> deathController;
    /// The librarian. In the broken world, companions who were lost in her fight wait beside her.
    Ref<LibrarianBossNPC> librarianBossNpc;
    /// Joxxi as she waits there. It stays switched off, and copies of it are made.
    Ref<NpcScene> postBossScene;

    /// Whether Joxxi may jump, too: in the broken world and the post-game, once the librarian has been beaten.
    static bool ShouldJumpDown();
    void OnJumpDown();

    void FirstFrame() override;

private:
    void LeaveJoxxi();
    Ref<NpcScene> LetHerWait();
    Routine LoseJoxxi();
};
