/*
 * Tests how an NPC follows the player: at a distance or closely, round walls, over floors and
 * through warps, and out of the way of others. The scenes are built from text around one friend,
 * who does nothing until FollowTarget is called. Walk moves the player in small steps rather than
 * at once, so that he leaves a trail to follow; tests that put somebody elsewhere clear this trail
 * where an old one would mislead.
 */
#include "game/characters/npc/FollowingDialog.h"

#include "../Talk.h"
#include "engine/data/Register.h"
#include "engine/physics/Collider.h"
#include "game/characters/npc/NPC.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/world/ways/Warp.h"

namespace {

const std::string Friend = "- {object: Friend, at: [0, 1], layer: Player, Body: {drag: 5}, CircleCollider: {radius: 0.3}, NPC: {noticeRange: 0}}\n";

Ref<NPC> Friendly() { return Object::Find("Friend")->Get<NPC>(); }
// Measured in the plane, so a difference in depth doesn't count.
float Between() { return Distance(Vector2(Friendly()->Position()), Vector2(ScenePlayer::player->Position())); }

/// The player walks in a straight line, at about his own speed.
void Walk(Game& game, Vector2 to) {
    const Ref<Player> player = ScenePlayer::player;
    // MoveTowards doesn't overshoot, so the last step lands on the goal and the loop ends. A way
    // of 20 units takes 223 steps of 0.09.
    while (Distance(Vector2(player->Position()), to) > 0.01f) {
        player->SetPosition(MoveTowards(Vector2(player->Position()), to, 0.09f));
        game.RunFrames(1);
    }
}
}

TEST_CASE("A follower comes after the player, stops near him, and only moves again when he is far") {
    Game game(TalkScene(Friend));
    game.RunFrames(2);
    const Ref<NPC> companion = Friendly();
    companion->FollowTarget();
    Walk(game, {20, 0});
    game.RunSeconds(3);
    CHECK(Between() > 1);
    CHECK(Between() < 3);
    // His collider is off while he follows, and on again after StopFollowing.
    CHECK_FALSE(companion->Get<Collider>()->IsEnabled());

    const Vector3 place = companion->Position();
    // A short way of 1.5 units doesn't make him set out; the places are compared exactly, so even
    // a slight drift would fail.
    Walk(game, ScenePlayer::player->Position() + Vector3(1.5f, 0));
    game.RunSeconds(0.5f);
    CHECK(companion->Position() == place);
    Walk(game, {30, 0});
    game.RunSeconds(3);
    CHECK(Between() < 3);
    companion->FollowClose(true);
    game.RunSeconds(3);
    CHECK(Between() < 1);
    companion->StopFollowing();
    CHECK(companion->Get<Collider>()->IsEnabled());
}

TEST_CASE("A follower steps aside from whoever stands where he does, and from before whoever talks with the player") {
    Game game(TalkScene(Friend + "- {use: people/villager.template, object: Miller, at: [0, -1]}\n"));
    Write("npc.Miller.dialogPoint.1.1 = Mind the sacks.");
    game.RunSeconds(1);
    const Vector3 miller = Object::Find("Miller")->Position();
    // Only the sideways distance counts. Both places below are 0.1 beside the miller, so he has to
    // move of his own accord to pass 0.8.
    const auto isAside = [&miller] { return std::abs(Friendly()->Position().x - miller.x) > 0.8f; };
    Friendly()->FollowTarget();
    game.RunFrames(1);
    Friendly()->SetPosition(miller + Vector3(0.1f, -0.2f));
    game.RunSeconds(1);
    CHECK(isAside());

    // He is 0.8 below the miller now, not 0.2, and may stay there until the talk begins and the
    // place has to be free.
    Friendly()->SetPosition(miller + Vector3(0.1f, -0.8f));
    game.RunSeconds(1);
    CHECK_FALSE(isAside());
    Address();
    game.RunSeconds(1.5f);
    REQUIRE(DialogManager::IsDialogRunning());
    CHECK(isAside());
}

