#pragma once

#include "game/characters/scenes/NpcScene.h"

class Animator;
class AudioClip;
class MagicCircle;
class NPC;
class SpawnPoint;

/// In the broken world, when the player has mended the sad machine, Id appears, takes it away and sends the player elsewhere.
///
/// From the mending on the player can't move. The scene of whoever speaks after the theft (`enableAtEnd`) gives him back control.
class SadMachineBrokenScene : public NpcScene {
    COMPONENT(SadMachineBrokenScene, NpcScene)
public:
    Ref<AudioClip> fixComponentSound;
    std::vector<Ref<Object>> enableAtEnd;
    /// May be unset.
    Ref<Object> destroyWarningAreaAtEnd;
    /// Switched off until he appears.
    Ref<NPC> id;
    Ref<MagicCircle> smallCircle;
    Ref<Object> bigHandCameraTarget;
    Ref<Animator> largeHandAnim;
    bool idStealMachineOnce = true;
    // Seconds
    float bigHandStartTime = 2.6f;
    float bigHandDuration = 8.5f;
    bool idTeleportOnce = true;
    /// Where the player lands.
    Ref<SpawnPoint> teleportPosition;
    Ref<AudioClip> idAppearSound;
    Ref<AudioClip> teleportSound;
    Ref<AudioClip> bigPortalAmbience;

    void FixComponent();
    Routine IdStealMachineEnumerator();
    Routine IdTeleportEnumerator();

    void PerformCustomAction(const std::string& anAction) override;

private:
    /// How the place sounds without Id.
    Ref<AudioClip> usualAmbience;

    void IdAppears();
    void IdStealsMachine();
    void IdTeleportsAway();
};
