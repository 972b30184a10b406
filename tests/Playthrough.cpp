/*
 * Plays the story in steps that steer the hero and then wait, with a time limit, for a scene, a
 * story value or a spoken line. Steps count on the place where the one before has left him, and a
 * failed REQUIRE ends the test there. BeginAtPortal starts in the forest, while BeginAtBreaking
 * writes a save that starts late in the story. Reach walks and refills the hearts, ReadUntil gets
 * him through dialogue, and the Story values and the save tell whether a step has worked. Boss
 * fights run in bounded loops until a phase, a story value or the scene changes.
 */
#include "Playthrough.h"

#include "game/bosses/bun/BunBoss.h"
#include "game/bosses/bun/BunBossAxe.h"
#include "game/bosses/final/AbyssalBoss.h"
#include "game/bosses/final/Duellist.h"
#include "game/bosses/lesser/FortJoxxi.h"
#include "game/bosses/machine/Mechanic.h"
#include "game/bosses/machine/SadMachineBoss.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/alice/AliceFlashbackScene2.h"
#include "game/companions/alice/BunSister.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/companions/joxxi/StudentFoxPlaygroundScene.h"
#include "game/companions/riviz/ExploreFreindFirstBridgeEncounter.h"
#include "game/companions/riviz/ExploreFriend.h"
#include "game/companions/riviz/ExploreFriendFindSecretPath.h"
#include "game/companions/rodazu/TutorialBun.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/creatures/SurrealBlob.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/PickupItem.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"
#include "game/story/nightmares/WaysToWake.h"
#include "game/world/ways/LockedDoor.h"

void Playthrough::BeginAtPortal() {
    Begin();
    REQUIRE(Arrives("ForestArea"));
    REQUIRE(Comes(15, [] { return ScenePlayer::PlayerControlEnabled(); }));
    RunSeconds(1);
    // A hedge is in the way.
    Reach({26, 14.2f});
    for (int i = 0; i < 4; ++i) ActOn({27.4f, 14.2f, 0});
}

// The save is written before the title is loaded, and Begin then goes on in the scene it names.
// remembersAlice is stored as 1 or 0 in DialogDeckPlayed.3. With 1 the story passes through
// AliceFlashback first, so that day has to be played before SeeTheWorldBreak waits for its scene.
void Playthrough::BeginAtBreaking(bool remembersAlice) {
    SaveManager::InitializeGamePrefs();
    Story::introPortal = true;
    Story::joxxiMachine = JoxxiMachine::Broken;
    Story::foundGrampsNote = true;
    Story::rivizGrabbed = true;
    Story::bunCrushed = true;
    Story::rodazuFoundTapes = true;
    Story::rodazuKnowsName = true;
    Story::expediateNightmares = true;
    Story::sadMachineBossDialogRepeat = 1;
    SaveManager::SetInt("DialogDeckPlayed.4", 1);
    SaveManager::SetInt("DialogDeckPlayed.3", remembersAlice);
    SaveManager::SetInventoryKeys({"item.LighthouseKeeperNote"});
    SaveManager::SetFirstInventoryItem();
    SaveManager::SetCurrentScene("WorldBreak");
    SaveManager::SetSpawnPointByName("");
    Scenes::Load("TitleScreen");
    Begin();
    REQUIRE(Arrives("WorldBreak"));
    if (remembersAlice) SpendADayWithAlice();
    SeeTheWorldBreak();
}

void Playthrough::SeeTheWorldBreak() {
    REQUIRE(Comes(30, [] { return Scenes::ActiveName() == "ShatteredArea"; }));
    RunSeconds(1);
}

void Playthrough::LetGo() {
    // What is injected holds until it is injected anew, so without this the last move of a fight
    // would go on into the next scene.
    for (const char* button : {"gamepad/south", "gamepad/east"}) Input::InjectKey(button, false);
    Input::InjectAxis("gamepad/leftStick", {});
}

void Playthrough::FillHearts() {
    // There is no hero between his death and his return, and then nothing is filled.
    if (ScenePlayer::player) ScenePlayer::player->maxHealth = ScenePlayer::player->health = 999;
}

void Playthrough::Reach(Vector2 place, float near) {
    FillHearts();
    INFO("to ", place.x, ", ", place.y, " in ", Scenes::ActiveName(), ", stands at ", Hero().x, ", ", Hero().y);
    REQUIRE(FindTo(place, near));
}

