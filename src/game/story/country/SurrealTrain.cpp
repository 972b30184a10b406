/*
 * Runs the train past the player as one timed routine, while Frame moves the train and shakes the
 * screen. The two area checks keep cameFromSouth up to date, and TriggerEnter reads it to decide
 * whether the train comes. RunTrain takes the player's control away, places the train, poses the
 * hero and his partners, and at the end destroys both the train and this object.
 */
#include "game/story/country/SurrealTrain.h"

#include "engine/audio/AudioSource.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/input/HapticsController.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/world/areas/PlayerAreaCheck.h"

void SurrealTrain::FirstFrame() {
    if (southTrigger)
        southTrigger->OnPlayerEnter({this, [this] {
                                         // The last trigger entered counts: the north one clears
                                         // this again.
                                         cameFromSouth = true;
                                         if (deteteOnSouthEnter) deteteOnSouthEnter->Destroy();
                                     }});
    if (northTrigger) northTrigger->OnPlayerEnter({this, [this] { cameFromSouth = false; }});
}

void SurrealTrain::TriggerEnter(Ref<Collider> other) {
    if (other->object->HasTag("Player") && CanTriggerTrain()) RunTrain();
}

Routine SurrealTrain::RunTrain() {
    // Cleared before the first wait, so that a second entry can't start another train.
    doOnce = false;
    ScenePlayer::EnablePlayerControl(false, this);
    trainMoving = true;
    // Half a screen and 8 units more puts the train out of sight: with a screen 20 wide it starts
    // 18 to the right of the player.
    const float ahead = SceneCamera::GetRealWorldScreenWidth() / 2 + 8;
    train->SetPosition({ScenePlayer::playerControl->Position().x + ahead, train->Position().y, 0});
    if (audioSource) audioSource->Play();
    HapticsController::PerformCustomHaptic(0.3f, trainWaitTime, 0.8f);
    // They come up behind it, and lie with him once it has passed.
    PartnerManager::PartnersFollowClose(true);
    co_await Seconds(trainWaitTime);

    // Looked up again after the wait, because the player may be gone by now.
    if (const Ref<PlayerControl> hero = ScenePlayer::playerControl) {
        // In the middle of the road, where there is room on both sides of him. The last carriages still hide it.
        hero->SetPosition({Position().x, hero->Position().y, hero->Position().z});
        hero->TriggerPlayerAnimation("PostTrain");
    }
    PartnerManager::PartnersAnimState("PostTrain");
    PartnerManager::PartnersAttachToPlayer();
    co_await Seconds(5.5f);
    PartnerManager::PartnersGetOffPlayer();
    PartnerManager::PartnersFollowClose(false);
    // With the 5.5 seconds before, the player gets control back 12 seconds after the train's wait,
    // or 17 after the start with a trainWaitTime of 5.
    co_await Seconds(6.5f);

    ScenePlayer::EnablePlayerControl(true, this);
    if (audioSource) audioSource->Stop();
    train->Destroy();
    object->Destroy();
}

void SurrealTrain::Frame() {
    if (!trainMoving || !train) return;
    // Leftwards along x: at a speed of 150 and 60 frames a second, 2.5 units a frame.
    train->SetPosition(train->Position() - Vector3(trainSpeed * Clock::FrameTime(), 0));
    // The player may have died as the train came.
    if (!ScenePlayer::playerControl) return;
    const bool isNear = Distance(train->Position(), ScenePlayer::playerControl->Position()) < cameraShakeTrainDistance;
    if (isNear) SceneCamera::VibrateScreen(2);
}

REGISTER_COMPONENT(SurrealTrain,
                   FIELDS(trainWaitTime, trainSpeed, cameraShakeTrainDistance, train, audioSource, deteteOnSouthEnter, northTrigger, southTrigger))
