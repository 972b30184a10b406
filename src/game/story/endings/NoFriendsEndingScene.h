#pragma once

#include "game/characters/scenes/NpcScene.h"

class AudioClip;
class CreditsController;
class PlayerControl;

/// The player has won alone. He walks out of the last door, past somebody who has other things to tell.
class NoFriendsEndingScene : public NpcScene {
    COMPONENT(NoFriendsEndingScene, NpcScene)
public:
    Ref<PlayerControl> playerControl;
    Ref<AudioClip> ambience;
    bool startOnce = true;
    bool walkOnce = true;
    /// Seconds that he stands there, in case somebody asks.
    float playerLookOverDuration = 6;
    /// Slowly, downwards.
    Vector2 playerWalkVector{0, -0.1f};
    Ref<CreditsController> credits;
    Ref<AudioClip> endCreditsRiff;
    Ref<Object> black;

    void FirstFrame() override;
    void StartScene() override;
    void PerformCustomAction(const std::string& anAction) override;

private:
    Routine HideUi();
    Routine ComeToStand();
    Routine LookAndLeave();
    Routine arrival;
};
