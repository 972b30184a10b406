/*
 * Runs a list of hand actions one after the other when the player steps into an area. Frame
 * notices the step from outside to inside and draws whether to begin. Play starts one action and
 * gives it a callback that starts the next, so the list goes on only when the hand reports that it
 * is done.
 */
#include "game/bosses/id/IdHandsSceneController.h"

#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/bosses/id/IdHandController.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/tools/RandomTools.h"

void IdHandsSceneController::IdHandAction::DoAction(const Listener<>& then) const {
    // Turns the wanted seconds into a speed, from the distance at this moment: 6 units in 2
    // seconds make 3 units a second. The floor of 0.01 keeps a time of 0 from dividing by zero.
    const auto speedTo = [this](const Vector3& place) { return Distance(handController->hand->Position(), place) / std::max(time, 0.01f); };
    switch (action) {
        case Action::MoveToPoint: handController->MoveToPoint(position, speedTo(position), then); break;
        case Action::Point:
        case Action::MoveToTransform: handController->MoveToTransform(transform, speedTo(transform->Position()), then); break;
        case Action::ExitArea: handController->ExitArea(speedTo(handController->GetOutside()), then); break;
        case Action::Grab: handController->Grab(transform, then); break;
        case Action::Release: handController->Release(then); break;
        case Action::Pause: handController->Pause(time, then); break;
    }
}

void IdHandsSceneController::Frame() {
    const bool isHere = triggerArea && ScenePlayer::player && triggerArea->Contains(Vector2(ScenePlayer::player->Position()));
    // The new state is stored whatever the rest says, so each entry gets one draw. Whoever stays
    // inside gets no second one until he has left and come back.
    if (!std::exchange(isPlayerHere, isHere) && isHere && !isPlaying && RandomTools::RandomIntExclusive(0, chance) == 0) {
        Begin(isPlaying);
        Play(0);
    }
}

void IdHandsSceneController::Play(size_t number) {
    if (number < actions.size()) return actions[number].DoAction({this, [this, number] { Play(number + 1); }});
    // Reached after the last action, or at once with an empty list. With onlyOnce the state isn't
    // ended, and so bars later runs.
    if (!onlyOnce) isPlaying.End();
}

REGISTER_RECORD(IdHandsSceneController::IdHandAction, FIELDS(handController, action, time, position, transform))
REGISTER_COMPONENT(IdHandsSceneController, FIELDS(actions, triggerArea, chance, onlyOnce))
