/*
 * Talks to townspeople who have been set down outside their shops, and follows the dialog point
 * they come to. The keys are given in the scene text, so the tests show that these win over what
 * the same people say at work.
 */
#include "game/story/town/RamenClerkShatteredShop.h"

#include "game/story/Visit.h"

TEST_CASE("Whoever has lost his shop sells from where he stands, once he has talked about it") {
    Game game(
        TalkScene("- {use: people/ramen-clerk.template, at: [0, 1], RamenClerkShatteredShop: {startingDialogKey: loss1, shopAvailableIntroKey: outdoorShop, "
                  "shopAvailableRepeatKey: outdoorShopAgain, shopAvailableSaidNoKey: outdoorShopNo}}"));
    // Gives the key loss1, which the scene above names, a line to say.
    Write("npc.RamenClerk.dialogPoint.loss1.1 = There was a door.");
    game.RunFrames(2);
    NPC& clerk = Find("RamenClerk");
    // Returns the point after reading, so a question may still be open for Answer.
    const auto talk = [&] {
        clerk.OnInteract();
        Read(game);
        const std::string point = clerk.GetCharacterString("dialogPoint");
        return point;
    };
    CHECK(talk() == "loss1");
    game.RunSeconds(1);
    CHECK(talk() == "outdoorShop");
    Answer(1);
    Read(game);
    CHECK(clerk.GetCharacterString("dialogPoint") == "outdoorShopNo");
    game.RunSeconds(1);
    // The no is remembered, and the offer starts with the repeat key instead of the intro.
    CHECK(talk() == "outdoorShopAgain");
    Answer(0);
    Read(game);
    CHECK(clerk.GetCharacterString("dialogPoint") == "afterShop");
}

TEST_CASE("Among the library's shelves everybody talks about what he has lost, as often as one asks, and not about his work in town") {
    // The first pair names its type, and the braced ones after it take it over.
    for (const auto& who : {std::pair{"ramen-chef", "RamenChef"}, {"shady-doctor", "ShadyDoctor"}, {"faceless-lady", "FacelessLady"}}) {
        const std::string file = who.first;
        const char* const name = who.second;
        CAPTURE(name);
        Game game(TalkScene(std::string("- {use: people/") + file +
                            ".template, at: [0, 1], NpcIdleChatScene: {startingDialogKey: amongShelves1, repeatLastDialog: true}}"));
        game.RunFrames(2);
        std::string first;
        for (int talk = 0; talk < 3; ++talk) {
            CAPTURE(talk);
            Find(name).OnInteract();
            const std::string heard = Heard(game);
            if (talk == 0) first = heard;
            CHECK(Find(name).GetCharacterString("dialogPoint") == "amongShelves1");
            // Three silent talks would be equal, too, so something must have been heard.
            CHECK((heard == first && !heard.empty()));
            game.RunSeconds(0.5f);
        }
    }
}
