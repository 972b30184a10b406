/*
 * Plays the nightmare woods in their real scene, at points of the story that each case sets up by
 * itself. Story values, saved partners and spawn points are written before the scene loads,
 * because what stands in the woods is decided then. Woods clears the enemies for cases about
 * Riviz, while Wanderer and Journey leave the beasts in and find their own way past them. The
 * checks look at who is present, who is the current partner, which lines were said and which
 * achievements were won.
 */
#include "../../characters/People.h"
#include "../../world/Play.h"
#include "Journey.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/creatures/NightmareBeast.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/world/ways/SpawnPoint.h"

namespace {

/// The real woods, at some point of the story.
class Woods : public Play {
public:
    Woods() : Play("NightmareWoods") {}
    // May be called again within a case: each call loads the woods anew, so changed story values
    // take effect. Enemies are removed so that none disturbs the talks and walks.
    void Enter() {
        Scenes::Load("NightmareWoods");
        RunFrames(5);
        RemoveEnemies();
        ScenePlayer::player->health = 99;
    }
    static bool IsThere(const char* name) { return static_cast<bool>(Object::Find(name)); }
    // Sets the hero down at the first point and has him walk to the second, so that he crosses
    // what lies between. Placing him at the end would skip the border.
    void Pass(Vector2 from, Vector2 to) {
        PutHero(from);
        WalkTo(to, 200);
        RunSeconds(0.3f);
    }
};

/// Somebody without a sword, whom no beast can stop.
class Wanderer : public Journey {
public:
    // The beasts stay in the scene, so health is raised far enough to outlast them. The maximum
    // goes up with it, which keeps the two in agreement.
    Wanderer() {
        Scenes::Load("NightmareWoods");
        RunSeconds(0.5f);
        isArmed = false;
        ScenePlayer::player->health = ScenePlayer::player->maxHealth = 999;
    }
};
}

TEST_CASE("Riviz waits at the nightmare woods when her plan is done, asks, and comes along whatever the answer") {
    Woods woods;
    woods.Enter();
    CHECK_FALSE(woods.IsThere("RivizAsks"));
    CHECK_FALSE(woods.IsThere("RivizWaits"));
    // These five values together bring her to the woods; the first visit, without them, showed
    // neither of the two objects.
    Story::rivizKnowsName = true;
    Story::rivizToldPlan = true;
    Story::defeatedRollerBoss = true;
    Story::defeatedLibrarian = true;
    Story::flamingo = FlamingoMeal::ArmorGained;
    woods.Enter();
    REQUIRE(woods.IsThere("RivizAsks"));

    ExploreFriend& riviz = Find<ExploreFriend>("RivizAsks");
    woods.PutHero(riviz.Position() - Vector3(2, 0));
    REQUIRE(woods.Comes(3, [] { return DialogManager::IsDialogQueued(); }));
    // The question holds the player still until it is answered, and control has to be back once
    // the last page is read.
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    Read(woods);
    bool isRefused = false;
    SUBCASE("yes") { Answer(0); }
    SUBCASE("no, and no") {
        isRefused = true;
        // The first no is met with a second question, so the branch has to read on before it can
        // refuse again.
        Answer(1);
        Read(woods);
        Answer(1);
    }
    Read(woods);
    woods.RunSeconds(0.2f);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(riviz.isPartner);
    CHECK(riviz.HasSlingshot());
    CHECK(Story::nightmareFollowComplete);

    // West of the border she stays behind, and joins again on the way back.
    woods.Pass({18, 23.5f}, {12.5f, 23.5f});
    CHECK_FALSE(PartnerManager::IsCurrentPartner("ExploreFriend"));
    CHECK(riviz.HasSaidDialogLine(isRefused ? "nightmareWoodsFollow1ExitImmediately1Sad" : "nightmareWoodsFollow1ExitImmediately1Nice"));
    Read(woods);
    woods.Pass({24, 22.5f}, {30, 22.5f});
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
    Read(woods);

    // Later visits find her there.
    PartnerManager::ClearPartners();
    woods.Enter();
    CHECK_FALSE(woods.IsThere("RivizAsks"));
    REQUIRE(woods.IsThere("RivizWaits"));
    // The spawn point is first set west of the border, so that the last check can only pass if her
    // joining moved it.
    SaveManager::SetSpawnPointByName("NightmareWoodsWest");
    woods.Pass({20, 22.5f}, {30, 22.5f});
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
    // Whoever resumes west of the border would leave her there at once.
    CHECK(SaveManager::GetSpawnPoint()->object->GetName() == "WhereSheJoined");
}