TEST_CASE("Who follows closely stands still while the player talks") {
    Game game(TalkScene(Friend + "- {use: people/villager.template, object: Miller, at: [0, -1]}\n"));
    Write("npc.Miller.dialogPoint.1.1 = Mind the sacks.");
    game.RunSeconds(1);
    Friendly()->FollowTarget();
    Friendly()->FollowClose(true);
    Address();
    // Three seconds to come to rest first; after that every single frame has to show the same
    // place.
    game.RunSeconds(3);
    REQUIRE(DialogManager::IsDialogRunning());
    const Vector3 place = Friendly()->Position();
    for (int i = 0; i < 100; ++i) {
        game.RunFrames(1);
        REQUIRE(Friendly()->Position() == place);
    }
}

TEST_CASE("A follower goes round a corner as the player did") {
    Game game(TalkScene(Friend + "- {object: Wall, at: [10, 3], BoxCollider: {size: [0.4, 10]}}\n"));
    game.RunFrames(2);
    const Ref<NPC> companion = Friendly();
    companion->FollowTarget();
    Walk(game, {8, 0});
    Walk(game, {8, -4});
    Walk(game, {12, -4});
    bool wentThrough = false;
    // The wall reaches from 9.8 to 10.2 across and from -2 to 8 in height, so this is true only
    // inside it. As a follower's collider is off, it is his choice of way that must keep him out.
    const auto look = [&] { wentThrough |= std::abs(companion->Position().x - 10) < 0.2f && companion->Position().y > -2; };
    for (float y = -4; y < 6; y += 0.09f) {
        ScenePlayer::player->SetPosition(Vector2(12, y));
        game.RunFrames(1);
        look();
    }
    // He may still be catching up when the player stands, so these frames are watched too.
    for (int i = 0; i < 200; ++i) game.RunFrames(1), look();
    CHECK_FALSE(wentThrough);
    CHECK(Between() < 3);
}

TEST_CASE("A follower who stops on the stairs is on the floor on which the player was there") {
    Game game(TalkScene(Friend));
    game.RunFrames(2);
    const Ref<NPC> companion = Friendly();
    companion->FollowTarget();
    // The different ends make him stop at different places around 5, where the floor changes.
    for (const float end : {6.0f, 6.6f, 7.2f, 7.8f, 8.4f}) {
        CAPTURE(end);
        ScenePlayer::playerControl->OnFloorChange(0);
        ScenePlayer::player->SetPosition(Vector2());
        companion->SetPosition(Vector2(0, 1));
        // Otherwise the trail of the round before would lead him, together with its floors.
        ScenePlayer::playerControl->ClearPlayerTrail();
        Walk(game, {5, 0});
        ScenePlayer::playerControl->OnFloorChange(1);
        Walk(game, {end, 0});
        game.RunSeconds(2);
        const float place = companion->Position().x;
        // Within 0.4 of the change either floor will do. Beyond that, a stop at 5.6 has to be on
        // floor 1 and one at 4.2 on floor 0.
        if (std::abs(place - 5) > 0.4f) CHECK(companion->currentEntityLayer == (place > 5 ? 1 : 0));
    }
}

TEST_CASE("A follower doesn't stay in a gate that shuts where he stands") {
    // The gate waits far away at 50 until it is put right onto the follower. It is 1 wide, so more
    // than 0.5 aside means that his centre is out of it.
    Game game(TalkScene(Friend + "- {object: Gate, at: [0, 50], BoxCollider: {size: [1, 4]}}\n"));
    game.RunFrames(2);
    Friendly()->FollowTarget();
    Walk(game, {10, 0});
    game.RunSeconds(3);
    const Ref<Object> gate = Object::Find("Gate");
    gate->SetPosition(Friendly()->Position());
    game.RunSeconds(2);
    CHECK(std::abs(Friendly()->Position().x - gate->Position().x) > 0.5f);
    CHECK(Between() < 3);
}

