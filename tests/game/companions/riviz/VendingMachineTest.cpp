/*
 * Takes one vending machine through three loads of the same scene. The save links them: the attack
 * in the first puts the full machine with Riviz into the second, and breaking that one brings the
 * empty machine back in the third. Between the loads the case strikes the machine and follows the
 * speech bubble of the voice inside.
 */
#include "../../characters/People.h"
#include "game/companions/party/NpcSceneManager.h"
#include "game/companions/riviz/ExploreFriendInVendingMachine.h"
#include "game/enemies/behaviour/JumpingEnemy.h"
#include "game/save/AchievementController.h"
#include "game/save/StoryValues.h"

TEST_CASE("A vending machine that has attacked has Riviz inside the next time, and breaking it frees her") {
    Game game(TalkScene("- {object: WhoIsWhere, NpcSceneManager: {}}\n- {use: people/riviz-in-machine.template, at: [2, 0]}"));
    game.RunFrames(3);
    Story::rivizKnowsName = true;
    CHECK_FALSE(Object::Find("FullMachine"));
    CHECK(Object::Find("EmptyMachine"));
    // He does nothing for four seconds, which gives the machine time to attack. The value saved
    // then decides which machine the next load shows.
    game.RunSeconds(4);
    CHECK(SaveManager::GetInt("VendingMachineAttackedPlayer") == 1);

    Scenes::Load("Test");
    game.RunSeconds(1);
    CHECK_FALSE(Object::Find("EmptyMachine"));
    const Ref<ExploreFriendInVendingMachine> voice = Object::FindAny<ExploreFriendInVendingMachine>();
    REQUIRE(voice);
    CHECK(voice->callForHelpCoroutine.IsRunning());
    CHECK(voice->currentAsynchBubble);
    CHECK_FALSE(Object::Find("FreedRiviz"));
    // The first blow has to stop the repeated call for help but leave a bubble up. The second, 0.4
    // seconds later, must keep that same bubble instead of opening another.
    Object::Find("FullMachine")->Get<JumpingEnemy>()->TakeDamage(1);
    CHECK_FALSE(voice->callForHelpCoroutine.IsRunning());
    const Ref<TextBubble> cry = voice->currentAsynchBubble;
    CHECK(cry);
    game.RunSeconds(0.4f);
    Object::Find("FullMachine")->Get<JumpingEnemy>()->TakeDamage(1);
    CHECK(voice->currentAsynchBubble == cry);
    // The machine is moved away from where it was placed, so that the check on FreedRiviz proves
    // that she appears where it broke.
    const Vector3 spot = Object::Find("FullMachine")->Position() + Vector3(3, 1);
    Object::Find("FullMachine")->SetPosition(spot);
    // He stands close to strike it.
    ScenePlayer::player->SetPosition(spot - Vector3(0, 0.8f));
    Object::Find("FullMachine")->Get<JumpingEnemy>()->Kill();
    game.RunFrames(3);
    REQUIRE(Object::Find("FreedRiviz"));
    CHECK(Distance(Object::Find("FreedRiviz")->Position(), spot) < 1);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::SaveRivizFromVending));
    game.RunSeconds(0.5f);
    // The reference turns false once the bubble is gone, so her cry must not outlast the machine
    // for long.
    CHECK_FALSE(cry);
    // He stood only 0.8 from the machine, so the two must have come apart for the distance to
    // exceed 1.2.
    CHECK(Distance(Object::Find("FreedRiviz")->Position(), ScenePlayer::player->Position()) > 1.2f);
    Find<>("FreedRiviz").OnInteract();
    CHECK(Read(game).size() == 2);

    Scenes::Load("Test");
    game.RunFrames(3);
    CHECK(Object::Find("EmptyMachine"));
    CHECK_FALSE(Object::Find("FullMachine"));
}
