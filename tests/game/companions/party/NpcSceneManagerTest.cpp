/*
 * Checks which of several managed scenes take place when they compete for the same companions.
 * Text scenes hold an NpcSceneManager and up to four ManagedNpcScene objects, and the presence of
 * a child in each shows whether its scene is on. One test also changes area, to see what is
 * remembered, and the last asks a scene directly through ShouldScenePlay.
 */
#include "game/companions/party/NpcSceneManager.h"

#include <chrono>
#include <thread>

#include "../../characters/People.h"
#include "game/companions/party/ManagedNpcScene.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/save/SaveManager.h"

namespace {

// The child's name is built from the scene's key, and There looks for exactly that name.
std::string Managed(const std::string& name, const std::string& fields) {
    return "- {object: " + name + ", at: [-100, 0], layer: Area, ManagedNpcScene: {key: " + name + ", " + fields + "}, children: [{object: Friend" + name +
           "}]}\n";
}

std::string Area(const std::string& scenes) { return GameScene("- {object: Manager, NpcSceneManager: {}}\n" + scenes); }

/// Which of the scenes A to D take place.
std::string There() {
    // Letters are added in a fixed order, so a result such as "ACD" can be compared as a whole.
    std::string there;
    for (const char* name : {"A", "B", "C", "D"}) {
        if (Object::Find(std::string("Friend") + name)) there += name;
    }
    return there;
}
}

TEST_CASE("The more important scene gets the companion") {
    // A and C tie at priority 2 and both stay, B wants the same companion with less priority and
    // gives way, and D has another companion.
    Game game(Area(Managed("A", "priority: 2, characters: [ExploreFriend]") + Managed("B", "characters: [ExploreFriend]") +
                   Managed("C", "priority: 2, characters: [ExploreFriend]") + Managed("D", "characters: [StudentFox]")));
    game.RunFrames(3);
    CHECK(There() == "ACD");
}

TEST_CASE("Scenes of equal rank wait for the player, and whom he has met isn't in the next area") {
    const std::string scenes = Area(Managed("A", "characters: [StudentFox]") + Managed("B", "characters: [StudentFox]") +
                                    Managed("C", "characters: [StudentFox], hideIfCharacterInPreviousArea: false") + Managed("D", "removeIfWalkedNear: true"));
    Game game(scenes);
    // Only A is moved away from the others, so the player can reach it without coming near B, C or
    // D.
    Object::Find("A")->SetPosition(Vector3(100, 0));
    game.RunFrames(5);
    CHECK(There() == "ABCD");
    MovePlayer({100, 0});
    game.RunFrames(5);
    // Meeting A settles the tie: B and C want the same companion and go, while D names no
    // character and stays.
    CHECK(There() == "AD");
    // D stands here and is removed by being walked near, so it must not be back after the change
    // of area.
    MovePlayer({-100, 0});
    game.RunFrames(5);

    GameController::LoadScene("Test");
    // Scenes are read beside the running one.
    for (int i = 0; i < 2000 && There() != "C"; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        game.RunFrames(1);
    }
    CHECK(There() == "C");
}

TEST_CASE("Companions who follow the player, are lost or have just been spoken to don't turn up") {
    Game game(Area(Managed("A", "characters: [ExploreFriend], spokeRecentlyNpc: /Gramps") + "- {object: Gramps, NPC: {}}"));
    ManagedNpcScene& scene = Find<ManagedNpcScene>("A");
    SaveManager::SetInt("TimePeriod", 5);
    // Proves that the scene would play otherwise, so the one change in each case is what stops it.
    CHECK(scene.ShouldScenePlay());
    SUBCASE("lost") { SaveManager::SetInt("ExploreFriendLostInNightmareWoods", 1); }
    SUBCASE("spoken to") { SaveManager::SetInt("npc.Gramps.TimePeriodLastSpoke", 4); }
    SUBCASE("over for good") { scene.RemoveScenePermenately(); }
    SUBCASE("seen") { NpcSceneManager::SetCharacterSeenInScene(NpcSceneManager::NPC::ExploreFriend, true); }
    CHECK_FALSE(scene.ShouldScenePlay());
}
