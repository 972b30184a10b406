/*
 * Lets one accepted blow from entity layer 1 bring the ladder down for good. A saved number holds
 * the state: FirstFrame shows the fallen ladder at once if it is set, while Kick sets it, plays
 * the fall and leaves the final look to ShowDown.
 */
#include "game/story/country/KickLadder.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

void KickLadder::FirstFrame() {
    Base::FirstFrame();
    anim = Get<Animator>();
    // Large beside the 1 that TakeDamage passes on, so a blow doesn't use the ladder up.
    health = 999;
    if (IsDown()) ShowDown();
    else if (downObjects) downObjects->SetActive(false);
}

bool KickLadder::IsDown() const { return SaveManager::GetInt("LibraryKickLadderDown", -1) == 1; }

bool KickLadder::TakeDamage(int) {
    if (IsDown() || !ScenePlayer::player || ScenePlayer::player->GetEntityLayer() != 1) return false;
    if (!Base::TakeDamage(1)) return false;
    hittable = false;
    Kick();
    return true;
}

void KickLadder::Kick() {
    if (IsDown()) return;
    // Saved before the fall, not after it: whoever leaves during those seconds finds the ladder
    // down on return, and a second Kick does nothing.
    SaveManager::SetInt("LibraryKickLadderDown", 1);
    Story::readerSinceLadderKick = true;
    if (anim) anim->CrossFade("KickLadderFall");
    Begin(isFalling, kickTime, [this] { ShowDown(); });
}

void KickLadder::ShowDown() {
    hittable = false;
    if (upObjects) upObjects->Destroy();
    if (anim) anim->Destroy();
    if (upSprite) upSprite->Destroy();
    // The fallen ladder bars nobody's way.
    if (const Ref<Collider> collider = Get<Collider>()) collider->SetEnabled(false);
    if (downObjects) downObjects->SetActive(true);
}

REGISTER_COMPONENT(KickLadder, FIELDS(upObjects, downObjects, upSprite, kickTime))