void Playthrough::Leave(const char* way, const std::string& scene) {
    INFO("by ", std::string(way));
    // The place is kept as a plain value, since the way itself goes with its scene while the loop
    // below may still be walking.
    const Vector2 door = Object::Find(way)->Get<Collider>()->Bounds().center;
    Reach(door);
    // Into some one has to take another step.
    for (int i = 0; i < 30 && Scenes::ActiveName() != scene; ++i) WalkTo(door, 1);
    REQUIRE(Arrives(scene));
    RunSeconds(1);
    if (sleepsOnIt) SleepOnIt();
    // Filled last, because after a restart the hero is a new one.
    FillHearts();
}

void Playthrough::SleepOnIt() {
    // The name has to be taken before the game stops. Begin leads back to it only if the game has
    // saved this scene on arrival, so each call tests the save as well.
    const std::string scene = Scenes::ActiveName();
    Stop();
    Start();
    Scenes::Load("TitleScreen");
    Begin();
    REQUIRE(Arrives(scene));
    RunSeconds(1);
}

void Playthrough::FollowRivizOverTheRiver() {
    Reach({28, 35});
    Reach({37, 35});
    Fight(14);
    // The reference turns false when her object goes, so the test asks for it before it reads
    // jumpedOffBridge. Each of the five rounds below reads for up to seven seconds before he
    // speaks to her again.
    const Ref<ExploreFreindFirstBridgeEncounter> riviz = Object::FindAny<ExploreFreindFirstBridgeEncounter>();
    // She doesn't shout after who has walked on.
    for (int talk = 0; talk < 5 && !ReadUntil(7, [&] { return !riviz || riviz->jumpedOffBridge; }); ++talk) Talk(riviz);
    // On a slow machine she may be down there already, where another one of her waits.
    if (riviz) REQUIRE(riviz->jumpedOffBridge);
    // She has jumped, and so does he.
    WalkTo({32.5f, 34}, 200);
    WalkTo({32.5f, 31.5f}, 50);
    // The fall takes him from about y 31.5 to below 22. Only then is the nearest ExploreFriend
    // looked for, so that it is the one down there.
    REQUIRE(ReadUntil(10, [this] { return Hero().y < 22; }));
    RunSeconds(2);
    Reach(Nearest<ExploreFriend>()->Position() - Vector3(0, 1.2f), 1);
    if (!Story::rivizBridgeScene) Talk(Nearest<ExploreFriend>());
    REQUIRE(ReadUntil(30, [] { return Story::rivizBridgeScene; }));
}

void Playthrough::FindTheSecretPath() {
    const Ref<ExploreFriendFindSecretPath> search = Object::FindAny<ExploreFriendFindSecretPath>();
    REQUIRE(search);
    // She moves, so her place is read anew before each short walk. He aims 1.5 below her and gives
    // up after 60 walks; the check after the loop then fails.
    for (int i = 0; i < 60 && !search->isPlaying; ++i) {
        const Vector3 she = Nearest<ExploreFriend>()->Position();
        WalkTo(she - Vector3(0, 1.5f), 20);
    }
    REQUIRE(ReadUntil(20, [&] { return search->playingHotCold; }));
}

void Playthrough::SeeTheSwordWithRiviz() {
    FindTheSecretPath();
    Leave("SecretPathNorth", "BigSword");
    Reach({35.2f, 27.2f});
    const Ref<ExploreFriend> riviz = Nearest<ExploreFriend>();
    REQUIRE(riviz);
    if (!DialogManager::IsDialogQueued()) Talk(riviz);
    REQUIRE(ReadUntil(30, [] { return Story::rivizKnowsName; }));
    // The test is never true, so this just reads on for the whole time. Five seconds are 250
    // rounds, and a round is one frame, or a whole Listen if words are queued.
    ReadUntil(5, [] { return false; });
}

