/*
 * These cases test enemies that commit to a direction and keep to it: a boar that charges, a
 * skeeter that rolls ahead of its target, and blocks that turn by a rule. They watch the steps
 * from winding up through moving to cooling, and check that touching hurts only in the moving
 * part. Loops with a limit of frames wait for a movement to end, at 50 frames to the second. The
 * last case holds the clock, because a push given in each frame would otherwise pile up.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/core/Clock.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/RandomDirectionMoveEnemy.h"
#include "game/enemies/behaviour/RandomIntervalMoveEnemy.h"
#include "game/enemies/creatures/PigCharger.h"
#include "game/enemies/creatures/Skeeter.h"

TEST_CASE("A boar charges the way it has chosen, through other enemies, until it crashes") {
    // The slime stands in the boar's path and, without aggro, has no reason to leave it. The face
    // of the wall is at x -5.5, past the spot where the player begins.
    Game game(
        GameScene("- {use: enemies/boar.template, at: [6, 0]}\n- {use: enemies/slime.template, at: [3, 0], JumpingEnemy: {aggro: false}}\n"
                  "- {object: Wall, at: [-6, 0], BoxCollider: {size: [1, 9]}}"));
    const Ref<PigCharger> boar = Object::FindAny<PigCharger>();
    game.RunSeconds(0.5f);
    CHECK(boar->isAttacking);
    CHECK_FALSE(boar->IsDealDamageOnTouch());
    // The tolerance is relative: 0.02 times (1 + 6) lets it stray about 0.14 while it winds up.
    CHECK(boar->Position().x == doctest::Approx(6).epsilon(0.02));
    // Who steps aside is safe.
    ScenePlayer::player->SetPosition(Vector2(0, 5));
    game.RunSeconds(0.6f);
    CHECK(boar->isCharging);
    CHECK(boar->IsDealDamageOnTouch());
    for (int i = 0; i < 400 && boar->isCharging; ++i) game.RunFrames(1);
    CHECK(boar->Position().x < -3.5f);
    // The player has gone to y 5, so a boar that steered after him would have left this strip.
    CHECK(std::abs(boar->Position().y) < 1);
    // Its health shows that the boar went through the slime and didn't stop at it.
    CHECK(Object::Find("Slime")->Get<Enemy>()->health < 3);
    CHECK_FALSE(boar->isAttacking);
    CHECK_FALSE(boar->IsDealDamageOnTouch());
    CHECK_FALSE(boar->CanAttack());
    CHECK(SceneCamera::GetCurrentCameraShake() > 0);

    // Back with its room, it neither charges on nor hurts.
    game.RunSeconds(4.5f);
    // The 4.5 seconds before let the cooling end. From the middle of the room it has space for a
    // second charge, which is under way after one more second.
    boar->SetPosition(Vector2(0, 0));
    game.RunSeconds(1);
    CHECK(boar->isCharging);
    boar->object->SetActive(false);
    CHECK_FALSE(boar->isCharging);
    CHECK_FALSE(boar->IsDealDamageOnTouch());
    boar->object->SetActive(true);
    // Waking also drops the cooling, so it may attack straight away.
    CHECK(boar->CanAttack());
}

TEST_CASE("A skeeter rolls to where its target will be, and hurts until it has stopped") {
    // Without randomness the direction can be compared exactly.
    Game game(GameScene("- {use: enemies/skeeter.template, at: [5, 0], Skeeter: {moveRandomness: 0}}"));
    const Ref<Skeeter> skeeter = Object::FindAny<Skeeter>();
    const Ref<Body> player = ScenePlayer::player->Get<Body>();
    game.RunSeconds(0.3f);
    CHECK_FALSE(skeeter->isMoving);
    CHECK(skeeter->PickMoveDirection() == Vector3(-1, 0));
    // He hasn't moved yet, only his velocity points up. That the aim rises as well shows that it
    // leads him.
    player->velocity = {0, 3};
    CHECK(skeeter->PickMoveDirection().y > 0.3f);
    player->velocity = {};
    ScenePlayer::player->SetPosition(Vector2(0, 3));
    game.RunSeconds(0.4f);
    CHECK(skeeter->isMoving);
    CHECK(skeeter->IsDealDamageOnTouch());
    // At most eight seconds. The checks after it need a skeeter at rest.
    for (int i = 0; i < 400 && skeeter->isMoving; ++i) game.RunFrames(1);
    CHECK(skeeter->Position().x < 3);
    CHECK_FALSE(skeeter->IsDealDamageOnTouch());
    CHECK_FALSE(skeeter->CanAttack());
}

TEST_CASE("What moves behind a blade turns by its rule, and stands still before each turn") {
    Game game(
        GameScene("- {use: enemies/blade-block.template, at: [9, 0]}\n- {object: Bare, at: [-9, 0], Body: {drag: 4}, RandomDirectionMoveEnemy: {pauseDuration: "
                  "0.1, changeDirectionInterval: 0.1, runSpeed: 30}}"));
    using Direction = PatternMoveEnemy::Direction;
    const Ref<RandomIntervalMoveEnemy> mover = Object::FindAny<RandomIntervalMoveEnemy>();
    game.RunSeconds(0.6f);
    CHECK(mover->paused);
    CHECK(mover->Position() == Vector3(9, 0));
    // Keeps a direction only when it differs from the last one and the mover isn't paused, so each
    // turn appears once however many frames it lasts.
    std::vector<Direction> turns;
    for (int i = 0; i < 900; ++i) {
        game.RunFrames(1);
        if (!mover->paused && (turns.empty() || turns.back() != mover->direction)) turns.push_back(mover->direction);
    }
    REQUIRE(turns.size() >= 4);
    // Left, up, right, down is a right turn each time, the same rule that TurnRight is tested for
    // below.
    CHECK(std::vector(turns.begin(), turns.begin() + 4) == std::vector{Direction::left, Direction::up, Direction::right, Direction::down});
    // The table of angles is read with the direction's number, so its order has to match that of
    // the enum.
    CHECK(mover->weapon->Rotation() == Quaternion::AboutZ(PatternMoveEnemy::ROTATION[static_cast<int>(mover->direction)]));
    // Without a blade it turns all the same.
    CHECK(Object::Find("Bare")->Position() != Vector3(-9, 0));

    using Change = RandomIntervalMoveEnemy::DirectionChange;
    mover->direction = Direction::left;
    // The direction is set to left just once before the loop. The four answers fit only if
    // getDirection works out the next direction without storing it.
    for (const auto& [change, next] : {std::pair(Change::TurnLeft, Direction::down), std::pair(Change::TurnRight, Direction::up),
                                       std::pair(Change::Reverse, Direction::right), std::pair(Change::ContinueForward, Direction::left)}) {
        mover->directionChange = change;
        CHECK(mover->getDirection() == next);
    }
}

TEST_CASE("Who is pushed in each frame gathers no speed while time stands still") {
    Game game(
        GameScene("- {use: enemies/blade-block.template, at: [9, 0], RandomIntervalMoveEnemy: {pauseDuration: 0.1}}\n"
                  "- {use: enemies/skeeter.template, at: [5, 0]}"));
    game.RunSeconds(0.3f);
    TimeHold pause;
    pause.Hold();
    // That is twelve seconds' worth of frames. If the pushes added up during the hold, they would
    // all show as speed in the two frames after it.
    game.RunFrames(600);
    pause.Release();
    game.RunFrames(2);
    for (const Ref<Enemy>& each : Object::FindAll<Enemy>()) CHECK(each->myBody->velocity.Length() < 3);
}
