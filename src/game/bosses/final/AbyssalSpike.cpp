/*
 * Builds a mesh of four corners and stretches it by moving one of them along the object's own z.
 * FirstFrame aims that axis at the target and measures the way, Frame lets the tip grow to
 * targetDistance, and Hit then ends the growth. The spike keeps its length until Retract is
 * called, and its object is destroyed once the tip is back at the base.
 */
#include "game/bosses/final/AbyssalSpike.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshRenderer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/hazards/EnemyAttackArea.h"

void AbyssalSpike::FirstFrame() {
    // Undoes the parents' scale: all spikes are equally large.
    const Vector3 size = object->WorldScale(), own = object->Scale();
    // With an own scale of 1 under parents that scale by 2, the world scale is 2 and the own scale
    // becomes 0.5, which makes 1 in the world.
    object->SetScale({own.x / size.x, own.y / size.y, own.z / size.z});
    const float s = spikeSize;
    currentPointVert = {0, 0, s};
    // The tip has to stay the corner at pointVertIndex, since GrowBy overwrites that one.
    mesh = Mesh::Make("spike", {{s, s, 0}, {-s, s, 0}, {0, -s, 0}, currentPointVert}, {{0, 1, 3, 3, 2, 0, 1, 2, 3, 0, 1, 2}});
    if (const Ref<MeshRenderer> renderer = Get<MeshRenderer>()) renderer->mesh = mesh;

    if (ScenePlayer::player) targetPosition = ScenePlayer::player->Position();
    const Vector3 way = targetPosition - Position();
    object->SetRotation(Quaternion::Looking(way, GameController::UP_VECTOR_3D));
    // A target 10 away gives 10 + 0.5 + 1 = 11.5 by default, so the tip ends 1.5 beyond it.
    targetDistance = way.Length() + targetPassDistance + currentPointVert.z;
}

void AbyssalSpike::Frame() {
    if (isSpiking) {
        GrowBy(spikeSpeed * Clock::FrameTime());
        if (currentPointVert.z >= targetDistance) Hit();
    } else if (isRetracting) {
        GrowBy(-retractSpeed * 60 * Clock::FrameTime());
        if (currentPointVert.z <= 0) object->Destroy();
    }
}

void AbyssalSpike::GrowBy(float length) {
    currentPointVert.z += length;
    mesh->corners[pointVertIndex] = currentPointVert;
    mesh->Update();
}

void AbyssalSpike::Hit() {
    isSpiking = false;
    SceneCamera::ShakeScreen(1, 0.3f);
    AudioManager::PlaySound(hitSound);
    if (!attackArea) return;
    attackArea->SetPosition(targetPosition);
    attackArea->object->SetRotation({});
    attackArea->QuickEnableAttackArea();
    if (groundHitPrefab) Instantiate(groundHitPrefab, targetPosition, {}, prefabParent);
}

void AbyssalSpike::Retract() {
    // Frame asks for isSpiking first, so a spike called back while it grows would otherwise grow
    // on. It then shrinks without a Hit.
    isSpiking = false;
    isRetracting = true;
}

REGISTER_COMPONENT(AbyssalSpike, FIELDS(spikeSize, spikeSpeed, targetPassDistance, retractSpeed, attackArea, groundHitPrefab, hitSound), OPERATIONS(Retract))
