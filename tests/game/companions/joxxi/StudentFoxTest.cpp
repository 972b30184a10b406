/*
 * Builds small scenes from text, lets simulated time run and then reads the state of a StudentFox:
 * following, panic, worry, greetings, warps, jump remarks, choice of dialog and the lesson's
 * button lines. The tests up to the lesson share one scene, in which she is a partner from the
 * start. The last test has a scene of its own, with sounds and no party. Time matters throughout,
 * since states change while frames run and not at the moment a test moves somebody.
 */
#include "game/companions/joxxi/StudentFox.h"

#include "../../characters/People.h"
#include "engine/animation/Animator.h"
#include "engine/audio/Mixer.h"
#include "engine/core/Instantiate.h"
#include "engine/data/Template.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFoxDodgeRollComboScene.h"
#include "game/companions/joxxi/StudentFoxMusicSupriseScene.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/world/looks/SwapSprites.h"

namespace {

// The party entry and the placed object use the same template. The object has to be named Joxxi,
// because the lookups below go by that name.
const std::string WithJoxxi = TalkScene(R"(
- {object: Party, PartnerManager: {partners: [{partnerKey: StudentFox, partnerPrefab: people/joxxi-companion.template}]}}
- {object: Joxxi, use: people/joxxi-companion.template, at: [-2, 1]}
)");

// Gives the sprite name at the moment of the call, so frames must have run after a change before
// it tells anything new.
std::string Shown() { return Find<StudentFox>("Joxxi").GetMainSpriteRenderer()->sprite->GetName(); }
}

TEST_CASE("Joxxi follows, panics while enemies are near and worries for a while afterwards") {
    Game game(WithJoxxi);
    game.RunSeconds(0.5f);
    StudentFox& joxxi = Find<StudentFox>("Joxxi");
    REQUIRE(PartnerManager::IsCurrentPartner("StudentFox"));

    // After 0.3 seconds she must still be on her way over the nine units, walking or running. Six
    // seconds later she must stand idle within four units of him.
    MovePlayer({9, 0});
    game.RunSeconds(0.3f);
    CHECK(Shown().find("_") != std::string::npos);
    CHECK((joxxi.followState == StudentFox::FollowState::Walk || joxxi.followState == StudentFox::FollowState::Run));
    game.RunSeconds(6);
    CHECK(joxxi.followState == StudentFox::FollowState::Idle);
    CHECK(Distance(joxxi.Position(), ScenePlayer::player->Position()) < 4);
    CHECK_FALSE(joxxi.isPanicking);

    // The slime appears six units to her right, and 0.4 seconds must be enough for her to notice
    // it.
    const Ref<Object> slime = Instantiate(Template::Load("enemies/slime.template"), joxxi.Position() + Vector3(6, 0, 0));
    game.RunSeconds(0.4f);
    CHECK(joxxi.isPanicking);
    CHECK(Shown().find("_Panic_") != std::string::npos);
    // Panic has to end soon after the enemy is gone, but it turns into worry first. Ten seconds
    // later the worry must be over too, and the sprite state that went with it must be emptied.
    slime->Destroy();
    game.RunSeconds(0.4f);
    CHECK_FALSE(joxxi.isPanicking);
    CHECK(joxxi.isWorrying);
    CHECK(Shown().find("_Worry_") != std::string::npos);
    game.RunSeconds(10);
    CHECK_FALSE(joxxi.isWorrying);
    CHECK(joxxi.currentFollowSpriteState.empty());
}

TEST_CASE("Joxxi greets who meets her, not who has brought her along") {
    Game game(WithJoxxi);
    Write("npc.StudentFox.noticeDialog.1 = Hello");
    StudentFox& joxxi = Find<StudentFox>("Joxxi");
    SUBCASE("on the way") {}
    // Set before time runs, so that the bubble can appear within the 1.5 seconds. The other case
    // leaves the flag as the scene made it, and one comparison serves both.
    SUBCASE("waiting for him") { joxxi.isPartner = false; }
    game.RunSeconds(1.5f);
    CHECK(static_cast<bool>(joxxi.noticeBubble) == !joxxi.isPartner);
}

TEST_CASE("A warp isn't a run") {
    Game game(WithJoxxi);
    game.RunSeconds(1);
    StudentFox& joxxi = Find<StudentFox>("Joxxi");
    const Vector3 before = joxxi.Position();
    MovePlayer({50, 0});
    joxxi.SetPosition(Vector3(50, 1, 0));
    // Takes the place she stood at before the warp, which is why it is stored before she is moved.
    // One frame later the jump of some fifty units must not be taken for speed.
    joxxi.OnFollowerPostWarp(before);
    game.RunFrames(1);
    CHECK(joxxi.followState != StudentFox::FollowState::Run);
    CHECK_FALSE(joxxi.isPanicking);
}

