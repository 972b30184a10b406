/*
 * Checks how a character turns, walks and takes orders from his animator. Directions are first
 * tested as plain calculations, then through the xSpeed and ySpeed values the animator receives.
 * The walking test runs the same steps with no body, a kinematic one and a dynamic one. The last
 * test goes the other way: events in an animator's state call methods that change the NPC.
 */
#include "game/characters/npc/MovingDialog.h"

#include "../Talk.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorPlan.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/npc/NPCAnimationTrigger.h"

using Direction = DirectionalDialog::Direction;

TEST_CASE("A character faces the nearest of four ways") {
    struct Case {
        Vector2 way;
        Direction direction;
    };
    // The longer axis decides: (-2, 1.9) is Left, while (-1.9, 2) is Up.
    for (const Case& each : {Case{{-1, 0}, Direction::Left}, Case{{1, 0}, Direction::Right}, Case{{0, 3}, Direction::Up}, Case{{0, -1}, Direction::Down},
                             Case{{-2, 1.9f}, Direction::Left}, Case{{-1.9f, 2}, Direction::Up}, Case{{1, -2}, Direction::Down}}) {
        CAPTURE(each.way.x);
        CAPTURE(each.way.y);
        CHECK(DirectionalDialog::GetDirectionFromVector(each.way) == each.direction);
    }
    // The diagonals are where one direction gives way to the next, and each has to belong to
    // exactly one of them.
    CHECK(DirectionalDialog::GetDirectionFromAngle(45) == Direction::Left);
    CHECK(DirectionalDialog::GetDirectionFromAngle(135) == Direction::Down);
    CHECK(DirectionalDialog::GetDirectionFromAngle(225) == Direction::Right);
    CHECK(DirectionalDialog::GetDirectionFromAngle(315) == Direction::Up);
}

TEST_CASE("A character turns to whoever talks to him, and where he is told to look") {
    Game game(TalkScene(R"(
- object: Cook
  at: [1.5, 0]
  Animator: {plan: animation/folk.animator}
  NPC: {faceDirectionOnStart: true, startFaceDirection: Up}
  children: [{object: Sprite, tag: MainSprite, SpriteRenderer: {}, children: [{object: Face, SpriteRenderer: {}}]}]
)"));
    const Ref<NPC> cook = Object::FindAny<NPC>();
    // Which way he faces is read from the values handed to the animator, not from the NPC.
    const auto look = [&] { return Vector2(cook->GetNpcAnimator()->GetFloat("xSpeed"), cook->GetNpcAnimator()->GetFloat("ySpeed")); };
    game.RunFrames(2);
    CHECK(look() == Vector2(0, 1));
    cook->StartDialog();
    // The player is to the left of the cook, so facing him gives (-1, 0).
    CHECK(look() == Vector2(-1, 0));
    // The space in front is ignored. An unknown word such as "sideways" leaves him as he was, and
    // "PLAYER" turns him to the player.
    cook->FaceDirection(" Down");
    CHECK(look() == Vector2(0, -1));
    cook->FaceDirection("sideways");
    CHECK(look() == Vector2(0, -1));
    cook->FaceDirection("PLAYER");
    CHECK(look() == Vector2(-1, 0));
}

TEST_CASE("Whom the player bumps into doesn't turn his back on him") {
    std::string scene;
    // Runs the test once without an NpcScene; the other subcase adds one to the cook.
    SUBCASE("") {}
    SUBCASE("in a scene") { scene = ", NpcScene: {startingDialogKey: 1}"; }
    Game game(TalkScene("- {object: Cook, use: people/villager.template, at: [1.5, 0]" + scene + "}\n"));
    Write("npc.Cook.dialogPoint.1.1 = Ow.");
    game.RunFrames(2);
    const Ref<NPC> cook = Object::FindAny<NPC>();
    cook->FacePlayer();
    // The push moves him to the right, away from the player, while he looks left. Being moved must
    // not turn him, neither now nor once the talk has begun.
    cook->myBody->velocity = {1, 0};
    game.RunFrames(3);
    CHECK(cook->Position().x > 1.5f);
    CHECK(cook->anim->GetFloat("xSpeed") == -1);
    cook->OnInteract();
    game.RunFrames(3);
    CHECK(cook->anim->GetFloat("xSpeed") == -1);
}

TEST_CASE("A character walks by himself or pushes his body, and stops near his goal") {
    std::string body;
    SUBCASE("without a body") {}
    SUBCASE("with one that nothing moves") { body = "Body: {kind: Kinematic}, "; }
    SUBCASE("with one of flesh") { body = "Body: {mass: 0.2, drag: 10}, "; }
    Game game(TalkScene("- {object: Cook, at: [20, 20], " + body + "CircleCollider: {radius: 0.3}, NPC: {moveSpeed: 2}}\n"));
    game.RunFrames(2);
    const Ref<NPC> cook = Object::FindAny<NPC>();
    cook->Move(Direction::Right);
    game.RunSeconds(1);
    // One second at speed 2 leads from 20 to 22. The epsilon is relative, so 0.02 allows about
    // 0.46 either way.
    CHECK(cook->Position().x == doctest::Approx(22).epsilon(0.02));
    cook->MoveTowardsAndStop({24, 20, 0});
    // The way left takes about a second, so after four he must have stopped by himself, a little
    // short of 24.
    game.RunSeconds(4);
    CHECK(cook->Position().x > 23.4f);
    CHECK(cook->Position().x < 24);
    // The collider stays but no longer blocks.
    cook->EnableCollider(false);
    CHECK(cook->Get<Collider>()->isTrigger);
}

TEST_CASE("An animator begins in the state its character wants, and tells him what to do") {
    Game game;
    game.Write("cook.animator", R"(
states:
  Entry: {NPCInitialAnimStateBehavior: {}}
  Idle:
  Baking:
    length: 1
    events: [{at: 0, call: MoveDirection, with: 2}, {at: 0, call: SetSpeed, with: 3}, {at: 0, call: DisaableInteraction}]
)");
    const Ref<Object> object = Object::Make("Cook");
    const Ref<NPC> cook = object->Add<NPC>();
    const Ref<Object> sprite = Object::Make("Sprite", object);
    sprite->SetTag("MainSprite");
    sprite->Add<NPCAnimationTrigger>();
    const Ref<Animator> animator = sprite->Add<Animator>();
    animator->plan = AnimatorPlan::Load("cook.animator");

    SUBCASE("none") {
        // With no state named, Entry leads on to Idle and none of Baking's events are called.
        game.RunFrames(3);
        CHECK(animator->IsIn("Idle"));
        CHECK(cook->canInteract);
    }
    SUBCASE("one of his own") {
        // Set before any frame has run, so that Entry can still lead to this state.
        cook->startAnimStateName = "Baking";
        game.RunSeconds(0.5f);
        CHECK(animator->IsIn("Baking"));
        CHECK_FALSE(cook->canInteract);
        CHECK(cook->GetMovementSpeed() == 3);
        // MoveDirection with 2 goes right. At speed 3, half a second gives at most about 1.5.
        CHECK(cook->Position().x > 1);
        CHECK(cook->Position().y == 0);
    }
}
