/*
 * Talks to the lighthouse keeper in a scene with nobody else in it. Visits and answers move his
 * dialog point, and the tests compare where it stands with what the story flags call for. They
 * cover hurrying him, his questions and shop, and his coming to Joxxi's machine.
 */
#include "game/story/merchants/LighthouseKeeper.h"

#include "game/save/StoryValues.h"
#include "game/story/Visit.h"

namespace {
const std::string KEEPER = "- {use: people/lighthouse-keeper.template, at: [0, 1]}";
}

TEST_CASE("Gramps tells everything, and is hurt by whoever hurries him nine times") {
    Game game(TalkScene(KEEPER));
    LighthouseKeeper& keeper = Find<LighthouseKeeper>("LighthouseKeeper");
    game.RunFrames(2);
    keeper.StartDialog();
    // Eight skips must leave him calm, and the ninth below tips him over, so both sides of the
    // limit are checked.
    for (int i = 0; i < 8; ++i) DialogManager::TriggerDialogSkipEvent();
    CHECK_FALSE(keeper.HasSaidDialogLine("skippedDialog"));
    DialogManager::TriggerDialogSkipEvent();
    CHECK(keeper.HasSaidDialogLine("skippedDialog"));
    Read(game);
    game.RunSeconds(0.5f);
    // After that he comes to the point.
    CHECK(Visit(game, keeper) == "askStuffAgain");
}

TEST_CASE("Gramps answers what he is asked, and sells improvements") {
    Game game(TalkScene(KEEPER));
    LighthouseKeeper& keeper = Find<LighthouseKeeper>("LighthouseKeeper");
    CHECK(Visit(game, keeper) == "intro3");
    // The answers keep their numbers when one falls away: after 0 has been asked, 1, 2 and 3
    // remain and aren't counted anew.
    CHECK(Answers() == std::vector<int>{0, 1, 2, 3});
    Answer(0);
    Read(game);
    // What he has told isn't asked again.
    CHECK(Answers() == std::vector<int>{1, 2, 3});
    Answer(1);
    Read(game);
    CHECK(keeper.HasSaidDialogLine("improveStuffIntro"));
    CHECK(Story::askedGrampsImprovements);
    CHECK(keeper.GetCharacterString("dialogPoint") == "afterShop");
}

TEST_CASE("When Joxxi has asked for help with her machine, Gramps comes to the cave") {
    Game game(TalkScene(KEEPER));
    LighthouseKeeper& keeper = Find<LighthouseKeeper>("LighthouseKeeper");
    Story::joxxiMachine = JoxxiMachine::Shown;
    CHECK(Visit(game, keeper) == "intro3");
    Answer(3);
    Read(game);
    game.RunSeconds(0.5f);
    Story::joxxiMachineSaidYes = true;
    // Asking whether he has something to say, or which point comes next, must not move the story.
    // It stays at Shown until he is really visited below, and only that makes it GrampsCame.
    CHECK(keeper.HasDialog());
    CHECK(Story::joxxiMachine == JoxxiMachine::Shown);
    // A shattered world goes before Joxxi's request: he falls back to his usual questions, though
    // everything else for the cave is given.
    Story::worldShattered = true;
    CHECK(keeper.GetNextPoint("").point == "askStuffAgain");
    Story::worldShattered = false;
    CHECK(Visit(game, keeper) == "askToSeeMachine1");
    CHECK(Story::joxxiMachine == JoxxiMachine::GrampsCame);
    CHECK(Visit(game, keeper) == "askToSeeMachine2");
}