TEST_CASE("A follower who has gone ahead turns back to the player, and not to where both came from") {
    Game game(TalkScene(Friend + "- {object: Edge, at: [8, -0.8], BoxCollider: {size: [14, 0.4]}}\n"));
    game.RunFrames(2);
    const Ref<NPC> companion = Friendly();
    Walk(game, {0, -8});
    // Makes the trail begin at the bottom, at -8, so that its old end is a wrong goal for the
    // friend, who is then put ahead at 10.
    ScenePlayer::playerControl->ClearPlayerTrail();
    Walk(game, {0, 0});
    companion->SetPosition(Vector2(10, 0));
    companion->FollowTarget();
    float lowest = 0;
    for (int i = 0; i < 200; ++i) {
        game.RunFrames(1);
        lowest = std::min(lowest, companion->Position().y);
    }
    // The upper side of the edge is at -0.6, so he has stayed above it and hasn't gone down
    // towards the start of the trail.
    CHECK(lowest > -0.6f);
    CHECK(Between() < 3.1f);
}

TEST_CASE("A follower takes the player's warp, later the farther he was behind") {
    Game game(TalkScene(Friend + R"(
- {object: Door, at: [4, 1], Warp: {}}
- {object: Exit, at: [50, 0], Warp: {}}
)"));
    game.RunFrames(2);
    const Ref<NPC> companion = Friendly();
    // Stands in for the player's own use of the warp: in by the door at 4, out by the exit at 50,
    // where he is put next.
    GameController::lastUsedFromWarp = Object::Find("Door")->Get<Warp>();
    GameController::lastUsedWarp = Object::Find("Exit")->Get<Warp>();
    ScenePlayer::player->SetPosition(Vector2(50, 0));

    SUBCASE("he doesn't follow") {
        companion->FollowThroughWarp();
        game.RunSeconds(4);
        CHECK(companion->Position().x < 40);
        return;
    }
    // Has to come before FollowThroughWarp, which moves nobody who isn't following, as the subcase
    // above shows.
    companion->FollowTarget();
    companion->FollowThroughWarp();
    SUBCASE("he follows") {
        // He starts 4 units from the door, so after 0.9 seconds he is still on his way to it, and
        // 0.2 seconds later he is through.
        game.RunSeconds(0.9f);
        CHECK(companion->Position().x < 5);
        CHECK(companion->Position().x > 2);
        game.RunSeconds(0.2f);
        CHECK(companion->Position().x > 45);
        CHECK_FALSE(companion->followTargetWarp);
        // Beside him, where both can be seen.
        game.RunSeconds(1);
        CHECK(Between() > 0.8f);
    }
    SUBCASE("he is switched off on the way") {
        // Switching him off has to drop the pending warp, or he would still be bound for it when
        // he is back.
        companion->object->SetActive(false);
        companion->object->SetActive(true);
        CHECK_FALSE(companion->followTargetWarp);
    }
}

TEST_CASE("A companion can ride on the player and get off again") {
    Game game(TalkScene(Friend));
    game.RunFrames(2);
    const Ref<NPC> companion = Friendly();
    companion->AttachToPlayer({0.3f, 0.2f, 0});
    Walk(game, {6, 2});
    CHECK(Distance(companion->Position(), ScenePlayer::player->Position() + Vector3(0.3f, 0.2f)) < 0.1f);
    companion->GetOffPlayer({0.3f, 0, 0}, {1.5f, 0, 0});
    CHECK_FALSE(companion->object->Parent());
    game.RunSeconds(1.6f);
    CHECK_FALSE(companion->getOffPlayer);
    // The player stands at 6 and the second offset is 1.5, so he should land near 7.5. He stays
    // there when the player walks on, since nobody has told him to follow.
    CHECK(companion->Position().x > 6.9f);
    Walk(game, {9, 2});
    CHECK(companion->Position().x < 7.7f);
}
