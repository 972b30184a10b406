/*
 * Reacts to the bounces of a thrown object: the first one near enough to the player starts a timed
 * sequence that holds him still while the animations play. If the bouncing ends without such a
 * hit, the object is left lying. The two listeners share `hasLanded`, which also keeps the
 * sequence from starting twice.
 */
#include "game/companions/riviz/LandOnFaceSandwich.h"

#include "engine/animation/Animator.h"
#include "engine/data/Register.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/companions/riviz/ExploreFreindFirstBridgeEncounter.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/world/things/Bouncy.h"

void LandOnFaceSandwich::Created() {
    anim = object->GetBelow<Animator>(true);
    Get<Bouncy>()->AddBounceListener({this, &LandOnFaceSandwich::OnBounce});
    Get<Bouncy>()->AddBounceEndListener({this, &LandOnFaceSandwich::OnBounceEnd});
}

void LandOnFaceSandwich::SetEncounter(Ref<ExploreFreindFirstBridgeEncounter> thrower) { encounter = thrower; }

void LandOnFaceSandwich::OnBounce() {
    // The player is checked before his position is read. At a distance of exactly 0.5 it has
    // already missed.
    if (hasLanded || !ScenePlayer::player || Distance(Position(), ScenePlayer::player->Position()) >= 0.5f) return;
    hasLanded = true;
    StickToFace();
}

void LandOnFaceSandwich::OnBounceEnd() {
    if (!hasLanded) anim->CrossFade("Lie");
}

Routine LandOnFaceSandwich::StickToFace() {
    if (encounter) encounter->SetSandwichHitPlayer(true);
    GameController::EndCurrentJoystickMovement();
    // The release at the end passes the same `this`.
    ScenePlayer::EnablePlayerControl(false, this);
    ScenePlayer::playerControl->SetPlayerAnimState("SandwichLandOnFace");
    anim->CrossFade("ExploreFriendFlyingSandwichHide");
    if (particle) particle->Stop();
    co_await Seconds(3.5f);
    // The place is taken only now, after 3.5 seconds, from where the player is by then.
    SetPosition(ScenePlayer::player->Position() + Vector3(-0.38f, -0.3f));
    anim->CrossFade("ExploreFriendFlyingSandwichSplat");
    ScenePlayer::playerControl->FaceDirection(Direction::Down);
    co_await Seconds(2.25f);
    ScenePlayer::EnablePlayerControl(true, this);
}

REGISTER_COMPONENT(LandOnFaceSandwich, FIELDS(particle))
