/*
 * These cases test the larger fighters, which strike in four directions, together with the charms,
 * missiles, rooms and warps that bear on them. Most wait on a condition with a time limit, since
 * the moment of a blow isn't fixed, and then look at the player's health or the enemy's flags. A
 * fighter announces its blow by holding its direction, strikes, and is then free to walk again.
 * Many cases break into that order by a kill, a lost target or a sleeping room, and check that
 * nothing is left half done.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/bosses/Fencer.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/GameController.h"
#include "game/core/scene/GameSystem.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/creatures/NightmareBeast.h"
#include "game/enemies/creatures/RollerGolem.h"
#include "game/enemies/hazards/Projectile.h"
#include "game/interface/items/InventoryManager.h"
#include "game/interface/items/Item.h"
#include "game/save/SaveManager.h"
#include "game/world/things/Coin.h"
#include "game/world/things/Crate.h"
#include "game/world/ways/Warp.h"

namespace {

// What is added goes in behind the position, so it has to begin with a comma, as in ", SwordGolem:
// {noticeRange: 1}".
std::string Foe(const std::string& name, const std::string& more = "") { return "- {use: enemies/" + name + ".template, at: [3, 0]" + more + "}\n"; }

/// Runs until it is so; false when it takes too long.
template <class Condition>
bool RunUntil(Game& game, float seconds, Condition condition) {
    // The limit is in game time. The condition is asked before the clock and before any frame, so
    // one that already holds succeeds without running the game.
    const float end = Clock::Time() + seconds;
    while (!condition()) {
        if (Clock::Time() > end) return false;
        game.RunFrames(1);
    }
    return true;
}
}

TEST_CASE("Those who strike in four directions announce their blows, hurt, miss, sleep and die") {
    for (const std::string name : {"golem", "roller-golem", "garden-swordsman", "nightmare-beast"}) {
        CAPTURE(name);
        Game game(GameScene(Foe(name), "systemCoins: [finds/coin.template]"));
        game.RunFrames(2);
        const Ref<DirectionalAttackEnemy> foe = Object::FindAny<DirectionalAttackEnemy>();
        const Ref<Player> player = ScenePlayer::player;
        CHECK(foe->IsNoticedTarget());
        // Only its blows hurt here.
        foe->isHazardToTouch = false;
        // It has noticed him by now but may not walk yet.
        CHECK_FALSE(foe->canMove);

        // It comes and strikes. The blow is seen at least a quarter of a second before.
        const auto strikes = [&] { return foe->forceDirection; };
        const int health = player->health;
        REQUIRE(RunUntil(game, 12, strikes));
        // The held direction marks the beginning of the blow. From here to the first lost health
        // at least 0.25 seconds must pass.
        const float announced = Clock::Time();
        CHECK(player->health == health);
        // Large ones are marked on the floor until they fall.
        CHECK(static_cast<bool>(Object::Find("Mark")) == (name == "roller-golem"));
        REQUIRE(RunUntil(game, 2, [&] { return player->health < health; }));
        CHECK_FALSE(Object::Find("Mark"));
        CHECK(Clock::Time() - announced >= 0.25f);
        CHECK(player->lastHitBy == foe->enemyName);
        // Waits for this blow to be over. Otherwise the next wait would be met at once by the same
        // blow, and he would step aside too late.
        REQUIRE(RunUntil(game, 3, [&] { return !strikes(); }));

        // Who goes away in time isn't hit.
        REQUIRE(RunUntil(game, 12, strikes));
        const int left = player->health;
        // Five units to the side is out of the blow's reach, and 0.9 seconds is long enough for it
        // to have fallen.
        player->SetPosition(foe->Position() + Vector3(0, 5));
        game.RunSeconds(0.9f);
        CHECK(player->health == left);

        // Switched off in the middle of a blow, it begins anew.
        REQUIRE(RunUntil(game, 12, [&] { return foe->attacking || (player->SetPosition(foe->Position() + Vector3(1, 0)), false); }));
        // Until the attack began he was set one unit to the right of it in each frame, so that it
        // had him in reach.
        foe->object->SetActive(false);
        // He has to be gone before it wakes, or it would notice him again and the checks after the
        // second would fail.
        player->SetPosition(Vector2(60, 0));
        CHECK_FALSE(foe->attacking);
        CHECK_FALSE(foe->forceDirection);
        foe->object->SetActive(true);
        game.RunSeconds(1);
        CHECK_FALSE(foe->IsNoticedTarget());
        CHECK_FALSE(foe->canMove);

        // A hit wakes it at any distance; it falls, and leaves its loot.
        foe->TakeDamage(1);
        CHECK(foe->IsNoticedTarget());
        foe->TakeDamage(99);
        // The deadly blow doesn't remove it at once. It falls first, and is gone within the next
        // two seconds.
        CHECK(foe);
        game.RunSeconds(2);
        CHECK_FALSE(foe);
        CHECK(Object::FindAny<Coin>());
        // Also catches errors that were only logged on the way and upset none of the checks.
        CHECK(game.TakeLog().find("Error") == std::string::npos);
    }
}

TEST_CASE("A golem's blade pins whom it hits, unless he wears the slippery ring") {
    for (const bool isWorn : {false, true}) {
        CAPTURE(isWorn);
        Game game(GameScene(Foe("golem")));
        game.RunFrames(2);
        // Performing the item's action is what puts the ring on here.
        if (isWorn) InventoryManager::GetItemFromName("NoBindCharm")->PerformItemAction();
        const Ref<SwordGolem> golem = Object::FindAny<SwordGolem>();
        golem->isHazardToTouch = false;
        // Touching does no harm and the close attack has no range, so that the first lost health
        // comes from the blow that pins.
        golem->closeAttackRange = 0;
        const Ref<Player> player = ScenePlayer::player;
        REQUIRE(RunUntil(game, 15, [&] { return player->health < player->maxHealth; }));
        game.RunFrames(1);
        // With the ring he is hurt just the same, but not bound. The check after the roll then
        // holds in both passes.
        CHECK(ScenePlayer::playerControl->isBound == !isWorn);
        // A roll frees him.
        game.RunSeconds(0.5f);
        ScenePlayer::playerControl->DodgeRoll({-1, 0, 0});
        game.RunFrames(2);
        CHECK_FALSE(ScenePlayer::playerControl->isBound);
    }
}

TEST_CASE("Two swordsmen hurt twice in one moment, unless he wears the unblinking eye") {
    for (const bool isWorn : {false, true}) {
        CAPTURE(isWorn);
        Game game(GameScene(Foe("garden-swordsman") + "- {use: enemies/garden-swordsman.template, at: [-3, 0]}"));
        game.RunFrames(2);
        if (isWorn) InventoryManager::GetItemFromName("NoBlinkCharm")->PerformItemAction();
        const Ref<Player> player = ScenePlayer::player;
        // He has to survive twenty seconds of being struck from both sides.
        player->health = player->maxHealth = 99;
        // He stands between them, and they strike as one.
        int worst = 0;
        // A thousand frames are twenty seconds. The two stand equally far to his left and right,
        // and he is put back after each frame, so their blows stay in step.
        for (int i = 0; i < 50 * 20; ++i) {
            const int health = player->health;
            game.RunFrames(1);
            player->SetPosition(Vector2());
            // Takes the greatest loss within a single frame. Two blows one frame apart would give
            // 1 here, and only a shared frame gives 2.
            worst = std::max(worst, health - player->health);
        }
        CHECK(worst == (isWorn ? 1 : 2));
    }
}

TEST_CASE("The blow that fells a golem doesn't wake it, and it also falls when its room has slept meanwhile") {
    // At a distance of 3 and with a range of 1 it doesn't notice him by itself, so only the blow
    // could wake it.
    Game game(GameScene(Foe("golem", ", SwordGolem: {noticeRange: 1}")));
    game.RunFrames(1);
    const Ref<SwordGolem> golem = Object::FindAny<SwordGolem>();
    golem->TakeDamage(99);
    game.RunFrames(3);
    CHECK_FALSE(golem->IsNoticedTarget());
    // Sleep interrupts the fall. The golem has to finish it after waking, or it would stand there
    // dead for good.
    golem->object->SetActive(false);
    golem->object->SetActive(true);
    game.RunSeconds(2);
    CHECK_FALSE(golem);
}

TEST_CASE("A golem that finds another target in the middle of a blow looks where it walks") {
    Game game(GameScene(Foe("golem")));
    game.RunFrames(1);
    const Ref<SwordGolem> golem = Object::FindAny<SwordGolem>();
    REQUIRE(RunUntil(game, 9, [&] { return golem->forceDirection; }));
    // The target is lost while the direction is still held. By the time it may walk it has found
    // one again, and the hold must be gone, or it would walk one way and look another.
    golem->LooseTarget();
    CHECK(RunUntil(game, 3, [&] { return golem->canMove; }));
    CHECK(golem->IsNoticedTarget());
    CHECK_FALSE(golem->forceDirection);
}

TEST_CASE("A golem that is struck again while it falls counts once") {
    Game game(GameScene(Foe("golem") + Foe("golem", ", SwordGolem: {overrideKilledKey: Gate}")));
    game.RunFrames(1);
    // The count starts below zero and still has to end at 1. Simply adding one would give -2, and
    // counting the second round of blows would give 2.
    SaveManager::SetInt("SwordGolemsKilled", -3);
    // No frame runs between the rounds, so the second one strikes both golems while they fall. The
    // golem with a key of its own counts under Gate and leaves the common count alone.
    for (int i = 0; i < 2; ++i) {
        for (const Ref<SwordGolem>& each : Object::FindAll<SwordGolem>()) each->TakeDamage(99);
    }
    CHECK(SaveManager::GetInt("SwordGolemsKilled") == 1);
    CHECK(SaveManager::GetInt("Gate") == 1);
}

TEST_CASE("A roller golem sends missiles that fall with it, crushes what breaks, and stops at walls once it has nobody to fight") {
    Game game(GameScene(Foe("roller-golem") + "- {use: props/crate.template, at: [3, 3]}"));
    game.RunFrames(2);
    const Ref<RollerGolem> golem = Object::FindAny<RollerGolem>();
    // Called directly, so that the case needn't wait for the golem to choose this attack.
    golem->FireMissiles();
    CHECK(Object::FindAll<Projectile>().size() == 4);
    CHECK(Object::FindAny<Projectile>()->followTarget == ScenePlayer::player->object);

    // Puts it 0.6 below the crate, close enough to crush it by contact.
    golem->SetPosition(Vector2(3, 2.4f));
    game.RunSeconds(0.2f);
    CHECK_FALSE(Object::FindAny<Crate>());

    // At this speed its collider is a mere trigger as long as it fights, so it isn't stopped by
    // what it meets. After DisableFight it has to be solid again within a frame.
    golem->myBody->velocity = {20, 0};
    game.RunFrames(1);
    CHECK(golem->myCol->isTrigger);
    golem->DisableFight();
    game.RunFrames(1);
    CHECK_FALSE(golem->myCol->isTrigger);

    golem->Kill();
    game.RunFrames(1);
    CHECK_FALSE(Object::FindAny<Projectile>());
}

TEST_CASE("A roller golem finds its way round what it can't crush") {
    // The pipe lies around the middle, from x -0.5 to 0.5 and y -1 to 1, right on the line from
    // the golem at x 3 to the player at x -4. Reaching x -1 means that it got round.
    Game game(GameScene(Foe("roller-golem") + "- {object: Pipe, BoxCollider: {size: [1, 2]}}"));
    game.RunFrames(1);
    ScenePlayer::player->hittable = false;
    ScenePlayer::player->SetPosition(Vector2(-4, 0));
    const Ref<RollerGolem> golem = Object::FindAny<RollerGolem>();
    CHECK(RunUntil(game, 20, [&] { return golem->Position().x < -1; }));
}

TEST_CASE("Whoever steps out of the roller golem's way, and runs from its missiles, beats it without many mistakes") {
    // The room comes from the game's own scene, so the one built here is empty.
    Game game(" []");
    Scenes::Load("FightingGround");
    game.RunSeconds(0.5f);
    const Vector2 room(29, 23);
    ScenePlayer::player->SetPosition(room - Vector2(0, 4));
    SceneCamera::InstantJumpCameraToPlayer();
    game.RunSeconds(0.5f);
    Fencer fencer(game, room, {8, 4});
    // Enough health to last through the whole fight. His mistakes are judged by the count of hits,
    // not by whether he lives.
    ScenePlayer::player->health = ScenePlayer::player->maxHealth = 40;
    const Ref<RollerGolem> golem = Object::FindAny<RollerGolem>();
    // It doesn't fall asleep if it knocks him out of the room.
    golem->object->SetParent(nullptr);
    CHECK(fencer.Fight(golem, 250));
    // Allows fewer than one hit in six seconds on average: a fight of 120 seconds passes with 19
    // hits and fails with 20.
    CHECK(static_cast<float>(fencer.hitsTaken) < fencer.fightSeconds / 6);
}

TEST_CASE("A beast that rises holds the player, and lets him go however it ends") {
    const auto isFree = [] { return ScenePlayer::playerControl->PlayerControlEnabled(); };
    // The player is held from the second frame on. Each of these three ends has to let him go, or
    // he couldn't move again.
    for (const std::string end : {"risen", "switched off", "killed"}) {
        CAPTURE(end);
        Game game(GameScene(Foe("nightmare-beast", ", NightmareBeast: {stopPlayerOnIntro: true, setSessionValueOnInit: Hunted}")));
        game.RunFrames(2);
        const Ref<NightmareBeast> beast = Object::FindAny<NightmareBeast>();
        CHECK_FALSE(isFree());
        if (end == "switched off") beast->object->SetActive(false);
        if (end == "killed") beast->TakeDamage(99);
        if (end == "risen") {
            // He is still held after two seconds and free by about 3.6.
            game.RunSeconds(2);
            CHECK_FALSE(isFree());
            game.RunSeconds(1.6f);
            CHECK(GameSystem::GetSessionFloat("Hunted", 0) == 1);
            // Cleared once it has risen, so that the beast doesn't hold him a second time.
            CHECK_FALSE(beast->stopPlayerOnIntro);
        }
        CHECK(isFree());
        // The player's death has to reset the value after all three ends, even when the beast has
        // been killed or switched off before.
        SceneEvents::playerKilledEvent.Raise();
        CHECK(GameSystem::GetSessionFloat("Hunted", 0) == 0);
    }
}

TEST_CASE("A beast finds its way round a stone") {
    // The stone covers x 0.2 to 0.8, straight between the beast at x 3 and the player at x -2.5.
    // Getting past x -0.5 means that it went round.
    Game game(GameScene(Foe("nightmare-beast") + "- {object: Stone, at: [0.5, 0], BoxCollider: {size: [0.6, 0.5]}}"));
    ScenePlayer::player->SetPosition(Vector2(-2.5f, 0));
    ScenePlayer::player->hittable = false;
    const Ref<NightmareBeast> beast = Object::FindAny<NightmareBeast>();
    CHECK(RunUntil(game, 15, [&beast] { return beast->Position().x < -0.5f; }));
}

TEST_CASE("A beast comes from the side, and through warps as long as it may") {
    Game game(GameScene(Foe("nightmare-beast") + "- {object: Exit, at: [30, 0], Warp: {}}"));
    game.RunFrames(2);
    const Ref<NightmareBeast> beast = Object::FindAny<NightmareBeast>();
    // Sets the beast somewhere and asks for its direction without running a frame, so each answer
    // depends on the place alone.
    const auto way = [&](float x, float y) {
        beast->SetPosition(Vector2(x, y));
        return beast->DetermineWalkDirection();
    };
    CHECK(way(0, 3) == Vector3(0, -1));
    CHECK(way(0.2f, -1.2f) == Vector3(0, 1));
    // Here he is farther away upwards (1.05) than sideways (0.4), and still it goes right, to line
    // up with him first. An offset of 0.2 in the check before is small enough to walk straight up.
    CHECK(way(-0.4f, -1.05f) == Vector3(1, 0));

    // Set by hand, as if the player had just left through this warp.
    GameController::lastUsedWarp = Object::FindAny<Warp>();
    for (const bool follows : {true, false}) {
        // Allowed again and put back to the start in each pass, so that the second doesn't inherit
        // the first one's place or setting.
        beast->EnableFollowThroughWarps(true);
        beast->SetPosition(Vector2(3, 0));
        SceneEvents::areaChangeEvent.Raise();
        game.RunSeconds(2);
        // In the second pass the leave to follow is withdrawn after two seconds, and the beast
        // stays. So it goes through after that, and within 0.7 seconds when it may. The warp is at
        // x 30 and the beast starts at 3, so x 20 tells the two apart.
        beast->EnableFollowThroughWarps(follows);
        game.RunSeconds(0.7f);
        CHECK((beast->Position().x > 20) == follows);
    }
}
