/*
 * Follows Id and the player through a whole ride on the lift, and then checks where Id no longer
 * appears. The first case builds a small hoist and drives it by keys, closing the talk until the
 * lift changes its state. The second loads real scenes after the story's end.
 */
#include "game/bosses/id/IdElevatorScene.h"

#include "../../world/Play.h"
#include "GameScene.h"
#include "engine/physics/Collider.h"
#include "game/bosses/id/IdNpc.h"
#include "game/bosses/machine/SadMachineBoss.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/Elevator.h"

TEST_CASE("Id rides up with the player, says what he sees, and rides down when he is asked") {
    Game game(GameSceneWithDevices(R"(
- {use: stage/dialog.template}
- {object: Companions, PartnerManager: {}}
- object: Hoist
  at: [0, 1]
  children:
  - {object: Below}
  - {object: Above, at: [0, 11.7]}
  - {use: props/lift.template, Elevator: {topPoint: ../Above, bottomPoint: ../Below, elevatorState: AtBottom}}
- {use: people/id-at-the-hoist.template, at: [0, 1], children: [{object: Id, IdElevatorScene: {elevator: /Hoist/Lift}}]})"));
    game.RunSeconds(0.5f);
    const Ref<IdNpc> id = Object::FindAny<IdNpc>();
    const Ref<Elevator> hoist = Object::FindAny<Elevator>();
    REQUIRE(id);
    // While Id waits there, the lift can't be used by itself; the ride starts through talking to
    // him.
    CHECK_FALSE(hoist->canInteract);

    // Closes every bubble until the lift reaches the state, for at most 1000 frames or 20 seconds.
    // The answer tells whether it got there, so REQUIRE can stop a ride that hangs.
    const auto listenUntil = [&](Elevator::ElevatorState state) {
        for (int i = 0; i < 50 * 20 && hoist->elevatorState != state; ++i) {
            game.RunFrames(1);
            if (DialogManager::IsDialogRunning()) DialogManager::CloseCurrentBubble();
        }
        return hoist->elevatorState == state;
    };
    // From the deck's far corner, too.
    ScenePlayer::player->SetPosition(hoist->Position() + Vector3(-1, 0.6f));
    game.RunFrames(2);
    Input::InjectKey("keyboard/space", true);
    game.RunFrames(2);
    Input::InjectKey("keyboard/space", false);
    // The talk holds the player still. Control returns when the lift sets off, so he can walk
    // about on the way up.
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    REQUIRE(listenUntil(Elevator::ElevatorState::GoingUp));
    CHECK(ScenePlayer::PlayerControlEnabled());
    // Both hang below the lift in the object tree during the ride, and so are carried along with
    // it.
    CHECK(id->object->IsInside(hoist->object));
    CHECK(ScenePlayer::player->object->IsInside(hoist->object));
    CHECK(hoist->elevatorBounds->Contains(Vector2(ScenePlayer::player->Position())));
    REQUIRE(listenUntil(Elevator::ElevatorState::AtTop));
    // Id can be spoken to again at the top, which is how the way down is asked for below.
    CHECK(id->canInteract);
    CHECK(id->currentAsynchBubble);
    CHECK(SaveManager::GetInt("HasSeenElevatorId") == 1);

    // He looks up from the middle of the deck, as he does who has just stepped onto it.
    game.RunSeconds(4);
    ScenePlayer::player->SetPosition(hoist->Position());
    // A short step up turns him that way, so that the press of space reaches Id.
    Input::InjectKey("keyboard/w", true);
    game.RunFrames(2);
    Input::InjectKey("keyboard/w", false);
    game.RunFrames(2);
    Input::InjectKey("keyboard/space", true);
    game.RunFrames(2);
    Input::InjectKey("keyboard/space", false);
    REQUIRE(listenUntil(Elevator::ElevatorState::AtBottom));
    CHECK(ScenePlayer::PlayerControlEnabled());

    // The ride has been saved. After a reload Id is gone, and the lift can then be used without
    // him.
    Scenes::Load("Test");
    game.RunSeconds(0.3f);
    CHECK_FALSE(Object::FindAny<IdNpc>());
    CHECK(Object::FindAny<Elevator>()->canInteract);
}

TEST_CASE("On the mended island nobody meets Id or the great sad machine again") {
    Play play("BigSword");
    // Shows first that Id does stand here before the story's end; otherwise his absence below
    // would prove nothing.
    CHECK(Object::FindAny<IdNpc>());
    Story::postGame = true;
    for (const char* scene : {"BigSword", "Crossroads", "Lighthouse", "Beach"}) {
        Scenes::Load(scene);
        play.RunSeconds(0.3f);
        INFO("in ", std::string(scene));
        CHECK_FALSE(Object::FindAny<IdNpc>());
    }
    // It would take his friends and break the world once more.
    Scenes::Load("Chasm");
    play.RunSeconds(0.3f);
    CHECK_FALSE(Object::FindAny<SadMachineBoss>());
    CHECK_FALSE(Object::Find("WorldEnds"));
    // Something else takes the machine's place, and it must be active in the scene, not merely
    // present.
    CHECK(Object::Find("WhereItStood")->IsActiveInScene());
}
