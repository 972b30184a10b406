/*
 * Checks that asking an NPC whether he has something to say changes nothing in the story.
 * HasDialog calls GetNextPoint too, so a change has to be returned with the point.
 */
#include "../People.h"
#include "engine/data/Register.h"
#include "game/save/StoryValues.h"

namespace {

class TestGossip : public NPC {
    COMPONENT(TestGossip, NPC)
public:
    bool savesAtOnce = false;

    NextPoint GetNextPoint(const std::string&) override {
        if (savesAtOnce) Story::metCaravaner = true;
        // The function runs when the talk starts, not when the point is asked for.
        return {"news", [] { Story::enteredLibrary = true; }};
    }
};
REGISTER_COMPONENT(TestGossip)
}

TEST_CASE("What a talk changes is changed when it's said, not when somebody comes near") {
    Game game(GameScene("- {use: stage/dialog.template}\n- {object: TestGossip, TestGossip: {}}"));
    Write("npc.TestGossip.dialogPoint.news.1 = Have you heard?");
    game.RunFrames(2);
    TestGossip& gossip = *Object::FindAny<TestGossip>();
    CHECK(gossip.HasDialog());
    CHECK_FALSE(Story::enteredLibrary);
    gossip.StartDialog();
    CHECK(Story::enteredLibrary);

    gossip.savesAtOnce = true;
    CHECK(gossip.HasDialog());
    // Writing a story value inside GetNextPoint itself is reported in the log.
    CHECK(game.TakeLog().find("Return it as the change of the next point") != std::string::npos);
}
