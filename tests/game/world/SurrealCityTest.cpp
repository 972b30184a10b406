/*
 * Plays the surreal city from end to end: the long road with its train, the music, lamps and
 * keeper along it, the library door and the companions' goodbye before the sealed door. City
 * readies the scene with gate and enemies removed, while tests about the creatures themselves use
 * plain Play. Partners appear either because the scene is loaded after they were added or because
 * they are spawned by hand. Comes polls for what takes time, and a false PlayerControlEnabled is
 * the sign that a scripted scene has taken over.
 */
#include "Play.h"
#include "engine/audio/AudioClip.h"
#include "game/bosses/lesser/Flamingo.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/sound/AudioManager.h"
#include "game/enemies/creatures/SurrealBlob.h"
#include "game/enemies/creatures/SurrealCryptKeepr.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/LockedDoor.h"
#include "game/world/ways/SpawnPoint.h"

namespace {
/// The gate stands open, and nobody is about.
class City : public Play {
public:
    City() : Play("OpeningText") {
        Story::worldShattered = true;
        Scenes::Load("SurrealShatteredArea");
        RunSeconds(0.5f);
        RemoveEnemies();
        // This clearing belongs to the scene loaded just now. A test that loads it again has to
        // call RemoveEnemies once more if that matters. The LockedDoor below is used without a
        // check, so the scene must contain one.
        for (const Ref<Flamingo>& each : Object::FindAll<Flamingo>()) each->object->Destroy();
        Object::FindAny<LockedDoor>()->object->Destroy();
        RunFrames(2);
    }
};
}

TEST_CASE("The road through the surreal city leads past everything in it, and to the sealed door") {
    City city;
    city.PutHero({21.5f, 96});
    // Travel returns the index of the first place he couldn't reach, so only the full size means
    // success. Steering knows eight directions: from (18, 80) to (21, 73) he goes slantwise until
    // x is within 0.1, then straight down, and that path has to be free.
    const std::vector<Vector2> down{{18, 80},       {21, 73},       {22, 66},       {22, 55},       {13.5f, 50},
                                    {13.5f, 44.2f}, {16.7f, 44.2f}, {16.8f, 41.5f}, {19.5f, 41.5f}, {19.6f, 33.5f}};
    CHECK(city.Travel(down) == down.size());
    // Who quits or falls from here on hasn't come for nothing.
    CHECK(SaveManager::GetSpawnPoint() == Object::Find("InTheSquare")->Get<SpawnPoint>());
    CHECK(SaveManager::GetDeathSpawnPoint() == SaveManager::GetSpawnPoint());

    city.WalkTo({19.6f, 31});
    // Whoever comes from the north for the first time is passed by a train.
    REQUIRE(city.Comes(2, [] { return !ScenePlayer::PlayerControlEnabled(); }));
    city.RunSeconds(18);
    REQUIRE(ScenePlayer::PlayerControlEnabled());

    const std::vector<Vector2> up{{21.5f, 25}, {23, 20}, {38, 20},    {50, 21}, {64, 22},    {66.5f, 26}, {66.5f, 45}, {66.5f, 49},
                                  {49.5f, 49}, {49, 57}, {46.8f, 66}, {47, 72}, {45.5f, 83}, {41, 91},    {41.5f, 96}};
    CHECK(city.Travel(up) == up.size());
    CHECK(SaveManager::GetDeathSpawnScene() == "SurrealShatteredArea");
    CHECK(SaveManager::GetSpawnPoint() == Object::Find("IdAreaEntranceWarp")->Get<SpawnPoint>());
    city.WalkTo({41.5f, 99});
    CHECK(city.Arrives("FinalBossArea"));
}

TEST_CASE("The lamps of the surreal city colour who walks below them, but not before the sealed door") {
    City city;
    for (const auto& [place, isColoured] :
         {std::pair{Vector2(20, 91), true}, {{15, 42}, true}, {{32, 42.5f}, true}, {{39.3f, 91.5f}, false}, {{41.5f, 91}, false}, {{45, 48.5f}, false}}) {
        city.PutHero(place);
        city.RunFrames(3);
        CHECK_MESSAGE(static_cast<bool>(ScenePlayer::playerControl->swapSprites) == isColoured, place.x, ", ", place.y);
    }
}

