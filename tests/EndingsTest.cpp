#include "Playthrough.h"
#include "game/characters/party/PartnerManager.h"

TEST_CASE("Each of the eight endings can be played to, from the breaking to the credits, and on") {
    struct Ending {
        const char* name;
        bool rodazu, joxxi, riviz;
    };
    for (const Ending& ending : {Ending{"NoFriends", false, false, false},
                                 {"Rodazu", true, false, false},
                                 {"Joxxi", false, true, false},
                                 {"Riviz", false, false, true},
                                 {"RodazuJoxxi", true, true, false},
                                 {"RodazuRiviz", true, false, true},
                                 {"JoxxiRiviz", false, true, true},
                                 {"RodazuJoxxiRiviz", true, true, true}}) {
        CAPTURE(std::string(ending.name));
        Playthrough play;
        play.BeginAtBreaking(std::string(ending.name) == "Rodazu");
        // She keeps a loser's companions, and so she comes first.
        if (ending.rodazu) play.FightRodazu();
        if (ending.joxxi) play.ShowJoxxiTheNote();
        play.GoToTheParty();
        play.MeetTheBlob(ending.riviz);
        play.GoToTheDoor();
        play.WinTheLastFight(true);
        play.EndWith(ending.name);
        if (ending.rodazu && ending.joxxi && ending.riviz) play.GoOnWithRiviz();
        else play.SayGoodbyeToTheCrow();
    }
}

TEST_CASE("A new player goes from the portal to an ending with a friend, and back to the portal") {
    Playthrough play;
    play.sleepsOnIt = true;
    play.BeginAtPortal();
    play.Leave("ForestNorth", "River");
    play.FollowRivizOverTheRiver();
    play.SleepOnIt();
    play.Leave("RiverNorth", "SecretPath");
    play.SeeTheSwordWithRiviz();
    play.SleepOnIt();
    play.Leave("BigSwordWoods", "NightmareWoods");
    play.MeetRivizInTheWoods();
    play.SleepOnIt();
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

TEST_CASE("Who has time for Rodazu is pulled up by her in the end") {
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
    play.Wander({{"BigSwordSouth", "SecretPath"}, {"SecretPathSouth", "River"}, {"RiverSouth", "ForestArea"}});
    play.TellRodazuHisName();
    play.Wander({{"ForestNorth", "River"}, {"RiverNorth", "SecretPath"}, {"SecretPathNorth", "BigSword"}});
    play.Wander(fromTheSword);
    play.FindRodazuInTheCave();
    play.Wander(toTheSword);
    play.Wander({{"BigSwordWoods", "NightmareWoods"}, {"NightmareWoodsEast", "Chasm"}});
    play.BeatTheMachine();
    play.SeeTheWorldBreak();
    play.FightRodazu();
    play.GoToTheParty();
    play.MeetTheBlob(false);
    play.GoToTheDoor();
    play.WinTheLastFight(true);
    play.EndWith("Rodazu");
}

TEST_CASE("Who speaks to nobody comes to an end, too") {
    Playthrough play;
    play.sleepsOnIt = true;
    play.BeginAtPortal();
    play.Leave("ForestNorth", "River");
    play.Leave("RiverNorth", "SecretPath");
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