TEST_CASE("Joxxi comments on the player's jumps four times, and jumps after him once she is used to heights") {
    Game game(WithJoxxi);
    game.RunSeconds(0.2f);
    StudentFox& joxxi = Find<StudentFox>("Joxxi");
    for (int i = 1; i <= 5; ++i) {
        joxxi.OnPlayerJumpDown(false);
        // The saved index follows the calls from 1 to 4 and stays there: the fifth call still
        // finds 4.
        CHECK(SaveManager::GetInt("StudentFoxPlayerJumpDialogIndex") == std::min(i, 4));
    }
    CHECK_FALSE(joxxi.ShouldJumpAfterPlayer());
    SaveManager::SetInt("JoxxiShowMachine1", 7);
    CHECK(joxxi.ShouldJumpAfterPlayer());
    // The override wins over the saved progress that has just allowed the jump.
    joxxi.OverrideShouldJumpWithPlayer(false);
    CHECK_FALSE(joxxi.ShouldJumpAfterPlayer());
}

TEST_CASE("What Joxxi says depends on what has become of her and of the world") {
    Game game(WithJoxxi);
    // The sets of variants differ on purpose of the checks: hello has no plain mayor line, so a
    // mayor before the end of the game falls back to hello, while tea has no plain postgame line,
    // so with both flags the choice must still reach tea_mayor.
    Write(R"(
npc.StudentFox.dialogPoint.hello.1 = Hello.
npc.StudentFox.dialogPoint.hello_postgame.1 = Mended!
npc.StudentFox.dialogPoint.hello_postgame_mayor.1 = Mended, says the mayor!
npc.StudentFox.dialogPoint.tea.1 = Tea?
npc.StudentFox.dialogPoint.tea_mayor.1 = Official tea?
)");
    game.RunFrames(3);
    StudentFox& joxxi = Find<StudentFox>("Joxxi");
    // Sets both flags anew before speaking, so no call depends on the one before it.
    const auto says = [&](const char* point, bool isPostgame, bool isMayor) {
        joxxi.isPostgame = isPostgame;
        joxxi.isMayor = isMayor;
        joxxi.SayDialog(point);
        return Heard(game);
    };
    CHECK(says("hello", false, true) == "Joxxi: Hello.");
    CHECK(says("hello", true, false) == "Joxxi: Mended!");
    CHECK(says("hello", true, true) == "Joxxi: Mended, says the mayor!");
    CHECK(says("tea", true, true) == "Joxxi: Official tea?");
}

TEST_CASE("Joxxi reads out the button that one rolls with, whatever it is called") {
    Game game(WithJoxxi);
    game.RunFrames(3);
    const Ref<StudentFoxDodgeRollComboScene> lesson = Object::Find("Joxxi")->Add<StudentFoxDodgeRollComboScene>();
    // The keys form a chain: this one leads to its Controller line, then to the Button line for
    // the key in use, then to End, after which an empty key stops the talk.
    const std::string talk = "LibraryBookIntermediateCombatRiviz";
    // Spaces around a name and the words LEFT and RIGHT drop out, and the rest is matched to a
    // line. A capital Z has its own line, but a small z gets the generic one, as an unset button
    // does.
    const std::pair<const char*, const char*> buttons[] = {{"space", "Space"},
                                                           {" Shift ", "Shift"},
                                                           {"LEFT SHIFT", "Shift"},
                                                           {"Z", "Z"},
                                                           {"z", "Generic"},
                                                           {"CROSS", "Cross"},
                                                           {"R", "R"},
                                                           {"LEFT SHOULDER", "Shoulder"},
                                                           {"RIGHT TRIGGER", "Trigger"},
                                                           {"[UNSET]", "Generic"}};
    for (const auto& button : buttons) {
        const std::string key = button.first, answer = button.second;
        CAPTURE(key);
        lesson->rollbuttonKey = key;
        CHECK(lesson->GetNextDialogKey(talk, true) == talk + "Controller");
        CHECK(lesson->GetNextDialogKey(talk + "Controller", true) == talk + "Button" + answer);
        const bool isKnown = answer != "Generic";
        // The generic line closes the talk itself, so nothing follows it, while a known button
        // goes on to End.
        CHECK(lesson->GetNextDialogKey(talk + "Button" + answer, true) == (isKnown ? talk + "End" : ""));
        CHECK(lesson->GetNextDialogKey(talk + "End", true).empty());
    }
    // With touch the talk branches off at its first key and skips the Controller line.
    lesson->rollbuttonKey = "[TOUCH]";
    CHECK(lesson->GetNextDialogKey(talk, true) == talk + "Touch");
}

TEST_CASE("The music comes back when Joxxi's surprise is broken off") {
    Game game(TalkScene("- {use: stage/sounds.template}\n- {object: Joxxi, use: people/joxxi.template, at: [2, 0], StudentFoxMusicSupriseScene: {}}\n"));
    game.RunSeconds(0.2f);
    const auto music = [] {
        float volume = 0;
        AudioManager::GetAudioMixer()->GetParameter("music", volume);
        return volume;
    };
    // Measured before the surprise starts, so the end can be compared with the exact starting
    // volume instead of a fixed number.
    const float usual = music();
    const Ref<StudentFoxMusicSupriseScene> scene = Object::FindAny<StudentFoxMusicSupriseScene>();
    scene->PerformCustomAction("surpriseDuringMusic");
    game.RunSeconds(1);
    CHECK(music() < -60);
    // Nothing else tells the scene to stop, so switching its object off must be enough to bring
    // the volume back within 2.5 seconds.
    scene->object->SetActive(false);
    game.RunSeconds(2.5f);
    CHECK(music() == usual);
}
