/*
 * Drives the dialog system through text alone: numbered points and lines, and the keys after them
 * that set conditions, speakers, prices and actions. TestTalker overrides the hooks and notes each
 * call in one shared string, so the tests can tell what happened and in what order. A test writes
 * the lines, runs a few frames so the characters start, begins a talk and reads it to the end or
 * breaks it off. The later tests check who owns a running talk and what must be undone when it
 * ends.
 */
#include "game/characters/npc/PersistentDialog.h"

#include "../Talk.h"
#include "engine/animation/Animator.h"
#include "engine/audio/Mixer.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/platform/Text.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/npc/NPCLookTarget.h"
#include "game/characters/npc/NPCProp.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/TextBubble.h"
#include "game/save/SaveManager.h"

using Lines = std::vector<std::string>;

namespace {

// Shared by all talkers, so calls from different characters stand in the order in which they came.
std::string calls;
// Empties the notes as well, so each check sees only what was added since the last one.
std::string TakeCalls() { return std::exchange(calls, ""); }

/// Writes down what his lines ask of him.
class TestTalker : public NPC {
    COMPONENT(TestTalker, NPC)
public:
    // Options count from 0, so -1 hides none.
    int hiddenOption = -1;

    void InitializeVariables() override { calls += "initialised "; }
    bool ShouldShowOption(const std::string&, int option) override { return option != hiddenOption; }
    void PerformCustomAction(const std::string& action) override { calls += action + " "; }
    // The hooks only take notes and don't pass the call on, so no animator has to know the names
    // used in the lines.
    void SetAnimTrigger(const std::string& trigger) override { calls += "anim:" + trigger + " "; }
    void OnSelfTalk(const std::string&) override { calls += "self "; }
    void OnOtherSubjectTalk(Ref<PersistentDialog> subject, const std::string&) override { calls += subject->GetCharacterName() + " "; }
    void UpdateAnimatorDirection(float x, float y) override { calls += "turned:" + Text::From(x) + "," + Text::From(y) + " "; }
};
REGISTER_COMPONENT(TestTalker)

const std::string Ferryman = "- {object: Ferryman, at: [0, -1], TestTalker: {useNoticeEffect: false}}\n";

Ref<TestTalker> Find(const std::string& name) { return Object::Find(name)->Get<TestTalker>(); }
// Reads straight from the save, to check what is stored there and not what the character holds.
std::string Remembered(const std::string& key) { return SaveManager::GetString("npc.Ferryman." + key); }
}

TEST_CASE("A character tells one thing after another, and remembers how far he has come") {
    Game game(TalkScene(Ferryman));
    Write(R"(
npc.Ferryman.dialogPoint.1.1 = Mind the step.
npc.Ferryman.dialogPoint.1.2 = There is no step.
npc.Ferryman.dialogPoint.1.4 = Nobody hears this.
npc.Ferryman.dialogPoint.2.1 = Still here?
npc.Ferryman.dialogPoint.2.continue = yes
npc.Ferryman.dialogPoint.3.1 = The river is, too.
)");
    game.RunFrames(2);
    CHECK(TakeCalls() == "initialised ");
    // The value he has before the first talk.
    CHECK(Remembered("dialogPoint") == "init");
    const Ref<TestTalker> ferryman = Find("Ferryman");
    CHECK(ferryman->HasDialog());

    Address();
    CHECK(Remembered("dialogPoint") == "1");
    // A talk counts as interrupted from its start until its last line has been read.
    CHECK(ferryman->WasLastDialogInterrupted());
    CHECK(Read(game) == Lines{"Ferryman: Mind the step.", "Ferryman: There is no step."});
    CHECK_FALSE(ferryman->WasLastDialogInterrupted());
    CHECK(ferryman->HasSaidDialogLine("1"));
    CHECK_FALSE(ferryman->IsInteracting());

    // Right after a talk he can't be addressed again; 0.6 seconds later he can.
    Address();
    CHECK(Read(game).empty());
    game.RunSeconds(0.6f);
    Address();
    CHECK(Read(game) == Lines{"Ferryman: Still here?", "Ferryman: The river is, too."});
    CHECK(Remembered("dialogPoint") == "3");
    // There is no point 4, so he has nothing more to say.
    CHECK_FALSE(ferryman->HasDialog());

    game.Stop();
    game.Start();
    game.RunFrames(2);
    // InitializeVariables is for a character with nothing saved yet. After the restart his point
    // is in the save, so it must not run again.
    CHECK(TakeCalls().find("initialised") == std::string::npos);
    CHECK(Remembered("dialogPoint") == "3");
}

