/*
 * Tests remarks that characters make about things, and that these don't cost them their own
 * scenes. The first case uses a real scene with two partners, the others small scenes with a
 * Miller and his sack. An interaction with the thing makes the character speak, and then his
 * scene, his bubble or the spoken line is examined.
 */
#include "../../characters/People.h"
#include "../Play.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/Surroundings.h"
#include "game/save/SaveManager.h"
#include "game/world/things/DescriptionText.h"

TEST_CASE("Friends remark on what the player looks at, one after the other, and go on with what they were about") {
    Play play("BigSword");
    SaveManager::SetPartners("ExploreFriend,StudentFox");
    Scenes::Load("BigSword");
    play.RunSeconds(0.5f);
    play.RemoveEnemies();
    play.PutHero(Object::Find("GiantSword")->Position() - Vector3(0, 1.2f));
    const Ref<NPC> riviz = PartnerManager::GetCurrentPartnerNPC("ExploreFriend"), joxxi = PartnerManager::GetCurrentPartnerNPC("StudentFox");
    const Ref<NpcScene> before = riviz->GetScene();
    // Turns the player upwards, since he was put 1.2 below the sword, and goes through the general
    // interaction trigger. Without the REQUIRE, a failed trigger would look like silent friends.
    const auto look = [&] {
        ScenePlayer::playerControl->direction = {0, 1};
        REQUIRE(Surroundings::SystemTriggerInteraction());
        play.Listen();
        play.RunSeconds(0.2f);
    };
    look();
    CHECK(riviz->currentAsynchBubble);
    CHECK_FALSE(joxxi->currentAsynchBubble);
    CHECK(riviz->GetScene() == before);
    // The first remark has to be over before the next look, so that the turn can pass to the other
    // friend.
    play.RunSeconds(6);
    look();
    CHECK(joxxi->currentAsynchBubble);
    CHECK_FALSE(riviz->currentAsynchBubble);
}

TEST_CASE("Whoever says a word about his things goes on afterwards with what he was telling") {
    Game game(TalkScene(R"(
- object: Miller
  at: [0, 1]
  use: people/villager.template
  NpcScene: {startingDialogKey: story, endSceneOnDialogEnd: false}
- {object: Sack, at: [5, 1], DescriptionText: {descriptionTextKey: sack, dialogBubbleTarget: /Miller, interactionRange: 1.5}}
)"));
    game.RunFrames(3);
    NPC& miller = Find("Miller");
    const std::string lines = miller.GetFullCharacterDialogKey("");
    Write(lines + "story.1 = Once there was a mill.\n" + lines + "story.2 = It is gone.\n" + lines + "sack.1 = That's flour.");
    miller.OnInteract();
    game.RunSeconds(0.5f);
    // The story is broken off in its first line. It therefore has to start again from that line
    // later, whatever the sack does in between.
    DialogManager::CancelAllDialog();
    game.RunSeconds(1);

    MovePlayer({5, 0});
    // The test body runs once for each subcase. The flag carries the choice down to the shared
    // steps, where the remark is either read out or cancelled.
    bool isReadToItsEnd = true;
    SUBCASE("read to its end") {}
    SUBCASE("broken off") { isReadToItsEnd = false; }
    Find<DescriptionText>("Sack").OnInteract();
    game.RunSeconds(0.5f);
    if (isReadToItsEnd) Read(game);
    else DialogManager::CancelAllDialog();
    game.RunSeconds(1);
    miller.OnInteract();
    CHECK(Heard(game).find("Once there was a mill.") != std::string::npos);
}

TEST_CASE("Nobody talks about his things from where he can't be seen: they are described") {
    Game game(TalkScene(R"(
- {object: Miller, at: [0, 1], use: people/villager.template, NpcScene: {startingDialogKey: story}}
- {object: Sack, at: [60, 1], DescriptionText: {descriptionTextKey: sack, keyWithoutHim: description.sack, dialogBubbleTarget: /Miller}}
)"));
    game.RunFrames(3);
    // The same sack has two texts: one under Miller's own key prefix, and one whose key is used as
    // it stands.
    Write(Find("Miller").GetFullCharacterDialogKey("sack.1") + " = That's flour.\ndescription.sack = Flour.");
    const Ref<DescriptionText> sack = &Find<DescriptionText>("Sack");
    sack->OnInteract();
    CHECK(Heard(game) == "Miller: That's flour.");
    // At first the player is near Miller and uses the sack from afar, so Miller speaks. Here he
    // stands 60 units away, Miller is out of view, and the description comes from DialogAnchor.
    MovePlayer({60, 0});
    game.RunSeconds(2);
    sack->OnInteract();
    CHECK(Heard(game) == "DialogAnchor: Flour.");
}
