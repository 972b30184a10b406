/*
 * Plays a short scene during which the player has no control. Entering the trigger starts the
 * animation and the chatter; the animation then calls the boss and at last RunOff, which gives
 * control back and puts a running squirrel in this one's place.
 */
#include "game/bosses/lesser/TattleSquirrel.h"

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/bosses/lesser/SquirrelBoss.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/core/tools/RandomTools.h"
#include "game/save/StoryValues.h"
#include "game/world/scenery/RunSquirrel.h"

void TattleSquirrel::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    // Control is taken in the name of `this` and given back the same way in RunOff, so the
    // animation has to get that far.
    ScenePlayer::EnablePlayerControl(false, this);
    ScenePlayer::playerControl->FacePosition(Position());
    anim = Get<Animator>();
    audio = Get<AudioSource>();
    anim->SetTrigger("tattle");
    talkCoroutine.Stop();
    talkCoroutine = TalkSoundEnumerator(true);
    AudioManager::PlaySound(noticeClip);
    if (noticePrefab) Instantiate(noticePrefab, Position() + Vector3(0, 1));
}

// Chatters at random intervals of 0.05 to 0.15 seconds. The loop has no end of its own as long as
// there is an audio source.
Routine TattleSquirrel::TalkSoundEnumerator(bool first) {
    if (first) co_await Seconds(0.5f);
    while (audio) {
        audio->Play();
        co_await Seconds(RandomTools::RandomFloat(0.05f, 0.15f));
    }
}

void TattleSquirrel::TriggerSquirrelBoss() {
    if (squirrelBoss) squirrelBoss->TriggerBossFight();
}

void TattleSquirrel::RunOff() {
    ScenePlayer::EnablePlayerControl(true, this);
    Story::squirrelTattled = true;
    // The runner takes its position and parent from this object, so it is made before the object
    // is destroyed.
    Instantiate(runSquirrelPrefab, Position(), {}, object->Parent())->Panic();
    object->Destroy();
}

REGISTER_COMPONENT(TattleSquirrel, FIELDS(squirrelBoss, runSquirrelPrefab, noticeClip, noticePrefab), OPERATIONS(TriggerSquirrelBoss, RunOff))
