#pragma once

#include "game/characters/scenes/NpcScene.h"

class AudioClip;
class CreditsController;
class PlayerControl;

/// The ending without friends: the player leaves by the last door alone, past the library's reader, and the credits begin.
class NoFriendsEndingScene : public NpcScene {
    COMPONENT(NoFriendsEndingScene, NpcScene)
public:
    Ref<PlayerControl> playerControl;
    Ref<AudioClip> ambience;
    bool startOnce = true;
    bool walkOnce = true;
    /// Seconds for which the player stops and looks at the reader before he walks on.
    float playerLookOverDuration = 6;
    /// The player's way out: slowly, and downwards.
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
