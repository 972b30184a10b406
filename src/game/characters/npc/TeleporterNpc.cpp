/*
 * Sends the player and his companions to a spawn point after a delay, with sounds, a circle and a
 * flash. TeleportPlayer starts a routine in two phases: preTeleporting, in which losing the player
 * calls it off, and teleporting, in which losing him no longer does. FinishTeleport closes both
 * and gives back canInteract.
 */
#include "game/characters/npc/TeleporterNpc.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/core/sound/AudioManager.h"
#include "game/world/looks/MagicCircle.h"
#include "game/world/ways/SpawnPoint.h"

void TeleporterNpc::TeleportPlayer() {
    AudioManager::PlaySound(teleportWarmupSound);
    if (castCirclePrefab && target) {
        castCircle = Instantiate(castCirclePrefab, target->Position() + Vector3(0, -0.4f), {}, target);
        castCircle->ChangeLayer(GetSpriteLayer());
        castCircle->SetColor(castCircleColor);
        castCircle->SetDuration(magicCircleDuration);
    }
    // Asked again 2 seconds into a delay of 3, he starts the wait afresh, and the jump comes 5
    // seconds after the first request.
    performTeleportCoroutine.Stop();
    performTeleportCoroutine = PerformTeleport();
    SetCharacterInt("HasTeleportedPlayer", 1);
}

Routine TeleporterNpc::PerformTeleport() {
    // Asked again, he is silent already.
    if (!preTeleporting && !teleporting) originalInteract = canInteract;
    canInteract = false;
    preTeleporting = true;
    co_await Seconds(teleportDelay);

    preTeleporting = false;
    teleporting = true;
    ScreenEffects::FlashScreen();
    AudioManager::PlaySound(teleportSound);
    // Not later: somebody may greet him as he lands.
    CancelMyDialogs();
    if (ScenePlayer::player) {
        // Taken before SpawnPlayer moves him: the companions' places are measured from where he
        // stood.
        const Vector3 left = ScenePlayer::player->Position();
        teleportPosition->SpawnPlayer();
        PartnerManager::JumpPartnersImmediately(left, 2);
    }
    if (castCircle) castCircle->TriggerEnd();
    // teleporting stays set for two more steps, so a loss of the player noticed in them doesn't
    // count as his walking away.
    co_await NextPhysicsStep();
    co_await NextPhysicsStep();
    FinishTeleport();
}

void TeleporterNpc::FinishTeleport() {
    // With no teleport under way originalInteract is stale and must not be put back.
    if (preTeleporting || teleporting) canInteract = originalInteract;
    preTeleporting = teleporting = false;
}

void TeleporterNpc::CancelTeleport() {
    performTeleportCoroutine.Stop();
    if (castCircle) castCircle->TriggerEnd();
    FinishTeleport();
}

void TeleporterNpc::PerformLoosePlayerDialog() {
    if (!teleporting) Base::PerformLoosePlayerDialog();
}

void TeleporterNpc::OnLoosePlayer() {
    if (teleporting) {
        canInteract = originalInteract;
    } else {
        CancelTeleport();
    }
}

void TeleporterNpc::Disabled() {
    Base::Disabled();
    // His part of the world may be switched off as soon as the player has left it.
    if (teleporting) CancelMyDialogs();
    // Last, as it clears teleporting, which is read above.
    CancelTeleport();
}

REGISTER_COMPONENT(TeleporterNpc,
                   FIELDS(castCirclePrefab, castCircleColor, magicCircleDuration, teleportWarmupSound, teleportSound, teleportPosition, teleportDelay),
                   OPERATIONS(TeleportPlayer))
