/*
 * Tests which talk Rodazu picks from what the save says about the hero. The first case goes
 * through a table: each row gets a new game, its values are written, the scene is loaded again,
 * and GetNextDialogKey is compared with the expected key. The next asks her several times over to
 * show that talks are used up. The last two speak to her through OnInteract and read
 * lastDialogKey, cancelling each talk before the next one.
 */
#include "Game.h"
#include "GameScene.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/dialog/DialogManager.h"
#include "game/save/SaveManager.h"

namespace {

// A small scene with her and a PartnerManager. The manager knows StudentFox, which the rows with
// CurrentPartner need to have Joxxi there.
const std::string yard = R"(
- {use: stage/dialog.template}
- {use: people/rodazu.template, at: [3, 0], TutorialBunHouseDialog: {}}
- {object: Friends, PartnerManager: {partners: [{partnerKey: StudentFox, partnerPrefab: people/joxxi-companion.template}]}})";

struct Saved {
    // The value is kept as text, and whether it is stored as a number is decided when it is
    // written. It must not be empty: an empty one would count as a number, and std::stoi throws on
    // it.
    std::string key;
    std::string value;
};

/// What she says first to whoever comes with such a save.
struct Meeting {
    // Only shown when a check fails, to tell which row it was.
    const char* who;
    std::vector<Saved> save;
    // The key she is expected to choose, which must also exist as a sequence.
    std::string point;
};
}

