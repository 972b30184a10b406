#include "game/companions/joxxi/StudentFoxMachineOldCaveRescue.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/StoryValues.h"

void StudentFoxMachineOldCaveRescue::TriggerEnter(Ref<Collider> other) {
    if (!other->object->HasTag("Player") || Story::joxxiMachine <= JoxxiMachine::GrampsCame) return;
    ScenePlayer::player->SetPosition(moveTo->Position());
    SceneCamera::InstantJumpCameraToPlayer();
}

REGISTER_COMPONENT(StudentFoxMachineOldCaveRescue, FIELDS(moveTo))