TEST_CASE("Friends get up beside whoever was passed by the train, wherever he has crossed the road") {
    City city;
    PartnerManager::AddPartner("StudentFox");
    PartnerManager::SpawnCurrentPartners();
    city.PutHero({18.4f, 42});
    city.RunSeconds(1);
    city.Travel({{18.4f, 36.5f}});
    city.WalkTo({18.4f, 31});
    REQUIRE_FALSE(ScenePlayer::PlayerControlEnabled());
    city.RunSeconds(14);
    const Vector3 joxxi = PartnerManager::GetPartnerObject("StudentFox")->Position();
    CHECK(Distance(joxxi, city.Hero()) < 2);
    // He crossed at x 18.4, so the scene itself has moved him about 1.6 to the right, and his
    // friend has to stand by where he ends up.
    CHECK_MESSAGE(std::abs(city.Hero().x - 20) < 0.3f, "in the middle of the road");
}

TEST_CASE("Whoever falls behind the rails isn't held up by the train again") {
    City city;
    city.PutHero({20.5f, 29.5f});
    city.WalkTo({20.5f, 27});
    Scenes::Load("SurrealShatteredArea");
    city.RunSeconds(0.5f);
    // He starts north of the rails again. A train would take his control on the way, as it does
    // near y 31 in the tests above, and keep him from getting below 29.
    city.PutHero({19.6f, 36});
    city.WalkTo({19.6f, 28});
    CHECK(city.Hero().y < 29);
}

TEST_CASE("The street before the gate is quiet but for the blob's fight") {
    // Plain Play keeps the street's creatures: its RemoveEnemies ran in OpeningText, before this
    // scene was loaded.
    Play play("OpeningText");
    Story::worldShattered = true;
    Scenes::Load("SurrealShatteredArea");
    play.RunSeconds(0.5f);
    const Ref<SurrealBlob> blob = Object::FindAny<SurrealBlob>();
    play.PutHero(blob->Position() + Vector3(0, 5, 0));
    CHECK(play.Comes(4, [] { return AudioManager::me->currentMusic == AudioClip::Load("music/surreal_blob_fight"); }));
    blob->Kill();
    play.RunSeconds(1);
    CHECK_FALSE(AudioManager::me->currentMusic);
}

TEST_CASE("Nobody who keeps to one side of a street hears another one's music") {
    City city;
    city.PutHero({44, 90});
    city.RunSeconds(1);
    // REQUIRE settles the start of the walk, since unchanged music says nothing if it was wrong to
    // begin with.
    REQUIRE(AudioManager::me->currentMusic == AudioClip::Load("music/sealed"));
    city.WalkTo({38, 91});
    CHECK(AudioManager::me->currentMusic == AudioClip::Load("music/sealed"));

    city.PutHero({46, 48});
    city.RunSeconds(1);
    REQUIRE_FALSE(AudioManager::me->currentMusic);
    city.WalkTo({40, 48});
    CHECK_FALSE(AudioManager::me->currentMusic);
}

TEST_CASE("Nobody gets past the companions' goodbye at the sealed door") {
    for (const float wall : {35.2f, 48.0f}) {
        City city;
        PartnerManager::AddPartner("ExploreFriend");
        Scenes::Load("SurrealShatteredArea");
        city.RunSeconds(0.5f);
        city.PutHero({42, 91});
        // The way out lies around x 41.5, so he goes up 6.3 to its left or 6.5 to its right and
        // then across. Where the goodbye stops him, WalkTo ends by its count of 200 frames.
        for (const Vector2& place : {Vector2(wall, 92), Vector2(wall, 97.3f), Vector2(41.5f, 97.3f)}) city.WalkTo(place, 200);
        CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    }
}

