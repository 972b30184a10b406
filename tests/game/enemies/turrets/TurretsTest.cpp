/*
 * Tests enemies that shoot from a distance: turrets woken by wires, a tower that needs none,
 * shooters and a balloon with orbs. The turret and its wire are checked together, since the wire's
 * state follows the turret through sleep, waking, fight, search and death. The player is moved by
 * hand to cross a wire, get away or change the aim, and the times between follow the delays of
 * each attack. So the steps of a case build on each other and can't be reordered.
 */
#include <cmath>
#include <set>

#include "Game.h"
#include "GameScene.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/BurstShotEnemy.h"
#include "game/enemies/creatures/LibraryBalloon.h"
#include "game/enemies/hazards/LibraryBaloonMagic.h"
#include "game/enemies/hazards/NeedleProjectile.h"
#include "game/enemies/turrets/MaterialTripwire.h"
#include "game/enemies/turrets/NightmareTurret.h"
#include "game/enemies/turrets/RelicTurret.h"

using TriggerState = RelicTurretTripWire::TriggerState;

// The wire is placed 2.5 below the turret at 0, 4. That makes y = 1.5, which is where the player
// is put to cross it.
static const std::string WIRED =
    "- use: enemies/relic-turret.template\n  at: [0, 4]\n  children: [{object: Wires, children: [{use: enemies/tripwire.template, at: [0, -2.5]}]}]";

TEST_CASE("A turret sleeps until its wire is crossed, shoots three ways, looks for who got away, and sleeps again") {
    Game game(GameScene(WIRED));
    const Ref<Object> player = ScenePlayer::player->object;
    game.RunSeconds(0.5f);
    const Ref<RelicTurret> turret = Object::FindAny<RelicTurret>();
    const Ref<RelicTurretTripWire> wire = Object::FindAny<RelicTurretTripWire>();
    // Only 1 away from the turret but not on the wire, so being near must not wake it.
    player->SetPosition(Vector2(1, 4));
    game.RunSeconds(0.5f);
    CHECK(wire->currentState == TriggerState::ARMED);
    CHECK_FALSE(turret->IsNoticedTarget());
    CHECK_FALSE(turret->ConsideredNearby());
    CHECK_FALSE(turret->Get<Collider>()->IsEnabled());

    player->SetPosition(Vector2(0, 1.5f));
    game.RunFrames(3);
    CHECK(wire->currentState == TriggerState::TRIPPED);
    // The wire reacts at once, but the turret needs a moment longer, so the state in between can
    // be seen after three frames.
    CHECK_FALSE(turret->active);
    game.RunSeconds(0.2f);
    CHECK(wire->currentState == TriggerState::AGGRO);
    CHECK(turret->ConsideredNearby());
    // Before its first shot nobody gets away from it.
    player->SetPosition(Vector2(0, -9));
    game.RunSeconds(0.3f);
    CHECK(turret->IsNoticedTarget());
    CHECK(turret->Get<Collider>()->IsEnabled());
    game.RunSeconds(0.45f);
    // Rounding turns directions into whole numbers that can be compared exactly: a shot at 45
    // degrees, about 0.71, -0.71, becomes 1, -1. The set doesn't depend on the order in which the
    // shots are found.
    std::set<std::pair<int, int>> ways;
    for (const Ref<Projectile>& each : Object::FindAll<Projectile>())
        ways.insert({static_cast<int>(std::lround(each->direction.x)), static_cast<int>(std::lround(each->direction.y))});
    CHECK(ways == std::set<std::pair<int, int>>{{0, -1}, {1, -1}, {-1, -1}});

    game.RunSeconds(0.6f);
    CHECK(wire->currentState == TriggerState::ALERT);
    // While it searches it can notice someone within 6 by itself. The player is 13 away, so it
    // finds nobody and goes back to sleep, where the range is -1.
    CHECK(turret->noticeRange == 6);
    game.RunSeconds(4.1f);
    CHECK(wire->currentState == TriggerState::ARMED);
    CHECK(turret->noticeRange == -1);
    CHECK_FALSE(turret->active);

    // Told to leave him alone in the middle of a fight, and later to watch again, it does.
    turret->TripTurret(player);
    game.RunSeconds(0.3f);
    CHECK(turret->active);
    turret->aggro = false;
    game.RunFrames(1);
    CHECK_FALSE(turret->active);
    turret->TripTurret(player);
    // With aggro switched off the call has no effect, and the wire stays as it was.
    CHECK(wire->currentState == TriggerState::ARMED);
    turret->aggro = true;

    // Switched off in the middle of a fight, it lies in wait again.
    turret->TripTurret(player);
    game.RunSeconds(0.3f);
    turret->object->SetActive(false);
    turret->object->SetActive(true);
    game.RunSeconds(0.5f);
    CHECK(wire->currentState == TriggerState::ARMED);
    CHECK_FALSE(turret->IsNoticedTarget());
    CHECK(turret->CanPerformForget());
    turret->Kill();
    // Checked without running a frame, so the wire has to be disarmed by the death itself.
    CHECK(wire->currentState == TriggerState::DISARMED);
    CHECK(Object::Find("BrokenTile"));
}

