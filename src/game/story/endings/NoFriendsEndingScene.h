#pragma once

#include "game/characters/scenes/NpcScene.h"

class AudioClip;
class CreditsController;
class PlayerControl;

/// The ending without friends: the player walks out of the last door alone, past the library's reader, who has other things to tell. Then come the credits.
class NoFriendsEndingScene : public NpcScene {
    COMPONENT(NoFriendsEndingScene, NpcScene)
public:
    Ref<PlayerControl> playerControl;
    Ref<AudioClip> ambience;
    bool startOnce = true;
    bool walkOnce = true;
    /// Seconds for which the player stops and looks over to the reader, in case he asks.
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