void Playthrough::MeetRivizInTheWoods() {
    // Nobody is afraid of what has never hurt him.
    ScenePlayer::player->maxHealth = ScenePlayer::player->health = 1;
    isArmed = false;
    // FindTo and not Reach, which would set the hearts back to 999.
    FindTo({41, 20});
    // Death shows in the hero's reference turning null, so it is asked before each walk into the
    // nearest enemy.
    for (int i = 0; i < 300 && ScenePlayer::player; ++i) WalkTo(Nearest<Enemy>()->Position(), 10);
    REQUIRE_FALSE(ScenePlayer::player);
    isArmed = true;
    REQUIRE(Comes(15, [] { return static_cast<bool>(ScenePlayer::player); }));
    RunSeconds(4);
    Dream();
    // Somebody sits beside him.
    REQUIRE(ReadUntil(30, [] { return PartnerManager::IsCurrentPartner("ExploreFriend") && ScenePlayer::PlayerControlEnabled(); }));
}

void Playthrough::Wander(const Ways& ways) {
    for (const auto& [way, scene] : ways) Leave(way, scene);
}

void Playthrough::LookRound(const Ways& ways) {
    for (const auto& [way, scene] : ways) {
        RunSeconds(180);
        Leave(way, scene);
    }
}

void Playthrough::MeetRodazu() {
    Reach({42, 23});
    Talk(Nearest<TutorialBun>());
    Answer(0);
    Reach({43.3f, 27.2f});
    ActOn(Object::Find("AliceChest")->Position());
    Listen();
    REQUIRE(Story::sawBunSister);
}

void Playthrough::HearHerSisterOnTape() {
    Reach(Object::Find("SnakeLantern")->Position());
    RunSeconds(1.5f);
    Listen();
    // The cart breaks what the tape lies under.
    Reach(Vector2(Object::Find("RailTop")->Position()) - Vector2(0, 1.2f));
    ActOn(Object::Find("RailTop")->Position());
    // The value tells that the pile is gone. Control is asked for too, since he can't walk on to
    // the tape while he is held.
    REQUIRE(Comes(20, [] { return SaveManager::GetInt("MinecartDeckPileDestroyed") == 1 && ScenePlayer::PlayerControlEnabled(); }));
    Reach(Object::Find("FourthTape")->Position());
    RunSeconds(1.5f);
    Listen();
    // He has found another one on his way.
    for (int tape = 0; tape < 4 && SaveManager::GetInt("DialogDeckPlayed.4") != 1; ++tape) {
        // Each round uses both things and reads for three seconds after each. The deck is looked
        // at only between rounds, so he makes at most eight tries.
        for (const char* each : {"TapePlayer", "SadMachine"}) {
            Reach(Vector2(Object::Find(each)->Position()) - Vector2(0, 0.9f), 0.3f);
            ActOn(Object::Find(each)->Position());
            ReadUntil(3, [] { return false; });
        }
    }
    REQUIRE(SaveManager::GetInt("DialogDeckPlayed.4") == 1);
}

void Playthrough::TellRodazuHisName() {
    Reach({42, 23});
    for (int talk = 0; talk < 6 && !Story::rodazuKnowsName; ++talk) {
        Talk(Nearest<TutorialBun>());
        // Not every talk has to end in a question, and only an open one is answered.
        if (IsAsked()) Answer(0);
    }
    REQUIRE(Story::rodazuKnowsName);
}

void Playthrough::FindRodazuInTheCave() {
    Reach({37.5f, 50});
    // The story value can change while words are still queued or he is held. The step after this
    // one walks at once, so all three have to be settled.
    REQUIRE(ReadUntil(30, [] { return Story::rodazuFoundTapes && ScenePlayer::PlayerControlEnabled() && !DialogManager::IsDialogQueued(); }));
}

void Playthrough::Dream() {
    for (const auto& [dream, way] : WaysToWake) {
        // Only the first dream whose scene is loaded is walked through. If none is, Dream does
        // nothing.
        if (!Scenes::Find(dream)) continue;
        // Some begin with words.
        Listen();
        // A nightmare lies beyond x 2900 and the waking world below 1000, so x tells where he is
        // while both scenes are loaded. This wait only gives him time to get there; the checks
        // after the walk decide.
        Comes(5, [this] { return ScenePlayer::player && Hero().x > 2900; });
        for (const Vector2& place : way) {
            // He may wake in the middle of the way. Then x is no longer above 2900 and the
            // remaining points are passed over, as they would lead him astray in the waking world.
            // A point gets at most 500 steps.
            for (int i = 0; i < 500 && ScenePlayer::player && Hero().x > 2900 && Distance(Vector2(Hero()), place) > 0.3f; ++i) WalkTo(place, 1);
        }
        REQUIRE(Comes(12, [this] { return ScenePlayer::player && Hero().x < 1000; }));
        // He can be back before the scene of the dream is gone, so that has a wait of its own.
        REQUIRE(Comes(5, [&name = dream] { return !Scenes::Find(name); }));
        return;
    }
}

