/*
 * Plays small scenes in which an NPC rolls away from a hazard, falls to a mark, gets his health
 * back or sends the player elsewhere. Each test builds a Game from scene text and runs a few
 * frames before it calls the NPC's methods directly and checks what is left after some time. The
 * first three tests share the Goat text and append their own object to it. They read the body's
 * drag beforehand, because a roll or a fall has to give it back.
 */
#include "../People.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/HittableNpc.h"
#include "game/characters/npc/TeleporterNpc.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/hazards/Hazard.h"

namespace {
// The text ends with a line break, so a test can append its own entry directly. The dodge mask
// includes Floor1, the layer on which the thorns are placed.
const std::string Goat = R"(
- object: Goat
  at: [20, 0]
  layer: Floor1
  Body: {mass: 1}
  CircleCollider: {radius: 0.3}
  NPC: {dodgeLayerMask: [Floor1, Enemy], useNoticeEffect: false}
)";
}

TEST_CASE("He rolls away from what threatens him") {
    Game game(GameScene(Goat + R"(
- {object: Thorns, at: [21, 0], layer: Floor1, BoxCollider: {isTrigger: true}, Hazard: {damage: 1}}
)"));
    game.RunFrames(3);
    NPC& goat = Find("Goat");
    const float drag = goat.myBody->drag;
    Hazard& thorns = Find<Hazard>("Thorns");
    // The thorns still overlap the goat's surroundings, so this shows that a hazard which is
    // switched off is no reason to roll.
    thorns.hazardEnabled = false;
    goat.DodgeEnemies();
    CHECK_FALSE(goat.isDodging);
    thorns.hazardEnabled = true;
    goat.DodgeEnemies();
    CHECK(goat.isDodging);
    // The thorns are at x 21 and the goat at 20, so away from them is the negative direction. The
    // speed is read before another frame can slow him.
    CHECK(goat.myBody->velocity.x == doctest::Approx(-12));
    SUBCASE("for a moment") {
        // The roll still runs after 0.3 seconds and is over after 0.5.
        game.RunSeconds(0.3f);
        CHECK(goat.isDodging);
        game.RunSeconds(0.2f);
    }
    // No frame runs after this, so switching him off has to end the roll and restore movement and
    // drag by itself.
    SUBCASE("or until he is gone") { goat.object->SetActive(false); }
    CHECK_FALSE(goat.isDodging);
    CHECK(goat.updateNpcMovement);
    CHECK(goat.myBody->drag == drag);
}

TEST_CASE("He falls to the height of his mark, and tells it once") {
    // The mark is 20 units to the side of the goat. He must end at (20, -6), which shows that only
    // its height counts.
    Game game(GameScene(Goat + "- {object: Mark, at: [0, -6]}"));
    game.RunFrames(3);
    NPC& goat = Find("Goat");
    const float drag = goat.myBody->drag;
    int landed = 0;
    goat.OnJumpDownLand({&goat, [&] { ++landed; }});
    goat.jumpDownTarget = Object::Find("Mark");
    // The empty subcase gives the test one run without a roll before the fall.
    SUBCASE("") {}
    SUBCASE("also out of a roll") { goat.DodgeRoll({1, 0}); }
    goat.Fall();
    // A roll asked for in the air must not disturb the fall or leave another drag behind.
    goat.DodgeRoll({1, 0});
    CHECK(goat.GetCollider()->isTrigger);
    game.RunSeconds(3);
    CHECK(goat.Position() == Vector3(20, -6));
    CHECK_FALSE(goat.GetCollider()->isTrigger);
    CHECK(goat.myBody->gravityScale == 0);
    CHECK(goat.myBody->drag == drag);
    // He has landed by now, so further calls must not run the callback again.
    goat.FinishLand();
    goat.FinishLand();
    CHECK(landed == 1);
}

TEST_CASE("Who is switched off in the middle of a jump is down when he comes back") {
    Game game(GameScene(Goat + "- {object: Mark, at: [0, -6]}"));
    game.RunFrames(3);
    NPC& goat = Find("Goat");
    const float drag = goat.myBody->drag;
    int landed = 0;
    goat.OnJumpDownLand({&goat, [&] { ++landed; }});
    goat.jumpDownTarget = Object::Find("Mark");
    // Here only the target is set and Fall was never called, yet he has to end at the mark just
    // the same.
    SUBCASE("before he has left the ground") {}
    SUBCASE("in the air") { goat.Fall(); }
    goat.object->SetActive(false);
    goat.object->SetActive(true);
    game.RunFrames(2);
    CHECK(landed == 1);
    CHECK(goat.Position() == Vector3(20, -6));
    CHECK(goat.myBody->drag == drag);
    CHECK_FALSE(goat.falling);
    CHECK_FALSE(goat.GetCollider()->isTrigger);
}

TEST_CASE("The body of a companion gets up again") {
    Game game(GameScene("- {object: Goat, NPC: {}, HittableNpc: {health: 3}}"));
    game.RunFrames(2);
    HittableNpc& body = Find<HittableNpc>("Goat");
    // The damage of 5 is more than his health of 3, and two frames later he has all 3 again.
    body.TakeDamage(5);
    game.RunFrames(2);
    CHECK(body.health == 3);
    CHECK(body.GetNPC() == Object::Find("Goat")->Get<NPC>());
}

TEST_CASE("Who stays is sent away with his companions, but not who goes or is left") {
    Game game(TalkScene(R"(
- {object: Far, at: [50, 0], SimpleSpawnPoint: {}}
- {object: Witch, at: [0, 2], TeleporterNpc: {teleportPosition: /Far, useNoticeEffect: false}}
)"));
    game.RunFrames(3);
    TeleporterNpc& witch = Find<TeleporterNpc>("Witch");
    witch.TeleportPlayer();
    game.RunSeconds(1);
    CHECK_FALSE(witch.canInteract);
    // Far is at x 50. The subcases that call the journey off leave the player at x 0.
    float expected = 50;
    SUBCASE("stays") {}
    SUBCASE("asks again") { witch.TeleportPlayer(); }
    SUBCASE("goes") {
        // Only y changes, so x still tells whether he was sent away.
        MovePlayer({0, -9});
        expected = 0;
    }
    SUBCASE("is left") {
        witch.object->SetActive(false);
        game.RunFrames(1);
        witch.object->SetActive(true);
        expected = 0;
    }
    game.RunSeconds(3.2f);
    CHECK(ScenePlayer::player->Position().x == expected);
    CHECK(witch.canInteract);
    CHECK_FALSE(witch.preTeleporting);
    CHECK_FALSE(witch.teleporting);
}

TEST_CASE("Who is sent away in the middle of a witch's words hears those who greet him where he lands") {
    Game game(TalkScene(R"(
- {object: Far, at: [50, 0], SimpleSpawnPoint: {}}
- {object: Witch, at: [0, 2], TeleporterNpc: {teleportPosition: /Far, useNoticeEffect: false}}
- {object: Miller, at: [50, 1], NPC: {noticeRange: 0}}
)"));
    Write("npc.Witch.dialogPoint.holdStill.1 = Hold still.\nnpc.Miller.dialogPoint.hello.1 = Back already?");
    game.RunFrames(3);
    TeleporterNpc& witch = Find<TeleporterNpc>("Witch");
    witch.SayDialog("holdStill");
    witch.TeleportPlayer();
    // The bound of 500 frames ends the test even if the player never arrives.
    for (int i = 0; i < 500 && ScenePlayer::player->Position().x < 50; ++i) game.RunFrames(1);
    // Miller speaks just after the landing. Clearing away the witch's talk must not take his line
    // with it, nor leave hers in front.
    Find<NPC>("Miller").SayDialog("hello");
    game.RunSeconds(1);
    CHECK(Read(game) == std::vector<std::string>{"Miller: Back already?"});
}