TEST_CASE("Who quits in the middle of the companions' goodbye hears it whole the next time") {
    City city;
    PartnerManager::AddPartner("ExploreFriend");
    // Loads the scene, walks up to the door and tells whether the goodbye has begun. It is true
    // twice, as loading again after four seconds leaves the first one unfinished, and false in the
    // end, when it has been heard.
    const auto goThere = [&city] {
        SaveManager::SetSpawnPointByName("BeforeTheLastDoor");
        Scenes::Load("SurrealShatteredArea");
        city.RunSeconds(1);
        city.WalkTo({41.5f, 97.3f}, 200);
        return !ScenePlayer::PlayerControlEnabled();
    };
    REQUIRE(goThere());
    city.RunSeconds(4);
    REQUIRE(goThere());
    city.Listen();
    // Listen gives up after ten quiet frames, so a longer pause would end it early. Called again
    // from the condition, it reads on until the hero has his control back.
    REQUIRE(city.Comes(10, [&city] {
        city.Listen();
        return ScenePlayer::PlayerControlEnabled();
    }));
    CHECK(PartnerManager::GetCurrentPartners().empty());
    CHECK(Story::rivizAtSealedDoor);
    CHECK_FALSE(goThere());
}

TEST_CASE("Riviz says goodbye at the sealed door, too, when she is fetched after Joxxi has stayed there") {
    City city;
    PartnerManager::AddPartner("StudentFox");
    SaveManager::SetSpawnPointByName("BeforeTheLastDoor");
    Scenes::Load("SurrealShatteredArea");
    city.RunSeconds(1);
    const auto sayGoodbye = [&city] {
        city.WalkTo({41.5f, 97.3f}, 200);
        REQUIRE_FALSE(ScenePlayer::PlayerControlEnabled());
        REQUIRE(city.Comes(30, [&city] {
            city.Listen();
            return ScenePlayer::PlayerControlEnabled();
        }));
    };
    sayGoodbye();
    CHECK(Story::joxxiAtSealedDoor);
    // He is put back to y 88 so that the next walk leads up to the door anew. Nothing is loaded
    // here, so the new partner has to be spawned by hand.
    city.PutHero({42, 88});
    PartnerManager::AddPartner("ExploreFriend");
    PartnerManager::SpawnCurrentPartners();
    city.RunSeconds(1);
    sayGoodbye();
    CHECK(Story::rivizAtSealedDoor);
    CHECK(PartnerManager::GetCurrentPartners().empty());
}

TEST_CASE("Who walks along the wall past the sealed door stays before it") {
    for (const float from : {37.0f, 46.0f}) {
        City city;
        city.PutHero({from, 97.9f});
        // He keeps to the wall, and goes round what stands there.
        const float way = from < 40 ? 1 : -1;
        for (int i = 0; i < 40; ++i) {
            const Vector2 before(city.Hero());
            city.hands->Steer({way, 0});
            city.RunFrames(10);
            // Ten frames that bring him no more than 0.1 further mean that something stands in his
            // way; then six frames slantwise down take him round it.
            if (Distance(before, Vector2(city.Hero())) > 0.1f) continue;
            city.hands->Steer({way, -1});
            city.RunFrames(6);
        }
        city.hands->Steer({});
        // The sign of way turns both walks into one check: from 37 he must get beyond 43.5, from
        // 46 below 39.5.
        CHECK((city.Hero().x - 41.5f) * way > 2);
        CHECK_FALSE(GameController::IsLeaving());
        CHECK(Scenes::ActiveName() == "SurrealShatteredArea");
    }
}

TEST_CASE("The companions go past the hero to the sealed door, and push neither him nor one another") {
    City city;
    for (const char* each : {"ExploreFriend", "StudentFox"}) PartnerManager::AddPartner(each);
    SaveManager::SetSpawnPointByName("BeforeTheLastDoor");
    Scenes::Load("SurrealShatteredArea");
    city.RunSeconds(1);
    city.WalkTo({41.5f, 97.3f}, 200);
    REQUIRE_FALSE(ScenePlayer::PlayerControlEnabled());
    const float hero = city.Hero().y;
    city.RunSeconds(4);
    CHECK(city.Hero().y < hero + 0.5f);
    const Vector3 riviz = Object::FindAny<ExploreFriend>()->Position(), joxxi = Object::FindAny<StudentFox>()->Position();
    CHECK(riviz.x < 40.5f);
    CHECK(joxxi.x > 42);
    // The smaller y belongs to whoever has gone less far, so this proves that both have passed
    // him.
    CHECK(std::min(riviz.y, joxxi.y) > hero + 1);
}

