/*
 * Shows the fort's damage in steps and ends the fight with a scene instead of a death. TakeDamage
 * chooses the picture by the share of health lost since FirstFrame. Kill starts the defeat clip
 * and, after a wait, the win scene; in between, DuringDefeatFlashLogic moves the player and the
 * fox to where that scene needs them.
 */
#include "game/bosses/lesser/FortJoxxi.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/scenes/PlayerDeathScene.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/joxxi/StudentFoxPlaygroundScene.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/save/StoryValues.h"

void FortJoxxi::FirstFrame() {
    Base::FirstFrame();
    fullHealth = health;
}

bool FortJoxxi::TakeDamage(int damage) {
    if (!Base::TakeDamage(damage)) return false;
    if (damageSprites.empty() || health <= 0) return true;
    // Whole numbers, rounded down: with 4 sprites and 3 of 10 health lost, 4 * 3 / 10 gives 1, the
    // second sprite.
    const size_t lost = damageSprites.size() * static_cast<size_t>(fullHealth - health) / static_cast<size_t>(fullHealth);
    GetSpriteRenderer()->sprite = damageSprites[std::min(lost, damageSprites.size() - 1)];
    return true;
}

void FortJoxxi::Kill() {
    // Not the base's: it doesn't die, and it breaks only once.
    if (!std::exchange(startDefeatOnce, false)) return;
    AudioManager::StopMusic();
    Story::playgroundBroken = true;
    // This death scene belongs to the fight and must not stand in for a death after it.
    GameController::RemovePlayerDeathScene(duringFightDeathScene);
    Get<Animator>()->CrossFade("FortJoxxiDefeat");
    scene->OnFortDefeat();
    // Taken before the wait, so that the player can't walk off while the fort breaks down.
    ScenePlayer::EnablePlayerControl(false, &*winScene);
    After(timeBeforeDefeatSceneStart, [this] { studentFox->PlayScene(winScene); });
}

bool FortJoxxi::ConsideredNearby() const { return scene && scene->inFight; }

void FortJoxxi::DuringDefeatFlashLogic() {
    ScenePlayer::player->SetPosition(endPlayerPosition->Position());
    // Only after the player has been moved, or the camera would jump to his old place.
    SceneCamera::InstantJumpCameraToPlayer();
    ScenePlayer::playerControl->FaceDirection(Direction::Up);
    studentFox->SetPosition(endJoxxiPosition->Position());
    studentFox->ChangeLayer(0);
    // From her battlement she answered from afar.
    studentFox->interactionRange = 2;
}

REGISTER_COMPONENT(FortJoxxi,
                   FIELDS(scene, studentFox, damageSprites, timeBeforeDefeatSceneStart, endJoxxiPosition, endPlayerPosition, winScene, duringFightDeathScene),
                   OPERATIONS(DuringDefeatFlashLogic))
