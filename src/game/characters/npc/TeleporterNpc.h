#pragma once

#include "engine/maths/Color.h"
#include "game/characters/npc/NPC.h"

class MagicCircle;
class SpawnPoint;

/// A character who sends the player and his companions to another place, if he stays near long enough.
class TeleporterNpc : public NPC {
    COMPONENT(TeleporterNpc, NPC)
public:
    Ref<MagicCircle> castCirclePrefab;
    Color castCircleColor;
    float magicCircleDuration = 3;
    Ref<MagicCircle> castCircle;
    Ref<AudioClip> teleportWarmupSound;
    Ref<AudioClip> teleportSound;
    Ref<SpawnPoint> teleportPosition;
    float teleportDelay = 3;
    Routine performTeleportCoroutine;
    bool preTeleporting = false;
    bool teleporting = false;
    /// Whether he could be talked to before.
    bool originalInteract = true;

    void TeleportPlayer();

    void PerformLoosePlayerDialog() override;
    void OnLoosePlayer() override;
    void Disabled() override;

private:
    Routine PerformTeleport();
    /// Ends the teleport: the character can be talked to again, if he could before.
    void FinishTeleport();
    void CancelTeleport();
};
