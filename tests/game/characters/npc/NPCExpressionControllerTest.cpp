/*
 * Checks which picture a face shows as the player moves, as the expression changes and as others
 * speak. The pictures form one list, so the tests compare positions in it instead of looks. A
 * change of look or expression passes through closed eyes, which is why some checks run only a few
 * frames and others wait longer. The table test calls GetLookDirection alone, and the last test
 * follows the face's target from line to line.
 */
#include "../People.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/npc/NPCExpressionController.h"
#include "game/core/scene/ScenePlayer.h"

namespace {

// Any pictures do, as long as each is another one: closed eyes, idle popping up and staying, shock the same, for 3 looks.
const std::string Face = R"(
- object: Owl
  at: [0, 5]
  NPC: {useNoticeEffect: false}
  children:
  - object: Face
    SpriteRenderer: {}
    NPCExpressionController:
      expressionSprites: [hero/walk_down_0..5, hero/walk_up_0..5, hero/walk_right_0..2]
      expressionNames: [shock]
)";
}

TEST_CASE("A face looks at the player, blinks, and pops into another expression") {
    Game game(TalkScene(Face));
    NPCExpressionController& face = *Object::FindAny<NPCExpressionController>();
    const Ref<SpriteRenderer> renderer = face.Get<SpriteRenderer>();
    // The list has 15 pictures in groups of three, one for each look: 0 to 2 closed eyes, 3 to 5
    // idle popping up, 6 to 8 idle, 9 to 11 shock popping up, 12 to 14 shock. So 7 is idle with
    // the middle look. The result is -1 if the renderer shows none of them.
    const auto shown = [&] {
        for (size_t i = 0; i < face.expressionSprites.size(); ++i) {
            if (face.expressionSprites[i] == renderer->sprite) return static_cast<int>(i);
        }
        return -1;
    };
    game.RunSeconds(0.5f);
    // Until it is enabled the controller leaves the renderer alone.
    CHECK(shown() == -1);
    Find("Owl").EnableExpressionControllers(true);
    // No frame has run since, so enabling sets the picture at once. The player is straight below,
    // which is look 1, and 6 + 1 is 7.
    CHECK(shown() == 7);
    MovePlayer({20, 0});
    game.RunFrames(3);
    // Look 2 now, first with closed eyes (0 + 2), then open (6 + 2).
    CHECK(shown() == 2);
    game.RunSeconds(0.3f);
    CHECK(shown() == 8);

    Find("Owl").SetExpression("shock");
    std::string seen;
    for (int i = 0, last = -1; i < 20; ++i) {
        game.RunFrames(1);
        // Notes a picture only when it differs from that of the frame before.
        if (std::exchange(last, shown()) != shown()) seen += std::to_string(shown()) + " ";
    }
    // Closed eyes, shock popping up, shock staying, all with look 2: 0 + 2, 9 + 2 and 12 + 2.
    CHECK(seen == "2 11 14 ");
    // The list has no "joy", so shock stays.
    Find("Owl").SetExpression("joy");
    game.RunFrames(3);
    CHECK(shown() == 14);

    // What he blinks with can stay.
    Find("Owl").SetExpressionImmediate("eyesClosed");
    game.RunFrames(1);
    CHECK(shown() == 2);

    // Gone in the middle of a blink, he comes back with open eyes.
    Find("Owl").SetExpression("idle");
    game.RunFrames(4);
    CHECK(shown() == 2);
    face.object->SetActive(false);
    face.object->SetActive(true);
    game.RunFrames(1);
    CHECK(shown() == 8);
}

TEST_CASE("Each way of looking has its picture") {
    using enum NPCExpressionController::DirectionEnum;
    Game game("- {object: Face, NPCExpressionController: {}}");
    NPCExpressionController& face = *Object::FindAny<NPCExpressionController>();
    // Each row gives the number of directions, the way the body faces, the way to look and the
    // expected picture. With three directions, (0.4, -0.9) still counts as ahead and gives 1,
    // while (0.6, -0.8) is far enough aside for 2. With seven, a body facing up that looks up
    // gives -1 instead of a picture.
    struct {
        int directions;
        NPCExpressionController::DirectionEnum body;
        Vector3 look;
        int picture;
    } const looks[] = {
        {2, Down, {0, -1}, 0},        {2, Down, {0.1f, 1}, 1},     {3, Down, {0.4f, -0.9f}, 1}, {3, Down, {0.6f, -0.8f}, 2}, {3, Down, {0, 1}, 0},
        {5, Down, {-0.6f, -0.8f}, 1}, {5, Down, {0.8f, -0.6f}, 4}, {5, Down, {0.1f, 1}, 3},     {7, Left, {-0.9f, 0.1f}, 1}, {7, Left, {0.9f, -0.1f}, 2},
        {7, Right, {0.5f, 0.8f}, 6},  {7, Down, {0, -1}, 3},       {7, Down, {0.1f, 1}, 4},     {7, Up, {0, 1}, -1},         {7, Up, {0.1f, -1}, 6},
        {4, Down, {0, 1}, 1},         {4, Down, {0, 1}, 1},
    };
    for (const auto& each : looks) {
        CAPTURE(each.directions);
        CAPTURE(each.look.x);
        face.directions = each.directions;
        face.SetForceBodyDirection(each.body);
        CHECK(face.GetLookDirection(each.look) == each.picture);
    }
    // The table asks for 4 directions twice, but the error is logged once, and the other numbers
    // log nothing.
    CHECK(game.TakeLog() == "Error: ERROR: NPCExpressionController has no logic for 4 directions!\n");
}

TEST_CASE("Those who talk together look at whoever speaks, once a line says so") {
    Game game(TalkScene(Face + "- {object: Crow, at: [3, 5], NPC: {}}\n- {object: Wren, at: [-3, 5], NPC: {}}"));
    Write(
        "npc.Owl.dialogPoint.1.1 = Who\nnpc.Owl.dialogPoint.1.1.lookAtSubjectOn = 1\nnpc.Owl.dialogPoint.1.2 = Me\n"
        "npc.Owl.dialogPoint.1.2.subject = Crow\nnpc.Owl.dialogPoint.1.3 = Oh\nnpc.Owl.dialogPoint.1.3.lookat = PLAYER\n"
        "npc.Owl.dialogPoint.1.4 = Hm\nnpc.Owl.dialogPoint.1.4.lookat = None\nnpc.Owl.dialogPoint.1.4.lookAtSubjectOff = 1");
    game.RunFrames(3);
    Find("Owl").AddOtherSubject(&Find("Crow"));
    const NPCExpressionController& face = *Object::FindAny<NPCExpressionController>();
    Find("Owl").StartDialog();
    game.RunSeconds(1);
    // The owl speaks the first line himself, so he looks at the player.
    CHECK(face.target == ScenePlayer::player->object);
    // Each line is reached when the one before has been read.
    const auto next = [&] {
        DialogManager::Next();
        game.RunFrames(2);
        return DialogManager::currentTextBubble.As<TextBubble>()->GetText();
    };
    CHECK(next() == "Me");
    // The crow speaks this line, so the owl looks at her. In the next line, lookat decides instead
    // of the speaker.
    CHECK(face.target == Object::Find("Crow"));
    CHECK(next() == "Oh");
    CHECK(face.target == ScenePlayer::player->object);
    CHECK(next() == "Hm");
    CHECK_FALSE(face.lookAtTarget);
    // The flag belongs to the class, not to one face, so a talk that leaves it on would affect the
    // next.
    CHECK_FALSE(ExpressionDialog::lookAtSubject);
}
