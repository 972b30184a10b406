/*
 * Checks both uses of the portal in ForestArea: the fall that opens a new game, and the return of
 * Riviz once all is mended. Forest prepares the save, loads the scene and clears it of enemies. A
 * scene without an IntroPortal counts as over, so the tests wait for that object to go.
 */
#include "game/core/scene/ScenePlayer.h"
#include "game/save/StoryValues.h"
#include "game/story/endings/IntroPortal.h"

#include "game/characters/party/PartnerManager.h"
#include "game/save/SaveManager.h"
#include "game/world/Play.h"

namespace {

class Forest : public Play {
public:
    explicit Forest(const std::function<void()>& save) : Play("TitleScreen") {
        // Runs after Play has started and before ForestArea is loaded, so that the scene already
        // begins with these values.
        save();
        Scenes::Load("ForestArea");
        RunFrames(3);
        RemoveEnemies();
    }
    static bool IsOver() { return !Object::FindAny<IntroPortal>(); }
    /// Until he may walk.
    void SeeItOut() {
        REQUIRE(Comes(24, [] { return IsOver(); }));
    }
};
}

TEST_CASE("A new game begins with a fall out of the air, once") {
    Forest forest([] {});
    REQUIRE(Object::FindAny<IntroPortal>());
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    CHECK(SaveManager::IsNewGame());
    // A second of walking must not end the scene; later, once canMoveEarly is true, a tenth of a
    // second has to.
    forest.Hold("d", 1);
    CHECK_FALSE(Forest::IsOver());
    // doctest runs the case from the top for each of the three endings, so the checks behind them
    // have to hold after any of them.
    SUBCASE("seen to its end") { forest.SeeItOut(); }
    SUBCASE("left as soon as he may") {
        const Ref<IntroPortal> portal = Object::FindAny<IntroPortal>();
        REQUIRE(forest.Comes(15, [&portal] { return portal->canMoveEarly; }));
        forest.Hold("d", 0.1f);
        CHECK(Forest::IsOver());
    }
    SUBCASE("cut short") {
        Object::FindAny<IntroPortal>()->EndOfAnimation();
        forest.RunFrames(2);
    }
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK_FALSE(SaveManager::IsNewGame());
    const float before = forest.Hero().x;
    forest.Hold("d", 0.5f);
    CHECK(forest.Hero().x > before + 1);

    Scenes::Load("ForestArea");
    forest.RunFrames(3);
    CHECK(Forest::IsOver());
    CHECK(Object::Find("Scuff"));
}

TEST_CASE("Once all is mended, the portal brings Riviz back") {
    Forest forest([] {
        // With the opening marked as seen, the portal that appears here can be put down to
        // postGame.
        Story::introPortal = true;
        Story::postGame = true;
        SaveManager::SetInt("PostgamePortal", 0);
    });
    const Ref<IntroPortal> portal = Object::FindAny<IntroPortal>();
    REQUIRE(portal);
    // Who quits before she has spoken to him hears her the next time.
    REQUIRE(forest.Comes(15, [&portal] { return portal->canMoveEarly; }));
    CHECK(Story::postgamePortal == PostgamePortal::Waits);
    forest.SeeItOut();
    forest.RunSeconds(1);
    forest.Listen();
    forest.RunSeconds(1);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
    REQUIRE(PartnerManager::GetPartnerObject("ExploreFriend"));
    CHECK(Distance(PartnerManager::GetPartnerObject("ExploreFriend")->Position(), forest.Hero()) < 6);
    CHECK(Story::postgamePortal != PostgamePortal::Waits);
}
