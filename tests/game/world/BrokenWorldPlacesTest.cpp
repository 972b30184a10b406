/*
 * Walks through the broken world and plays what can happen there: its roads, a lost fight and its
 * second try, friends who are lost and found, and things that must stay gone. BrokenWorld sets the
 * story's marks first and then loads ShatteredArea. Calling Enter again is like quitting and
 * coming back: the scene is built anew from what has been kept, so marks that a test sets later
 * show only after another Enter. Travel returns how many places were reached, and only the full
 * number proves a road.
 */
#include "../characters/Talk.h"
#include "Play.h"
#include "game/bosses/bun/BunBoss.h"
#include "game/bosses/lesser/FortJoxxi.h"
#include "game/characters/npc/NPC.h"
#include "game/characters/party/PartnerManager.h"
#include "game/companions/joxxi/StudentFox.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/interface/items/InventoryManager.h"
#include "game/save/AchievementController.h"
#include "game/save/SaveManager.h"
#include "game/save/StoryValues.h"

namespace {

/// After the breaking, with whatever else has happened.
struct BrokenWorld : Play {
    // Each key in happened is set to 1 before Enter, since the scene looks at them when it starts.
    explicit BrokenWorld(const std::vector<std::string>& happened = {}) : Play("TitleScreen") {
        Story::bunHealingActive = false;
        Story::worldShattered = true;
        for (const std::string& key : happened) SaveManager::SetInt(key, 1);
        Enter();
    }
    void Enter() {
        Scenes::Load("ShatteredArea");
        RunSeconds(0.5f);
        // Small enemies would get in the way of the walks. Bosses stay, as the tests need them.
        RemoveSmallEnemies();
        // He comes to himself.
        REQUIRE(Comes(8, [] { return ScenePlayer::PlayerControlEnabled(); }));
    }
    void Die() {
        ScenePlayer::player->TakeDamage(99);
        // First the old player has to be gone, and only then is a new one waited for. Without this
        // step the next wait would be over at once, with the player who is just dying.
        REQUIRE(Comes(5, [] { return !ScenePlayer::player; }));
        REQUIRE(Comes(15, [] { return static_cast<bool>(ScenePlayer::player); }));
        RunSeconds(3);
    }
    void RemoveSmallEnemies() {
        for (const char* name : {"CaveSnake", "BookEnemy"}) {
            while (const Ref<Object> enemy = Object::Find(name)) {
                enemy->Destroy();
                // The frame lets the destruction take effect, so that the next Find doesn't give
                // the same enemy again.
                RunFrames(1);
            }
        }
    }
};
}

TEST_CASE("From the machine's floor all roads of the broken world lead where they should") {
    BrokenWorld play;
    const std::vector<Vector2> toTheTree{{20.5f, 16}, {20.5f, 28.5f}, {23, 35}, {27, 42}, {35, 50}, {42, 53}, {49, 55.5f}, {56, 59}};
    // Every road below starts at the tree, so without this one the others would prove nothing.
    // doctest plays the test from the top for each subcase.
    REQUIRE(play.Travel(toTheTree) == toTheTree.size());

    std::vector<Vector2> way;
    std::string scene;
    SUBCASE("the library, in the east") {
        way = {{57, 65}, {63, 68.5f}, {68, 65.5f}, {77, 64}, {82, 60}, {85, 55}, {90, 51}, {98, 50.5f}};
        scene = "Library";
    }
    SUBCASE("Riviz' hammock, up some steps") { way = {{57, 65}, {63, 68.5f}, {68, 65.5f}, {76.5f, 65}, {76.5f, 76}, {79, 78}, {84, 78}}; }
    SUBCASE("the fort, in the south") { way = {{61, 56}, {61, 46}, {60.5f, 41}, {60.5f, 33}, {72, 26}, {84, 24.5f}}; }
    SUBCASE("what was Rodazu's yard") { way = {{57, 65}, {56.5f, 69}, {50, 70}, {40, 70}, {24, 68}}; }
    CHECK(play.Travel(way) == way.size());
    if (scene.empty()) return;
    // Only the library's road leads out of the scene. He walks 12 further than its last place,
    // from x 98 to 110, to pass the border.
    play.WalkTo(way.back() + Vector2(12, 0), 200);
    CHECK(play.Arrives(scene));
}

