/*
 * Puts speakers, players and signs in awkward places and checks that what is said can be read: the
 * bubble stays in the view, its tail leads to the speaker, and it covers neither the player nor
 * what matters. Lines enter through DialogManager, either in the queue, where a press moves them
 * on, or beside it, where they close by themselves. Frames are then run so that bubble and camera
 * can settle before they are measured. The bubble and the camera influence each other, which is
 * why many cases check both.
 */
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/TextBubble.h"

#include "../characters/Talk.h"
#include "Bubbles.h"
#include "engine/canvas/CanvasRect.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Template.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/View.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/scene/GameController.h"
#include "game/dialog/TextOptionBubble.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/save/SaveManager.h"

namespace {
// The paper alone, in world units. The tail is a separate child called Arrow, and a price hangs in
// another called CostBubble.
Box Frame(const Ref<TextBubble>& bubble) { return bubble->object->Child("Bubble")->Get<SpriteRenderer>()->Bounds(); }
}

TEST_CASE("Pressing on at once skips a line, pressing later reads it") {
    Game game(BubbleScene());
    Counter skipped;
    DialogManager::AddDialogSkipListener(skipped);
    DialogManager::AddTextDescription("A line that takes longer to type than anyone would like to wait for it.");
    game.RunSeconds(0.5f);
    // The text is still being typed after half a second, so this press only completes it. It takes
    // a second press to close the bubble.
    Press(game);
    CHECK(CurrentBubble()->state == TextBubble::BubbleState::WaitingForInput);
    SUBCASE("at once") {
        // Without a pause nobody can have read the line, so it counts as skipped. After 0.3
        // seconds, as below, it counts as read. The bubble closes in both cases.
        Press(game);
        CHECK(skipped.count == 1);
    }
    SUBCASE("later") {
        game.RunSeconds(0.3f);
        Press(game);
        CHECK(skipped.count == 0);
    }
    CHECK(CurrentBubble()->state == TextBubble::BubbleState::Closing);
}

TEST_CASE("Something can be said in a window that is narrower than a letter") {
    Game game(BubbleScene());
    // Three pixels are less than any letter needs, yet the layout has to put letters into lines
    // and come to an end.
    Screen::SetResolution(3, 700, false);
    DialogManager::AddTextBubble("Make yourself at home.", ScenePlayer::player->object);
    game.RunSeconds(1);
    CHECK(Said().starts_with("M"));
}

TEST_CASE("A line beside the queue closes by itself, whatever is pressed") {
    Game game(BubbleScene("- {object: Miller}\n"));
    const Ref<TextBubble> bubble = DialogManager::AddAsynchTextBubble("Hm.", Object::Find("Miller"), 2, nullptr);
    game.RunSeconds(1);
    Press(game);
    CHECK(bubble->state == TextBubble::BubbleState::WaitingForInput);
    // A line beside the queue doesn't count as running dialog, which is also why the press above
    // has left it waiting.
    CHECK_FALSE(DialogManager::IsDialogRunning());
    // An empty subcase makes doctest run the case once without the hiding below.
    SUBCASE("") {}
    SUBCASE("also when it was hidden meanwhile") {
        // Its time must go on, or start again, after the object has been inactive; otherwise the
        // bubble would stay for good.
        bubble->object->SetActive(false);
        game.RunSeconds(0.5f);
        bubble->object->SetActive(true);
        game.RunSeconds(1);
    }
    game.RunSeconds(1.5f);
    CHECK_FALSE(bubble);
}

TEST_CASE("What is called by somebody whom the player leaves behind is soon over, but who wants to be found is read from afar") {
    // Lets Miller call out, then moves him away from the player by the given distance. Returns the
    // way from the paper's middle to its tail, or zero if the bubble has gone. It was given 10
    // seconds and only about 4 pass, so a bubble that has gone was closed because of the distance.
    const auto leave = [](const std::string& voice, Vector2 way) {
        Game game(BubbleScene("- {object: Miller" + voice + "}\n"));
        game.RunFrames(1);
        const Ref<TextBubble> bubble = DialogManager::AddAsynchTextBubble("Come back!", Object::Find("Miller"), 10, nullptr);
        game.RunSeconds(2);
        REQUIRE(bubble);
        Object::Find("Miller")->SetPosition(ScenePlayer::player->Position() + Vector3(way));
        game.RunSeconds(2);
        if (!bubble) return Vector2();
        // Checking two opposite corners is enough to know that the whole paper is in the picture.
        CHECK(SceneCamera::IsPointInCamera(Frame(bubble).Lowest()));
        CHECK(SceneCamera::IsPointInCamera(Frame(bubble).Highest()));
        // From its middle to its tail
        return Vector2(bubble->object->Child("Arrow")->Position() - Frame(bubble).center);
    };
    CHECK(leave("", {0, -9}) == Vector2());
    // The tail has to point to where the speaker is: down for one below the view, up for one
    // above, and to either side likewise.
    CHECK(leave(", FarVoice: {}", {0, -20}).y < -0.5f);
    CHECK(leave(", FarVoice: {}", {0, 20}).y > 0.5f);
    CHECK(leave(", FarVoice: {}", {-40, 3}).x < -1);
    CHECK(leave(", FarVoice: {}", {40, -3}).x > 1);
    // Into a house nobody calls.
    CHECK(leave(", FarVoice: {}", {170, 0}) == Vector2());

    // So are all while a scene wants it.
    Game game(BubbleScene("- {object: Miller}\n"));
    game.RunFrames(1);
    // Miller has no FarVoice here. Without the override he would fall silent at this distance, as
    // in the first call of leave.
    DialogManager::OverrideBubbleOffscreenDistance(999);
    const Ref<TextBubble> bubble = DialogManager::AddAsynchTextBubble("Come back!", Object::Find("Miller"), 10, nullptr);
    Object::Find("Miller")->SetPosition(Vector3(0, 20));
    game.RunSeconds(5);
    CHECK(bubble);
}

