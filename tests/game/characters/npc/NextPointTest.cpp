#include "../People.h"
#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

namespace {

class Gossip : public NPC {
    COMPONENT(Gossip, NPC)
public:
    bool savesAtOnce = false;

    NextPoint GetNextPoint(const std::string&) override {
        if (savesAtOnce) Story::metCaravaner = true;
        return {"news", [] { Story::enteredLibrary = true; }};
    }
};
REGISTER_COMPONENT(Gossip)
}

TEST_CASE("What a talk changes is changed when it's said, not when somebody comes near") {
    Game game(GameScene("- {use: stage/dialog.template}\n- {object: Gossip, Gossip: {}}"));
    Write("npc.Gossip.dialogPoint.news.1 = Have you heard?");
    game.RunFrames(2);
    Gossip& gossip = *Object::FindAny<Gossip>();
    CHECK(gossip.HasDialog());
    CHECK_FALSE(Story::enteredLibrary);
    gossip.StartDialog();
    CHECK(Story::enteredLibrary);

    gossip.savesAtOnce = true;
    CHECK(gossip.HasDialog());
    CHECK(game.TakeLog().find("Return it as the change of the next point") != std::string::npos);
}