TEST_CASE("What isn't true is left out") {
    Game game(TalkScene(Ferryman));
    // A line whose condition fails is skipped and the talk goes on behind it, whereas a missing
    // number would end the point. "Mountain 3" compares with a number: 2 isn't enough, 3 is.
    Write(R"(
npc.Ferryman.dialogPoint.1.noticeDialog = Over here! You don't know me!
npc.Ferryman.dialogPoint.1.noticeDialog.unless = MetFerryman
npc.Ferryman.dialogPoint.1.1 = I'm the ferryman.
npc.Ferryman.dialogPoint.1.1.unless = MetFerryman
npc.Ferryman.dialogPoint.1.2 = You again.
npc.Ferryman.dialogPoint.1.2.onlyIf = MetFerryman
npc.Ferryman.dialogPoint.1.3 = You've been all the way up.
npc.Ferryman.dialogPoint.1.3.onlyIf = Mountain 3
npc.Ferryman.dialogPoint.1.4 = Mind the step.
)");
    std::string called;
    Lines lines;
    SUBCASE("for a stranger") {
        called = "Over here! You don't know me!";
        lines = {"Ferryman: I'm the ferryman.", "Ferryman: Mind the step."};
    }
    SUBCASE("for somebody he knows") {
        SaveManager::SetInt("MetFerryman", 1);
        SaveManager::SetInt("Mountain", 2);
        // The call has the same condition as the first line, so somebody he knows isn't called
        // either.
        lines = {"Ferryman: You again.", "Ferryman: Mind the step."};
    }
    SUBCASE("for a wanderer") {
        SaveManager::SetInt("MetFerryman", 1);
        SaveManager::SetInt("Mountain", 3);
        lines = {"Ferryman: You again.", "Ferryman: You've been all the way up.", "Ferryman: Mind the step."};
    }
    // The saved values have to be set before this, because he calls while the second passes.
    game.RunSeconds(1);
    const Ref<TextBubble> call = Find("Ferryman")->noticeBubble;
    CHECK((call ? call->GetText() : "") == called);
    Address();
    CHECK(Read(game) == lines);
}

TEST_CASE("A talk broken off is heard again from the marked line, if it asks for that") {
    Game game(TalkScene(Ferryman));
    Write(R"(
npc.Ferryman.dialogPoint.1.1 = Listen.
npc.Ferryman.dialogPoint.1.2 = This matters.
npc.Ferryman.dialogPoint.1.2.save = yes
npc.Ferryman.dialogPoint.1.3 = All of it.
npc.Ferryman.dialogPoint.2.1 = Never mind.
)");
    Lines expected;
    SUBCASE("it asks") {
        Write("npc.Ferryman.dialogPoint.1.1.repeatIfInterrupted = True");
        expected = {"Ferryman: This matters.", "Ferryman: All of it."};
    }
    SUBCASE("it doesn't") {
        Write("npc.Ferryman.dialogPoint.1.1.repeatIfInterrupted = False");
        expected = {"Ferryman: Never mind."};
    }
    game.RunFrames(2);
    const Ref<TestTalker> ferryman = Find("Ferryman");
    ferryman->StartDialog();
    game.RunSeconds(1);
    DialogManager::Next();
    game.RunSeconds(0.2f);
    ferryman->CancelMyDialogs();
    game.RunSeconds(1);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    ferryman->StartDialog();
    CHECK(Read(game) == expected);

    // What else he says is whole.
    ferryman->SayDialog("1");
    // Saying a point by its key ignores the mark, so all three lines are heard.
    CHECK(Read(game).size() == 3);
}

