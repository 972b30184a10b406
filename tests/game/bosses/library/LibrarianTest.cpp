/*
 * Plays the talks with the librarian in a small scene, hearing what is said and choosing answers
 * by their index. She and the eye are two components of one object: the end of the talk switches
 * her off and the fight on, and the eye's death hands back to her. The story flags are set before
 * time runs, since she speaks by herself about three seconds after he has entered.
 */
#include "../../characters/People.h"
#include "engine/animation/Animator.h"
#include "game/bosses/library/LibrarianBossNPC.h"
#include "game/bosses/library/LibraryBoss.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"

namespace {

const std::string BELOW = "- {use: bosses/eye/reading-room.template, at: [0, 1.5]}";

LibrarianBossNPC& Her() { return Find<LibrarianBossNPC>("LibrarianBelow"); }

/// All she says up to the next question, or to the fight.
std::string Listen(Game& game) {
    std::string heard;
    // The half seconds bridge the pauses between two pieces of talk. It stops once there are
    // answers to choose from; where no question follows, all twelve rounds run, so at least six
    // seconds pass in the game.
    for (int i = 0; i < 12 && Answers().empty(); ++i) {
        heard += Heard(game);
        game.RunSeconds(0.5f);
    }
    return heard;
}
}

TEST_CASE("The librarian speaks first, asks twice, and becomes something else") {
    Game game(TalkScene(BELOW));
    Story::enteredLibrary = true;
    game.RunSeconds(2.5f);
    // Silent at 2.5 seconds and talking by 3.5: the other tests wait 3.5 for the same reason.
    CHECK_FALSE(DialogManager::IsDialogQueued());
    game.RunSeconds(1);
    CHECK(Listen(game).find("You jumped") != std::string::npos);
    Answer(1);
    CHECK(Listen(game).find("The police still have my dictionary") != std::string::npos);
    Answer(0);
    CHECK(Listen(game).find("Roughly") != std::string::npos);
    LibraryBoss& eye = *Her().Get<LibraryBoss>();
    CHECK(eye.aggro);
    CHECK(eye.fightEnabled);
    CHECK_FALSE(Her().IsEnabled());
    // The count already stands at 2 when the first fight begins. That is why 5 stands for four
    // fights further below.
    CHECK(Her().GetCharacterInt("FightAttempt") == 2);

    // The eye is beaten: she has the player in her hand, and lets go.
    eye.Kill();
    // The controls are gone as soon as the eye is dead, and come back only after she has spoken
    // and set him down at the release point.
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    CHECK(Listen(game).find("still holding you") != std::string::npos);
    game.RunSeconds(1);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(Distance(ScenePlayer::player->Position(), Her().playerReleasePoint->Position()) < 0.5f);
    CHECK(Story::defeatedLibrarian);

    Her().StartDialog();
    Read(game);
    CHECK(Answers().size() == 5);
}

TEST_CASE("The librarian doesn't speak to who has left her room, but when he comes back") {
    Game game(TalkScene(BELOW));
    Story::enteredLibrary = true;
    const Vector3 start = ScenePlayer::player->Position();
    game.RunSeconds(1);
    // He leaves after one second, before she would have spoken, and the five seconds that follow
    // are more than she needs. Her wait must begin anew once he is back.
    ScenePlayer::player->SetPosition(start - Vector3(0, 20));
    game.RunSeconds(5);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    ScenePlayer::player->SetPosition(start);
    game.RunSeconds(3.5f);
    CHECK(Listen(game).find("You jumped") != std::string::npos);
}