TEST_CASE("Rodazu knows what there is to talk about") {
    const std::string me = "npc.TutorialBun.";
    // The common ground of many rows: she has met him in the first time period, he hadn't died
    // when they last spoke, and her talk stands at introNotDied2. With nothing added, the next key
    // is introNotDied3.
    const std::vector<Saved> metBefore{
        {me + "dialogPoint", "introNotDied2"}, {me + "SaidNotDeadIntro", "1"}, {me + "FirstTalkTimePeriod", "1"}, {me + "LastSpokeDeathCount", "0"}};
    // Adds values to the common ground. They are written in order, so an added key replaces the
    // earlier one, as when a row sets SaidNotDeadIntro back to 0. The name ends in an underscore
    // because "and" is an operator in C++.
    const auto and_ = [&](std::vector<Saved> more) {
        std::vector<Saved> all = metBefore;
        all.insert(all.end(), more.begin(), more.end());
        return all;
    };
    // Rows often differ in one value only, to show what decides. DeathCount is weighed against
    // LastSpokeDeathCount: 1 against 0 gives firstDeath, and so does 2 against 1, while 2 against
    // 0 gives died1. Having seen him get up before turns the first of these into died1 as well. A
    // death that wakes him in Town gives the talk about its cause instead, if KilledBy names one.
    // PostGame turns the common ground into postgameDialog1.
    const Meeting meetings[] = {
        {"a newcomer", {}, "introNotDied"},
        {"one who died first", {{"DeathCount", "1"}}, "introDied"},
        {"one who drank her tea first", {{"DeathCount", "1"}, {"KilledBy", "ChamomileTea"}, {me + "SawPassOut", "1"}}, "firstDeathChamomile"},
        {"one who fell to a slime before her eyes", {{"DeathCount", "1"}, {"KilledBy", "Slime"}, {me + "SawPassOut", "1"}}, "introDied"},
        {"one who has only fetched his friends from the fence", {{me + "dialogPoint", "partnerRegain_riviz1"}}, "introNotDied"},
        {"one who walked off from her first question, and fetched his friends",
         {{me + "dialogPoint", "partnerRegain_riviz1"}, {me + "said.introNotDied", "1"}, {me + "FirstTalkTimePeriod", "1"}, {"DeathCount", "1"}},
         "introDied"},
        {"one who walked off from her first question long ago",
         {{me + "dialogPoint", "introNotDied"}, {me + "said.introNotDied", "1"}, {me + "FirstTalkTimePeriod", "1"}, {"TimePeriod", "7"}},
         "introNotDied2"},
        {"one who comes again", metBefore, "introNotDied3"},
        {"one who died before he had heard her out", and_({{me + "dialogPoint", "introNotDied"}, {"DeathCount", "1"}}), "introDied"},
        {"one who ran away from her first question, and died", and_({{me + "dialogPoint", "introNotDied"}, {me + "DialogInterrupted", "1"}, {"DeathCount", "1"}}),
         "introDied"},
        {"one who ran away before he knew her name, and died", and_({{me + "DialogInterrupted", "1"}, {"DeathCount", "1"}}), "introDied"},
        {"one who died in town, and then answered her",
         and_({{me + "dialogPoint", "introNotDied"}, {me + "introNotDied.result", "0"}, {"DeathCount", "1"}, {"DeathSpawnScene", "Town"}}), "introNotDied2"},
        {"one whom she had warned", and_({{"DeathCount", "1"}}), "firstDeath"},
        {"one whom she has seen get up at the fence", and_({{"DeathCount", "1"}, {"KnowsPlayerIsImmortal.TutorialBun", "2"}}), "died1"},
        {"one who gets up like her sister", and_({{"DeathCount", "1"}, {me + "said.sawSister1postName", "1"}}), "died1"},
        {"one who had died in town before they spoke", and_({{"DeathCount", "2"}, {me + "LastSpokeDeathCount", "1"}}), "firstDeath"},
        {"one who brings Joxxi", and_({{"JoxxiShowMachine1", "6"}, {"CurrentPartner", "StudentFox"}}), "postPlaygroundJoxxi"},
        {"a newcomer who brings Joxxi", {{"JoxxiShowMachine1", "6"}, {"CurrentPartner", "StudentFox"}}, "introNotDied"},
        {"one who died twice since", and_({{"DeathCount", "2"}}), "died1"},
        {"an old hand", and_({{"DeathCount", "9"}, {me + "DeathDialogIndex", "3"}, {me + "SaidNotDeadIntro", "0"}}), "died3"},
        {"one who woke elsewhere", and_({{"DeathCount", "2"}, {"DeathSpawnScene", "Town"}, {"KilledBy", "MaskMage"}}), "KilledByDialog.MaskHammer"},
        {"one who drank her thermos before her eyes",
         and_({{"DeathCount", "2"}, {"KilledBy", "ThermosTea"}, {me + "SawPassOut", "1"}, {me + "SawPassOutKey", "Dark"}}), "ChamomileTeaSawPassOutDark"},
        {"one who has been around", and_({{"TimePeriod", "5"}}), "sisterTalk"},
        {"one who opened the chest", and_({{"TimePeriod", "5"}, {me + "said.sisterTalk", "1"}, {"SawBunSister", "1"}}), "sawSister1"},
        {"one who was there when she heard the tapes", and_({{me + "FoundTapes", "1"}}), "postTapesDialog1"},
        {"whoever mended the world", and_({{"PostGame", "1"}}), "postgameDialog1"},
        {"one with whom all has been said", and_({{me + "dialogPoint", "introNotDied5"}, {me + "said.sisterTalk", "1"}}), "goalBridge"},
        {"one who has already eaten in town", and_({{me + "dialogPoint", "introNotDied5"}, {"ExploreFriendBridgeScene", "1"}, {"BeenToTown", "1"}}),
         "goalWoods"},
        {"one who has left the chest alone",
         and_({{me + "dialogPoint", "introNotDied5"}, {"ExploreFriendBridgeScene", "1"}, {"BeenToTown", "1"}, {me + "said.sisterTalk", "1"}}), "goalChest"},
    };
    for (const Meeting& each : meetings) {
        INFO("to ", std::string(each.who));
        // She has been seen before, and remembers what this save says.
        Game game(GameScene(yard));
        game.RunFrames(1);
        // Set before the row's own values, so that a row may replace it, as those with Town do.
        SaveManager::SetString("DeathSpawnScene", "ForestArea");
        for (const Saved& saved : each.save) {
            // Text made of digits alone is stored as an int, everything else as a string, so that
            // each key is written in the kind it is read in.
            const bool isNumber = saved.value.find_first_not_of("0123456789") == std::string::npos;
            if (isNumber) SaveManager::SetInt(saved.key, std::stoi(saved.value));
            else SaveManager::SetString(saved.key, saved.value);
        }
        // The load makes a new Rodazu who starts from the values just written, and the reference
        // is taken only afterwards.
        Scenes::Load("Test");
        game.RunFrames(3);
        const Ref<TutorialBun> bun = Object::FindAny<TutorialBun>();
        REQUIRE(bun);
        CHECK(bun->GetNextDialogKey(false) == each.point);
        // Asking changes nothing.
        CHECK(bun->GetNextDialogKey(true) == each.point);
        // Catches a key that is chosen rightly but has no lines behind it.
        CHECK(bun->CharacterDialogSequenceExists(each.point));
    }
}

