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
    /// Joxxi in Gramps' chair in the lighthouse. She is removed there, as she stands here. Unset: the first in the scene.
    Ref<StudentFoxLighthouseKeeperScene> mayorJoxxi;

    void FirstFrame() override;

protected:
    /// Half a second after the scene's start.
    virtual void Prepare();
    void SetJoxxiEndScene();
};