TEST_CASE("What is said in a scene seen in perspective lies flat over the speaker") {
    Game game(GameScene(R"(
- {use: stage/sounds.template}
- {use: stage/perspective-dialog.template}
- {object: Miller, at: [3, 1, 15]}
)"));
    // The scene and its bubbles are seen by two cameras, so places can only be compared after each
    // camera has turned its own into pixels.
    const Ref<Camera> camera = SceneCamera::mainCamera, dialogCamera = DialogManager::perspectiveDialogCamera;
    camera->isOrthographic = false;
    DialogManager::AddUiTextBubble("So far away!", Object::Find("Miller"), nullptr);
    game.RunSeconds(1);
    CHECK(Said() == "So far away!");
    const Vector3 miller = camera->WorldToScreen(Object::Find("Miller")->Position());
    const Vector3 arrow = dialogCamera->WorldToScreen(CurrentBubble()->object->Child("Arrow")->Position());
    // Within about one percent, the tail stands at the speaker's x. Its height only has to be
    // above his.
    CHECK(arrow.x == doctest::Approx(miller.x).epsilon(0.01));
    CHECK(arrow.y > miller.y);
    CHECK(CurrentBubble()->object->Child("Bubble")->Get<SpriteRenderer>()->WasVisible());

    // At the edge of the picture, too, all of it can be read.
    DialogManager::CancelAllDialog();
    // Far to the left, where a bubble centred over him would be cut off by the picture's edge.
    Object::Find("Miller")->SetPosition({-9, 1, 15});
    DialogManager::AddUiTextBubble("That big thing wants somebody to play with.", Object::Find("Miller"), nullptr);
    game.RunSeconds(2);
    CHECK(dialogCamera->WorldToScreen(Frame(CurrentBubble()).Lowest()).x >= 0);

    // And when he is so near that his head is at its upper edge.
    const float height = static_cast<float>(Screen::Height());
    // The third number is the distance from the camera, which keeps him as deep in the scene as
    // before. At 95 percent of the height there's no room left above him.
    Object::Find("Miller")->SetPosition(camera->ScreenToWorld({static_cast<float>(Screen::Width()) / 2, 0.95f * height, 15}));
    game.RunSeconds(1);
    CHECK(dialogCamera->WorldToScreen(Frame(CurrentBubble()).Highest()).y <= height);
}

TEST_CASE("Wherever the speaker stands, his bubble is in the view") {
    Engine::Options options;
    SUBCASE("lying") {}
    SUBCASE("upright") {
        options.width = 720;
        options.height = 1280;
    }
    SUBCASE("upright, where whole pixels leave room for less") {
        options.width = 480;
        options.height = 854;
    }
    Game game(BubbleScene("- {object: Miller}\n"), options);
    game.RunFrames(1);
    const Ref<Camera> camera = SceneCamera::mainCamera;
    const float height = camera->GetView().reach.y, width = camera->GetView().reach.x;
    // Makes sure that this window size really brings about what the subcase is for: a view that
    // reaches less far than the camera's size says.
    if (options.width == 480) REQUIRE(height < 0.95f * camera->size);
    // Kept as a value from before anybody speaks, because the camera moves during the lines below.
    const Vector2 view = camera->Position();
    // In the middle, half a unit inside the left and right edges, 2 below the top, and half a unit
    // below the bottom, which is outside the view.
    for (const Vector2 place : {Vector2(0, 0), Vector2(-width + 0.5f, 0), Vector2(width - 0.5f, 0), Vector2(0, height - 2), Vector2(0, -height - 0.5f)}) {
        CAPTURE(place.x);
        CAPTURE(place.y);
        Object::Find("Miller")->SetPosition(Vector3(view + place));
        DialogManager::AddTextBubble("I have walked all this way to tell you that I forgot what it was.", Object::Find("Miller"));
        game.RunSeconds(1);
        const Box frame = Frame(CurrentBubble());
        // The camera leans towards him.
        const float middle = camera->Position().x;
        // Sideways the bubble is measured against where the camera is now, in height against where
        // it was at first.
        CHECK(frame.Lowest().x > middle - width);
        CHECK(frame.Highest().x < middle + width);
        CHECK(std::abs(view.x + place.x - middle) < width - 0.3f);
        CHECK(frame.Lowest().y > view.y - height);
        CHECK(frame.Highest().y < view.y + height);
        // The next line would otherwise wait in the queue behind this one. The half second lets
        // the bubble close and the camera come back.
        DialogManager::CancelAllDialog();
        game.RunSeconds(0.5f);
    }
}

TEST_CASE("With the largest texts and hearts, all prices of a shop are to be read on an upright screen") {
    Game game(GameSceneWithDevices("- {use: stage/sounds.template}\n- {use: stage/dialog.template}\n- {object: Miller, at: [3, 0]}\n"),
              {.width = 1920, .height = 1080});
    // Turns the screen of 1920 by 1080 upright, so that its width is the 1080 used at the end.
    Screen::SetOrientation(Screen::Orientation::Portrait);
    game.RunFrames(1);
    // Both scales are set to 2 before the question is asked. DialogManager has to be told of the
    // new text scale by the Refresh that follows.
    SaveManager::SetPlayerTextScaling(2);
    DialogManager::RefreshPlayerScaleFactor();
    GameController::SetPlayerHudScale(2);
    const Ref<Sprite> icon = Sprite::Load("items/bagel");
    const std::vector<TextOptionChoice> goods{
        {"Pumpkin Pie", 0, icon, 25, ""}, {"Bowl of Rice", 1, icon, 25, ""}, {"Cake", 2, icon, 110, ""}, {"Bread", 3, icon, 25, ""}, {"Nothing", 4}};
    DialogManager::AddOptionBubble("What would you like?", Object::Find("Miller"), goods, Listener<int>([](int) {}));
    game.RunSeconds(4);
    // The lower edge of the health bar in pixels, counted from the bottom of the screen. Answers
    // have to stay below it.
    const float hearts = Object::Find("HealthBar")->Get<CanvasRect>()->OnScreen().y;
    const std::vector<Ref<TextOptionBubble>> answers = Object::FindAll<TextOptionBubble>();
    REQUIRE(answers.size() == 5);
    for (const Ref<TextOptionBubble>& answer : answers) {
        // The last answer costs nothing but has a CostBubble child like the others, so one loop
        // can measure them all.
        const Box frame = Frame(answer), price = answer->object->Child("CostBubble")->Get<SpriteRenderer>()->Bounds();
        CHECK(SceneCamera::mainCamera->WorldToScreen(frame.Highest()).y < hearts);
        CHECK(SceneCamera::mainCamera->WorldToScreen(price.Highest()).x <= 1080);
    }
}

TEST_CASE("The view rises to a merchant's goods, also in a room that holds it") {
    Game game(GameSceneWithDevices(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {object: Miller, at: [3, 8]}
- {object: Shop, at: [-4, -8], use: stage/room.template, TileMap: {map: "##########\n#........#\n#........#\n#........#\n#........#\n#........#\n#........#\n#........#\n#........#\n#........#\n#........#\n#........#\n#........#\n#........#\n#........#\n#........#\n#........#\n##########"}}
)"),
              {.width = 1920, .height = 1080});
    Screen::SetOrientation(Screen::Orientation::Portrait);
    // Brings the player up to the merchant first and gives the camera a second to settle in the
    // room before the goods are shown.
    ScenePlayer::player->SetPosition({2, 8, 0});
    game.RunSeconds(1);
    const Ref<Sprite> icon = Sprite::Load("items/bagel");
    std::vector<TextOptionChoice> goods;
    for (int i = 0; i < 3; ++i) goods.push_back({"Pumpkin Pie", i, icon, 25, ""});
    DialogManager::AddOptionBubble("What would you like?", Object::Find("Miller"), goods, Listener<int>([](int) {}));
    game.RunSeconds(4);
    const float hearts = Object::Find("HealthBar")->Get<CanvasRect>()->OnScreen().y;
    for (const Ref<TextOptionBubble>& answer : Object::FindAll<TextOptionBubble>()) {
        // Three goods stacked above a merchant need height. If the room kept the view from rising,
        // the topmost would lie behind the hearts.
        CHECK(SceneCamera::mainCamera->WorldToScreen(Frame(answer).Highest()).y < hearts);
    }
}

TEST_CASE("Where the view is raised already, a speaker high up doesn't lead it away from the player") {
    Game game(BubbleScene("- {object: Miller}\n"));
    game.RunFrames(1);
    Object::Find("Miller")->SetPosition(ScenePlayer::player->Position() + Vector3(0, 7));
    // Puts the camera into a state that already raises it. Following a speaker 7 units up on top
    // of that would push the player out of the picture.
    SceneCamera::SetCameraAnimState("BeforeFort", 0);
    DialogManager::AddTextBubble("This fort is closed.", Object::Find("Miller"));
    game.RunSeconds(2);
    CHECK(SceneCamera::IsPointInCamera(ScenePlayer::player->Position()));
}

TEST_CASE("A speaker who goes away in the middle of his line can still be read") {
    Game game(BubbleScene("- {object: Miller}\n"));
    DialogManager::AddTextBubble("Goodbye.", Object::Find("Miller"));
    game.RunFrames(5);
    // After five frames the line is still being typed. The bubble has to get along without its
    // speaker from here on, finish the text and still take the press that closes it, or the queue
    // would be stuck.
    Object::Find("Miller")->Destroy();
    game.RunSeconds(1);
    CHECK(Said() == "Goodbye.");
    Press(game);
    game.RunSeconds(0.5f);
    CHECK_FALSE(DialogManager::IsDialogRunning());
}

TEST_CASE("The view doesn't jump while one reads the words of somebody who walks out of it") {
    Game game(BubbleScene("- {object: Miller, Body: {}}\n"));
    game.RunFrames(1);
    const Ref<Object> miller = Object::Find("Miller");
    miller->SetPosition(ScenePlayer::player->Position() + Vector3(6, 0));
    DialogManager::AddTextBubble("I'll be back when the soup is ready.", miller);
    float before = 0, longestWay = 0;
    // Measures the camera's longest step between two frames. A view that let go of the speaker all
    // at once when he leaves the picture would show as one long step. The first round has no
    // earlier place to compare with and is left out.
    for (int i = 0; i < 300; ++i) {
        miller->Get<Body>()->velocity = {3, 0};
        game.RunFrames(1);
        const float view = SceneCamera::mainCamera->Position().x;
        if (i > 0) longestWay = std::max(longestWay, std::abs(view - before));
        before = view;
    }
    // Makes sure he did leave the view, since otherwise the small steps would prove nothing.
    CHECK_FALSE(SceneCamera::IsPointInCamera(miller->Position()));
    CHECK(longestWay < 0.1f);
}

TEST_CASE("Whoever speaks from afar doesn't lead the view to where an earlier talk had led it") {
    Game game(BubbleScene("- {object: Miller}\n"));
    game.RunFrames(1);
    const Ref<Object> miller = Object::Find("Miller");
    const Vector3 hero = ScenePlayer::player->Position();
    // Lets Miller speak from the given distance beside the player and returns how far the camera
    // has been drawn aside after three seconds.
    const auto say = [&](float way) {
        miller->SetPosition(hero + Vector3(way, 0));
        DialogManager::AddTextBubble("Over here.", miller);
        game.RunSeconds(3);
        return SceneCamera::mainCamera->Position().x - hero.x;
    };
    CHECK(say(12) > 1);
    Press(game);
    game.RunSeconds(3);
    // Forty units are too far for the view to follow. It must then rest on the player and not use
    // the place it was led to by the talk at 12.
    CHECK(std::abs(say(-40)) < 0.1f);
}

TEST_CASE("What somebody far aside says is in the picture before the view has come after it") {
    Game game(BubbleScene("- {object: Miller}\n"));
    game.RunFrames(1);
    const Ref<Object> miller = Object::Find("Miller");
    miller->SetPosition(ScenePlayer::player->Position() + Vector3(12, 0));
    DialogManager::AddTextBubble("Over here, behind all that corn.", miller);
    const float start = SceneCamera::mainCamera->Position().x;
    for (int i = 0; i < 100; ++i) {
        game.RunFrames(1);
        // While the bubble opens its size is still changing, so it's measured only from then on.
        if (CurrentBubble()->state == TextBubble::BubbleState::Opening) continue;
        const Rect words = CurrentBubble()->OnScreen();
        // Checked in each frame and not just at the end: the bubble has to keep inside the picture
        // while the camera is still on its way.
        REQUIRE(words.x + words.width <= static_cast<float>(Screen::Width()));
    }
    // The camera has to have followed by more than one unit. Otherwise the bubble would have been
    // in the picture without any of the movement this case is about.
    CHECK(SceneCamera::mainCamera->Position().x > start + 1);
}

TEST_CASE("A question from beside an upright view doesn't lead it away from the player") {
    Game game(BubbleScene("- {object: Miller}\n"));
    Screen::SetResolution(720, 1280, false);
    game.RunSeconds(1);
    const Ref<Object> miller = Object::Find("Miller");
    // Almost a whole screen's width from the player, so an upright view can't hold both of them
    // together with the answers.
    miller->SetPosition(ScenePlayer::player->Position() + Vector3(SceneCamera::GetRealWorldScreenWidth() - 0.5f, 0));
    DialogManager::AddOptionBubble("Which of all these many things would you like to have?", miller, {{"The first one, please", 0}, {"The second one, please", 1}},
                                   Listener<int>([](int) {}));
    game.RunSeconds(3);
    CHECK(SceneCamera::IsPointInCamera(ScenePlayer::player->Position()));
}

TEST_CASE("A question from outside an upright view stays in it, and leaves it still") {
    Game game(BubbleScene("- {object: Miller}\n"));
    Screen::SetResolution(720, 1280, false);
    game.RunSeconds(1);
    const Ref<Object> miller = Object::Find("Miller");
    // Three distances, because bubble and camera answer to each other and may settle at one of
    // them while they swing to and fro at another.
    for (const float way : {14.0f, 13.0f, 12.0f}) {
        CAPTURE(way);
        miller->SetPosition(ScenePlayer::player->Position() + Vector3(way, 0));
        DialogManager::AddOptionBubble("Which of all these many things would you like to have?", miller, {{"The first one, please", 0}, {"The second", 1}},
                                       Listener<int>([](int) {}));
        game.RunSeconds(3);
        // After three seconds everything should be at rest. Sixty frames in a row are looked at,
        // since a swinging view could be right in any single one.
        for (int i = 0; i < 60; ++i) {
            game.RunFrames(1);
            const Rect question = DialogManager::currentTextBubble.As<TextBubble>()->OnScreen();
            CHECK(question.x >= 0);
            CHECK(question.x + question.width <= 720);
            CHECK(SceneCamera::IsPointInCamera(ScenePlayer::player->Position()));
        }
        Press(game);
        game.RunSeconds(2);
    }
}

TEST_CASE("What somebody called out before he went away ends when somebody else speaks") {
    Game game(BubbleScene("- {object: Miller}\n- {object: Baker, at: [1, 0]}\n"));
    const Ref<TextBubble> call = DialogManager::AddAsynchTextBubble("Goodbye.", Object::Find("Miller"), 9, nullptr);
    game.RunSeconds(1);
    Object::Find("Miller")->Destroy();
    game.RunSeconds(1);
    // The call was given 9 seconds and outlives its speaker, who was destroyed a second ago.
    CHECK(call);
    DialogManager::AddTextBubble("He has gone.", Object::Find("Baker"));
    game.RunSeconds(1);
    // Only about 3 of the 9 seconds have passed, so it's the Baker's line that has ended the call.
    CHECK_FALSE(call);
}

TEST_CASE("A bubble doesn't cover the player who stands behind its speaker, or before one high up in the view") {
    Game game(TalkScene("- {object: Miller}\n"));
    game.RunFrames(1);
    const Vector2 hero = ScenePlayer::player->Position();
    const Ref<Camera> camera = SceneCamera::mainCamera;
    // The last ones stand at the view's edges.
    for (const Vector2 away : {Vector2(0, -1.2f), Vector2(1.5f, -1.8f), Vector2(1, 0.5f), Vector2(0, 1.2f), Vector2(0, 1.9f), Vector2(0, 0.8f - camera->size),
                               Vector2(0.5f, camera->size - 2.2f)}) {
        CAPTURE(away.y);
        Object::Find("Miller")->SetPosition(hero + away);
        DialogManager::AddTextBubble("Who stands there behind my back? Or is it in front of me?", Object::Find("Miller"));
        game.RunSeconds(1);
        const Box frame = Frame(CurrentBubble());
        // The player takes up about 0.3 below his position and 0.7 above it. The bubble has to lie
        // wholly under or wholly over that strip.
        CHECK((frame.Highest().y < hero.y - 0.3f || frame.Lowest().y > hero.y + 0.7f));
        // Going under the player isn't allowed to push the bubble out at the bottom of the view.
        CHECK(frame.Lowest().y > camera->Position().y - camera->size);
        DialogManager::CancelAllDialog();
        game.RunSeconds(0.5f);
    }
}

TEST_CASE("For a long line the view rises rather than let it hang under the player like his own words, and it stays until the talk is over") {
    Game game(TalkScene("- {object: Miller}\n"));
    game.RunFrames(1);
    const Ref<Camera> camera = SceneCamera::mainCamera;
    const float usual = camera->Position().y;
    for (const float above : {1.2f, 2.4f, 3.6f}) {
        CAPTURE(above);
        const Ref<Object> miller = Object::Find("Miller");
        miller->SetPosition(ScenePlayer::player->Position() + Vector3(0, above));
        DialogManager::AddTextBubble("Maps are kept in the round room. You can look down into it from upstairs, in the east, if the door is open, nobody has put a "
                                     "cart before it and the librarian is having her tea.",
                                     miller);
        // Waits in the queue behind the long line. Being short, it wouldn't need the raised view
        // by itself, which is what the loop further down relies on.
        DialogManager::AddTextBubble("She never is.", miller);
        game.RunSeconds(2);
        const Box frame = Frame(CurrentBubble());
        // The bubble lies above the speaker, fits under the top of the view, and the player is
        // still in the picture. All three together are possible only if the camera rises as far as
        // needed and no further.
        CHECK(frame.Lowest().y > miller->Position().y);
        CHECK(frame.Highest().y < camera->Position().y + camera->size);
        CHECK(SceneCamera::IsPointInCamera(ScenePlayer::player->Position()));
        const float raised = camera->Position().y;
        // Two presses, as the first may only complete the text if it's still being typed.
        Press(game);
        Press(game);
        for (int i = 0; i < 50; ++i) {
            game.RunFrames(1);
            // If the view sank between two lines of one talk and rose again, the picture would bob
            // up and down. It may move by less than 0.1 until the talk ends.
            CHECK(std::abs(camera->Position().y - raised) < 0.1f);
        }
        CHECK(Said() == "She never is.");
        DialogManager::CancelAllDialog();
        game.RunSeconds(2);
        // With no dialog left, the camera has to be back at its usual height, or each round would
        // start from a higher place than the one before.
        CHECK(std::abs(camera->Position().y - usual) < 0.1f);
    }
}

TEST_CASE("Words don't stay under the player who has walked up to their speaker while they began") {
    Game game(TalkScene("- {object: Miller}\n"));
    game.RunFrames(1);
    const Ref<Object> miller = Object::Find("Miller"), hero = ScenePlayer::player->object;
    miller->SetPosition(hero->Position() + Vector3(0, 4.2f));
    DialogManager::AddTextBubble("Here it is! The secret path. Nobody knows it but me and one squirrel.", miller);
    // Half a second lets the bubble choose its place while the player is still 4.2 units below the
    // speaker. The walk that follows makes that choice outdated.
    game.RunSeconds(0.5f);
    for (int i = 0; i < 25; ++i) {
        // Set again in each frame to keep him walking at the same speed.
        hero->Get<Body>()->velocity = {0, 5};
        game.RunFrames(1);
    }
    game.RunSeconds(2);
    const Vector3 tail = CurrentBubble()->object->Child("Arrow")->Position();
    // Whose words these are is told by the tail, so it has to end nearer to the speaker than to
    // the player.
    CHECK(Distance(tail, miller->Position()) < Distance(tail, hero->Position()));
}

TEST_CASE("What somebody has called out doesn't hang under the player who walks up to him") {
    Game game(TalkScene("- {object: Miller, SpriteRenderer: {sprite: folk/idle_down_clerk_0}}\n"));
    game.RunFrames(1);
    const Ref<Object> miller = Object::Find("Miller"), hero = ScenePlayer::player->object;
    // Two lengths of the same call, since a wider or taller paper may find its place elsewhere.
    for (const char* words : {"Ninety-four! Ninety-five!", "Ninety-four! Ninety-five! Ninety-six!"}) {
        // Measured from where the player is now: in the second round he has already walked on.
        miller->SetPosition(hero->Position() + Vector3(6, 2.8f));
        const Ref<TextBubble> call = DialogManager::AddAsynchTextBubble(words, miller, 6, nullptr);
        game.RunSeconds(2);
        for (int i = 0; i < 60; ++i) {
            hero->Get<Body>()->velocity = {5, 0};
            game.RunFrames(1);
        }
        game.RunSeconds(1);
        REQUIRE(call);
        const Vector3 tail = call->object->Child("Arrow")->Position();
        CHECK(Distance(tail, miller->Position()) < Distance(tail, hero->Position()));
        // The paper must be taller than its text, also after the bubble has moved or changed its
        // shape during the walk.
        CHECK(2 * call->GetBubbleHalfHeight() > call->GetTextHeight());
        // Ends the call before its 6 seconds are over, so that the next one starts without another
        // bubble of the same speaker.
        call->AsynchCloseEarly();
        game.RunSeconds(1);
    }
}

TEST_CASE("What is being called out doesn't go under the player who walks up meanwhile") {
    Game game(TalkScene("- {object: Miller, SpriteRenderer: {sprite: folk/idle_down_clerk_0}}\n"));
    game.RunFrames(1);
    const Ref<Object> miller = Object::Find("Miller"), hero = ScenePlayer::player->object;
    miller->SetPosition(hero->Position() + Vector3(2, 2.8f));
    const Ref<TextBubble> call = DialogManager::AddAsynchTextBubble("Ninety-four! Ninety-five!", miller, 6, nullptr);
    for (int i = 0; i < 80; ++i) {
        // The player walks to the right until he is level with Miller and stops under him, where
        // the bubble is most likely to end up below the player.
        hero->Get<Body>()->velocity = {hero->Position().x < miller->Position().x ? 5.0f : 0, 0};
        game.RunFrames(1);
        REQUIRE(call);
        // Holds from the very first frame on, while the bubble opens and its text is typed, and
        // not only once it has come to rest.
        CHECK(call->Position().y > hero->Position().y);
    }
}

TEST_CASE("What somebody calls back while he walks on doesn't hang under the player who follows him") {
    Game game(TalkScene("- {object: Miller, SpriteRenderer: {sprite: folk/idle_down_clerk_0}, Body: {}}\n"));
    game.RunFrames(1);
    const Ref<Object> miller = Object::Find("Miller"), hero = ScenePlayer::player->object;
    miller->SetPosition(hero->Position() + Vector3(0, 5));
    const Ref<TextBubble> call = DialogManager::AddAsynchTextBubble("Left foot! Then the other one!", miller, 3, nullptr);
    game.RunSeconds(1);
    // The call lasts 3 seconds and may end during the walk. The reference then turns false and
    // ends the loop.
    for (int i = 0; i < 100 && call; ++i) {
        miller->Get<Body>()->velocity = {0, 2};
        // The player runs at 5 until he is 2 units behind and then keeps Miller's pace of 2, so
        // the distance stays about the same while both move.
        hero->Get<Body>()->velocity = {0, hero->Position().y < miller->Position().y - 2 ? 5.0f : 2.0f};
        game.RunFrames(1);
        // A bubble that is closing is left out, as nobody has to read it any more. The first
        // condition covers the frame in which it disappears.
        CHECK((!call || call->state == TextBubble::BubbleState::Closing || call->Position().y > hero->Position().y));
    }
}

TEST_CASE("What the victor calls out doesn't cover the fallen player") {
    Game game(BubbleScene("- {object: Miller}\n"));
    game.RunFrames(1);
    // A copy of the place, needed because the player's object is destroyed below.
    const Vector2 hero = ScenePlayer::player->Position();
    Object::Find("Miller")->SetPosition(hero - Vector2(0, 2));
    ScenePlayer::player->object->Destroy();
    // Another object now lies where the player was. The bubble has to find out by itself that this
    // is what must be kept free.
    Instantiate(Template::Load("hero/fallen-hero.template"), Vector3(hero));
    game.RunFrames(3);
    const Ref<TextBubble> bubble = DialogManager::AddAsynchTextBubble("Got you! Now you're it. Hello?", Object::Find("Miller"), 3, nullptr);
    game.RunSeconds(1);
    const Box frame = Frame(bubble);
    // The strip to be kept free ends at 0.5 above the position, not at 0.7 as for a player who
    // stands.
    CHECK((frame.Highest().y < hero.y - 0.3f || frame.Lowest().y > hero.y + 0.5f));
}

TEST_CASE("What is called out lies still while the screen shakes") {
    Game game(BubbleScene("- {use: people/villager.template, object: Miller, at: [0, 1.5]}\n"));
    const Ref<TextBubble> bubble = DialogManager::AddAsynchTextBubble("You jumped! Or didn't! Come here!", Object::Find("Miller"), 3, nullptr);
    game.RunSeconds(1);
    const Vector3 place = bubble->Position();
    SceneCamera::ShakeScreen(3, 2);
    for (int i = 0; i < 60; ++i) {
        game.RunFrames(1);
        // The place is measured in the world and compared with the one from before the shaking. A
        // bubble that placed itself anew by the shaken camera would fail in some of the frames.
        CHECK(Distance(bubble->Position(), place) < 0.01f);
    }
}

TEST_CASE("Who has only just stopped speaks beside himself where the tail would lead to the player") {
    Game game(BubbleScene("- {use: people/villager.template, object: Miller, at: [-0.4, 3]}\n"));
    game.RunFrames(2);
    const Ref<Object> miller = Object::Find("Miller");
    // Given once and not in each frame: he is moving when the line begins, but nothing drives him
    // on afterwards.
    miller->Get<Body>()->velocity = {0, 2};
    DialogManager::AddTextBubble("Here it is! The secret path. Nobody knows it but me and one squirrel.", miller);
    game.RunSeconds(2);
    const Vector3 tail = CurrentBubble()->object->Child("Arrow")->Position();
    // He stands almost straight above the player, so a bubble hung below him would have its tail
    // near the player's head.
    CHECK(Distance(tail, miller->Position()) < Distance(tail, ScenePlayer::player->Position()));
}

TEST_CASE("Words don't sink below the player for the sake of the hearts") {
    // This scene includes the hearts, which take away room at the top and could press a bubble
    // down.
    Game game(GameSceneWithDevices("- {use: stage/dialog.template}\n- {object: Miller}\n"));
    game.RunFrames(1);
    const Vector2 hero = ScenePlayer::player->Position();
    // Small steps in height, because the choice between above and below may turn at any of them.
    for (const float above : {1.2f, 1.4f, 1.6f}) {
        CAPTURE(above);
        Object::Find("Miller")->SetPosition(hero + Vector2(0, above));
        DialogManager::AddTextBubble("Maps are kept in the round room. You can look down into it from upstairs, in the east.", Object::Find("Miller"));
        game.RunSeconds(1);
        // The middle has to be above the player, so the bubble may touch him but not hang under
        // him.
        CHECK(Frame(CurrentBubble()).center.y > hero.y);
        DialogManager::CancelAllDialog();
        game.RunSeconds(0.5f);
    }
}

TEST_CASE("Two who call after somebody can both be read while he walks round them") {
    Game game(TalkScene("- {object: First, at: [3, -2], SpriteRenderer: {sprite: folk/idle_down_clerk_0}}\n"
                        "- {object: Second, at: [4.4, -2], SpriteRenderer: {sprite: folk/idle_down_clerk_0}}\n"));
    game.RunFrames(1);
    int longest = 0;
    for (int start = 30; start <= 180; start += 30) {
        const Ref<TextBubble> first = DialogManager::AddAsynchTextBubble("Run! Your face is after you!", Object::Find("First"), 4, nullptr);
        // The second call starts a little later, when the first bubble has already taken its
        // place.
        game.RunSeconds(0.4f);
        const Ref<TextBubble> second = DialogManager::AddAsynchTextBubble("It's winning!", Object::Find("Second"), 4, nullptr);
        int covered = 0;
        for (int i = 0; i < 200 && first && second; ++i) {
            const Box a = Frame(first), b = Frame(second);
            // Two boxes meet if their middles are closer than their half sizes added up, both in
            // width and in height.
            const bool meet = std::abs(a.center.x - b.center.x) < a.extents.x + b.extents.x && std::abs(a.center.y - b.center.y) < a.extents.y + b.extents.y;
            // Counts frames in a row in which the bubbles overlap. One free frame sets it back to
            // 0, so short touches don't add up.
            covered = meet ? covered + 1 : 0;
            longest = std::max(longest, covered);
            // Leads the player round a point midway between the two speakers at a distance of 3.
            // He turns by 1.2 degrees a frame, thus 240 degrees in 200 frames, and each round
            // starts 30 degrees further on.
            ScenePlayer::player->SetPosition(Vector2(3.7f, -2) + Rotated(Vector2(3, 0), static_cast<float>(start) - 1.2f * static_cast<float>(i)));
            game.RunFrames(1);
        }
        DialogManager::CancelAllDialog();
        game.RunSeconds(2);
    }
    // For no more than a moment
    CHECK(longest < 25);
}

TEST_CASE("What is written on a sign lies beside it, also for who stands at its edge") {
    Game game(GameSceneWithDevices("- {use: stage/dialog.template}\n- {use: props/sign.template}\n"));
    game.RunFrames(1);
    const Ref<Object> sign = Object::Find("Sign");
    // The sign is one unit to the left of the player, so the player stands at its right edge.
    sign->SetPosition(ScenePlayer::player->Position() + Vector3(-1, 0.3f));
    DialogManager::AddTextBubble("This isn't the way you came. It leads there, though.", sign);
    game.RunSeconds(1);
    const Box words = Frame(CurrentBubble()), board = sign->Get<SpriteRenderer>()->Bounds();
    // Under, over or to the left of the board's middle will do. To the right is where the player
    // stands, so a bubble lying there fails.
    CHECK((words.Highest().y < board.center.y || words.Lowest().y > board.center.y || words.Highest().x < board.center.x));
}

TEST_CASE("What is written on a sign doesn't hang under the player who stands right before it") {
    Game game(TalkScene("- {use: props/sign.template}\n"));
    game.RunFrames(1);
    const Ref<Object> sign = Object::Find("Sign"), hero = ScenePlayer::player->object;
    // Almost the same place as the player's. With so small a difference between them, the bubble
    // could easily choose the wrong side.
    sign->SetPosition(hero->Position() + Vector3(0.05f, 0.25f));
    const Ref<TextBubble> words = DialogManager::AddAsynchTextBubble("Please queue on the left. There's no left any more.", sign, 6, nullptr);
    game.RunSeconds(1);
    REQUIRE(words);
    CHECK(words->Position().y > hero->Position().y);
}

TEST_CASE("Words leave free what is worth seeing") {
    Game game(TalkScene("- {object: Miller}\n- {object: Lamp, SpriteRenderer: {sprite: props/lamp}, WorthSeeing: {}}\n"));
    game.RunFrames(1);
    const Vector3 hero = ScenePlayer::player->Position();
    Object::Find("Miller")->SetPosition(hero + Vector3(0, 1.2f));
    // Where his words lie without it.
    Object::Find("Lamp")->SetPosition(hero + Vector3(0.5f, 3.4f));
    DialogManager::AddTextBubble("Somebody has lit it again, and I know who.", Object::Find("Miller"));
    game.RunSeconds(1);
    const Box words = Frame(CurrentBubble()), lamp = Object::Find("Lamp")->Get<SpriteRenderer>()->Bounds();
    // One of the four is enough: two boxes are apart as soon as one lies wholly to the left, to
    // the right, above or below the other.
    CHECK((words.Highest().x < lamp.Lowest().x || words.Lowest().x > lamp.Highest().x || words.Lowest().y > lamp.Highest().y ||
           words.Highest().y < lamp.Lowest().y));
}

TEST_CASE("What is being read stays where it is when a creature comes to rest under it") {
    // The beetle waits far away until the sign is being read. Its jumping is turned off, so that
    // it comes to rest where it's put.
    Game game(TalkScene("- {use: props/sign.template}\n- {use: enemies/beetle.template, at: [90, 90], JumpingEnemy: {enabled: false}}\n"));
    game.RunFrames(1);
    const Ref<Object> sign = Object::Find("Sign");
    sign->SetPosition(ScenePlayer::player->Position() + Vector3(0, 1));
    DialogManager::AddTextBubble("Please queue on the left. There's no left any more.", sign);
    game.RunSeconds(2);
    const Vector3 before = CurrentBubble()->Position();
    // Put right behind the middle of the paper, where a bubble that was still choosing its place
    // might want to avoid it.
    Object::FindAny<Enemy>()->SetPosition(Frame(CurrentBubble()).center);
    game.RunSeconds(2);
    // Making room for the creature would pull the text away from under the reader's eyes.
    CHECK(Distance(CurrentBubble()->Position(), before) < 0.1f);
}

TEST_CASE("A description leaves free what it describes, also for who has read a sign elsewhere") {
    Game game(TalkScene(R"(
- {use: props/sign.template, at: [0, 1], Sign: {dialog: [Mind the crows.], intereactByFacing: Any}}
- {use: props/scarecrow.template, at: [9, 1], DescriptionText: {descriptionTextKey: description.scarecrow, intereactByFacing: Any}}
)"));
    game.RunSeconds(1);
    // Reads the sign first. Whatever the dialog keeps of that place must not decide where the
    // description of the scarecrow goes.
    Address();
    game.RunSeconds(1);
    // Moves the player straight below the scarecrow, nine units from the sign that has just been
    // read.
    ScenePlayer::player->SetPosition(Vector2(9, 0));
    game.RunSeconds(1);
    Address();
    game.RunSeconds(1);
    REQUIRE(CurrentBubble());
    const Box words = Frame(CurrentBubble()), scarecrow = Object::Find("Scarecrow")->Get<SpriteRenderer>()->Bounds();
    // Only height counts here: the bubble has to stay clear of the scarecrow's middle, above or
    // below.
    CHECK((words.Highest().y < scarecrow.center.y || words.Lowest().y > scarecrow.center.y));
}

TEST_CASE("What somebody has called out keeps its letters while the player walks away") {
    Game game(TalkScene("- {object: Miller, SpriteRenderer: {sprite: folk/idle_down_clerk_0}}\n"));
    game.RunFrames(1);
    const Ref<Object> miller = Object::Find("Miller"), hero = ScenePlayer::player->object;
    miller->SetPosition(hero->Position() + Vector3(-5, 3.5f));
    const Ref<TextBubble> call = DialogManager::AddAsynchTextBubble("Ninety-four! Ninety-five! Ninety-six!", miller, 9, nullptr);
    game.RunSeconds(2);
    for (int i = 0; i < 100; ++i) {
        // Down and to the right, away from a speaker at the upper left, so the bubble has to move
        // or change its shape while it is open.
        hero->Get<Body>()->velocity = {5, -2};
        game.RunFrames(1);
    }
    REQUIRE(call);
    const Box paper = call->object->Child("Bubble")->Get<SpriteRenderer>()->Bounds();
    // Each letter is a sprite of its own and is compared with the paper as it is now. If the paper
    // became narrower without the text being laid out again, letters at the ends of lines would
    // stick out at the sides.
    for (const Ref<SpriteRenderer>& letter : call->object->GetBelow<SpriteText>()->object->GetAllBelow<SpriteRenderer>()) {
        CHECK(letter->Bounds().Lowest().x > paper.Lowest().x);
        CHECK(letter->Bounds().Highest().x < paper.Highest().x);
    }
}
