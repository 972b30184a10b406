#pragma once

#include "game/characters/scenes/NpcScene.h"
#include "game/world/conditions/DespawnIf.h"

class KillCounter;

/// Rodazu waits for the player before the fight with the sad machine, with an axe and a packed lunch.
class TutorialBunSadMachineBoss : public NpcScene {
    COMPONENT(TutorialBunSadMachineBoss, NpcScene)
public:
    /// Counts the enemies on the way here: a player who fought them hears something else than one who ran.
    Ref<KillCounter> killCounter;

    void SayDialogOnSceneStart(bool isAsynch) override;
    NextPoint GetNextPoint(const std::string& point) override;
    void FirstFrame() override { StaySilent(); }
    void Enabled() override { StaySilent(); }

private:
    void StaySilent();
};

/// Removes TutorialBunSadMachineBoss unless Rodazu has heard the tapes, and after the sad machine has crushed her.
class TutorialBunSadMachineBossEnabler : public DespawnIf {
    COMPONENT(TutorialBunSadMachineBossEnabler, DespawnIf)
public:
    bool ShouldDespawn() override;
};
