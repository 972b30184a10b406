/*
 * Checks what NPCs call out when the player comes near and when he leaves. Most tests place Miller
 * at x 10, write his lines and move the player in and out of range, then read noticeBubble or
 * looseBubble. What he calls depends on state that lasts between visits: the line index of each
 * group, the cooldown and how far the last talk got. The others deal with a black screen, several
 * callers at once and a player who has fallen.
 */
#include <set>

#include "../People.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScreenEffects.h"

namespace {

const std::string Miller = TalkScene("- {object: Miller, at: [10, 0], NPC: {useNoticeEffect: false}}");

/// What he calls after a player who comes or goes.
std::string Called(const Ref<TextBubble>& bubble) { return bubble ? bubble->GetText() : ""; }

// Comes within 2.5 units, reads what is called, and leaves again. The long stay away lets him
// forget the player and his usual cooldown run out, or the next visit would be silent.
std::string Visit(Game& game) {
    NPC& miller = Find("Miller");
    MovePlayer({7.5f, 0});
    game.RunSeconds(2.5f);
    const std::string called = Called(miller.noticeBubble);
    MovePlayer({0, 0});
    game.RunSeconds(8);
    return called;
}
}

TEST_CASE("He notices the player who comes near, and forgets him further away") {
    Game game(Miller);
    game.RunFrames(3);
    NPC& miller = Find("Miller");
    // Miller is at 10, so these are distances of 3.1, 3, 4, 4.1 and 3.5. He notices at 3 but
    // forgets only beyond 4, so the result between them depends on where the player came from: 6
    // keeps him noticed, 6.5 on the way back doesn't.
    const std::pair<float, bool> places[] = {{6.9f, false}, {7, true}, {6, true}, {5.9f, false}, {6.5f, false}};
    for (const auto& place : places) {
        CAPTURE(place.first);
        MovePlayer({place.first, 0});
        game.RunFrames(2);
        CHECK(miller.IsNoticedPlayer() == place.second);
    }
}

TEST_CASE("He calls out once the player can see him") {
    Game game(TalkScene("- {object: Miller, at: [0, 9], NPC: {useNoticeEffect: false, noticeRange: 12, forgetRange: 14}}"));
    Write("npc.Miller.noticeDialog.1 = One");
    game.RunSeconds(3);
    NPC& miller = Find("Miller");
    CHECK(miller.IsNoticedPlayer());
    // At a distance of 9 he has noticed the player, since his range is 12, but he holds the line
    // back until he is in the picture.
    CHECK(Called(miller.noticeBubble) == "");
    MovePlayer({0, 6});
    game.RunSeconds(1.5f);
    CHECK(Called(miller.noticeBubble) == "One");
}

TEST_CASE("People call out one after the other, and nobody does while the picture is black") {
    Game game(TalkScene("- {object: Miller, at: [1, 0], NPC: {useNoticeEffect: false}}\n- {object: Baker, at: [-1, 0], NPC: {useNoticeEffect: false}}"));
    Write("npc.Miller.noticeDialog.1 = One\nnpc.Baker.noticeDialog.1 = Two");
    ScreenEffects::FadeOutScreen(99);
    game.RunSeconds(2);
    // Counts how many of the two have a bubble at this moment.
    const auto count = [] { return static_cast<bool>(Find("Miller").noticeBubble) + static_cast<bool>(Find("Baker").noticeBubble); };
    CHECK(count() == 0);
    ScreenEffects::FadeInScreen(99);
    int most = 0;
    std::set<std::string> called;
    for (int i = 0; i < 500; ++i) {
        game.RunFrames(1);
        most = std::max(most, count());
        for (const char* each : {"Miller", "Baker"}) called.insert(Called(Find(each).noticeBubble));
    }
    // The empty text is there because each of them is silent for part of the time. Both lines must
    // turn up, but never in the same frame.
    CHECK(called == std::set<std::string>{"", "One", "Two"});
    CHECK(most == 1);
}

TEST_CASE("He greets with one line after the other, and goes on where he was in each group") {
    Game game(Miller);
    Write("npc.Miller.noticeDialog.1 = One\nnpc.Miller.noticeDialog.2 = Two\nnpc.Miller.noticeDialog.rain.1 = Wet");
    game.RunFrames(3);
    NPC& miller = Find("Miller");
    CHECK(Visit(game) == "One");

    SUBCASE("from the start again") {
        CHECK(Visit(game) == "Two");
        CHECK(Visit(game) == "One");
    }
    SUBCASE("or not") {
        // Without the loop he falls silent after the last line. The saved index then stands at 3,
        // one past it.
        miller.loopNoticeDialog = false;
        CHECK(Visit(game) == "Two");
        CHECK(Visit(game) == "");
        CHECK(miller.GetCharacterInt("NoticeDialogIndex-") == 3);
    }
    SUBCASE("not twice at once, and not when told to be silent") {
        // "Two" starts the long cooldown, so the visit after it is silent.
        miller.noticeDialogCooldown = 100;
        CHECK(Visit(game) == "Two");
        CHECK(Visit(game) == "");
        miller.noticeDialogCooling = false;
        // Silences one visit without using up a line: after "Two" the next one heard is "One"
        // again.
        miller.PreventNextNoticeDialog();
        CHECK(Visit(game) == "");
        CHECK(Visit(game) == "One");
    }
    SUBCASE("groups") {
        // Each group keeps its own place. Clearing the group silences him, and going back to the
        // plain lines continues with "Two", because only "One" was heard before the rain.
        miller.SetNoticeDialogGroup("rain");
        CHECK(Visit(game) == "Wet");
        miller.ClearNoticeDialogGroup();
        CHECK(Visit(game) == "");
        miller.SetNoticeDialogGroup("");
        CHECK(Visit(game) == "Two");
    }
    SUBCASE("what he is about to say comes first") {
        Write("npc.Miller.dialogPoint.1.1 = Well\nnpc.Miller.dialogPoint.1.noticeDialog = Psst");
        CHECK(Visit(game) == "Psst");
        // The call that belongs to the next dialog point doesn't use up a greeting, so the index
        // still stands at "Two".
        CHECK(miller.noticeDialogIndex == 2);
    }
}

