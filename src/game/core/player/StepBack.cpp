#include "game/core/player/StepBack.h"

#include "engine/physics/Body.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

void StepBackFrom(const Vector3& place, float distance) {
    const Ref<PlayerControl> hero = ScenePlayer::playerControl;
    if (!hero || !hero->myBody) return;
    const Vector2 way = hero->Position() - place;
    const float missing = distance - way.Length();
    // With this impulse his drag stops him after the missing distance.
    if (missing > 0) hero->myBody->AddImpulse(way.Normalized() * missing * hero->myBody->drag * hero->myBody->mass);
}
