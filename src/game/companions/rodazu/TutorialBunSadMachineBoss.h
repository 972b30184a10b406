#pragma once

#include "game/characters/scenes/NpcScene.h"
#include "game/world/conditions/DespawnIf.h"

class KillCounter;
class TutorialBun;

/// Rodazu waits before the sad machine, with an axe and a packed lunch.
class TutorialBunSadMachineBoss : public NpcScene {
    COMPONENT(TutorialBunSadMachineBoss, NpcScene)
public:
    /// Who has fought his way here hears something else than who ran.
    Ref<KillCounter> killCounter;

    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void FirstFrame() override { StaySilent(); }
    void Enabled() override { StaySilent(); }

private:
    void StaySilent();
};

/// She is there between the tapes and the crusher.
class TutorialBunSadMachineBossEnabler : public DespawnIf {
    COMPONENT(TutorialBunSadMachineBossEnabler, DespawnIf)
public:
    Ref<TutorialBun> bun;

    bool IsTrue() override;
};
