/*
 * Plays the sword head's story from the golem show on the cliffs to his last golem in the wheat
 * field. Enter brings the player to the stage, Hear reads what is said, and scenes are loaded
 * again in between to see what has been kept. The town tests skip the fight by setting Story
 * values, and swordHeadTown then carries him from one scene to the next. Objects are looked up
 * again after a load, since it builds the scene anew.
 */
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/story/country/SwordHeadNPC.h"

#include "../../characters/People.h"
#include "engine/audio/AudioClip.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/core/entities/Hittable.h"
#include "game/core/sound/AudioManager.h"
#include "game/dialog/TextBubble.h"
#include "game/enemies/creatures/RollerGolem.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"
#include "game/story/country/SwordHeadPostRollerGolemScene.h"
#include "game/story/country/SwordHeadRollerGolemScene.h"

namespace {

// Found anew at each call; a reference kept over Scenes::Load would belong to the scene that was
// left.
SwordHeadNPC& SwordHead() { return Find<SwordHeadNPC>("SwordHead"); }

/// The player comes up to the stage and sees the show to its end.
void Enter(Game& game) {
    // Loading first makes this work for a return visit too. The half second lets the scene start
    // before the player is put in front of the stage.
    Scenes::Load("RelicCliffs");
    game.RunSeconds(0.5f);
    MovePlayer(SwordHead().Position() + Vector3(-6, -5));
    game.RunSeconds(0.5f);
}

std::string Hear(Game& game) {
    std::string heard;
    // Two rounds are run even with nothing queued, so that talk which starts within the next half
    // second isn't missed. Thirty rounds bound the loop if the talk doesn't end.
    for (int i = 0; i < 30 && (DialogManager::IsDialogQueued() || i < 2); ++i) {
        heard += Heard(game);
        game.RunSeconds(0.5f);
    }
    return heard;
}
}

TEST_CASE("The sword head shows his golem twice, then it starts at once, and he gives a star to whoever beats it") {
    Game game(GameScene());
    Enter(game);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    CHECK(Hear(game).find("The Roller!") != std::string::npos);
    game.RunSeconds(0.5f);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(Find<RollerGolem>("RollerGolem").aggro);
    CHECK_FALSE(SwordHead().canInteract);
    CHECK(SwordHead().GetCharacterInt("RollerGolemAttempt") == 1);

    // The show just seen has left the count at 1. With 2 in its place Enter has to find no show:
    // control and camera stay with the player, and the golem can be hit at once.
    SwordHead().SetCharacterInt("RollerGolemAttempt", 2);
    Enter(game);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK_FALSE(SceneCamera::CameraTargetNotPlayer());
    CHECK(Find<RollerGolem>("RollerGolem").hittable);
    // He greets an old guest at once, who can't see him yet from the edge of the stage.
    REQUIRE(SwordHead().noticeBubble);
    CHECK(SwordHead().noticeBubble->GetText() == "Back for the second half?");
    // This is sqrt(36 + 100), about 11.7 units from him, so he is out of view while his bubble is
    // still shown. It matters for the end as well: a distance under 3 after the thanks means that
    // the player was brought over.
    MovePlayer(SwordHead().Position() + Vector3(-6, -10));
    game.RunSeconds(0.5f);
    CHECK_FALSE(SceneCamera::IsPointInCamera(SwordHead().Position()));
    CHECK(SceneCamera::IsPointInCamera(SwordHead().noticeBubble->Position()));

    // Both have to be there before the kill, since the thanks that follow it take up "the ones
    // outside" and "A light?".
    SaveManager::SetInt("SwordGolemsKilled", 3);
    Story::rivizTalkedAboutDark = true;
    Find<RollerGolem>("RollerGolem").Kill();
    game.RunSeconds(3.5f);
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    const std::string thanks = Hear(game);
    CHECK(thanks.find("the ones outside") != std::string::npos);
    CHECK(thanks.find("A light?") != std::string::npos);
    // More talk can come after a pause longer than Hear waits for, so it is called a second time
    // before the rewards are checked.
    game.RunSeconds(6);
    Hear(game);
    CHECK(Story::defeatedRollerBoss);
    CHECK(InventoryManager::GetLanternLevel() == 3);
    // He won far from the pipe, and was there to catch it all the same.
    CHECK(Distance(ScenePlayer::player->Position(), SwordHead().Position()) < 3);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::GetBestLantern));
    game.RunSeconds(2);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(SwordHead().canInteract);
    CHECK(AudioManager::me->currentMusic == AudioClip::Load("music/relics"));

    // From now on he answers questions, two of them once. On each visit he says first what he is waiting for.
    Scenes::Load("RelicCliffs");
    game.RunSeconds(0.5f);
    CHECK_FALSE(Object::Find("RollerGolem"));
    SwordHead().OnInteract();
    CHECK(Hear(game).find("second half") != std::string::npos);
    // The first answer is taken each time. Two of the questions vanish once asked, so the list
    // goes 3, 2, 1, and the last one is the question that stays.
    for (const size_t left : {3u, 2u, 1u}) {
        SwordHead().OnInteract();
        Read(game);
        CHECK(Answers().size() == left);
        Answer(Answers()[0]);
        Hear(game);
    }
}

