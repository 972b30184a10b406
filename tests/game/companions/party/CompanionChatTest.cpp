/*
 * Talks to companions again and again and compares the last line of each talk. The first test
 * gathers these lines over three states of the world, the second over six loads of one scene, and
 * the third checks that a line tied to a placed scene is gone once such scenes are taken from the
 * partners.
 */
#include <algorithm>

#include "../../characters/People.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/save/StoryValues.h"

TEST_CASE("Friends on the way always have something to say, and other things in a broken world than in a whole or a mended one") {
    // Lives outside the loop, while the game is built anew for each world, so a line from one
    // world is also compared with those of the others and of the other friend.
    std::vector<std::string> heard;
    for (const char* world : {"whole", "broken", "mended"}) {
        Game game(TalkScene(R"(
- {object: Party, PartnerManager: {partners: [{partnerKey: ExploreFriend, partnerPrefab: people/riviz-companion.template}, {partnerKey: StudentFox, partnerPrefab: people/joxxi-companion.template}]}}
- {use: people/riviz-companion.template, at: [-1, 0]}
- {use: people/joxxi-companion.template, at: [1, 0]})"));
        // In the whole world both flags are false. The comparison goes through std::string so that
        // it compares text and not pointers.
        Story::worldShattered = world == std::string("broken");
        Story::postGame = world == std::string("mended");
        Story::joxxiMachine = JoxxiMachine::JoxxiJoined;
        game.RunFrames(5);
        for (const Ref<Companion>& each : Object::FindAll<Companion>()) {
            CAPTURE(each->object->GetName());
            std::string last;
            for (int talk = 0; talk < 5; ++talk) {
                each->OnInteract();
                const std::vector<std::string> lines = Read(game);
                REQUIRE_FALSE(lines.empty());
                // The same closing line twice in a row means that the friend has run out of new
                // ones, which is allowed. A line that comes back after a different one still fails
                // the check below.
                if (lines.back() == last) continue;
                last = lines.back();
                CHECK(std::ranges::count(heard, last) == 0);
                heard.push_back(last);
                game.RunSeconds(1);
            }
        }
    }
    // Counts the different closing lines of both friends over the three worlds, so it has to
    // change along with their dialog.
    CHECK(heard.size() == 19);
}

TEST_CASE("In the mended world friends begin anew with the next road once they have said all") {
    Game game(TalkScene(R"(
- {object: Party, PartnerManager: {partners: [{partnerKey: ExploreFriend, partnerPrefab: people/riviz-companion.template}]}}
- {use: people/riviz-companion.template, at: [-1, 0]})"));
    Story::postGame = true;
    const std::string road = Scenes::ActiveName();
    std::vector<std::string> heard;
    for (int talk = 0; talk < 6; ++talk) {
        // A new load stands for the next road, and there is one talk on each.
        Scenes::Load(road);
        game.RunFrames(10);
        Object::FindAny<ExploreFriend>()->OnInteract();
        const std::vector<std::string> lines = Read(game);
        REQUIRE_FALSE(lines.empty());
        heard.push_back(lines.back());
    }
    // Without this check, a friend who repeats one line for ever would pass the comparison below,
    // where talks 0 to 2 must equal talks 3 to 5.
    CHECK(heard[0] != heard[2]);
    CHECK(std::vector(heard.begin(), heard.begin() + 3) == std::vector(heard.begin() + 3, heard.end()));
}

TEST_CASE("A friend who leaves a scene behind on the way doesn't go back to the one he was found in") {
    Game game(TalkScene(R"(
- {object: Party, PartnerManager: {partners: [{partnerKey: StudentFox, partnerPrefab: people/joxxi-companion.template}]}}
- {use: people/joxxi.template, at: [1, 0], StudentFox: {isPartner: true}, NpcIdleChatScene: {startingDialogKey: waits1}})"));
    Write("npc.StudentFox.dialogPoint.waits1.1 = I wait for a note.");
    Story::joxxiMachine = JoxxiMachine::JoxxiJoined;
    game.RunFrames(5);

    // Must come before the talk: the placed scene starts at waits1, whose text has the word that
    // the last check looks for.
    PartnerManager::RemoveScenesFromPartnerNpcs();
    Object::FindAny<StudentFox>()->OnInteract();
    const std::vector<std::string> lines = Read(game);
    REQUIRE_FALSE(lines.empty());
    CHECK(lines.front().find("note") == std::string::npos);
}
