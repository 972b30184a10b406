/*
 * Keeps the guitarist's animation and the music in step. He plays from the first frame, stops when
 * the player talks to him, and takes up the guitar again when he loses the player.
 */
#include "game/story/town/GuitarPlayer.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "game/core/sound/MusicChunk.h"
#include "game/save/StoryValues.h"

void GuitarPlayer::FirstFrame() {
    Base::FirstFrame();
    SetPlaying(true);
}

void GuitarPlayer::SetPlaying(bool isPlaying) {
    // GetNpcAnimator comes first as the guard for `anim`; without an animator nothing is set.
    if (GetNpcAnimator()) anim->SetBool("playing", isPlaying);
}

NextPoint GuitarPlayer::GetNextPoint(const std::string& point) {
    if (Story::postGame) return HasSaidDialogLine("postGame1") ? "" : "postGame1";
    return Base::GetNextPoint(point);
}

void GuitarPlayer::OnInteract() {
    Base::OnInteract();
    SetPlaying(false);
    SetExpression("idle");
    if (noGuitarMusicChunk) noGuitarMusicChunk->Play();
}

void GuitarPlayer::OnLoosePlayer() {
    Base::OnLoosePlayer();
    SetExpression("idle");
    SetPlaying(true);
    // FirstFrame sets only the animation. The normal music is asked for here, to replace the chunk
    // without the guitar.
    if (normalMusicChunk) normalMusicChunk->Play();
}

REGISTER_COMPONENT(GuitarPlayer, FIELDS(normalMusicChunk, noGuitarMusicChunk), OPERATIONS(SetPlaying))