TEST_CASE("Whoever leaves before the sword head has thanked him doesn't fight the golem again") {
    Game game(GameScene());
    Enter(game);
    Hear(game);
    Find<RollerGolem>("RollerGolem").Kill();
    // In the test above the thanks are under way 3.5 seconds after the kill; leaving after 4
    // without Hear breaks them off.
    game.RunSeconds(4);
    Scenes::Load("RelicCliffs");
    game.RunSeconds(2);
    for (const char* gone : {"RollerGolem", "Curtain", "Rope"}) CHECK_FALSE(Object::Find(gone));
    CHECK(ScenePlayer::PlayerControlEnabled());

    // Coming near has to bring the missed thanks by itself, without OnInteract, and the victory is
    // checked after them.
    MovePlayer(SwordHead().Position() + Vector3(-6, -5));
    game.RunSeconds(1.5f);
    CHECK(Hear(game).find("second half") != std::string::npos);
    game.RunSeconds(6);
    Hear(game);
    CHECK(Story::defeatedRollerBoss);
    // Nor does he hear that fight.
    CHECK(AudioManager::me->currentMusic == AudioClip::Load("music/relics"));
}

TEST_CASE("Whoever runs away from the sword head's golem isn't followed off its stage, by the golem or its music") {
    Game game(GameScene());
    Enter(game);
    Hear(game);
    // Without this a hit could kill him during the 900 frames below and end the chase.
    ScenePlayer::player->hittable = false;
    const Ref<Object> golem = Object::Find("RollerGolem");
    const Vector2 edge = Object::Find("EndOfTheStage")->Position();
    // Starts 4 above the edge, so that the check after the loop can tell a golem that followed
    // him, below 3, from one that stood still.
    golem->SetPosition(edge + Vector2(0, 4));
    for (int i = 0; i < 400; ++i) {
        // He backs off by 0.05 a frame and is 4 below the edge at frame 80; the other 320 frames
        // give the golem time to overstep.
        MovePlayer(edge - Vector2(0, std::min(4.0f, static_cast<float>(i) * 0.05f)));
        game.RunFrames(1);
        REQUIRE(golem->Position().y > edge.y);
    }
    CHECK(golem->Position().y < edge.y + 3);
    // It doesn't strike down at who is with the merchant, either.
    MovePlayer(Object::Find("TravelingMerchant")->Position() + Vector3(1.3f, -0.2f));
    for (int i = 0; i < 500; ++i) {
        game.RunFrames(1);
        // Asked in each frame, since a moment within reach would slip past a single check at the
        // end.
        REQUIRE_FALSE(Find<RollerGolem>("RollerGolem").PlayerInAttackRange());
    }
    // Nor do the drums follow him, until he is back.
    CHECK(AudioManager::me->currentMusic == AudioClip::Load("music/relics"));
    // On the stage again, 3 above the edge; five frames have to be enough for the fight's music to
    // return.
    MovePlayer(edge + Vector2(0, 3));
    game.RunFrames(5);
    CHECK(AudioManager::me->currentMusic == AudioClip::Load("music/roller_fight"));
}

