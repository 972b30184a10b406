#include "game/core/scene/SceneEvents.h"
#include "game/story/town/InsultKid1_Rail.h"

#include "engine/graphics/SpriteRenderer.h"
#include "game/dialog/TextBubble.h"
#include "game/story/Visit.h"
#include "game/world/Play.h"

TEST_CASE("The children on the rail insult whoever comes near, first by heart, then by what they see") {
    Game game(
        TalkScene("- {use: people/insult-kid.template, at: [0, 3], InsultKid1_Rail: {insultFriend: ../InsultKid2}}\n"
                  "- {use: people/other-insult-kid.template, at: [1, 3]}"));
    InsultKid1_Rail& kid = Find<InsultKid1_Rail>("InsultKid1");
    // A sword drawn too early isn't worth a word yet.
    SceneEvents::playerSlashEvent.Raise(nullptr);
    game.RunSeconds(2);
    CHECK(kid.HasSaidDialogLine("insult.1"));
    CHECK(Find("InsultKid2").currentAsynchBubble);
    CHECK_FALSE(kid.HasSaidDialogLine("insult.2"));
    game.RunSeconds(4);
    CHECK(kid.HasSaidDialogLine("insult.2"));

    for (int i = 0; i < 13; ++i) {
        SceneEvents::playerSlashEvent.Raise(nullptr);
        game.RunSeconds(0.5f);
    }
    CHECK(kid.HasSaidDialogLine("insult.swingSword"));
    CHECK_FALSE(kid.HasSaidDialogLine("insult.3"));
    // Out of sight they are quiet, and go on where they were. What he has done just before isn't worth a word any more.
    SceneEvents::playerRollEvent.Raise();
    MovePlayer({0, -20});
    game.RunSeconds(8);
    CHECK_FALSE(kid.HasSaidDialogLine("insult.3"));
    MovePlayer({0, 0});
    game.RunSeconds(2);
    CHECK(kid.HasSaidDialogLine("insult.3"));
    CHECK_FALSE(kid.HasSaidDialogLine("insult.playerRoll"));
}

TEST_CASE("What a child calls while somebody else is being read comes again") {
    Game game(
        TalkScene("- {use: people/insult-kid.template, at: [0, 3], InsultKid1_Rail: {insultDelays: [2, 2]}}\n"
                  "- {object: Miller, at: [0, 3]}"));
    DialogManager::AddTextBubble("I was here first.", Object::Find("Miller"));
    // Nothing can be seen of him behind the miller's words.
    game.RunFrames(2);
    InsultKid1_Rail& kid = Find<InsultKid1_Rail>("InsultKid1");
    game.RunSeconds(0.8f);
    if (kid.currentAsynchBubble) kid.currentAsynchBubble->AsynchCloseEarly();
    game.RunSeconds(1);
    CHECK_FALSE(kid.HasSaidDialogLine("insult.1"));
    DialogManager::CancelAllDialog();
    // Nor does he shout somebody down who is calling.
    DialogManager::AddAsynchTextBubble("One more thing!", Object::Find("Miller"), 2, nullptr);
    game.RunSeconds(1.5f);
    CHECK_FALSE(kid.HasSaidDialogLine("insult.1"));
    game.RunSeconds(4);
    CHECK(kid.HasSaidDialogLine("insult.1"));
}

TEST_CASE("Whoever stands before the rail sees which child says what") {
    Play play("Town");
    play.PutHero({36.6f, 30});
    play.WalkTo({36.6f, 32.5f}, 60);
    const Ref<InsultKid1_Rail> kid = Object::FindAny<InsultKid1_Rail>();
    REQUIRE(play.Comes(8, [&kid] { return static_cast<bool>(kid->currentAsynchBubble); }));
    play.RunSeconds(0.5f);
    // Below the player it would look like his own.
    CHECK(kid->currentAsynchBubble->object->Child("Bubble")->Get<SpriteRenderer>()->Bounds().Highest().x < kid->Position().x);
}
