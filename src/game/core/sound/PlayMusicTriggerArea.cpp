/*
 * Notes whether the player is inside and starts the area's music, at once or after a wait.
 * Entering and switching on both lead to PlaySoon; a wait checks again at its end whether the
 * music is still wanted.
 */
#include "game/core/sound/PlayMusicTriggerArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/Player.h"
#include "game/core/sound/AudioClipMusicChunk.h"

void PlayMusicTriggerArea::TriggerEnter(Ref<Collider> other) {
    if (!other->Get<Player>()) return;
    playerInArea = true;
    PlaySoon();
}

void PlayMusicTriggerArea::EnableMusicTriggerArea(bool anEnable) {
    if (std::exchange(enabled, anEnable) != anEnable && playerInArea) PlaySoon();
}

void PlayMusicTriggerArea::PlaySoon() {
    if (!enabled) return;
    // Leaving and coming back during a wait doesn't start it anew.
    if (waitTime <= 0) PlayMusic();
    else if (!waiting) WaitAndPlay();
}

void PlayMusicTriggerArea::WaitAndPlay() {
    isDue = true;
    Begin(waiting, waitTime, [this] {
        // Switched off meanwhile, it is still due: he may be here when it comes back.
        if (!IsRunning()) return;
        isDue = false;
        if (playerInArea && enabled) PlayMusic();
    });
}

void PlayMusicTriggerArea::Enabled() {
    // A wait that ran out while the component was off starts again at its full length.
    if (isDue) WaitAndPlay();
}

void PlayMusicTriggerArea::TriggerLeave(Ref<Collider> other) {
    if (other->Get<Player>()) playerInArea = false;
}

void PlayMusicTriggerArea::PlayMusic() {
    const bool isWithExplorer = exploreFriendMusicChunk && PartnerManager::IsCurrentPartner("ExploreFriend");
    const Ref<AudioClipMusicChunk> chunk = isWithExplorer ? exploreFriendMusicChunk : musicChunk;
    // 0 counts as a speed of its own: the music changes at once.
    if (customCrossfadeSpeed >= 0) {
        chunk->Play(customCrossfadeSpeed);
    } else {
        chunk->Play();
    }
}

REGISTER_COMPONENT(PlayMusicTriggerArea, FIELDS(musicChunk, exploreFriendMusicChunk, customCrossfadeSpeed, enabled, waitTime),
                   OPERATIONS(EnableMusicTriggerArea))