TEST_CASE("Answers are remembered by their numbers, hidden ones included, and lead on at once") {
    Game game(TalkScene(Ferryman));
    Write(R"(
npc.Ferryman.dialogPoint.1.1 = A coin.
npc.Ferryman.dialogPoint.1.optionText = Well?
npc.Ferryman.dialogPoint.1.option1 = I have none.
npc.Ferryman.dialogPoint.1.option2 = Here.
npc.Ferryman.dialogPoint.1.option2.price = 5
npc.Ferryman.dialogPoint.1.option3 = Later.
npc.Ferryman.dialogPoint.1.option3.price = a song
npc.Ferryman.dialogPoint.2.1 = Then sit.
npc.Ferryman.dialogPoint.2.1.response = Aye.
)");
    game.RunFrames(2);
    const Ref<TestTalker> ferryman = Find("Ferryman");
    ferryman->hiddenOption = 0;
    game.TakeLog();
    ferryman->StartDialog();
    // "a song" can't be read as a price. The option is still offered, with a cost of -1.
    CHECK(game.TakeLog() == "Error: The price of npc.Ferryman.dialogPoint.1.option3 is no whole number.\n");
    CHECK(Read(game) == Lines{"Ferryman: A coin.", "Ferryman: Well?"});
    const auto question = std::dynamic_pointer_cast<OptionBubbleItem>(DialogManager::currentItem);
    REQUIRE(question);
    REQUIRE(question->options.size() == 2);
    // "Here." is now the first one shown but keeps its number 1, so a saved answer means the same
    // whether or not others are hidden.
    CHECK(question->options[0].choiceID == 1);
    CHECK(question->options[0].cost == 5);
    CHECK(question->options[1].cost == -1);
    Answer(1);
    CHECK(ferryman->GetCharacterOptionResult("1") == 1);
    // Point 2 follows the answer without another StartDialog.
    CHECK(Read(game) == Lines{"Ferryman: Then sit."});
    // The response of a line is a question with a single answer, number 0.
    Answer(0);
    CHECK(Read(game).empty());
    CHECK_FALSE(ferryman->WasLastDialogInterrupted());

    // Whoever walks away from the same question hasn't answered it again.
    ferryman->SayDialog("1");
    Read(game);
    ferryman->CancelMyDialogs();
    game.TakeLog();
    // Asking again clears the earlier answer of 1, so breaking off doesn't leave the old one
    // standing.
    CHECK(ferryman->GetCharacterOptionResult("1") == -1);
}