TEST_CASE("The librarian begins again when somebody comes back who has walked out on her") {
    Game game(TalkScene(BELOW));
    Story::enteredLibrary = true;
    const Vector3 start = ScenePlayer::player->Position();
    const auto walkOutAndIn = [&] {
        // He can only walk out on a talk that is running; otherwise the check after it would prove
        // nothing.
        REQUIRE(DialogManager::IsDialogRunning());
        ScenePlayer::player->SetPosition(start - Vector3(0, 20));
        game.RunSeconds(1);
        CHECK_FALSE(DialogManager::IsDialogRunning());
        ScenePlayer::player->SetPosition(start);
        game.RunSeconds(3.5f);
    };
    game.RunSeconds(3.5f);
    // The whole test runs once for each subcase. This one adds nothing, so he leaves during her
    // first words.
    SUBCASE("before her question") {}
    SUBCASE("when she had announced the fight") {
        Listen(game);
        Answer(0);
        Listen(game);
        Answer(0);
        game.RunSeconds(0.5f);
        // The action is called directly, so the fight is announced for the end of the talk. He
        // walks out before that end, and the announcement must not outlive the talk.
        Her().PerformCustomAction("startBossFightOnDialogEnd");
    }
    walkOutAndIn();
    CHECK(Listen(game).find("You jumped") != std::string::npos);
    // Two answers mean that she is back at her first question.
    CHECK(Answers().size() == 2);
    CHECK_FALSE(Her().Get<LibraryBoss>()->fightEnabled);
}

TEST_CASE("The librarian comes out of the wall that the eye closed over") {
    Game game(TalkScene(BELOW));
    game.RunSeconds(0.2f);
    // Both at the upper end of the room.
    const Vector3 wall(0.5f, 1.5f + 10.4f, 0);
    // The wall is at a height of 1.5 + 10.4 = 11.9, and he stands at 10.2, right below her. At the
    // end she must be below 9.9.
    Her().SetPosition(wall);
    ScenePlayer::player->SetPosition(wall - Vector3(0, 1.7f, 0));
    game.RunFrames(3);
    LibraryBoss& eye = *Her().Get<LibraryBoss>();
    // Set by hand, because no talk has led to a fight here, and she is to come out through the
    // talk that ends one.
    eye.endFightWithDialog = true;
    eye.Kill();
    game.RunSeconds(3);
    CHECK(Her().Position().y < wall.y - 2);
}

TEST_CASE("After four fights the librarian gives up, and nobody has beaten her") {
    Game game(TalkScene(BELOW));
    Story::enteredLibrary = true;
    // The count is set in the save here and on her own field below, so that both agree whichever
    // is read.
    PersistentDialog::SetOtherCharacterInt("Librarian", "FightAttempt", 5);
    game.RunSeconds(0.2f);
    Her().fightAttempt = 5;
    Her().OnInteract();
    CHECK(Listen(game).find("won't be shelved") != std::string::npos);
    CHECK(Her().IsBossFightOver());
    // The fight is over without a victory: the story must not call her defeated, though other
    // things go on as after one.
    CHECK_FALSE(Story::defeatedLibrarian);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::GorgaxPacifist));
    CHECK(Story::joxxiMachine == JoxxiMachine::Announced);
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("In what is left of the world Joxxi comes after him, over the balcony") {
    Game game(TalkScene(BELOW + "\n- {use: people/joxxi.template, at: [0, -20]}"
                                "\n- {object: Friends, PartnerManager: {partners: [{partnerKey: StudentFox, partnerPrefab: people/joxxi.template}]}}"));
    Story::enteredLibrary = true;
    Story::worldShattered = true;
    const Ref<StudentFox> joxxi = Object::FindAny<StudentFox>();
    // Joxxi already stands in the scene, so her own object is handed over as the partner.
    PartnerManager::AddPartner("StudentFox", joxxi->object);
    CHECK_FALSE(joxxi->ShouldJumpAfterPlayer());
    // She has stood up there since he jumped.
    joxxi->EnableNpcAgency(false, &*joxxi);
    game.RunSeconds(3.5f);
    const std::string heard = Listen(game);
    CHECK(heard.find("left out the floor") != std::string::npos);
    CHECK(heard.find("You jumped") != std::string::npos);
    // She began 20 units below the middle of the scene, so only the jump can have brought her to
    // the landing point.
    CHECK(Distance(joxxi->Position(), Her().studentFoxLandPoint->Position()) < 0.5f);
    CHECK(joxxi->GetNpcAnimator()->GetBool("landLong"));
    CHECK(joxxi->ShouldJumpAfterPlayer());
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::JoxxiLibraryJumpDown));
    // In the fight she is on her feet again.
    Answer(1);
    Listen(game);
    Answer(0);
    Listen(game);
    CHECK(joxxi->isAgencyEnabled);
}