TEST_CASE("The sword head comes to town when his golem is gone, leaves his cliffs for it, and moves on when he has been heard") {
    Game game(TalkScene("- {use: people/sword-head-in-town.template, at: [1.5, 0]}"));
    game.RunFrames(2);
    CHECK_FALSE(Object::Find("SwordHead"));
    Story::defeatedRollerBoss = true;
    // Loading is part of the question: a visit can change where he is found next, so the order of
    // the calls below matters.
    const auto isIn = [&game](const char* scene) {
        Scenes::Load(scene);
        game.RunSeconds(0.3f);
        return Object::Find("SwordHead") != nullptr;
    };
    CHECK(isIn("RelicCliffs"));
    CHECK(isIn("Test"));
    // Two calls ago he was still here; the visit to town in between is what made him leave.
    CHECK_FALSE(isIn("RelicCliffs"));
    REQUIRE(isIn("Test"));
    SwordHead().OnInteract();
    CHECK(Hear(game).find("forty") != std::string::npos);
    CHECK(Story::swordHeadTown == SwordHeadTown::First);
}

TEST_CASE("With the mayor's permit the sword head builds golems that bow, too many of them, and in the end one that mows") {
    Game game(GameScene());
    SaveManager::InitializeGamePrefs();
    Story::defeatedRollerBoss = true;
    Story::townCliffGateOpen = true;
    // The stages run First, Second, Third, Lament, Last, and this test begins at First, where the
    // one before ended. His own talk takes him on, except from Third to Lament, which needs
    // Joxxi's.
    Story::swordHeadTown = SwordHeadTown::First;
    Story::joxxiMachine = JoxxiMachine::JoxxiIsMayor;
    const auto visit = [&game](const char* scene) {
        Scenes::Load(scene);
        game.RunSeconds(1);
    };
    const auto joxxiSays = [&game] {
        Object::FindAny<StudentFox>()->OnInteract();
        return Hear(game);
    };
    const auto talk = [&game] {
        SwordHead().OnInteract();
        return Hear(game);
    };

    visit("Town");
    CHECK(talk().find("permit") != std::string::npos);
    CHECK(Story::swordHeadTown == SwordHeadTown::Second);
    CHECK(joxxiSays().find("in words") != std::string::npos);

    visit("Town");
    CHECK(talk().find("They bow") != std::string::npos);
    CHECK(Story::swordHeadTown == SwordHeadTown::Third);
    // His words about the names come once all four are gone, still within the same visit.
    for (const char* each : {"Bow1", "Bow2", "Bow3", "Bow4"}) Find<Hittable>(each).Kill();
    CHECK(talk().find("given them names") != std::string::npos);
    Find("EyepatchHomeowner").OnInteract();
    CHECK(Hear(game).find("My garden got too small") != std::string::npos);

    // He has talked to the soup. She keeps his stool warm, and nobody else is the mayor meanwhile.
    visit("Town");
    CHECK(Object::FindAll<StudentFox>().size() == 1);
    CHECK_FALSE(Object::Find("Stool3"));
    // The cook can't be spoken to until Joxxi has been heard; the same check after her talk shows
    // that it frees the cook.
    CHECK_FALSE(Find("RamenChef").canInteract);
    CHECK(joxxiSays().find("wheat field") != std::string::npos);
    CHECK(Story::swordHeadTown == SwordHeadTown::Lament);
    CHECK(Find("RamenChef").canInteract);

    // Joxxi has just named this place. His talk here takes the last step and has to unlock the
    // achievement for all his scenes.
    visit("WheatField");
    CHECK(talk().find("It cuts wheat") != std::string::npos);
    CHECK(Story::swordHeadTown == SwordHeadTown::Last);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::AllSwordHeadScenes));
    CHECK(joxxiSays().find("scarecrows") != std::string::npos);
}
