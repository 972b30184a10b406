#include "game/core/camera/RoomView.h"

#include "engine/data/Register.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/TileMap.h"
#include "engine/graphics/View.h"
#include "game/core/camera/FollowPlayer.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/TextBubble.h"

namespace {
/// Where to look along one axis, from what is followed, so that a view of this reach stays between two walls.
float Held(float followed, float from, float length, float reach) {
    return length <= 2 * reach ? from + length / 2 : std::clamp(followed, from + reach, from + length - reach);
}
}

void RoomView::Frame() {
    const Ref<FollowPlayer> rig = SceneCamera::mainCameraFollowPlayer;
    // Between two sentences nothing may lead the view for a moment. The room holds it as before.
    if (!rig || !rig->target || !SceneCamera::mainCamera || !ScenePlayer::player) return;
    const Rect area = Get<TileMap>()->Area();
    const Vector2 player = ScenePlayer::player->Position(), corner = Position();
    const Ref<Object> other = SceneCamera::CameraTargetNotPlayer() ? rig->target : nullptr;
    // Who speaks, and the answers above him, lead the view only a little, and know how the room holds it.
    const bool isLed = other && other->GetAbove<TextBubble>();
    if (!area.Contains(player - corner) || (SceneCamera::CameraTargetNotPlayer() && !isLed)) return LetGo();

    const Vector2 reach = SceneCamera::mainCamera->GetView().reach;
    heldFromPlayer = Vector2(Held(player.x, corner.x, area.width, reach.x), Held(player.y, corner.y, area.height, reach.y)) - player;
    rig->offset = isLed ? Vector3() : Vector3(heldFromPlayer);
    // When the player enters the room the camera jumps to its place instead of gliding through the wall.
    if (!std::exchange(isHolding, true)) rig->JumpInstantly();
}

void RoomView::LetGo() {
    if (!std::exchange(isHolding, false)) return;
    heldFromPlayer = Vector2();
    if (const Ref<FollowPlayer> rig = SceneCamera::mainCameraFollowPlayer) rig->offset = {};
}

REGISTER_COMPONENT(RoomView)
