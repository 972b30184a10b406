#pragma once

#include "game/characters/scenes/NpcScene.h"

class NPC;
class StudentFoxLighthouseKeeperScene;

/// Base of the sword head's scenes in town in which Joxxi, the mayor, looks on.
class SwordHeadTownScene : public NpcScene {
    COMPONENT(SwordHeadTownScene, NpcScene)
public:
    Ref<NPC> studentFox;
    /// What Joxxi has to say afterwards.
    Ref<NpcScene> studentFoxPostScene;
    /// Joxxi in Gramps' chair, who is taken away: she can't sit there as well. Unset: the first there is.
    Ref<StudentFoxLighthouseKeeperScene> mayorJoxxi;

    void FirstFrame() override;

protected:
    /// Half a second after the scene's start.
    virtual void Prepare();
    void SetJoxxiEndScene();
};
