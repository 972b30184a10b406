/*
 * Plays dialogs in a running game and checks their order, from typing to the event raised at the
 * end. Tests queue texts, pauses, actions and questions with DialogManager, let frames or seconds
 * pass, press buttons and then look at the current bubble, the log or their counters. The
 * manager's state is static, so a test reaches it without holding an instance, and nothing queued
 * moves on by time until the game runs. Where several endings are possible, doctest runs the whole
 * test case again from the top for each SUBCASE.
 */
#include "game/dialog/DialogManager.h"

#include "Bubbles.h"
#include "engine/core/Scenes.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/SpriteText.h"
#include "game/dialog/TextOptionBubble.h"
#include "game/interface/screens/PauseController.h"
#include "game/save/SaveManager.h"

TEST_CASE("A text is typed in a bubble of its size, read, and followed by the next one") {
    Game game(BubbleScene());
    SaveManager::SetPlayerName("Wren");
    DialogManager::RefreshPlayerName();
    Counter over;
    DialogManager::AddDialogOverListener(over);
    DialogManager::AddTextDescription("The reeds whisper to [player] of things that nobody in the village remembers any more.");
    DialogManager::AddTextDescription("They stop.");
    CHECK(DialogManager::IsDialogQueued());

    game.RunSeconds(0.8f);
    CHECK(DialogManager::IsDialogRunning());
    CHECK(Said().starts_with("The reeds"));
    // The full line has 82 characters with the name put in, so less than half of it has been
    // typed. The first press therefore completes the text, and it takes a second one to go on.
    CHECK(Said().size() < 40);
    Press(game);
    CHECK(Said().ends_with("any more."));
    CHECK(Said().find("Wren") != std::string::npos);
    const Ref<TextBubble> bubble = CurrentBubble();
    const Box around = bubble->object->Child("Bubble")->Get<SpriteRenderer>()->Bounds();
    for (const Ref<SpriteRenderer>& letter : bubble->object->GetBelow<SpriteText>()->object->GetAllBelow<SpriteRenderer>()) {
        // Renderers without a sprite draw nothing that could stick out of the bubble.
        if (!letter->sprite) continue;
        CHECK(around.Contains(letter->Bounds().Lowest()));
        CHECK(around.Contains(letter->Bounds().Highest()));
    }

    game.RunFrames(1);
    Press(game);
    game.RunSeconds(1);
    CHECK(Said() == "They stop.");
    // The next text is shown in the same bubble instead of a new one, and the dialog doesn't count
    // as over in between.
    CHECK(CurrentBubble() == bubble);
    CHECK(over.count == 0);
    Press(game);
    game.RunSeconds(1);
    CHECK(over.count == 1);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    // The reference turns empty once the bubble it points to is destroyed.
    CHECK_FALSE(bubble);
}

TEST_CASE("What happens between lines keeps its order, and an error in it holds nothing up") {
    Game game(BubbleScene());
    Counter first, second, over;
    DialogManager::AddDialogOverListener(over);
    // This one throws on purpose. The error has to end up in the log, and the action queued behind
    // it must still run.
    DialogManager::AddActionTrigger(Listener<>([]() { throw std::runtime_error("the key is lost"); }));
    DialogManager::AddActionTrigger(first);
    DialogManager::AddTextDescription("Well.");
    DialogManager::AddActionTrigger(second);
    game.RunSeconds(1);
    CHECK(game.TakeLog().find("Error during Dialog Action: the key is lost") != std::string::npos);
    CHECK(first.count == 1);
    // It is queued behind "Well." and has to wait until that has been read.
    CHECK(second.count == 0);

    SUBCASE("read") {
        Press(game);
        CHECK(second.count == 1);
        CHECK(over.count == 1);
        game.RunSeconds(1);
        CHECK_FALSE(DialogManager::IsDialogRunning());
    }
    SUBCASE("cancelled") {
        DialogManager::CancelAllDialog();
        // Cancelling raises the end of the dialog at once, without a frame in between, while
        // actions still in the queue are dropped.
        CHECK(over.count == 1);
        game.RunSeconds(1);
        CHECK(second.count == 0);
        CHECK_FALSE(DialogManager::IsDialogQueued());
    }
    SUBCASE("paused, and asked to go on meanwhile") {
        DialogManager::PauseAllDialog(true);
        Press(game);
        CHECK(second.count == 0);
        DialogManager::PauseAllDialog(false);
        // No frame runs between the end of the pause and this check. The press made during the
        // pause was kept, and takes effect as soon as the pause is lifted.
        CHECK(second.count == 1);
    }
}

