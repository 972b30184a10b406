#pragma once

#include "engine/core/Component.h"

class DisableContainer;
class JumpDownArea;
class LibrarianBossNPC;
class NpcScene;
class StudentFoxLibraryDeathController;

/// Where the player jumps down to the librarian, Joxxi stays behind.
class StudentFoxLibraryJumpDown : public Component {
    COMPONENT(StudentFoxLibraryJumpDown, Component)
public:
    bool doOnce = true;
    Ref<JumpDownArea> jumpDown;
    /// Where he finds her again.
    Ref<DisableContainer> teleportBackSceneContainer;
    /// She, when he jumped.
    Ref<Object> partnerObject;
    Ref<StudentFoxLibraryDeathController> deathController;
    /// Those who were lost down there wait beside her.
    Ref<LibrarianBossNPC> librarianBossNpc;
    Ref<NpcScene> postBossScene;

    /// The librarian has been beaten: nobody needs to stay behind.
    static bool ShouldJumpDown();
    void OnJumpDown();

    void FirstFrame() override;

private:
    void LeaveJoxxi();
    Routine LoseJoxxi();
};
