#pragma once

#include "game/characters/scenes/NpcScene.h"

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
class TutorialBunSadMachineBossEnabler : public Component {
    COMPONENT(TutorialBunSadMachineBossEnabler, Component)
public:
    Ref<TutorialBun> bun;

    void FirstFrame() override;
};