TEST_CASE("A pause ends with its time, its event, or the one who would have raised it") {
    Game game(BubbleScene());
    Counter after;
    auto event = std::make_shared<Event<>>();
    bool holds = true;
    // Three frames are enough for a pause that has ended to let the action behind it run, and too
    // few for the half second of the timed one. Asking for exactly 1 also catches an action that
    // runs twice.
    const auto isOver = [&] {
        game.RunFrames(3);
        return after.count == 1;
    };
    SUBCASE("time") {
        DialogManager::AddPause(0.5f);
        DialogManager::AddActionTrigger(after);
        CHECK_FALSE(isOver());
        game.RunSeconds(0.6f);
    }
    SUBCASE("event") {
        DialogManager::AddPauseUntil(event, [&] { return holds; });
        DialogManager::AddActionTrigger(after);
        CHECK_FALSE(isOver());
        event->Raise();
    }
    SUBCASE("a condition that doesn't hold") {
        // The condition is false from the start, so there is nothing to wait for, and the action
        // runs although the event is never raised.
        holds = false;
        DialogManager::AddPauseUntil(event, [&] { return holds; });
        DialogManager::AddActionTrigger(after);
    }
    SUBCASE("no event any more") {
        DialogManager::AddPauseUntil(event);
        DialogManager::AddActionTrigger(after);
        CHECK_FALSE(isOver());
        // This drops the test's hold on the event. The pause must not keep the event alive itself,
        // or it would wait for something that nobody can raise any more.
        event = nullptr;
    }
    CHECK(isOver());
}

TEST_CASE("Whoever is beaten speaks when the sword is down") {
    Game game(GameSceneWithDevices("- {use: stage/dialog.template}"));
    game.RunFrames(3);
    ScenePlayer::playerControl->attack();
    DialogManager::AddTextDescription("Enough.");
    game.RunFrames(2);
    // The attack is still going on, so the text stays queued; it appears within the next 0.2
    // seconds.
    CHECK_FALSE(DialogManager::currentTextBubble);
    game.RunSeconds(0.2f);
    CHECK(DialogManager::currentTextBubble);
}

TEST_CASE("Lines of those who stayed behind in another scene are left out") {
    Game game(BubbleScene("- {object: Miller}\n"));
    game.RunFrames(1);
    Counter after;
    DialogManager::AddTextBubble("Wait for me!", Object::Find("Miller"));
    DialogManager::AddActionTrigger(after);
    DialogManager::AddTextDescription("It is quiet here.");
    // Holds the queue so that Miller's line isn't said before the scene changes. The test doesn't
    // lift the pause again, so the text at the end also shows that loading a scene does.
    DialogManager::PauseAllDialog(true);
    Scenes::Load("Test");
    game.RunSeconds(1);
    // Miller is gone with his scene and his line is skipped, but the action queued after it still
    // runs, and so does the text that needs no speaker.
    CHECK(after.count == 1);
    CHECK(Said() == "It is quiet here.");
}

