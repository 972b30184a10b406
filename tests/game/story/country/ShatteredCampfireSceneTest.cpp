/*
 * Runs the talk of the survivors' campfire, heard to its end in one case and broken off in the
 * other. It starts by itself within a second; Heard collects what is said, and canInteract tells
 * that WheatMiller can be addressed again.
 */
#include "game/story/country/ShatteredCampfireScene.h"

#include "../../characters/People.h"
#include "game/save/StoryValues.h"

TEST_CASE("Those at the last campfire talk once, about whom the player has met, and can be spoken to afterwards") {
    Game game(TalkScene("- {use: people/survivors-campfire.template, at: [0, 2.5]}"));
    // Set before the game runs on, because the talk starts by itself in the coming second.
    Story::metCampfireBear = true;
    game.RunSeconds(1);
    const std::string heard = Heard(game);
    CHECK(heard.find("Somebody with a caravan") != std::string::npos);
    CHECK(heard.find("kept your side warm") != std::string::npos);
    CHECK(heard.find("I take my turn") != std::string::npos);
    game.RunSeconds(2);
    CHECK(Find("WheatMiller").canInteract);

    // The same scene again: 2.5 seconds would be time enough for the talk to start by itself, so
    // an empty queue means that it counts as heard.
    Scenes::Load("Test");
    game.RunSeconds(2.5f);
    CHECK_FALSE(DialogManager::IsDialogQueued());
    CHECK(Find("WheatMiller").canInteract);
}

TEST_CASE("Who leaves the last campfire in the middle of a word hears all of it when he is back") {
    Game game(TalkScene("- {use: people/survivors-campfire.template, at: [0, 2.5]}"));
    game.RunSeconds(1);
    REQUIRE(DialogManager::IsDialogRunning());
    MovePlayer({0, -20});
    game.RunSeconds(1);
    CHECK_FALSE(DialogManager::IsDialogRunning());
    MovePlayer({0, 0});
    game.RunSeconds(1);
    REQUIRE(Find("WheatMiller").canInteract);
    Find("WheatMiller").OnInteract();
    // The complete talk above has this line too, so leaving hasn't cost him the rest.
    CHECK(Heard(game).find("I take my turn") != std::string::npos);
}