TEST_CASE("A wire blends from colour to colour, also in a material of its own") {
    Game game(GameScene("- {object: Wire, SpriteRenderer: {}, MaterialTripwire: {armedColor: '#ff0000', disarmedColor: '#000000'}}"));
    const Ref<MaterialTripwire> wire = Object::FindAny<MaterialTripwire>();
    game.RunSeconds(0.5f);
    CHECK(wire->GetRendererColor() == wire->disarmedColor);
    wire->SetState(TriggerState::ARMED);
    // Half the way from black to red after 0.15 seconds means that the blend takes about 0.3.
    // After 0.35 in all, the colour has to be exactly the armed one.
    game.RunSeconds(0.15f);
    CHECK(wire->GetRendererColor().r == doctest::Approx(0.5f).epsilon(0.15));
    game.RunSeconds(0.2f);
    CHECK(wire->GetRendererColor() == wire->armedColor);
}

TEST_CASE("A tower in nightmares notices by itself and throws needles from above, all at whom it has begun with") {
    Game game(GameScene("- {use: enemies/thorn-tower.template, at: [0, 5]}"));
    game.RunSeconds(0.1f);
    const Ref<NightmareTurret> tower = Object::FindAny<NightmareTurret>();
    CHECK(tower->IsNoticedTarget());
    // It forgets one unit further away than it notices, so a player at the edge doesn't make it
    // change its mind all the time.
    CHECK(tower->noticeRange == tower->forgetRange - 1);
    game.RunSeconds(0.65f);
    const Ref<NeedleProjectile> needle = Object::FindAny<NeedleProjectile>();
    REQUIRE(needle);
    // The needle aims at the player's place and starts above y = 7, although the tower stands at
    // 5.
    CHECK(needle->endPoint == ScenePlayer::player->Position());
    CHECK(needle->Position().y > 7);
    // He is now 35 away from the tower. It still holds on to him after 2 seconds and has let go
    // after 3.2.
    ScenePlayer::player->SetPosition(Vector2(0, -30));
    game.RunSeconds(2);
    CHECK(tower->IsNoticedTarget());
    game.RunSeconds(1.2f);
    CHECK_FALSE(tower->IsNoticedTarget());
}

TEST_CASE("Shooters shoot where their target was last, one shot or several") {
    // Each kind gets a game of its own, so shots of the first can't be counted for the second.
    for (const auto& [kind, shots] : {std::pair("snipe", 1), std::pair("puffball", 3)}) {
        Game game(GameScene(std::string("- {use: enemies/") + kind + ".template, at: [5, 0]}"));
        game.RunSeconds(0.3f);
        const Ref<ShootingEnemy> shooter = Object::FindAny<ShootingEnemy>();
        CHECK(shooter->attackCooling);
        // The attack has begun but the shots are still to come, so this move decides where they
        // go.
        ScenePlayer::player->SetPosition(Vector2(0, 40));
        game.RunSeconds(0.35f);
        const std::vector<Ref<Projectile>> flying = Object::FindAll<Projectile>();
        CHECK(flying.size() == static_cast<size_t>(shots));
        // Gone in one frame, he was last seen where he is now.
        for (const Ref<Projectile>& each : flying) {
            // From 5, 0 to 0, 40 the direction is almost straight up, with y about 0.99. Aimed at
            // his old place, y would be near 0.
            CHECK(each->direction.y > 0.9f);
            CHECK(each->sourceName == shooter->enemyName);
        }
    }
}

TEST_CASE("A balloon keeps its distance, gathers four orbs and sends them off, and they are gone when it is switched off") {
    Game game(GameScene("- {use: enemies/library-balloon.template, at: [3, 0]}"));
    game.RunSeconds(0.1f);
    const Ref<LibraryBalloon> balloon = Object::FindAny<LibraryBalloon>();
    // Counts the orbs in the whole scene, while magics holds just those that still belong to the
    // balloon.
    const auto orbs = [] { return Object::FindAll<LibraryBaloonMagic>().size(); };
    CHECK(balloon->previousTargetX == -1);
    game.RunSeconds(3.7f);
    CHECK(balloon->Position().x > 3.3f);
    CHECK(orbs() == 0);
    game.RunSeconds(0.9f);
    CHECK(orbs() == 4);
    CHECK(balloon->magics.size() == 4);
    game.RunSeconds(1.2f);
    // The orbs don't leave all together: at this moment some are on their way, and one to three
    // still circle.
    CHECK(balloon->magics.size() < 4);
    CHECK(balloon->magics.size() > 0);

    const size_t circling = balloon->magics.size(), all = orbs();
    balloon->object->SetActive(false);
    game.RunFrames(1);
    // If one of four has been sent off, three circle and one has to remain: orbs on their way
    // outlast the balloon's switching off. The frame before lets the others be removed.
    CHECK(orbs() == all - circling);
    balloon->object->SetActive(true);
    CHECK(balloon->CanAttack());
}
