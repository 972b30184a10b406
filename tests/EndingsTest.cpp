/*
 * Plays the story to its endings: eight short cases begin at the breaking, one for each group of
 * friends, and three journeys come all the way from the portal. One Playthrough carries the
 * running game from step to step, so the calls stand in the order of the story and each goes on
 * from where the last one stopped. PlayToEnding works out its steps from the ending's name, while
 * the journeys spell theirs out.
 */
#include "Playthrough.h"
#include "game/characters/party/PartnerManager.h"

static bool Holds(const std::string& text, const char* word) { return text.find(word) != std::string::npos; }

/// From the breaking to the credits, and on. An ending is called like the friends who are there.
static void PlayToEnding(const std::string& friends) {
    // The friends are found as parts of the name: "RodazuRiviz" holds two of them, "NoFriends"
    // none.
    const bool rodazu = Holds(friends, "Rodazu"), joxxi = Holds(friends, "Joxxi"), riviz = Holds(friends, "Riviz");
    Playthrough play;
    // Compared with the whole name, so this is true only when she is the one friend, not for
    // "RodazuJoxxi".
    play.BeginAtBreaking(friends == "Rodazu");
    // She keeps a loser's companions, and so she comes first.
    if (rodazu) play.FightRodazu();
    if (joxxi) play.ShowJoxxiTheNote();
    play.GoToTheParty();
    play.MeetTheBlob(riviz);
    play.GoToTheDoor();
    play.WinTheLastFight(true);
    play.EndWith(friends);
    // Only the ending with all three goes on with Riviz. The other seven part from the crow.
    if (rodazu && joxxi && riviz) play.GoOnWithRiviz();
    else play.SayGoodbyeToTheCrow();
}

// Cases of their own, so that they run side by side.
TEST_CASE("Ending: alone") { PlayToEnding("NoFriends"); }
TEST_CASE("Ending: with Rodazu") { PlayToEnding("Rodazu"); }
TEST_CASE("Ending: with Joxxi") { PlayToEnding("Joxxi"); }
TEST_CASE("Ending: with Riviz") { PlayToEnding("Riviz"); }
// EndWith gets this very string, so the names keep one order throughout: Rodazu, Joxxi, Riviz.
// Holds alone wouldn't mind another.
TEST_CASE("Ending: with Rodazu and Joxxi") { PlayToEnding("RodazuJoxxi"); }
TEST_CASE("Ending: with Rodazu and Riviz") { PlayToEnding("RodazuRiviz"); }
TEST_CASE("Ending: with Joxxi and Riviz") { PlayToEnding("JoxxiRiviz"); }
TEST_CASE("Ending: with all three") { PlayToEnding("RodazuJoxxiRiviz"); }

TEST_CASE("Journey: a new player goes from the portal to an ending with a friend, and back to the portal") {
    Playthrough play;
    play.sleepsOnIt = true;
    play.BeginAtPortal();
    play.Leave("ForestNorth", "River");
    play.FollowRivizOverTheRiver();
    play.SleepOnIt();
    play.Leave("RiverNorth", "SecretPath");
    // Stands between the arrival in SecretPath and the way out of BigSword, so it covers the walk
    // from one to the other.
    play.SeeTheSwordWithRiviz();
    play.SleepOnIt();
    play.Leave("BigSwordWoods", "NightmareWoods");
    play.MeetRivizInTheWoods();
    play.SleepOnIt();
    // Asked before the fights, so that a lost companion shows here and not first at the ending.
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
    play.Leave("NightmareWoodsEast", "Chasm");
    play.BeatTheMachine();
    play.SeeTheWorldBreak();
    play.GoToTheParty();
    play.MeetTheBlob(true);
    play.SleepOnIt();
    play.GoToTheDoor();
    play.WinTheLastFight(false);
    play.EndWith("Riviz");
    play.BeginAnewWithTheCrow();
}

TEST_CASE("Journey: who has time for Rodazu is pulled up by her in the end") {
    // Each pair is an exit and the scene behind it, and the next exit must lie in that scene. The
    // second list is the way back of the first.
    const Playthrough::Ways fromTheSword{{"BigSwordNorth", "Town"}, {"TownEast", "Crossroads"}, {"CrossroadsCave", "MachineCave"}};
    const Playthrough::Ways toTheSword{{"MachineCaveSouth", "Crossroads"}, {"CrossroadsWest", "Town"}, {"TownSouth", "BigSword"}};
    Playthrough play;
    play.BeginAtPortal();
    play.MeetRodazu();
    play.LookRound({{"ForestNorth", "River"}});
    play.FollowRivizOverTheRiver();
    play.LookRound({{"RiverNorth", "SecretPath"}});
    play.SeeTheSwordWithRiviz();
    play.LookRound(fromTheSword);
    play.HearHerSisterOnTape();
    play.Wander(toTheSword);
    // All the way back to ForestArea, as the tape has to be heard in the cave before she can be
    // told the name.
    play.Wander({{"BigSwordSouth", "SecretPath"}, {"SecretPathSouth", "River"}, {"RiverSouth", "ForestArea"}});
    play.TellRodazuHisName();
    play.Wander({{"ForestNorth", "River"}, {"RiverNorth", "SecretPath"}, {"SecretPathNorth", "BigSword"}});
    play.Wander(fromTheSword);
    play.FindRodazuInTheCave();
    play.Wander(toTheSword);
    play.Wander({{"BigSwordWoods", "NightmareWoods"}, {"NightmareWoodsEast", "Chasm"}});
    play.BeatTheMachine();
    play.SeeTheWorldBreak();
    // Right after the breaking and before the party, as in PlayToEnding.
    play.FightRodazu();
    play.GoToTheParty();
    play.MeetTheBlob(false);
    play.GoToTheDoor();
    play.WinTheLastFight(true);
    play.EndWith("Rodazu");
}

TEST_CASE("Journey: who speaks to nobody comes to an end, too") {
    Playthrough play;
    play.sleepsOnIt = true;
    play.BeginAtPortal();
    play.Leave("ForestNorth", "River");
    play.Leave("RiverNorth", "SecretPath");
    // Here the way to the sword is an ordinary one, as no step with Riviz leads there.
    play.Leave("SecretPathNorth", "BigSword");
    play.Leave("BigSwordWoods", "NightmareWoods");
    play.Leave("NightmareWoodsEast", "Chasm");
    play.BeatTheMachine();
    play.SeeTheWorldBreak();
    play.GoToTheParty();
    play.MeetTheBlob(false);
    play.GoToTheDoor();
    play.WinTheLastFight(true);
    play.EndWith("NoFriends");
}