TEST_CASE("An answer is chosen by keys, after the question has been asked") {
    Game game(BubbleScene("- {object: Miller}\n"));
    int answer = -1;
    Counter over;
    DialogManager::AddDialogOverListener(over);
    const auto question = DialogManager::AddOptionBubble(
        "Flour?", Object::Find("Miller"), {{"Yes", 7}, {"No", 8, nullptr, 30, "I have nothing else."}, {"Maybe", 9}}, Listener<int>([&answer](int id) {
            answer = id;
            DialogManager::AddTextBubble("So be it.", Object::Find("Miller"));
        }));
    game.RunFrames(3);
    // The question is still being typed, and its answers appear after that.
    CHECK(question->optionBubbles.empty());
    Press(game, "ControllerSelectBack");
    game.RunSeconds(1);
    REQUIRE(question->optionBubbles.size() == 3);
    // Pressed too early to mean anything.
    Press(game, "ControllerAction");
    CHECK(answer == -1);
    // Puts the selection back to none, whatever the early presses did to it, so that the next step
    // forward lands on the first answer.
    question->controllerSelection = -1;

    const auto chosen = [&question] {
        std::string text;
        // Joins the texts of all highlighted answers, so two highlighted at once would give
        // "YesNo" and fail the comparison.
        for (const Ref<TextOptionBubble>& each : question->optionBubbles) text += each->highlighted ? each->GetText() : "";
        return text;
    };
    Press(game, "ControllerSelectForward");
    CHECK(chosen() == "Yes");
    Press(game, "ControllerSelectForward");
    CHECK(chosen() == "No");
    // This answer brings a text of its own, which replaces the question while it is selected.
    // Moving on brings the question back.
    CHECK(CurrentBubble()->GetText() == "I have nothing else.");
    Press(game, "ControllerSelectForward");
    CHECK(CurrentBubble()->GetText() == "Flour?");
    Press(game, "ControllerSelectForward");
    // The selection goes round: forward from the last answer leads to the first, and back from the
    // first to the last.
    CHECK(chosen() == "Yes");
    Press(game, "ControllerSelectBack");
    CHECK(chosen() == "Maybe");
    // The same stick works the menu of a paused game.
    PauseController::isPaused = true;
    VirtualInput::UpdateAxis("ControllerVertical", 1);
    game.RunFrames(2);
    PauseController::isPaused = false;
    game.RunFrames(2);
    CHECK(chosen() == "Maybe");

    SUBCASE("chosen") {
        Press(game, "ControllerAction");
        CHECK(answer == 9);
        CHECK(DialogManager::touchables.empty());
        game.RunSeconds(1);
        CHECK(Said() == "So be it.");
        // The listener has queued another line, so the dialog isn't over with the answer.
        CHECK(over.count == 0);
    }
    SUBCASE("cancelled") {
        DialogManager::CancelAllDialog();
        CHECK(over.count == 1);
        game.RunSeconds(1);
        // Cancelling a question must not count as an answer, so the listener isn't called.
        CHECK(answer == -1);
        CHECK(Object::FindAll<TextOptionBubble>().empty());
        CHECK_FALSE(DialogManager::IsDialogQueued());
    }
}

TEST_CASE("A hint tells how to choose, until somebody has chosen with its help") {
    Game game(BubbleScene());
    VirtualInput::SetInputToController();
    const auto ask = [&game] {
        DialogManager::AddTextDescriptionOption("Left or right?", {"Left", "Right"}, {});
        game.RunSeconds(1);
        return static_cast<bool>(DialogManager::dialogOptionsTutorialInstance);
    };
    CHECK(ask());
    // Ends the question without a choice, so the hint has to come again with the next one. It
    // stays away once an answer has been chosen.
    DialogManager::CancelAllDialog();
    game.RunSeconds(1);
    CHECK_FALSE(DialogManager::dialogOptionsTutorialInstance);
    CHECK(ask());
    Press(game, "ControllerSelectForward");
    Press(game, "ControllerAction");
    game.RunSeconds(1);
    CHECK_FALSE(ask());
}

TEST_CASE("What is to happen once all is said waits for it, one thing in each frame") {
    Game game(BubbleScene());
    Counter first, second;
    DialogManager::OnDialogEnd(first);
    DialogManager::OnDialogEnd(second);
    // Queued after the two listeners were added, yet they still have to wait for it.
    DialogManager::AddTextDescription("Soon.");
    game.RunSeconds(1);
    CHECK(first.count == 0);
    Press(game);
    while (DialogManager::IsDialogRunning()) game.RunFrames(1);
    // Each of the two gets a frame of its own, in the order in which they were added.
    game.RunFrames(1);
    CHECK(first.count == 1);
    game.RunFrames(1);
    CHECK(second.count == 1);
}

TEST_CASE("What is called out lies below other words, and no deeper once those have gone") {
    Game game(BubbleScene("- {object: Miller}\n"));
    game.RunSeconds(4);
    // Returns the drawing order of the new bubble's frame; a lower one lies further back.
    const auto callOut = [] {
        return DialogManager::AddAsynchTextBubble("Hm.", Object::Find("Miller"), 0.2f, nullptr)->object->Child("Bubble")->Get<SpriteRenderer>()->order;
    };
    const int first = callOut();
    // The first call is still on screen, so the second goes below it. Once both have gone, the
    // order starts again from the same value instead of sinking with each call.
    CHECK(callOut() < first);
    game.RunSeconds(2);
    CHECK(callOut() == first);
    // The frame of a bubble that still closes would lie over the next words.
    DialogManager::GetCurrentAsynchTextBubbles()[0]->Close();
    CHECK(callOut() == first);
}
