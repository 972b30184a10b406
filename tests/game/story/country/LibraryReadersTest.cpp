/*
 * Talks to three readers of the library and compares the point at which each conversation begins.
 * Talk returns that point and then answers, so a row of calls shows how one answer steers the next
 * conversation. For the lantern reader 0 accepts the offer to be taken out and 1 declines it. The
 * last case plays no dialog and asks for the next point directly.
 */
#include "../../characters/People.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/StoryValues.h"
#include "game/story/country/LibraryReader.h"
#include "game/story/country/LibraryReaderBossExit.h"
#include "game/story/country/LibraryReaderCubicGardenExit.h"
#include "game/world/areas/PlayerAreaCheck.h"

namespace {
/// Talks to him, gives one answer, and tells what he said first.
template <class Reader>
std::string Talk(Game& game, Reader& reader, int answer) {
    reader.StartDialog();
    Read(game);
    // Taken before the answer, which may move the point on.
    const std::string point = reader.GetCharacterString("dialogPoint");
    Answer(answer);
    Read(game);
    // Gives the last bubble time to close before the next conversation.
    game.RunSeconds(0.7f);
    return point;
}
}

TEST_CASE("A reader notices who has crept below and who has a light, and reads people out of the library") {
    // Below is a trigger 4 units wide around y -10, away from the reader, so the player enters it
    // only when the test moves him there.
    Game game(TalkScene(R"(
- {object: Outside, at: [30, 0], SimpleSpawnPoint: {}}
- {object: Below, layer: Area, at: [0, -10], BoxCollider: {isTrigger: true, size: [4, 4]}, PlayerAreaCheck: {}}
- {use: people/lantern-reader.template, at: [1.5, 0], LibraryReader: {teleportPosition: ../Outside, justWentBelowTrigger: ../Below}})"));
    LibraryReader& reader = Find<LibraryReader>("LibraryReader");
    Story::enteredLibrary = true;
    game.RunSeconds(0.3f);
    CHECK(Talk(game, reader, 1) == "introNoLantern");
    CHECK(Talk(game, reader, 1) == "stillNoLantern");

    MovePlayer({0, -10});
    game.RunSeconds(0.2f);
    MovePlayer({0, 0});
    // Switching the reader off and on begins a new visit. The trip below is mentioned once, and
    // the next talk is back at "stillNoLantern".
    reader.object->SetActive(false);
    reader.object->SetActive(true);
    game.RunSeconds(0.2f);
    CHECK(Talk(game, reader, 1) == "justCheckedNoLantern");
    CHECK(Talk(game, reader, 1) == "stillNoLantern");

    // Who walks off in the middle of the offer hasn't said yes to it.
    reader.StartDialog();
    Read(game);
    // Cancelled before any answer, so the next talk must start with the same offer.
    DialogManager::CancelAllDialog();
    game.RunSeconds(1);
    CHECK(Talk(game, reader, 0) == "stillNoLantern");
    game.RunSeconds(3.5f);
    // The wait leaves time to be taken to Outside at x 30. The tolerance is relative, so 0.1
    // allows about 3 units.
    CHECK(ScenePlayer::player->Position().x == doctest::Approx(30).epsilon(0.1));
}

TEST_CASE("The reader in the garden has four things to say, and repeats the last one") {
    Game game(TalkScene("- {use: people/garden-reader.template, at: [1.5, 0]}"));
    auto& reader = Find<LibraryReaderCubicGardenExit>("LibraryReaderCubicGardenExit");
    game.RunSeconds(0.3f);
    CHECK(Talk(game, reader, 1) == "intro");
    // Five talks for four texts: after talk3 the reader stays there.
    for (const std::string each : {"talk0", "talk1", "talk2", "talk3", "talk3"}) CHECK(Talk(game, reader, 1) == each);
}

TEST_CASE("The reader below the library tells more to whoever went without an answer, and hushes who has refused him") {
    Game game(TalkScene("- {use: people/boss-exit-reader.template, at: [1.5, 0]}"));
    auto& reader = Find<LibraryReaderBossExit>("LibraryReaderBossExit");
    // Each pair holds the last point and the one that must follow. Both the end of the talks,
    // talk2, and a refusal, noTeleport, lead to noTalk.
    for (const auto& [last, next] :
         {std::pair("introTalkedBefore", "talk0"), std::pair("talk0", "talk1"), std::pair("talk2", "noTalk"), std::pair("noTeleport", "noTalk")}) {
        CHECK(reader.GetNextPoint(last).point == next);
    }
}