TEST_CASE("However far one has come in the surreal city, Riviz waits where one wakes") {
    const std::pair<Vector2, Vector2> ways[]{{{21, 56}, {21, 51}}, {{48, 21.5f}, {52, 21.5f}}, {{46, 76}, {45.5f, 81}}};
    for (const auto& [from, to] : ways) {
        City city;
        PartnerManager::AddPartner("ExploreFriend");
        Scenes::Load("SurrealShatteredArea");
        city.RunSeconds(0.5f);
        city.PutHero(from);
        city.WalkTo(to);
        ScenePlayer::player->TakeDamage(99);
        // First the old hero has to be gone: without this, the next wait would be content with the
        // one who is just falling.
        REQUIRE(city.Comes(5, [] { return !ScenePlayer::player; }));
        REQUIRE(city.Comes(15, [] { return static_cast<bool>(ScenePlayer::player); }));
        REQUIRE(Object::FindAll<ExploreFriend>().size() == 1);
        CHECK(Distance(Object::FindAny<ExploreFriend>()->Position(), city.Hero()) < 3.5f);
    }
}

TEST_CASE("Riviz comes along with whoever has said yes to her, also if he goes first while she speaks") {
    for (const bool hasHeardAll : {false, true}) {
        City city;
        // Flag, key and spoken line are set before the load, so that the scene starts as if that
        // much had already happened.
        Story::rivizGrabbed = true;
        SaveManager::SetInventoryKeys({"item.SurrealNeonCityKey"});
        SaveManager::SetInt("npc.ExploreFriend.said.surrealMonsterFightPostNo", 1);
        Scenes::Load("SurrealShatteredArea");
        city.RunSeconds(0.5f);
        city.RemoveEnemies();
        city.PutHero({22.9f, 62.8f});
        city.RunSeconds(2);
        const Ref<Object> riviz = Object::Find("RivizStillThere");
        REQUIRE(riviz);
        riviz->Get<ExploreFriend>()->OnInteract();
        city.Listen();
        REQUIRE(Play::IsAsked());
        city.hands->Choose(0);
        city.RunSeconds(0.5f);
        // The yes alone changes nothing yet. The flag has to come both when she has finished and
        // when he walks off to y 74 in the middle of her words.
        CHECK_FALSE(Story::befriendedRiviz);
        if (hasHeardAll) city.Listen();
        else city.Travel({{22, 66}, {22, 74}});
        city.RunSeconds(1);
        CHECK(Story::befriendedRiviz);
        CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
        CHECK(Object::FindAll<ExploreFriend>().size() == 1);
    }
}

TEST_CASE("Riviz waits at the surreal city's entrance for who came back to it and fell there") {
    City city;
    PartnerManager::AddPartner("ExploreFriend");
    // This is the first stretch from the test on how far one has come, so he has already been
    // further on when he comes back through the library.
    city.PutHero({21, 56});
    city.WalkTo({21, 51});
    Scenes::Load("Library");
    city.RunSeconds(0.5f);
    city.RemoveEnemies();
    city.PutHero(Vector2(Object::Find("LibrarySurrealDoor")->Position()));
    // PutHero sets his position and not his layer, so the layer for this door is set by hand.
    ScenePlayer::player->ChangeLayer(1);
    city.Hold("w", 0.6f);
    REQUIRE(city.Arrives("SurrealShatteredArea"));
    city.RunSeconds(1.5f);
    ScenePlayer::player->TakeDamage(99);
    REQUIRE(city.Comes(5, [] { return !ScenePlayer::player; }));
    REQUIRE(city.Comes(15, [] { return static_cast<bool>(ScenePlayer::player); }));
    REQUIRE(Object::FindAny<ExploreFriend>());
    CHECK(Distance(Object::FindAny<ExploreFriend>()->Position(), city.Hero()) < 3.5f);
}