TEST_CASE("Whoever loses to Rodazu wakes beside the troll, and wins his way back to her and his friends") {
    BrokenWorld play({"BunCrushedBySadMachine"});
    PartnerManager::AddPartner("ExploreFriend");
    PartnerManager::AddPartner("StudentFox");
    // The friends have been added to the party, and the new scene brings them along.
    play.Enter();
    REQUIRE(PartnerManager::GetCurrentPartnerNames().size() == 2);
    // If he has looked round on the lawn's edge, they are still behind when she speaks, to them as well.
    play.PutHero({44, 70});
    // He looks at the lawn from x 44 and walks left, so at 47 they are 3 behind him.
    for (const Ref<Object>& each : PartnerManager::GetCurrentPartnerObjects()) each->SetPosition(Vector2(47, 70));
    play.WalkTo({40, 70});
    play.RunSeconds(2);
    play.WalkTo({33, 70}, 300);
    const std::vector<std::string> heard = Read(play);
    CHECK(std::ranges::any_of(heard, [](const std::string& each) { return each.find("Step aside, girl") != std::string::npos; }));
    const Ref<BunBoss> boss = Object::FindAny<BunBoss>();
    REQUIRE(boss);
    REQUIRE(boss->aggro);
    // Her axe would find him anywhere. So all three ways out are shut.
    ScenePlayer::player->hittable = false;
    // Each pair goes from inside to outside and is 6 long. If he ends more than 2 from its far
    // end, something has stopped him on the way.
    const std::pair<Vector2, Vector2> waysOut[]{{{47, 69.5f}, {53, 69.5f}}, {{27, 61}, {27, 55}}, {{21.5f, 62}, {21.5f, 56}}};
    for (const auto& [from, to] : waysOut) {
        play.PutHero(from);
        play.WalkTo(to);
        CHECK(Distance(Vector2(play.Hero()), to) > 2);
    }
    // Has to be set back before Die, whose damage would otherwise not reach him.
    ScenePlayer::player->hittable = true;

    play.Die();
    CHECK(Distance(play.Hero(), Object::Find("CageRespawn")->Position()) < 1);
    CHECK(PartnerManager::GetCurrentPartnerNames().empty());
    CHECK(ScenePlayer::PlayerControlEnabled());
    // There is no way past the bars.
    play.WalkTo({21, 60}, 200);
    play.WalkTo({32, 53.5f}, 200);
    // Both attempts end within 4 of where he woke, so he is still in the cage.
    CHECK(Distance(play.Hero(), Object::Find("CageRespawn")->Position()) < 4);

    // Six riddles are as good as a key.
    play.WalkTo(Object::Find("CageRespawn")->Position());
    // Eight rounds leave some room beyond the six riddles. The first answer is taken each time,
    // and the loop ends once the cage is no longer Shut or no question comes.
    for (int riddle = 0; riddle < 8 && Story::trollCage == TrollCage::Shut; ++riddle) {
        play.ActOn("BridgeTroll");
        play.Listen();
        if (!play.IsAsked()) break;
        play.hands->Choose(0);
        play.Listen();
    }
    // Open is waited for separately, because the cage leaves Shut before it is Open.
    CHECK(play.Comes(14, [] { return Story::trollCage == TrollCage::Open; }));
    play.RunSeconds(1);
    // This leads up through the stretch between y 56 and 62 at x 21.5, which was shut during the
    // fight.
    const std::vector<Vector2> up{{21.5f, 53}, {21.5f, 58}, {21.5f, 64}};
    REQUIRE(play.Travel(up) == up.size());

    CHECK(Object::Find("CocoaForTwo")->Child("Joxxi"));

    // Once more, and better.
    play.WalkTo({27, 70}, 400);
    play.Listen();
    // Looked up again, since the boss of the first fight went with the scene in which he died.
    const Ref<BunBoss> again = Object::FindAny<BunBoss>();
    REQUIRE(again->aggro);
    // Set by hand, so that Kill can end the fight without its earlier phases being played.
    again->phase = 2;
    again->Kill();
    play.RunSeconds(3);
    play.Listen();
    CHECK(Story::befriendedRodazu);
    CHECK(play.Comes(20, [] { return ScenePlayer::PlayerControlEnabled(); }));
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    CHECK_FALSE(Object::Find("CocoaForTwo"));
    // The first of the three ways that were shut is open again.
    CHECK(play.Travel({{44, 69.5f}, {53, 69.5f}}) == 2);

    bool hasLeft = false;
    // The empty subcase gives a run of its own in which hasLeft stays false. Everything above is
    // played again for the other one.
    SUBCASE("at once") {}
    SUBCASE("after a pause") { hasLeft = true; }
    if (hasLeft) play.Enter();
    const Ref<Object> ropes = Object::Find("RivizInRopes");
    REQUIRE(ropes);
    play.PutHero(Vector2(ropes->Position()) + Vector2(1.5f, 0));
    play.RunSeconds(1);
    play.ActOn("RivizInRopes");
    play.Listen();
    CHECK(PartnerManager::IsCurrentPartner("ExploreFriend"));
    // Neither her ropes nor the boss may come back once both are settled.
    play.Enter();
    CHECK_FALSE(Object::Find("RivizInRopes"));
    CHECK_FALSE(Object::FindAny<BunBoss>());
}

