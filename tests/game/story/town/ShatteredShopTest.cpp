#include "game/story/town/RamenClerkShatteredShop.h"

#include "game/story/Visit.h"

TEST_CASE("Whoever has lost his shop sells from where he stands, once he has talked about it") {
    Game game(
        TalkScene("- {use: people/ramen-clerk.template, at: [0, 1], RamenClerkShatteredShop: {startingDialogKey: loss1, shopAvailableIntroKey: outdoorShop, "
                  "shopAvailableRepeatKey: outdoorShopAgain, shopAvailableSaidNoKey: outdoorShopNo}}"));
    Write("npc.RamenClerk.dialogPoint.loss1.1 = There was a door.");
    game.RunFrames(2);
    NPC& clerk = Find("RamenClerk");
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
    CHECK(talk() == "outdoorShopAgain");
    Answer(0);
    Read(game);
    CHECK(clerk.GetCharacterString("dialogPoint") == "afterShop");
}