void Playthrough::BeatTheMachine() {
    Reach({58, 37});
    ActOn({58, 40, 0});
    REQUIRE(ReadUntil(90, [] { return Object::FindAny<SadMachineBoss>()->fightEnabled; }));
    Mechanic hero(*this);
    // Hearts are filled before each move, so damage doesn't add up over the fight. The loop also
    // ends without a victory, after 20000 moves or with no hero, and then the wait for WorldBreak
    // fails.
    for (int i = 0; i < 20000 && ScenePlayer::player && Scenes::ActiveName() == "Chasm"; ++i) {
        FillHearts();
        hero.Play();
    }
    LetGo();
    REQUIRE(Arrives("WorldBreak"));
}

void Playthrough::SpendADayWithAlice() {
    REQUIRE(Comes(30, [] { return Scenes::ActiveName() == "AliceFlashback"; }));
    RunSeconds(3);
    const Ref<BunSister> alice = Object::FindAny<BunSister>();
    // A line counts only when nothing more is queued and he can move again, so the walk that
    // follows each call isn't lost.
    const auto hasSaid = [&](const char* line) {
        return ReadUntil(40, [&] { return alice->HasSaidDialogLine(line) && !DialogManager::IsDialogQueued() && ScenePlayer::PlayerControlEnabled(); });
    };
    Reach({19, 13});
    REQUIRE(hasSaid("aliceFlashbackTwo1"));
    RunSeconds(2);
    for (const char* each : {"First", "Second", "Third", "Fourth", "Fifth"}) {
        const Ref<Object> dummy = Object::Find("Dummies")->Child(each);
        // The reference turns false once the dummy is destroyed, which ends the blows early. He
        // stands one to the left and 0.2 above: for a dummy at (20, 10) that is (19, 10.2).
        for (int i = 0; i < 15 && dummy; ++i) {
            WalkTo(Vector2(dummy->Position()) - Vector2(1, -0.2f));
            ActOn(dummy->Position());
            RunSeconds(0.4f);
        }
        CHECK_FALSE(dummy);
    }
    REQUIRE(hasSaid("aliceFlashbackThree"));

    // She jumps first.
    Reach({58, 43});
    WalkTo({58, 41});
    // He was sent to y 41, so a y below 39 shows that he has fallen and not just stopped at the
    // edge.
    REQUIRE(Comes(5, [this] { return Hero().y < 39; }));
    RunSeconds(2);
    WalkTo({53.4f, 35.4f});
    const Ref<AliceFlashbackScene2> meadow = Object::FindAny<AliceFlashbackScene2>();
    REQUIRE(ReadUntil(60, [&] { return meadow->blob && meadow->blob->object->IsActiveInScene() && ScenePlayer::PlayerControlEnabled(); }));
    // Her next line, not the blob's reference, tells that the fight is over. The second of reading
    // in each round gets him through words that come in between.
    for (int i = 0; i < 200 && !alice->HasSaidDialogLine("aliceFlashbackPortalTwo"); ++i) {
        Fight(20);
        ReadUntil(1, [] { return false; });
    }
    REQUIRE(hasSaid("aliceFlashbackPortalTwo"));
    CollectCoins();
    for (int i = 0; i < 5 && !IsAsked(); ++i) {
        WalkTo({59.6f, 36.2f});
        ActOn({59.6f, 38, 0});
        RunSeconds(0.6f);
        Listen();
    }
    Answer(0);
    REQUIRE(hasSaid("aliceFlashbackSoda"));

    // An evening, a bed, and what came after.
    Reach({62, 35});
    WalkTo({69, 35}, 200);
    // He is moved from about x 69 to beyond 120. The next two points belong to that place, so he
    // must not set out for them earlier.
    REQUIRE(Comes(5, [this] { return Hero().x > 120; }));
    WalkTo({130, 7});
    WalkTo({133, 8});
    // This waits for the saved scene only; BeginAtBreaking then lets SeeTheWorldBreak wait for the
    // active one.
    REQUIRE(ReadUntil(150, [] { return SaveManager::GetCurrentSceneName() == "ShatteredArea"; }));
}