TEST_CASE("The planks that the troll's riddles have earned can be walked on the next visit, too") {
    BrokenWorld play;
    SaveManager::SetInt("BunBossCageScene", 2);
    play.Enter();
    play.PutHero({21.5f, 53.4f});
    play.WalkTo({21.5f, 62});
    // Beyond 61 he has crossed the stretch that is shut during Rodazu's fight.
    CHECK(play.Hero().y > 61);
}

TEST_CASE("Who dies in the broken world wakes by the fire, and his friends get up from where they waited") {
    BrokenWorld play;
    PartnerManager::AddPartner("ExploreFriend");
    PartnerManager::AddPartner("StudentFox");
    play.Enter();
    play.PutHero({60, 45});
    play.Die();
    CHECK(Distance(play.Hero(), Object::Find("ShatteredRest")->Position()) < 1);
    CHECK(ScenePlayer::player->health == 1);
    // They aren't in the party until he has fetched them, though they are still in the world.
    CHECK(PartnerManager::GetCurrentPartnerNames().empty());

    bool hasLeft = false;
    SUBCASE("at once") {}
    SUBCASE("after a pause") { hasLeft = true; }
    if (hasLeft) play.Enter();
    // Comes up to the friends from the left. Being near them and listening is enough, he doesn't
    // act on anybody.
    play.PutHero({40, 56});
    play.WalkTo({42, 55.6f});
    play.RunSeconds(1);
    play.Listen();
    CHECK(play.Comes(5, [] { return PartnerManager::GetCurrentPartnerNames().size() == 2; }));
    CHECK(ScenePlayer::PlayerControlEnabled());
}

TEST_CASE("Whoever mends the machine loses it, and lands beyond the planks, where somebody lets him go on") {
    BrokenWorld play;
    play.PutHero({14, 13.6f});
    play.ActOn("SadMachine");
    play.Listen();
    play.WalkTo({15.6f, 14.2f});
    play.ActOn("BrokenSadMachine");
    REQUIRE_FALSE(ScenePlayer::PlayerControlEnabled());
    // The condition reads on by itself, because control comes back only when all the words in
    // between have been read.
    CHECK(play.Comes(60, [&play] {
        play.Listen();
        return ScenePlayer::PlayerControlEnabled();
    }));
    CHECK(Story::idStoleSadMachine);
    CHECK(Distance(play.Hero(), Object::Find("ThrownTo")->Position()) < 1);
    play.RunFrames(2);
    CHECK_FALSE_MESSAGE(Object::Find("Id"), "he would meet the thief again, and the machine would talk");
    // What he has lost must stay lost after the scene has been built anew.
    play.Enter();
    CHECK_FALSE(Object::Find("BrokenSadMachine"));
    CHECK(Object::Find("CrowStays"));
}

TEST_CASE("In the broken playground Joxxi can still be shown the note, which lies in what is left of the lighthouse") {
    BrokenWorld play;
    Story::joxxiMachine = JoxxiMachine::Broken;
    // The mark was set after the first load, so the scene has to be entered again to show the
    // broken machine.
    play.Enter();
    const std::vector<Vector2> way{{84, 24.5f}, {86.5f, 23.8f}};
    play.PutHero({83, 24});
    REQUIRE(play.Travel(way) == way.size());
    play.ActOn("KeepersChair");
    // He sits there until he goes.
    CHECK(play.Comes(10, [&play] {
        play.Listen();
        // Listening alone doesn't get him up. Pressing s between the words does.
        play.Hold("s", 0.1f);
        return ScenePlayer::PlayerControlEnabled();
    }));
    CHECK(InventoryManager::HasItem("LighthouseKeeperNote"));

    play.PutHero({72, 32});
    play.RunSeconds(1);
    const Ref<StudentFox> joxxi = Object::FindAny<FortJoxxi>()->studentFox;
    const Ref<Object> crying = Object::Find("Crying");
    CHECK(crying->IsActiveInScene());
    // She may have several things to say before she asks. Twelve talks are the limit, so a missing
    // question fails below instead of hanging here.
    for (int talk = 0; talk < 12 && !play.IsAsked(); ++talk) {
        play.ActOn(joxxi->Position());
        play.Listen();
    }
    REQUIRE(play.IsAsked());
    play.hands->Choose(0);
    play.Listen();
    const Ref<FortJoxxi> fort = Object::FindAny<FortJoxxi>();
    // That the fort can be hit tells that the fight has begun.
    REQUIRE(fort->hittable);
    // Won or lost, everything after this has to come out the same.
    SUBCASE("won") { fort->TakeDamage(1000); }
    SUBCASE("lost") { ScenePlayer::player->TakeDamage(99); }
    // Gives the aftermath up to 80 rounds of half a second, and more for reading. She is spoken to
    // only while he has control, as a scene may be running in between.
    for (int i = 0; i < 80 && !PartnerManager::IsCurrentPartner("StudentFox"); ++i) {
        play.RunSeconds(0.5f);
        play.Listen();
        if (ScenePlayer::PlayerControlEnabled()) play.ActOn(joxxi->Position());
    }
    CHECK(PartnerManager::IsCurrentPartner("StudentFox"));
    CHECK(Story::joxxiMachine == JoxxiMachine::JoxxiJoined);
    CHECK(Story::befriendedJoxxi);
    CHECK(ScenePlayer::PlayerControlEnabled());
    CHECK(joxxi->interactionRange == 2);
    play.Listen();
    play.RunSeconds(1);
    CHECK(AchievementController::IsAchievementUnlocked(AchievementController::DoPlaygroundFightInShattered));
    CHECK_FALSE(crying->IsActiveInScene());
    // The southern road of the first test, walked the other way. The fight must not leave it shut.
    const std::vector<Vector2> out{{72, 27}, {62, 26}, {60.5f, 33}, {60.5f, 41}, {61, 46}};
    CHECK(play.Travel(out) == out.size());
}

