#pragma once

#include "game/characters/scenes/PlayerDeathScene.h"

class NPC;

/// In town nobody is left lying: the doctor is there before anyone has called him.
class DoctorDeathScene : public PlayerDeathScene {
    COMPONENT(DoctorDeathScene, PlayerDeathScene)
public:
    Ref<NPC> doctor;
    /// Where he comes out of the air.
    Ref<Object> appearEffect;
    Ref<AudioClip> appearSound;

    bool CanPlayScene() override { return static_cast<bool>(doctor); }
    Routine DeathSceneEnumerator() override;

private:
    /// Seconds that his words take.
    float Comment(const Vector3& place);
};
