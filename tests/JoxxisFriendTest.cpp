/*
 * Plays one long side story from beginning to end, with each chapter as a method of FriendOfJoxxi
 * and the test case as their order. A chapter walks to a place, sets something going and reads
 * until the story's state has changed. State is kept in Story, the inventory and the scene, so a
 * chapter works only after those before it and in the scene where they left him.
 */
#include "Playthrough.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/StoryValues.h"
#include "game/story/merchants/LighthouseChair.h"
#include "game/story/merchants/LighthouseKeeper.h"

namespace {

/// Who does all that Joxxi asks for, and then some.
class FriendOfJoxxi : public Playthrough {
public:
    void GetHerOutOfTheFence();
    void PushHerAlongTheLedge();
    void FindHerBook();
    /// She reads it meanwhile.
    void WaitForHer();
    void LookAtHerMachine();
    void GoToTheLighthouse();
    void LeaveTheLighthouse();
    void AskGramps();
    void BreakTheMachine();
    void FindTheNote();
    void SeeHerElected();
    /// After the world has broken.
    void FetchTheMayor();

private:
    // Both are asked, since words may still be waiting when he can move again. Chapters wait for
    // this so that the next walk doesn't begin in the middle of a scene.
    bool HasControl() { return ScenePlayer::PlayerControlEnabled() && !DialogManager::IsDialogQueued(); }
};

void FriendOfJoxxi::GetHerOutOfTheFence() {
    Reach({36.5f, 17.5f});
    Talk(Nearest<StudentFox>());
    REQUIRE(ReadUntil(10, [] { return Story::townCliffGateOpen; }));
    // She gets out while nobody looks.
    Reach({24, 22});
    // Nearest gives nothing when no StudentFox is within 15 units, so this waits until she is out
    // of that range.
    REQUIRE(ReadUntil(5, [this] { return !Nearest<StudentFox>(15); }));
}

void FriendOfJoxxi::PushHerAlongTheLedge() {
    Reach({39.5f, 16.6f});
    // One straight walk of about 23 units to the right, at nearly the same height.
    WalkTo({62.4f, 16.5f}, 1200);
    REQUIRE(ReadUntil(10, [this] { return HasControl(); }));
    Reach({68.2f, 13.4f});
    ActOn({68.2f, 14.8f, 0});
    // The flag alone wouldn't do, as it may be set while the scene is still playing.
    REQUIRE(ReadUntil(20, [this] { return Story::joxxiCliffBookScene && HasControl(); }));
}

void FriendOfJoxxi::FindHerBook() {
    Reach({22.5f, 18.2f});
    Talk(Nearest<StudentFox>());
    // She has to be his partner before he walks on, or he would go to the book without her.
    REQUIRE(ReadUntil(10, [] { return PartnerManager::IsCurrentPartner("StudentFox"); }));
    Reach({16.5f, 29.5f});
    WalkTo({16.5f, 34.6f});
    Reach({44.6f, 35.8f});
    REQUIRE(ReadUntil(20, [this] { return Story::joxxiMachine == JoxxiMachine::Announced && HasControl(); }));
}

// He begins and ends at the Crossroads, where he then talks to her. Two rounds with 181 seconds in
// each of the two scenes make 724 seconds, and he changes the scene four times.
void FriendOfJoxxi::WaitForHer() {
    for (int day = 0; day < 2; ++day) {
        RunSeconds(181);
        Leave("CrossroadsWest", "Town");
        RunSeconds(181);
        Leave("TownEast", "Crossroads");
    }
    Talk(Nearest<StudentFox>());
    REQUIRE(ReadUntil(10, [] { return Story::joxxiMachine == JoxxiMachine::Offered; }));
}

void FriendOfJoxxi::LookAtHerMachine() {
    Reach({8.5f, 19.5f});
    // The lantern has to be his before he goes on to the machine.
    REQUIRE(ReadUntil(10, [this] { return InventoryManager::HasItem("TinLantern") && HasControl(); }));
    Reach({37, 45});
    WalkTo({36.5f, 48.6f});
    REQUIRE(ReadUntil(20, [this] { return Story::joxxiMachineSaidYes && HasControl(); }));
}

void FriendOfJoxxi::GoToTheLighthouse() {
    Leave("CrossroadsWest", "Town");
    Leave("TownNorth", "Lighthouse");
    Reach({38.5f, 46});
    WalkTo({38.5f, 49});
    // The inside of the lighthouse is in the same scene, far to the right. No scene changes at the
    // door, so his x beyond 200 tells that he is in.
    REQUIRE(Comes(5, [this] { return Hero().x > 200; }));
    RunSeconds(1);
}

void FriendOfJoxxi::LeaveTheLighthouse() {
    Reach({207.5f, 3.5f});
    WalkTo({207.5f, 0});
    // Back below 200 he is outside again, and only then can he walk to the way south.
    REQUIRE(Comes(5, [this] { return Hero().x < 200; }));
    RunSeconds(1);
    Leave("LighthouseSouth", "Town");
}

// Needs him inside the lighthouse, and leaves him there.
void FriendOfJoxxi::AskGramps() {
    Talk(Nearest<LighthouseKeeper>());
    REQUIRE(ReadUntil(10, [this] { return Story::joxxiMachine == JoxxiMachine::GrampsCame && HasControl(); }));
}

void FriendOfJoxxi::BreakTheMachine() {
    Reach({37, 45});
    // The same steps as in LookAtHerMachine; what happens here depends on how far the story has
    // come.
    WalkTo({36.5f, 48.6f});
    REQUIRE(ReadUntil(60, [this] { return Story::joxxiMachine == JoxxiMachine::Broken && HasControl(); }));
}

void FriendOfJoxxi::FindTheNote() {
    const Ref<LighthouseChair> chair = Nearest<LighthouseChair>();
    // One unit below the chair, so that ActOn turns him up to it.
    Reach(chair->Position() - Vector3(0, 1));
    ActOn(chair->Position());
    REQUIRE(ReadUntil(30, [this] { return InventoryManager::HasItem("LighthouseKeeperNote") && HasControl(); }));
    WalkTo(chair->Position() - Vector3(0, 2));
}

void FriendOfJoxxi::SeeHerElected() {
    Reach({30.5f, 20});
    REQUIRE(ReadUntil(60, [this] { return Story::joxxiMachine == JoxxiMachine::JoxxiIsMayor && HasControl(); }));
}

// Sets out from the ShatteredArea and comes back to it, so the chapters after it begin where they
// would have without this detour.
void FriendOfJoxxi::FetchTheMayor() {
    Leave("ShatteredAreaNorth", "ShatteredTown");
    Reach({27, 24.5f});
    WalkTo({27, 26.5f});
    REQUIRE(ReadUntil(60, [this] { return Story::joxxiMachine == JoxxiMachine::JoxxiTravels && HasControl(); }));
    Leave("ShatteredTownSouth", "ShatteredArea");
    // She has to come along through the change of scene, too.
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
}
}

