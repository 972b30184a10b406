/*
 * Moves the player in and out of a crow's reach and reads what it says from the open text bubbles.
 * The crow at x = 20 hears the player at 18 but not at 0, and its waits run only while he is near.
 * Most checks come in pairs, just before and just after a wait is over. A crow that is done leaves
 * for good, through its last hint or because the player reached the solution.
 */
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/world/things/HintCrow.h"

#include "../../characters/People.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "game/world/things/MiddleTouchCrow.h"

namespace {

/// Everything said beside the dialog at the moment.
std::string Cawed() {
    std::string texts;
    for (const Ref<TextBubble>& each : Object::FindAll<TextBubble>()) {
        // A closing bubble still exists and has its text, but no longer counts as said.
        if (each->state != TextBubble::BubbleState::Closing) texts += each->GetText();
    }
    return texts;
}

// The extra text lands inside the braces of HintCrow, so it has to begin with a comma. The single
// duration of 4 serves both hints.
std::string Crow(const std::string& extra = "") {
    return TalkScene(
        "- {use: props/hint-crow.template, at: [20, 0], HintCrow: {crowHintName: Bridge, hintWaits: [2, 3], hintDurations: [4], "
        "hintTexts: [One, Two], hitText: Ow, hitDuration: 1" +
        extra + "}, children: [{object: Solved, use: world/hint-stopper.template, at: [0, 20]}]}\n");
}
}

TEST_CASE("A crow gives its hints with pauses, and never comes back after the last one") {
    Game game(Crow());
    game.RunSeconds(3);
    const Ref<HintCrow> crow = Object::FindAny<HintCrow>();
    MovePlayer({18, 0});
    game.RunSeconds(1.9f);
    CHECK(Cawed() == "");
    // 1.9 and 0.2 seconds make 2.1, just past the first wait of 2.
    game.RunSeconds(0.2f);
    CHECK(Cawed() == "One");

    // Far away it waits with the next one.
    MovePlayer({0, 0});
    game.RunSeconds(12);
    MovePlayer({18, 0});
    // The twelve seconds away haven't used up the wait of 3: 2.8 is still silent and 3.2 is not.
    game.RunSeconds(2.8f);
    CHECK(Cawed() == "");
    game.RunSeconds(0.4f);
    CHECK(Cawed() == "Two");
    // The last hint must also have stood for its 4 seconds before the crow is done.
    CHECK_FALSE(crow->IsHintComplete());
    game.RunSeconds(4);
    CHECK(crow->IsHintComplete());
    crow->object->SetActive(false);
    // Switching it on again is where a finished crow removes itself. Its branch stays.
    crow->object->SetActive(true);
    game.RunFrames(1);
    CHECK_FALSE(crow);
    CHECK(Object::Find("Branch"));
}

TEST_CASE("A crow waits until others have had their say") {
    Game game(Crow());
    game.RunSeconds(3);
    MovePlayer({18, 0});
    DialogManager::AddTextBubble("Listen", Object::Find("Solved"));
    // Five seconds is well over the first wait of 2, so only the other bubble can be holding the
    // crow back.
    game.RunSeconds(5);
    CHECK(Cawed() == "Listen");
    DialogManager::CancelAllDialog();
    // This is less than the full wait, which therefore doesn't start over once the others are
    // silent.
    game.RunSeconds(1.2f);
    CHECK(Cawed() == "One");
}

TEST_CASE("Who finds out himself needs no crow") {
    Game game(Crow());
    game.RunSeconds(3);
    const Ref<HintCrow> crow = Object::FindAny<HintCrow>();
    // Solved is a child at [0, 20] of the crow at [20, 0], so it lies at [20, 20]. No hint has
    // been heard by then.
    MovePlayer({20, 20});
    game.RunSeconds(1);
    CHECK_FALSE(crow);
    CHECK(SaveManager::GetInt("crow.Bridge.finished") == 1);
}

TEST_CASE("A slashed crow squawks once, and isn't deaf when it comes back") {
    Game game(Crow());
    game.RunSeconds(3);
    const Ref<HintCrow> crow = Object::FindAny<HintCrow>();
    MovePlayer({18, 0});
    game.RunFrames(5);
    crow->Hit();
    // The second hit falls into the first squawk and adds no text.
    crow->Hit();
    CHECK(Cawed() == "Ow");
    game.RunSeconds(4.5f);
    CHECK(Cawed() == "");
    // The first hint, otherwise due after 2 seconds, is put off by the hit to between 4.5 and 5.3.
    game.RunSeconds(0.8f);
    CHECK(Cawed() == "One");
    crow->Hit();
    crow->object->SetActive(false);
    crow->object->SetActive(true);
    // Switched off in the middle of a squawk, the crow can't finish it. If isHit stayed set, later
    // hits would be ignored.
    CHECK_FALSE(crow->isHit);
}

TEST_CASE("A crow scolds those who keep tapping on the hero") {
    Game game(TalkScene(R"(
- {object: Crow, at: [20, 0], layer: Area, CircleCollider: {radius: 4, isTrigger: true}, MiddleTouchCrow: {hintTexts: [One], hintWaits: [1], hintDurations: [1], middleTouchHintTexts: [Tut, Tsk]}}
)"));
    game.RunSeconds(3);
    const Ref<MiddleTouchCrow> crow = Object::FindAny<MiddleTouchCrow>();
    const Vector2 middle = SceneCamera::mainCamera->WorldToScreen(ScenePlayer::player->Position());
    // The first two touches fall on the hero or close by, the third is far off, which gives 3 in
    // all and 2 in the middle.
    for (const float away : {0.0f, 5.0f, 200.0f}) {
        Input::InjectTouch(1, Touch::Phase::Began, middle + Vector2(away, 0));
        game.RunFrames(2);
        Input::InjectTouch(1, Touch::Phase::Ended, middle + Vector2(away, 0));
        game.RunFrames(2);
    }
    // The mouse hides nobody.
    Input::InjectKey("mouse/left", true);
    game.RunFrames(2);
    Input::InjectKey("mouse/left", false);
    game.RunFrames(2);
    CHECK(crow->totalTouches == 3);
    CHECK(crow->middleTouches == 2);
    MovePlayer({18, 0});
    game.RunFrames(2);
    // The scolding comes as soon as the player is near, before the wait of the ordinary hint
    // begins to matter.
    CHECK(Heard(game) == "Crow: Tut/Crow: Tsk");
    game.RunSeconds(1.1f);
    CHECK(Cawed() == "One");
}
