#pragma once

#include "game/characters/scenes/NpcScene.h"
#include "game/world/conditions/DisableContainer.h"

class AudioClip;
class TutorialBun;

/// Rodazu hears her sister's voice on a tape, and goes off to ask the machine about it.
class TutorialBunFindTapes : public NpcScene {
    COMPONENT(TutorialBunFindTapes, NpcScene)
public:
    Ref<AudioClip> riser;
    // Seconds until she goes, and from then until the player may.
    float waitToMoveBun = 2;
    float waitToMovePlayer = 6;

    Routine WaitToStartWalking();

    void StartScene() override;
    void PerformCustomAction(const std::string& anAction) override;
    void FirstFrame() override;
    void AuthoringDefaults() override;
};

/// Shows that scene to whoever has played the tape and told her his name.
class TutorialBunFindTapesEnabler : public DisableContainer {
    COMPONENT(TutorialBunFindTapesEnabler, DisableContainer)
public:
    Ref<TutorialBun> bun;

    bool ShoudlShowBunScene() const;

    void Enabled() override;
    void AuthoringDefaults() override { childrenEnabled = false; }
};