TEST_CASE("Whoever died in the woods as a stranger is asked for his name there") {
    Woods woods;
    // A single death is enough for her to wonder about him, with none of the story values of the
    // case before. The first answer gives his name, the second takes her along.
    Story::nightmareWoodsDeathCount = 1;
    woods.Enter();
    CHECK_FALSE(woods.IsThere("RivizAsks"));
    woods.PutHero(Object::Find("RivizWonders")->Position() - Vector3(2, 0));
    REQUIRE(woods.Comes(3, [] { return DialogManager::IsDialogQueued(); }));
    Read(woods);
    Answer(0);
    Read(woods);
    CHECK(Story::rivizKnowsName);
    // A second question has to be open before it is answered, or the next call would have nothing
    // to choose from.
    REQUIRE_FALSE(Answers().empty());
    Answer(0);
    Read(woods);
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("A death in the nightmare woods loses Riviz, and leaves her slingshot where she fell") {
    Woods woods;
    woods.Enter();
    PartnerManager::AddPartner("ExploreFriend");
    // Adding her only names her as a partner; her object exists after the spawning, and the next
    // line needs it.
    PartnerManager::SpawnCurrentPartners();
    const Ref<Object> riviz = PartnerManager::GetPartnerObject("ExploreFriend");
    Vector2 fall;
    SUBCASE("in a clearing") { fall = {55, 21}; }
    SUBCASE("on the way from the camp") { fall = {29.5f, 22.4f}; }
    riviz->SetPosition(Vector3(fall));
    woods.PutHero(fall - Vector2(2, 0));
    // Entering the woods had set health to 99, so it is lowered to 1 for the damage of 5 to kill.
    ScenePlayer::player->health = 1;
    ScenePlayer::player->TakeDamage(5);
    woods.RunSeconds(5);
    CHECK(Story::rivizLostInWoods);
    CHECK_FALSE(Story::rivizHasSlingshot);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::FirstNightmareBeast));
    CHECK_FALSE(PartnerManager::IsCurrentPartner("ExploreFriend"));
    // The player object may be gone for a while after the death, so the case waits until there is
    // one again before it looks for the slingshot.
    REQUIRE(woods.Comes(20, [] { return static_cast<bool>(ScenePlayer::player); }));
    woods.RunSeconds(1);
    REQUIRE(Object::Find("RivizsSlingshot"));
    // Six units of room: it needn't lie exactly where she fell, only near enough to be found.
    CHECK(Distance(Object::Find("RivizsSlingshot")->Position(), Vector3(fall)) < 6);
    CHECK_FALSE(woods.IsThere("RivizWaits"));
}

TEST_CASE("Riviz' slingshot no longer lies in the woods once another has taken its place") {
    Woods woods;
    // Set in both runs, so that only the slingshot's new place, in her hand or in the bag, can
    // keep it from lying in the woods.
    SaveManager::SetInt("SPAWN_BROKEN_SLINGSHOT", 1);
    SUBCASE("in her hand") { Story::rivizHasSlingshot = true; }
    SUBCASE("in the bag") { InventoryManager::GainItem(InventoryManager::GetItemFromName("BrokenSlingshot")); }
    woods.Enter();
    CHECK_FALSE(woods.IsThere("RivizsSlingshot"));
}

