/*
 * Keeps a second lantern light in linkedArea, at the player's offset from this area. Entering, or
 * arriving through the warp, creates it by EnableMimicLantern, Frame moves it, and leaving
 * destroys it. Switching the area off destroys the light too but keeps mimicLantern, so that
 * Enabled can make it anew.
 */
#include "game/world/areas/LanternMimicArea.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/world/ways/Warp.h"

void LanternMimicArea::FirstFrame() {
    if (enableOnWarpHere) enableOnWarpHere->RegisterOnWarp({this, &LanternMimicArea::WarpHere});
}

void LanternMimicArea::Enabled() {
    if (mimicLantern) EnableMimicLantern();
}

Vector3 LanternMimicArea::GetLanternPosition() const {
    if (!linkedArea) return {-9999, -9999, 0};
    // With the player at (12, 5), this area at (10, 4) and linkedArea at (50, 4), the light stands
    // at (52, 5).
    return ScenePlayer::player->Position() - Position() + linkedArea->Position();
}

void LanternMimicArea::EnableMimicLantern() {
    // A warp can lead here while a light already shines; it has to go before its reference is
    // overwritten.
    RemoveLight();
    mimicLantern = true;
    if (ScenePlayer::player) currentLanternObject = ScenePlayer::player->GetLanternMimic(GetLanternPosition());
}

void LanternMimicArea::DisableMimicLantern() {
    mimicLantern = false;
    RemoveLight();
}

void LanternMimicArea::RemoveLight() {
    if (currentLanternObject) currentLanternObject->Destroy();
}

void LanternMimicArea::TriggerEnter(Ref<Collider> other) {
    if (!mimicLantern && other->Get<Player>()) EnableMimicLantern();
}

void LanternMimicArea::TriggerLeave(Ref<Collider> other) {
    if (mimicLantern && other->Get<Player>()) DisableMimicLantern();
}

void LanternMimicArea::WarpHere(Ref<Object> thing) {
    if (!thing->Get<Player>()) return;
    EnableMimicLantern();
    // The partner's light goes out now, without waiting for its TriggerLeave.
    if (linkedArea) linkedArea->DisableMimicLantern();
}

void LanternMimicArea::Frame() {
    if (!mimicLantern || !currentLanternObject || !ScenePlayer::player) return;
    Vector3 place = GetLanternPosition();
    if (lockXPos && linkedArea) place.x = linkedArea->Position().x;
    if (lockYPos && linkedArea) place.y = linkedArea->Position().y;
    place.z = 0;
    currentLanternObject->SetPosition(place);
}

REGISTER_COMPONENT(LanternMimicArea, FIELDS(linkedArea, enableOnWarpHere, lockXPos, lockYPos))
