/*
 * Compares each frame how far `myTransform` and the other object are from the camera, and puts its
 * own object on one of two layers accordingly. The references and layer numbers are looked up
 * once, in the first frame.
 */
#include "game/world/looks/ChangeLayerIfCloser.h"

#include "engine/core/Layers.h"
#include "engine/data/Register.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/world/areas/PlayerAreaCheck.h"

void ChangeLayerIfCloser::FirstFrame() {
    if (!myTransform) myTransform = object;
    cameraTransform = SceneCamera::mainCameraTransform;
    // The player replaces an `otherTransform` set in data; if there is no player, that one stays.
    if (usePlayerAsOther && ScenePlayer::player) otherTransform = ScenePlayer::player->object;
    otherCloserLayerInt = Layers::Find(otherCloserLayer);
    otherFartherLayerInt = Layers::Find(otherFartherLayer);
}

void ChangeLayerIfCloser::Frame() {
    if (!scriptEnabled || !otherTransform || !cameraTransform) return;
    const Vector3 camera = cameraTransform->Position();
    const bool isCloser = Distance(myTransform->Position(), camera) < Distance(otherTransform->Position(), camera);
    // True if the other object is the farther one. Outside `ifInArea` it is false, so the object
    // goes back to `otherCloserLayer` rather than keeping its last layer; equal distances lead
    // there too.
    const bool isFarther = isCloser && (!ifInArea || ifInArea->IsPlayerInArea());
    const int layer = isFarther ? otherFartherLayerInt : otherCloserLayerInt;
    // A negative number leaves the layer as it is.
    if (layer >= 0) object->SetLayer(layer);
}

REGISTER_COMPONENT(ChangeLayerIfCloser, FIELDS(scriptEnabled, otherCloserLayer, otherFartherLayer, myTransform, otherTransform, usePlayerAsOther, ifInArea))
