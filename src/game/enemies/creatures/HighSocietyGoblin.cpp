/*
 * Compares the distance to the player in each frame and switches between two states, noticed and
 * not. FirstFrame() keeps the hat's place and the head's flip, which PopHat() and ForgetPlayer()
 * bring back later. If there is no player in that first frame, the goblin never reacts.
 */
#include "game/enemies/creatures/HighSocietyGoblin.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/npc/NPCExpressionController.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"

void HighSocietyGoblin::FirstFrame() {
    Base::FirstFrame();
    if (ScenePlayer::player) player = ScenePlayer::player->object;
    if (hatTransform) originalHatPosition = hatTransform->Position();
    if (headRenderer) wasHeadFlipped = headRenderer->flipX;
}

void HighSocietyGoblin::Frame() {
    Base::Frame();
    if (!player) return;
    const float distance = Distance(Position(), player->Position());
    // The gap between the two ranges keeps the goblin from switching to and fro. With 4 and 7, a
    // player at 5 stays noticed if he was, and unnoticed if he wasn't.
    if (!noticed && distance <= noticeRange) NoticePlayer();
    else if (noticed && distance > forgetRange) ForgetPlayer();
}

void HighSocietyGoblin::NoticePlayer() {
    noticed = true;
    if (headRenderer) headRenderer->flipX = false;
    if (expressionController) {
        expressionController->SetActive(true);
        expressionController->UpdateLook(true);
    }
    PopHat();
    if (useNoticeEffect) SpawnNoticeEffect();
}

void HighSocietyGoblin::ForgetPlayer() {
    noticed = false;
    if (expressionController) expressionController->SetActive(false);
    if (!headRenderer) return;
    headRenderer->sprite = originalHeadSprite;
    headRenderer->flipX = wasHeadFlipped;
}

void HighSocietyGoblin::PopHat() {
    if (!hatTransform) return;
    // Counts from the saved place, not the present one, so that pops in quick succession don't add
    // up and carry the hat away.
    hatTransform->SetPosition(originalHatPosition + hatPopOffset);
    Begin(isHatUp, 0.1f, [this] { hatTransform->SetPosition(originalHatPosition); });
}

void HighSocietyGoblin::SpawnNoticeEffect() {
    // Half the head's height, since extents reach from the middle to the edge.
    const float headHeight = headRenderer ? headRenderer->Bounds().extents.y : 0;
    if (GameController::defaultNoticeEffect) {
        Instantiate(GameController::defaultNoticeEffect, Position() + Vector3(noticeEffectOffset) + Vector3(0, headHeight), {}, object);
    }
    // The usual sound is kept in the field, and it plays even when there is no effect to show.
    if (!noticeSoundEffect) noticeSoundEffect = GameController::defaultNoticeSound;
    AudioManager::PlaySound(noticeSoundEffect);
}

REGISTER_COMPONENT(HighSocietyGoblin, FIELDS(expressionController, headRenderer, originalHeadSprite, noticeRange, forgetRange, hatPopOffset, hatTransform,
                                             useNoticeEffect, noticeEffectOffset, noticeSoundEffect))