TEST_CASE("Whoever walks from beast to beast has all five after him") {
    Wanderer play;
    // Each stop lasts three seconds, enough for a beast to wake and follow. The earlier ones must
    // still be after him at the last stop, since all five have to hunt at once.
    for (const Vector2& place : {Vector2{37, 25}, {46, 15}, {52, 22}, {47, 29}, {55, 31}}) {
        play.FindTo(place);
        play.RunSeconds(3);
    }
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::FiveNightmareBeastsAtOnce));
}

TEST_CASE("Whoever keeps south comes through the nightmare woods unseen") {
    Wanderer play;
    for (const Vector2& place : {Vector2{24, 14}, {40, 4.5f}, {61, 7}, {66.5f, 13}, {67, 20}, {70, 24.5f}}) {
        // Names the leg on which a failure happened, as the beasts are checked after every one and
        // not just at the end.
        CAPTURE(place.x);
        CHECK(play.FindTo(place));
        for (const Ref<NightmareBeast>& beast : Object::FindAll<NightmareBeast>()) CHECK_FALSE(beast->canMove);
    }
}

TEST_CASE("Riviz has a word for the pale tree and for the woods' end, although beasts lie near") {
    Journey play;
    Story::nightmareFollowComplete = true;
    // Partners and spawn point go into the save before loading, so she comes into the scene with
    // him. The finished first meeting keeps her from asking again.
    SaveManager::SetPartners("ExploreFriend");
    SaveManager::SetSpawnPointByName("WhereSheJoined");
    Scenes::Load("NightmareWoods");
    play.RunSeconds(0.5f);
    play.isArmed = false;
    ScenePlayer::player->health = ScenePlayer::player->maxHealth = 999;
    CHECK(play.FindTo({37, 23}));
    // Checked right on arrival, before he goes on, so the line must have been said by the time he
    // stands there.
    CHECK(PartnerManager::GetCurrentPartnerNPC("ExploreFriend")->HasSaidDialogLine("scene.paleTree"));
    // By the quiet way, past the tower.
    for (const Vector2& place : {Vector2{24, 14}, {40, 4.5f}, {61, 7}, {66.5f, 13}, {66, 25}}) CHECK(play.FindTo(place));
    CHECK(PartnerManager::GetCurrentPartnerNPC("ExploreFriend")->HasSaidDialogLine("scene.woodsEnd"));
}

TEST_CASE("What hunts him in the nightmare woods comes through the same door, a moment later") {
    Woods woods;
    // Loaded directly and not through Enter(), which would remove the beast that this case needs.
    Scenes::Load("NightmareWoods");
    woods.RunFrames(5);
    // The beast may reach him while he waits for it to wake, and a hit would spoil the walk to the
    // door.
    ScenePlayer::player->hittable = false;
    const Vector2 before = Object::Find("OtherDoor")->Position(), behind = Object::Find("OutOfTheDoor")->Position();
    woods.PutHero(before - Vector2(0, 2.5f));
    const Ref<NightmareBeast> beast = Object::Find("FourthBeast")->Get<NightmareBeast>();
    // He waits 2.5 units below the door until the beast is awake, so it is already hunting when he
    // goes through.
    REQUIRE(woods.Comes(6, [&] { return beast->canMove; }));
    woods.PutHero(before - Vector2(0, 1.5f));
    woods.WalkTo(before, 50);
    CHECK(Distance(Vector2(woods.Hero()), behind) < 3);
    // Right after his passage the beast must still be far off, more than 15 units, and only later
    // within 2. A beast that came along at the same moment would fail here.
    CHECK(Distance(Vector2(beast->Position()), behind) > 15);
    CHECK(woods.Comes(4, [&] { return Distance(Vector2(beast->Position()), behind) < 2; }));

    // It doesn't know doors any more where he has got on.
    woods.PutHero(Object::Find("BeastsTurnBack")->Position());
    woods.RunFrames(2);
    CHECK_FALSE(beast->followPlayerThroughWarps);
}
