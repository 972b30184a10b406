#pragma once

#include "game/characters/scenes/PlayerDeathScene.h"

class NPC;

/// When the player dies in town, the shady doctor appears beside him and remarks on it before the screen fades.
class DoctorDeathScene : public PlayerDeathScene {
    COMPONENT(DoctorDeathScene, PlayerDeathScene)
public:
    Ref<NPC> doctor;
    /// Shown where the doctor comes out of the air.
    Ref<Object> appearEffect;
    Ref<AudioClip> appearSound;

    bool CanPlayScene() override { return static_cast<bool>(doctor); }
    Routine DeathSceneEnumerator() override;

private:
    /// Lets the doctor appear and speak. The result is how many seconds his words take.
    float Comment(const Vector3& place);
};
