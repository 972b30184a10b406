/*
 * Sits the player on a bench built from scene text and follows two ways off it. First the bench is
 * switched off under him, then he pushes the stick. Either way he must end at Front, one unit
 * below the bench, and be able to move.
 */
#include "game/world/things/PlayerAnimationInteraction.h"

#include "Game.h"
#include "GameScene.h"
#include "game/core/input/VirtualInput.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"

TEST_CASE("He sits on a bench until he pushes the stick, and then stands before it") {
    Game game(GameScene(R"(
- object: Bench
  at: [2, 0]
  BoxCollider: {}
  PlayerAnimationInteraction: {playerAnchorPoint: Seat, disengagePoint: Front, playerAnimTrigger: absorbTrigger, moveToDisengageThreshold: 0.5}
  children: [{object: Seat}, {object: Front, at: [0, -1]}]
)"));
    game.RunFrames(3);
    PlayerControl& hero = *ScenePlayer::playerControl;
    const Ref<PlayerAnimationInteraction> bench = Object::Find("Bench")->Get<PlayerAnimationInteraction>();
    const int layer = bench->object->GetLayer();
    // He is taken out of a roll begun two frames earlier, and must still end exactly on the bench.
    hero.DodgeRoll(Vector3(1, 0));
    game.RunFrames(2);
    bench->DoAnimationInteraction();
    // 0.4 stays below the threshold of 0.5, so a whole second of it doesn't get him up. The 1
    // further down does so within a frame.
    VirtualInput::UpdateAxis("Horizontal", 0.4f);
    game.RunSeconds(1);
    CHECK(hero.Position() == Vector3(2, 0));
    CHECK_FALSE(hero.CanMove());
    CHECK_FALSE(hero.CanAttack());
    CHECK_FALSE(hero.CanDodge());

    // Without the bench there is nothing to sit on.
    bool hasLeft = false;
    bench->OnDisengage(Listener<>([&] { hasLeft = true; }));
    bench->object->SetActive(false);
    CHECK(hasLeft);
    CHECK(hero.Position() == Vector3(2, -1));
    CHECK(hero.CanMove());
    bench->object->SetActive(true);
    bench->DoAnimationInteraction();

    VirtualInput::UpdateAxis("Horizontal", 0);
    VirtualInput::UpdateAxis("Vertical", 1);
    game.RunFrames(1);
    VirtualInput::UpdateAxis("Vertical", 0);
    CHECK(hero.Position() == Vector3(2, -1));
    CHECK(hero.CanMove());
    CHECK(bench->object->GetLayer() == layer);
}