void Playthrough::FightRodazu() {
    Reach({36, 66});
    isArmed = false;
    const Ref<BunBoss> boss = Object::FindAny<BunBoss>();
    Reach({32, 68});
    REQUIRE(ReadUntil(30, [&] { return boss->aggro; }));
    CHECK_FALSE(boss->npc->canInteract);
    // She rolls away from each slash. While her axe sticks in the ground where he has just stood, he gets her between it and him.
    for (int i = 0; i < 25000 && boss->phase == 1; ++i) {
        FillHearts();
        if (DialogManager::IsDialogQueued()) Listen();
        const BunBossAxe& axe = *boss->axe;
        const Vector2 she = boss->Position(), me = Vector2(Hero()) - she;
        // Where the axe is matters only once it no longer follows him. Until then he keeps to the
        // side he is on.
        const bool isFalling = axe.axeState == BunBossAxe::AxeState::SlamAttack && !axe.trackToPlayer;
        // The direction, seen from her, in which he should stand. With the axe at (0, 0) and her
        // at (2, 0) it is (1, 0), which puts her between the two. Without a slam it is his own
        // direction, so he merely keeps his distance.
        const Vector2 side = isFalling ? (she - Vector2(axe.Position())).Normalized() : me.Normalized();
        // 0.97 is the cosine of about 14 degrees, so during a slam he has to be nearly in line
        // with the axe and her. Otherwise side is his own direction, the product is 1 and he
        // counts as there.
        const bool isThere = Dot(me.Normalized(), side) > (isFalling ? 0.97f : 0.8f);
        // He slashes only while the axe can hurt her and he is within 1.7, a little more than the
        // 1.4 at which he circles.
        if (isThere && isFalling && axe.canDealDamageToBun && me.Length() < 1.7f) {
            ActOn(boss->Position());
            continue;
        }
        // Round her, not through her.
        const Vector2 round = Rotated(me.Normalized(), Dot(Rotated(me, 90), side) > 0 ? 35.0f : -35.0f) * 1.4f;
        // If she is at (2, 0), he at (2, -1.4) and side is (1, 0), he is a quarter turn away.
        // Turned 35 degrees towards side, round is about (0.80, -1.15), so he makes for (2.80,
        // -1.15), and the next frame turns him further. The product with his direction turned by
        // 90 degrees picks the shorter way round.
        const Vector2 way = she + (isThere ? side * 1.4f : round) - Vector2(Hero());
        // Within 0.2 of the goal he stands still, or he would step to and fro across it.
        hands->Steer(way.Length() > 0.2f ? Towards(way) : Vector2());
        RunFrames(1);
    }
    // The last direction would otherwise stay in force through the talk that follows.
    hands->Steer({});
    REQUIRE(boss->phase == 2);
    for (int i = 0; i < 200 && !Story::befriendedRodazu; ++i) {
        FillHearts();
        Listen();
        Fight(30);
    }
    REQUIRE(Story::befriendedRodazu);
    REQUIRE(ReadUntil(30, [] { return ScenePlayer::PlayerControlEnabled() && !DialogManager::IsDialogQueued(); }));
    Reach({52, 67}, 2);
    isArmed = true;
}

void Playthrough::ShowJoxxiTheNote() {
    isArmed = false;
    const Ref<StudentFox> joxxi = Object::FindAny<StudentFox>();
    const Ref<StudentFoxPlaygroundScene> fort = Object::FindAny<StudentFoxPlaygroundScene>();
    const Vector2 gate = fort->fortJoxxi->Position();
    Reach(gate - Vector2(0, 2.5f));
    // She has four things to say first, and then sees what he has brought.
    for (int talk = 0; talk < 12 && !fort->inFight; ++talk) {
        WalkTo(gate - Vector2(0, 1.2f));
        ActOn(joxxi->Position());
        RunSeconds(0.6f);
        Listen();
        if (IsAsked()) Answer(0);
    }
    REQUIRE(fort->inFight);
    // Losing is quicker, and as good.
    ScenePlayer::player->health = 1;
    // ReadUntil leaves the hearts alone. A Reach in this place would fill them and draw the fight
    // out.
    REQUIRE(ReadUntil(10, [&] { return !fort->inFight; }));
    REQUIRE(ReadUntil(60, [] { return ScenePlayer::PlayerControlEnabled(); }));
    Talk(joxxi, 0.9f);
    REQUIRE(ReadUntil(20, [] { return Story::befriendedJoxxi && ScenePlayer::PlayerControlEnabled() && !DialogManager::IsDialogQueued(); }));
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    // She has got over it.
    Talk(joxxi, 0.9f);
    // Her small talk depends on whether the world has broken, so this step fits both halves of the
    // story.
    CHECK(joxxi->HasSaidDialogLine(Story::worldShattered ? "brokenChat1" : "chat1"));
    isArmed = true;
}