TEST_CASE("By the fire Joxxi opens the drawer that she has saved") {
    BrokenWorld play;
    PartnerManager::AddPartner("StudentFox");
    play.Enter();
    play.PutHero({36, 50});
    // Comes to the fire first, so that what is said there on arrival is over before she is asked.
    play.WalkTo({39, 52.5f});
    play.RunSeconds(2);
    play.Listen();
    const Ref<NPC> joxxi = PartnerManager::GetCurrentPartnerNPC("StudentFox");
    // Puts her just above him, within reach, wherever she has followed him to.
    joxxi->SetPosition(play.Hero() + Vector3(0, 1.4f, 0));
    play.RunFrames(2);
    for (int i = 0; i < 5 && !play.IsAsked(); ++i) {
        play.ActOn(joxxi->Position());
        play.Listen();
    }
    REQUIRE(play.IsAsked());
    CHECK(joxxi->HasSaidDialogLine("shatteredUpgradeIntro"));
    play.hands->Choose(0);
    // The first yes leads to a second question, and by then her shop has to be there.
    play.RunSeconds(1);
    REQUIRE(play.IsAsked());
    CHECK(joxxi->shop);
}

TEST_CASE("From the end of the bridge one sees all that is left, and then the planks again") {
    BrokenWorld play;
    play.PutHero({90, 78});
    // Measured before the view opens, as the measure for both checks below.
    const float near = SceneCamera::mainCamera->size;
    play.WalkTo({97, 78}, 300);
    play.RunSeconds(4);
    CHECK(SceneCamera::mainCamera->size > near * 3);
    play.WalkTo({89, 78}, 300);
    play.RunSeconds(2);
    // The camera glides back, so the size is compared with a tolerance.
    CHECK(SceneCamera::mainCamera->size == doctest::Approx(near));
}

TEST_CASE("Riviz sits where her hammock hangs, if one has lost her, and only who talks to her is her friend") {
    BrokenWorld play({"ExploreFriendLostInNightmareWoods"});
    const Ref<Object> riviz = Object::Find("RivizAtHome")->Child("RivizsHost");
    REQUIRE(riviz);
    play.PutHero({84, 78});
    play.WalkTo(Vector2(riviz->Position()) - Vector2(1.3f, 0));
    play.RunSeconds(2);
    play.Listen();
    // Coming near makes her speak, but only acting on her may make her a friend.
    CHECK_FALSE(Story::befriendedRiviz);
    for (int i = 0; i < 12 && !Story::befriendedRiviz; ++i) {
        play.ActOn(riviz->Position());
        play.Listen();
    }
    CHECK(Story::befriendedRiviz);
}

TEST_CASE("Who quits in the middle of Alice's farewell is hugged the next time, and then never again") {
    // This line as already said is what a farewell broken off in the middle leaves behind.
    BrokenWorld play({"npc.BunSister.said.aliceFlashbackOne"});
    const auto meet = [&play] {
        play.Enter();
        play.PutHero({19, 14.6f});
        return play.Comes(5, [] { return DialogManager::IsDialogRunning(); });
    };
    REQUIRE(meet());
    play.RunSeconds(1);
    // The first meeting was never read to its end, so entering again has to start it once more.
    REQUIRE(meet());
    // Only reading to the end counts as the farewell, and after that she is gone for good.
    Read(play);
    play.RunSeconds(3);
    play.Enter();
    CHECK_FALSE(Object::Find("Alice"));
}