TEST_CASE("Lines go to whom they name") {
    Game game(TalkScene(Ferryman + R"(
- {object: Goat, TestTalker: {useNoticeEffect: false}}
- {object: Away, active: false, TestTalker: {}}
)"));
    Write(R"(
npc.Ferryman.dialogPoint.1.1 = Say something.
npc.Ferryman.dialogPoint.1.2 = Meh.
npc.Ferryman.dialogPoint.1.2.switchSubject = Goat
npc.Ferryman.dialogPoint.1.3 = Meh?
npc.Ferryman.dialogPoint.1.3.customAction = chew
npc.Ferryman.dialogPoint.1.4 = It means me.
npc.Ferryman.dialogPoint.1.4.subject = Ferryman
npc.Ferryman.dialogPoint.1.5 = Meh.
npc.Ferryman.dialogPoint.1.6 = The goat is done.
npc.Ferryman.dialogPoint.1.6.clearSubject = yes
npc.Ferryman.dialogPoint.1.6.descriptionText = yes
npc.Ferryman.dialogPoint.1.7 = I am not with you.
npc.Ferryman.dialogPoint.1.7.partner = StudentFox
npc.Ferryman.dialogPoint.1.7.customAction = never
npc.Ferryman.dialogPoint.1.8 = Who is she?
npc.Ferryman.dialogPoint.1.8.subject = Nobody
)");
    game.RunFrames(2);
    const Ref<TestTalker> ferryman = Find("Ferryman");
    ferryman->AddOtherSubject(Find("Goat"));
    TakeCalls();
    ferryman->SayDialog("1");
    CHECK(TakeCalls() == "self Goat self Goat self self Goat self self ");
    const Lines lines = Read(game);
    CHECK(TakeCalls() == "chew ");
    // Eight lines are written, and the one for the partner is dropped.
    REQUIRE(lines.size() == 7);
    CHECK(Lines(lines.begin(), lines.begin() + 5) == Lines{"Ferryman: Say something.", "Goat: Meh.", "Goat: Meh?", "Ferryman: It means me.", "Goat: Meh."});
    // A description isn't spoken by the ferryman, so only the end of the entry is compared.
    CHECK(lines[5].ends_with("The goat is done."));
    // An unknown name falls back to the one whose talk it is.
    CHECK(lines[6] == "Ferryman: Who is she?");
}

TEST_CASE("What a line does happens in its order, and only when the line is reached") {
    Game game(TalkScene(R"(
- object: Ferryman
  SpriteRenderer: {}
  Animator: {plan: animation/hero.animator}
  TestTalker: {useNoticeEffect: false, prop: /Oar}
  children:
  - {object: Sprite, tag: MainSprite, SpriteRenderer: {}}
  - {object: PropContainer, at: [1, 0]}
- {object: Oar, at: [9, 9], NPCProp: {}}
)"));
    // The order of the keys in the text doesn't decide when they act: face and dropProp are
    // written before pause but happen after it.
    Write(R"(
npc.Ferryman.dialogPoint.1.1 = First.
npc.Ferryman.dialogPoint.1.2 = Second.
npc.Ferryman.dialogPoint.1.2.face = Left
npc.Ferryman.dialogPoint.1.2.dropProp = yes
npc.Ferryman.dialogPoint.1.2.pause = 0.5
npc.Ferryman.dialogPoint.1.2.customAction = push off
npc.Ferryman.dialogPoint.1.2.anim = row
npc.Ferryman.dialogPoint.1.2.speed = 3
npc.Ferryman.dialogPoint.1.2.canInteract = false
npc.Ferryman.dialogPoint.1.3 = Third.
npc.Ferryman.dialogPoint.1.3.resetSpeed = yes
)");
    game.RunFrames(2);
    const Ref<TestTalker> ferryman = Find("Ferryman");
    const Ref<NPCProp> oar = ferryman->prop;
    // The oar lay at (9, 9) and was put into his container when he started.
    CHECK(oar->object->Parent()->GetName() == "PropContainer");
    TakeCalls();
    ferryman->SayDialog("1");
    // Throws away what setting up the talk has noted, so that only the actions are compared below.
    TakeCalls();
    game.RunSeconds(1);
    // The first line is up, and nothing of the second may have happened yet.
    CHECK(TakeCalls().empty());
    DialogManager::Next();
    // The trigger, the action, the speed and the ban on interaction come at once. The prop is
    // still held, because the pause of 0.5 seconds comes before it is dropped.
    CHECK(TakeCalls() == "anim:row push off ");
    CHECK(ferryman->prop);
    CHECK(ferryman->moveSpeed == 3);
    CHECK_FALSE(ferryman->canInteract);
    game.RunSeconds(0.6f);
    // Left is (-1, 0).
    CHECK(TakeCalls() == "turned:-1,0 ");
    CHECK_FALSE(ferryman->prop);
    // It stays where the container held it and doesn't go back to (9, 9).
    CHECK(oar->Position() == Vector3(1, 0));
    CHECK(Read(game).size() == 2);
    // The third line brings back the speed he had before the second one set it to 3.
    CHECK(ferryman->moveSpeed == 1);
}

TEST_CASE("What lines take from the player comes back when the talk is over, however it ends") {
    Game game(TalkScene(Ferryman));
    // Only the music has a line that undoes it. Movement and darkness have to be given back by the
    // end of the talk itself.
    Write(R"(
npc.Ferryman.dialogPoint.1.1 = Hold still.
npc.Ferryman.dialogPoint.1.1.disableMovement = yes
npc.Ferryman.dialogPoint.1.1.screenDarken = yes
npc.Ferryman.dialogPoint.1.1.muteMusic = yes
npc.Ferryman.dialogPoint.1.2 = Stiller.
npc.Ferryman.dialogPoint.1.2.unmuteMusic = yes
)");
    game.RunFrames(2);
    const Ref<TestTalker> ferryman = Find("Ferryman");
    const Ref<SpriteRenderer> hero = ScenePlayer::playerControl->GetRenderer();
    const std::string layer = hero->sortingLayer.GetName();
    // 0 is the usual level here, and anything below it is muted.
    const auto music = [] {
        float volume = 0;
        CHECK(AudioManager::GetAudioMixer()->GetParameter("music", volume));
        return volume;
    };
    ferryman->SayDialog("1");
    game.RunSeconds(0.5f);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    CHECK(hero->sortingLayer.GetName() == "AboveTextBoxes");
    CHECK(music() < 0);

    // Only this run reaches the line that brings the music back. The others end in the first line,
    // so the ending has to do that too.
    SUBCASE("said to the end") { CHECK(Read(game).size() == 2); }
    SUBCASE("broken off") { ferryman->CancelMyDialogs(); }
    SUBCASE("broken off by somebody else") { DialogManager::CancelAllDialog(); }
    SUBCASE("he goes") { ferryman->object->SetActive(false); }
    // Nothing can be left for him to do in a later frame, because he no longer exists.
    SUBCASE("he is gone for good") { ferryman->object->Destroy(); }
    game.RunSeconds(2);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(hero->sortingLayer.GetName() == layer);
    CHECK(music() == 0);
}

TEST_CASE("What a scene has taken stays taken when a talk ends") {
    Game game(TalkScene(Ferryman));
    Write("npc.Ferryman.dialogPoint.1.1 = Hm.");
    game.RunFrames(2);
    // Control was off before the talk and no line touches it. A talk that switched it on at its
    // end, without having taken it, would break the scene.
    ScenePlayer::EnablePlayerControl(false);
    Find("Ferryman")->SayDialog("1");
    CHECK(Read(game).size() == 1);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("Who has nothing to say doesn't take another's talk for his own") {
    Game game(TalkScene(Ferryman + "- {object: Mute, TestTalker: {}}\n"));
    Write("npc.Ferryman.dialogPoint.1.1 = Hm.");
    game.RunFrames(2);
    // He has no lines, so this starts nothing, and he must not regard the next talk in the queue
    // as his.
    Find("Mute")->StartDialog();
    game.RunFrames(2);
    Find("Ferryman")->StartDialog();
    game.RunFrames(2);
    // Would silence the ferryman if Mute still thought that a talk of his was running.
    Find("Mute")->CancelMyDialogs();
    CHECK(Read(game).size() == 1);
}

TEST_CASE("Who goes on after the dialog was over doesn't hold the next one's talk for his own") {
    Game game(TalkScene(Ferryman + "- {object: Goat, TestTalker: {}}\n"));
    Write("npc.Ferryman.dialogPoint.1.1 = Hm.\nnpc.Goat.dialogPoint.1.1 = Meh.");
    game.RunFrames(2);
    // Begins the goat's talk from the step that normally follows a finished one, without
    // StartDialog.
    Find("Goat")->PerformNextDialog();
    CHECK(Read(game) == Lines{"Goat: Meh."});
    Find("Ferryman")->StartDialog();
    game.RunFrames(2);
    // Her talk has been read to its end, so her cancelling must not reach the ferryman's.
    Find("Goat")->CancelMyDialogs();
    CHECK(Read(game) == Lines{"Ferryman: Hm."});
}

TEST_CASE("Lines beside the dialog stay as long as it takes to read them") {
    Game game(TalkScene(Ferryman));
    Write(R"(
npc.Ferryman.dialogPoint.short = Ahoy.
npc.Ferryman.dialogPoint.long = It was forty-five letters long, and no more..
npc.Ferryman.dialogPoint.own = Ahoy.
npc.Ferryman.dialogPoint.own.duration = 0.5
npc.Ferryman.dialogPoint.song.1 = One.
npc.Ferryman.dialogPoint.song.1.duration = 1
npc.Ferryman.dialogPoint.song.2 = Two.
)");
    game.RunFrames(2);
    const Ref<TestTalker> ferryman = Find("Ferryman");
    // A tenth of a second for each letter, but at least 2 seconds: "Ahoy." would come to 0.5 and
    // is raised to 2, while 45 letters give 4.5.
    CHECK(ferryman->GetAsynchTextDuration("short") == 2);
    CHECK(ferryman->GetAsynchTextDuration("long") == doctest::Approx(4.5));
    // A duration written beside the line goes before the calculated one, even below the 2 seconds.
    // The number passed in the next call does the same.
    CHECK(ferryman->SayDialogAsynch("own")->asynchDuration == 0.5f);
    CHECK(ferryman->ForceSayDialogAsynch("short", 7)->asynchDuration == 7);

    ferryman->SayDialogAsynchSequence("song");
    CHECK(ferryman->currentAsynchBubble->GetText() == "One.");
    // "One." lasts 1 second, so it is still up after 0.9 and has given way to "Two." after 1.1.
    game.RunSeconds(0.9f);
    CHECK(ferryman->currentAsynchBubble->GetText() == "One.");
    game.RunSeconds(0.2f);
    CHECK(ferryman->currentAsynchBubble->GetText() == "Two.");
    ferryman->StopAsynchDialogs();
    game.RunSeconds(1);
    CHECK_FALSE(ferryman->currentAsynchBubble);

    ferryman->SayDialogAsynchSequence("song");
    // Stops before any frame has run. The wait is longer than the first line lasts, so a sequence
    // still alive would show "Two." by then.
    ferryman->StopAsynchDialogs();
    game.RunSeconds(1.5f);
    CHECK_FALSE(ferryman->currentAsynchBubble);
    CHECK_FALSE(DialogManager::IsDialogQueued());

    // Who is spoken to stops calling out, and so doesn't cut himself short.
    ferryman->SayDialogAsynchSequence("song");
    ferryman->SayDialog("song");
    // The sequence would have moved on to its second line after 1 second. Had it survived, that
    // line would have ended the talk checked here.
    game.RunSeconds(1.5f);
    CHECK(ferryman->IsMyDialogRunning());
}

TEST_CASE("Someone to look at only has a name") {
    // The object is called Cloud, but the keys are built from subjectName, space included.
    Game game(TalkScene("- {object: Cloud, NPCLookTarget: {subjectName: Old Cloud}}\n"));
    const Ref<NPCLookTarget> cloud = Object::FindAny<NPCLookTarget>();
    CHECK(cloud->GetCharacterKeyPrefix() == "npc.Old Cloud.");
    CHECK_FALSE(cloud->canInteract);
    CHECK(cloud->noticeRange == 0);
}