void Playthrough::GoToTheParty() {
    // These two ways are taken without Leave, so its second of rest and its restart are repeated
    // here by hand.
    Reach(Object::Find("ShatteredAreaEast")->Get<Collider>()->Bounds().center);
    REQUIRE(Arrives("Library"));
    RunSeconds(1);
    if (sleepsOnIt) SleepOnIt();
    Reach({16.5f, 29.5f});
    WalkTo({16.5f, 34.6f});
    Reach(Object::Find("LibrarySurrealDoor")->Get<Collider>()->Bounds().center);
    REQUIRE(Arrives("SurrealShatteredArea"));
    RunSeconds(1);
    if (sleepsOnIt) SleepOnIt();
}

void Playthrough::MeetTheBlob(bool takesRivizAlong) {
    // Taken before the fight, so that afterwards it tells whether this very blob is gone.
    const Ref<SurrealBlob> blob = Object::FindAny<SurrealBlob>();
    REQUIRE(blob);
    OpenTheGate(takesRivizAlong);
    CHECK_FALSE(blob);
    CHECK(Story::befriendedRiviz == takesRivizAlong);
}

void Playthrough::OpenTheGate(bool takesRivizAlong) {
    const Ref<LockedDoor> gate = Object::FindAny<LockedDoor>();
    // Without a LockedDoor in the scene there is nothing to open, and the key isn't fetched
    // either.
    if (!gate) return;
    isArmed = false;
    Reach({22, 70});
    isArmed = true;
    const Ref<SurrealBlob> blob = Object::FindAny<SurrealBlob>();
    for (int i = 0; i < 100 && blob; ++i) {
        FillHearts();
        Fight(20);
        ReadUntil(1, [] { return false; });
    }
    REQUIRE_FALSE(blob);
    const Ref<ExploreFriend> riviz = Nearest<ExploreFriend>();
    // She has to be in the scene exactly when the save says so; her absence is right in the other
    // case.
    REQUIRE(static_cast<bool>(riviz) == SaveManager::IsRivizInShattered());
    REQUIRE(ReadUntil(20, [] { return ScenePlayer::PlayerControlEnabled() && !DialogManager::IsDialogQueued(); }));
    isArmed = false;
    if (riviz && !Story::befriendedRiviz) {
        // She asks on the third visit.
        for (int talk = 0; talk < 8 && !riviz->HasSaidDialogLine("surrealMonsterFightPost1"); ++talk) Talk(riviz);
        // No ReadUntil may come between her question and this line: it gives the first answer, 0,
        // by itself, and he would go without her.
        Answer(takesRivizAlong ? 1 : 0);
    }

    if (!InventoryManager::HasItem("SurrealNeonCityKey")) Reach(Nearest<PickupItem>()->Position());
    REQUIRE(ReadUntil(
        10, [] { return InventoryManager::HasItem("SurrealNeonCityKey") && ScenePlayer::PlayerControlEnabled() && !DialogManager::IsDialogQueued(); }));
    for (int i = 0; i < 5 && !IsAsked(); ++i) {
        Reach(Vector2(gate->Position()) + Vector2(0, 2.2f), 0.4f);
        ActOn(gate->Position());
        RunSeconds(0.6f);
        Listen();
    }
    Answer(0);
    RunSeconds(2);
}

void Playthrough::GoToTheDoor() {
    // The way is cut into nine legs. Each Reach fills the hearts anew, and a failure names the leg
    // at which he got stuck.
    for (const Vector2& place : {Vector2(21, 50), Vector2(20, 36), Vector2(20, 28), Vector2(40, 21), Vector2(65, 25), Vector2(66, 45), Vector2(48, 60),
                                 Vector2(45.5f, 82.5f), Vector2(42, 92)}) {
        Reach(place, 1);
    }
    Reach(Object::Find("SurrealSealedDoor")->Get<Collider>()->Bounds().center);
    REQUIRE(Arrives("FinalBossArea"));
    RunSeconds(1);
}