TEST_CASE("Rodazu has one word for each death's cause, and remembers the next talk") {
    Game game(GameScene(yard));
    game.RunFrames(2);
    const Ref<TutorialBun> bun = Object::FindAny<TutorialBun>();
    bun->SetCurrentDialogKey("introNotDied");
    bun->SetSaidDialogLine("sisterTalk");
    SaveManager::SetString("DeathSpawnScene", "ForestArea");
    SaveManager::SetString("KilledBy", "Slime");
    SaveManager::SetInt("DeathCount", 3);
    // Three deaths are waiting to be spoken of. Taking the first talk moves DeathDialogIndex on to
    // 2, and the word about the slime is kept for the next one.
    bun->SetCurrentDialogKey(bun->GetNextDialogKey(true));
    CHECK(bun->GetCharacterInt("DeathDialogIndex") == 2);
    // Passing true uses the talk up: this call and the next run on the same save, yet the first
    // gives the cause of death and the second has moved on to her usual talk.
    CHECK(bun->GetNextDialogKey(true) == "KilledByDialog.Slime");
    CHECK(bun->GetNextDialogKey(true) == "goalBridge");
}

TEST_CASE("Each death has one talk with Rodazu, however often she is spoken to, and then she has no news to call him for") {
    Game game(GameScene(yard));
    game.RunFrames(2);
    SaveManager::SetString("npc.TutorialBun.dialogPoint", "introNotDied5");
    SaveManager::SetString("DeathSpawnScene", "ForestArea");
    SaveManager::SetInt("DeathCount", 4);
    const Ref<TutorialBun> bun = Object::FindAny<TutorialBun>();
    // Four deaths bring one talk, not four: died1 comes once, and after it she stays with
    // goalBridge.
    for (const char* point : {"died1", "goalBridge", "goalBridge"}) {
        bun->OnInteract();
        CHECK(bun->lastDialogKey.ends_with(point));
        CHECK(bun->noticeDialogGroup == "NO_NEW_DIALOG");
        // Without this the talk would still be running when she is spoken to again.
        DialogManager::CancelAllDialog();
        game.RunSeconds(0.5f);
    }
}

TEST_CASE("After the game Rodazu has no word about a death from before it") {
    Game game(GameScene(yard));
    game.RunFrames(2);
    const Ref<TutorialBun> bun = Object::FindAny<TutorialBun>();
    SaveManager::SetInt("PostGame", 1);
    SaveManager::SetString("KilledBy", "Slime");
    SaveManager::SetInt("DeathCount", 3);
    // One talk wouldn't be enough, because the word about the cause can come second, as the case
    // with the slime above shows. Four talks leave room for it to turn up.
    for (int i = 0; i < 4; ++i) {
        bun->OnInteract();
        CHECK(bun->lastDialogKey.find("KilledBy") == std::string::npos);
        DialogManager::CancelAllDialog();
        game.RunSeconds(0.5f);
    }
}
