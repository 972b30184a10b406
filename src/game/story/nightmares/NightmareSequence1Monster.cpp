/*
 * Runs a short chase that ends the nightmare. The area in `moveTrigger` starts it through Move,
 * Frame then brings the monster closer to the player, and either a touch or the timer leads to
 * WakeUp.
 */
#include "game/story/nightmares/NightmareSequence1Monster.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/maths/Maths.h"
#include "engine/physics/Collider.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"
#include "game/story/nightmares/NightmareController.h"
#include "game/world/areas/PlayerAreaCheck.h"

/// Seconds that the chase lasts at most.
static constexpr float LongestChase = 2;

void NightmareSequence1Monster::FirstFrame() {
    if (moveTrigger) moveTrigger->OnPlayerEnter({this, &NightmareSequence1Monster::Move});
    player = ScenePlayer::player->object;
    audioSource = Get<AudioSource>();
}

void NightmareSequence1Monster::Move() {
    // `moving` stays true from here on, so a player who enters the area again starts no second
    // timer, sound or animation.
    if (std::exchange(moving, true)) return;
    if (const Ref<Animator> animator = Get<Animator>()) animator->SetTrigger("move");
    if (audioSource) audioSource->Play();
    ScreenEffects::ChangeColor(colorCurve, 1, 0.4f);
    After(LongestChase, [this] { WakeUp(); });
}

void NightmareSequence1Monster::Frame() {
    // The step grows with the length of the frame, which keeps the pace even: at speed 5 a frame
    // of 0.02 seconds gives 0.1 units.
    if (moving && player) SetPosition(MoveTowards(Position(), player->Position(), speed * Clock::FrameTime()));
}

// A touch wakes the player even if the chase hasn't begun, because `moving` isn't asked here.
void NightmareSequence1Monster::TriggerEnter(Ref<Collider> other) {
    if (other->object->Get<Player>()) WakeUp();
}

void NightmareSequence1Monster::ContactBegin(Ref<Collider> other) {
    if (other->object->Get<Player>()) WakeUp();
}

void NightmareSequence1Monster::WakeUp() {
    if (audioSource) audioSource->Stop();
    NightmareController::WakeFromNightmare();
    object->Destroy();
}

REGISTER_COMPONENT(NightmareSequence1Monster, FIELDS(speed, moveTrigger, colorCurve))