void Playthrough::WinTheLastFight(bool isWornDown) {
    for (const Vector2& place : {Vector2(-1.5f, -21), Vector2(0, -17), Vector2(1, -12), Vector2(0.5f, -3)}) WalkTo(place, 150);
    // The scene has to hold a boss by now, as the first one found is taken.
    if (isWornDown) Object::FindAll<AbyssalBoss>(true)[0]->health = 15;
    Duellist hero(*this);
    for (int i = 0; i < 40000 && Scenes::ActiveName() == "FinalBossArea"; ++i) {
        FillHearts();
        hero.Play();
    }
    LetGo();
    CAPTURE(Scenes::ActiveName());
    // The full name depends on the friends he has made, so only its beginning is checked here.
    // EndWith finds out which ending it was.
    REQUIRE(Scenes::ActiveName().starts_with("PostAbyssal"));
}

void Playthrough::EndWith(const std::string& friends) {
    RunSeconds(1);
    if (friends != "NoFriends") {
        REQUIRE(ReadUntil(60, [] { return ScenePlayer::PlayerControlEnabled() && !DialogManager::IsDialogQueued(); }));
        Reach({31, 18});
        WalkTo({31, 11});
    }
    REQUIRE(ReadUntil(150, [] { return !SaveManager::GetCurrentSceneName().starts_with("PostAbyssal"); }));
    // The key joins the friends in the fixed order Rodazu, Joxxi, Riviz, such as
    // Ending.RodazuRiviz, or is Ending.NoFriends.
    CHECK(SaveManager::GetIntergameInt("Ending." + friends, 0) == 1);
    for (const char* other : {"NoFriends", "Rodazu", "Joxxi", "Riviz", "RodazuJoxxi", "RodazuRiviz", "JoxxiRiviz", "RodazuJoxxiRiviz"}) {
        // The other seven must be unset, so two different endings can't be checked on the same
        // stored values.
        if (other != friends) CHECK(SaveManager::GetIntergameInt(std::string("Ending.") + other, 0) == 0);
    }
    REQUIRE(Comes(100, [] { return Scenes::ActiveName() == "TitleScreen"; }));
    // Only with all three friends does the story go on after the credits. The Begin below enters
    // that scene, which is why the steps after this one start by waiting for it.
    const std::string next = friends == "RodazuJoxxiRiviz" ? "PostgameScene" : "EndCrowCutscene";
    CHECK(SaveManager::GetCurrentSceneName() == next);
    Begin();
}

void Playthrough::SayGoodbyeToTheCrow() {
    REQUIRE(Arrives("EndCrowCutscene"));
    // ReadUntil gives the first answer to whatever is asked, which here leads to the end of the
    // game.
    REQUIRE(ReadUntil(60, [] { return Engine::IsQuitting(); }));
}

void Playthrough::BeginAnewWithTheCrow() {
    REQUIRE(Arrives("EndCrowCutscene"));
    for (int answer : {1, 0}) {
        // Here the test is the question itself, so ReadUntil stops with it open instead of
        // answering it. The first question can thus get answer 1.
        REQUIRE(ReadUntil(30, [] { return IsAsked(); }));
        Answer(answer);
    }
    REQUIRE(ReadUntil(40, [] { return static_cast<bool>(Object::Find("Choices")); }));
    for (const char* key : {"right", "right", "space"}) Tap(key);
    REQUIRE(ReadUntil(60, [] { return Engine::IsQuitting(); }));
    Stop();
    Start();
    Scenes::Load("TitleScreen");
    Begin();
    REQUIRE(Arrives("ForestArea"));
    // Values that a finished story has set must be back at their beginning after the restart.
    CHECK_FALSE(Story::introPortal);
    CHECK_FALSE(Story::befriendedRiviz);
}

void Playthrough::GoOnWithRiviz() {
    REQUIRE(Arrives("PostgameScene"));
    REQUIRE(Comes(20, [] { return Scenes::ActiveName() == "ForestArea"; }));
    CHECK(Story::postGame);
    REQUIRE(ReadUntil(40, [] { return PartnerManager::IsCurrentPartner("ExploreFriend") && ScenePlayer::PlayerControlEnabled(); }));
}