TEST_CASE("Whom a blow carries through the surreal door isn't thrown back when he walks on") {
    Play play("Library");
    const Ref<Object> door = Object::Find("LibrarySurrealDoor");
    play.PutHero(Vector2(door->Position()));
    ScenePlayer::player->ChangeLayer(1);
    // He looks down while the force drives him up, so he goes through the door backwards, as from
    // a blow.
    ScenePlayer::playerControl->FaceDirection(PlayerControl::Direction::Down);
    ScenePlayer::playerControl->ApplyForceToPlayer({0, 200});
    REQUIRE(play.Arrives("SurrealShatteredArea"));
    play.Hold("w", 1.5f);
    play.RunSeconds(2);
    CHECK(Scenes::ActiveName() == "SurrealShatteredArea");
    CHECK_FALSE(GameController::IsLeaving());
}

TEST_CASE("The library's surreal door leads there and back") {
    Play play("Library");
    PartnerManager::AddPartner("ExploreFriend");
    play.PutHero(Vector2(Object::Find("LibrarySurrealDoor")->Position()));
    ScenePlayer::player->ChangeLayer(1);
    play.Hold("w", 0.6f);
    REQUIRE(play.Arrives("SurrealShatteredArea"));
    play.RunSeconds(1);
    CHECK(Distance(play.Hero(), Object::Find("SurrealLibraryDoor")->Position()) < 1);
    play.Hold("w", 0.6f);
    REQUIRE(play.Arrives("Library"));
    play.RunSeconds(1);
    CHECK(ScenePlayer::player->GetSpriteLayer() == 1);
    CHECK(play.Hero().y > 38);
    // Riviz doesn't stand in him.
    CHECK(std::abs(Object::FindAny<ExploreFriend>()->Position().x - play.Hero().x) > 0.8f);
}

TEST_CASE("Whoever comes into the keeper's street wakes it, even if an upright picture doesn't show it to him") {
    Story::worldShattered = true;
    Play play("SurrealShatteredArea");
    play.PutHero({65.4f, 42});
    play.RunSeconds(0.5f);
    const Ref<SurrealCryptKeepr> keeper = Object::FindAny<SurrealCryptKeepr>();
    // With a notice range of only 2, the target has to come from his entering the street and not
    // from its seeing him. The 17 lets it keep him while he walks on ahead.
    keeper->noticeRange = 2;
    keeper->forgetRange = 17;
    play.Travel({{65.4f, 45.5f}, {58, 47}});
    CHECK(keeper->target);
    const int health = ScenePlayer::player->health;
    play.Travel({{50, 48}, {43, 48}});
    CHECK(keeper->target);
    CHECK(ScenePlayer::player->health == health);
}

TEST_CASE("Whoever lets the keeper pass finds its street free") {
    Play play("OpeningText");
    Story::worldShattered = true;
    Scenes::Load("SurrealShatteredArea");
    play.RunSeconds(0.5f);
    play.PutHero({66.5f, 44.5f});
    play.RunSeconds(0.5f);
    const Ref<SurrealCryptKeepr> keeper = Object::FindAny<SurrealCryptKeepr>();
    keeper->forgetRange = 5;
    play.PutHero({66.5f, 42});
    // The reference turns empty when the keeper is destroyed. Comes waits for that for up to 15 *
    // 50 = 750 frames, nearly all frames on a way out not counted.
    CHECK(play.Comes(15, [&keeper] { return !keeper; }));
}

TEST_CASE("The keeper runs over whoever stands at the end of its street, once, and falls") {
    Play play("OpeningText");
    Story::worldShattered = true;
    Scenes::Load("SurrealShatteredArea");
    play.RunSeconds(0.5f);
    play.PutHero({38.5f, 48});
    play.RunSeconds(0.5f);
    const Ref<SurrealCryptKeepr> keeper = Object::FindAny<SurrealCryptKeepr>();
    // Set 6.5 to the right of him and woken by hand, it needn't notice him first. He doesn't move,
    // so exactly one point of health lost by the time it is gone means a single hit.
    keeper->SetPosition({45, 49, 0});
    keeper->Wake();
    const int health = ScenePlayer::player->health;
    CHECK(play.Comes(10, [&keeper] { return !keeper; }));
    CHECK(ScenePlayer::player->health == health - 1);
}
