#pragma once

#include "game/characters/scenes/NpcScene.h"
#include "game/world/conditions/DisableContainer.h"

class AudioClip;

/// In the machine cave, Rodazu hears her sister's voice on a tape, and goes off to ask the sad machine about it.
class TutorialBunFindTapes : public NpcScene {
    COMPONENT(TutorialBunFindTapes, NpcScene)
public:
    Ref<AudioClip> riser;
    // Seconds until she goes, and from then until the player may at the latest.
    float waitToMoveBun = 2;
    float waitToMovePlayer = 6;

    Routine WaitToStartWalking();

    void StartScene() override;
    void PerformCustomAction(const std::string& anAction) override;
    void FirstFrame() override;
    void AuthoringDefaults() override;
};

/// Shows TutorialBunFindTapes to a player who has played tape 4 and told Rodazu his name, until he has seen it.
class TutorialBunFindTapesEnabler : public DisableContainer {
    COMPONENT(TutorialBunFindTapesEnabler, DisableContainer)
public:
    bool ShoudlShowBunScene() const;

    void Enabled() override;
    void AuthoringDefaults() override { childrenEnabled = false; }
};
