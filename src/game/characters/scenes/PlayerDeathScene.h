#pragma once

#include "engine/core/Component.h"

/// A scene that takes the place of the player's usual death: a boss that gloats, a nightmare that ends. Of all registered
/// ones, GameController asks the one of highest priority.
///
/// As it stands it lets the player wake at once at the usual place. Scenes override what is different in theirs.
class PlayerDeathScene : public Component {
    COMPONENT(PlayerDeathScene, Component)
public:
    /// Registers by itself. Otherwise the story does it with GameController::SetPlayerDeathScene.
    bool enableOnStart = false;

    void PlayDeathScene() { DeathSceneEnumerator(); }

    void FirstFrame() override;
    virtual bool CanPlayScene() { return true; }
    /// The scene itself. It runs on this object, which therefore has to outlast the player's.
    virtual Routine DeathSceneEnumerator();
    /// Whether it counts as a death: it is saved, and may lead to a nightmare.
    virtual bool DoesPlayerDie() { return true; }
    virtual bool ShouldDestroyPlayer() { return true; }
    virtual bool ShouldFlashScreen() { return true; }
    virtual bool ShouldPlayDeathSound() { return true; }
    virtual bool ShouldStopMusic() { return true; }
    virtual int GetPriority() { return 0; }
};