TEST_CASE("Journey: whoever helps Joxxi from her fence to the mayor's chain is pulled out of the abyss by her") {
    FriendOfJoxxi play;
    // Set before the first step, so that it holds for the whole play.
    play.sleepsOnIt = true;
    play.BeginAtPortal();
    play.Leave("ForestNorth", "River");
    play.Leave("RiverNorth", "SecretPath");
    play.Leave("SecretPathNorth", "BigSword");
    play.Leave("BigSwordNorth", "Town");
    play.GetHerOutOfTheFence();
    play.Leave("TownCliffs", "WestCliffs");
    play.PushHerAlongTheLedge();
    play.Leave("WestCliffsNorth", "Town");
    play.Leave("TownEast", "Crossroads");
    play.Leave("CrossroadsNorth", "Library");
    play.FindHerBook();
    play.Leave("LibrarySouth", "Crossroads");
    play.WaitForHer();
    play.Leave("CrossroadsCave", "MachineCave");
    play.LookAtHerMachine();
    play.Leave("MachineCaveSouth", "Crossroads");
    play.GoToTheLighthouse();
    play.AskGramps();
    play.LeaveTheLighthouse();
    play.Leave("TownEast", "Crossroads");
    play.Leave("CrossroadsCave", "MachineCave");
    play.BreakTheMachine();
    play.SleepOnIt();
    // After the night the cave is another scene, with another name for its way out than
    // MachineCaveSouth before.
    play.Leave("BrokenCaveSouth", "Crossroads");
    play.GoToTheLighthouse();
    play.FindTheNote();
    play.LeaveTheLighthouse();
    play.Leave("TownEast", "Crossroads");
    play.Leave("CrossroadsEast", "Playground");
    // Comes after FindTheNote, which put the note into his inventory.
    play.ShowJoxxiTheNote();
    play.SleepOnIt();
    play.Leave("PlaygroundWest", "Crossroads");
    play.Leave("CrossroadsWest", "Town");
    play.SeeHerElected();
    play.Leave("TownSouth", "BigSword");
    play.Leave("BigSwordWoods", "NightmareWoods");
    play.Leave("NightmareWoodsEast", "Chasm");
    play.BeatTheMachine();
    play.SeeTheWorldBreak();
    // Only now do the shattered scenes exist for him to walk through, so she is fetched between
    // the breaking of the world and the party.
    play.FetchTheMayor();
    play.GoToTheParty();
    play.MeetTheBlob(false);
    play.GoToTheDoor();
    play.WinTheLastFight(true);
    play.EndWith("Joxxi");
}