TEST_CASE("His last word depends on whether they talked") {
    Game game(Miller);
    Write(
        "npc.Miller.dialogPoint.1.1 = Well\nnpc.Miller.dialogPoint.1.2 = Then\nnpc.Miller.dialogPoint.1.looseDialog = Bye\n"
        "npc.Miller.looseDialog.midTalk.1 = Hey\nnpc.Miller.looseDialog.didntTalk.proud = Pah");
    game.RunFrames(3);
    NPC& miller = Find("Miller");
    miller.SetLooseDialogNotalkGroup("proud");
    MovePlayer({8, 0});
    game.RunSeconds(1);
    std::string expected;
    SUBCASE("to the end") {
        miller.StartDialog();
        CHECK(Heard(game) == "Miller: Well/Miller: Then");
        expected = "Bye";
    }
    SUBCASE("not to the end") {
        miller.StartDialog();
        // Long enough for the first line to be up, while the second is still to come. Leaving now
        // counts as in the middle of a talk.
        game.RunSeconds(1);
        expected = "Hey";
    }
    SUBCASE("not at all") { expected = "Pah"; }
    // The expected text stays empty, though the "proud" line exists and they haven't talked.
    SUBCASE("with nothing to say he has none") { miller.hadDialogWhenNotice = false; }
    MovePlayer({0, 0});
    game.RunSeconds(1);
    CHECK(Called(miller.looseBubble) == expected);
    // Walking away also drops the lines that were still waiting.
    CHECK_FALSE(DialogManager::IsDialogQueued());
}

TEST_CASE("He says one thing at a time") {
    Game game(Miller);
    Write("npc.Miller.noticeDialog.1 = Hello\nnpc.Miller.dialogPoint.song.1 = La\nnpc.Miller.looseDialog.didntTalk = Pah");
    game.RunFrames(3);
    NPC& miller = Find("Miller");
    MovePlayer({7.5f, 0});
    game.RunSeconds(1.5f);
    CHECK(Called(miller.noticeBubble) == "Hello");
    // A line beside the dialog takes the place of the greeting.
    miller.SayDialogAsynch("song.1");
    game.RunSeconds(0.5f);
    CHECK_FALSE(miller.noticeBubble);
    miller.ManualEnableLooseDialog();
    MovePlayer({0, 0});
    game.RunSeconds(0.5f);
    CHECK(Called(miller.currentAsynchBubble) == "La");
    // The last word is enabled and the player is gone, but "La" is still up, so it is held back.
    CHECK_FALSE(miller.looseBubble);
}

TEST_CASE("He doesn't call out to somebody who talks with him already") {
    Game game(Miller);
    Write("npc.Miller.noticeDialog.1 = Hello\nnpc.Miller.dialogPoint.chat.1 = Good day");
    game.RunFrames(3);
    NPC& miller = Find("Miller");
    MovePlayer({7.5f, 0});
    // The player is noticed but the call isn't up yet, so starting the talk has to stop it from
    // coming. In the other subcase it has to take the bubble away.
    SUBCASE("just noticed") { game.RunSeconds(0.2f); }
    SUBCASE("already called") { game.RunSeconds(1.5f); }
    miller.SayDialog("chat");
    game.RunSeconds(1);
    CHECK_FALSE(miller.noticeBubble);
}

TEST_CASE("Who saw the player fall talks to him again once he stands") {
    Game game(TalkScene("- {use: people/villager.template, object: Miller, at: [0, 1]}"));
    game.RunSeconds(0.5f);
    NPC& miller = Find("Miller");
    ScenePlayer::player->health = 0;
    // Health alone isn't enough here; the test raises the event that tells the scene of the fall.
    SceneEvents::playerKilledEvent.Raise();
    game.RunSeconds(1);
    CHECK_FALSE(miller.canInteract);
    // His room may sleep while the player comes round.
    miller.object->SetActive(false);
    ScenePlayer::player->health = 5;
    game.RunFrames(2);
    miller.object->SetActive(true);
    // No frame has run since he was switched on, so he has to see by himself that the player
    // stands again.
    CHECK(miller.canInteract);
}
