/*
 * Strikes at enemies, shots and coins placed around the hero and checks whom a slash reaches, what
 * it does to them and how slashes follow each other. The hero is turned first and then attacks,
 * since the slash goes where he looks unless the help with the aim turns him to an enemy. An event
 * hands over each slash as it is made, and damage is read from the enemy's health.
 */
#include "game/core/player/PlayerSlash.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/enemies/hazards/Projectile.h"

namespace {

// An enemy that neither attacks nor hurts by touch, so it stays where it is put until it is
// struck. It starts with 9 health and a blow takes 1, so 8 means exactly one hit.
std::string Foe(const std::string& name, Vector2 place) {
    return "- {object: " + name + ", at: [" + std::to_string(place.x) + ", " + std::to_string(place.y) +
           "], layer: Enemy, Body: {drag: 5}, CircleCollider: {radius: 0.3}, Enemy: {health: 9, isHazardToTouch: false, aggro: false}}\n";
}

/// A scene in which the hero stands ready, and a record of his slashes.
class Fight : public Game {
public:
    explicit Fight(const std::string& objects = "") : Game(GameScene(objects)) {
        RunFrames(3);
        SceneEvents::playerSlashEvent.Add(&Hero(), [this](Ref<PlayerSlash> slash) { slashes.push_back(slash); });
    }

    PlayerControl& Hero() { return *ScenePlayer::playerControl; }
    Enemy& Named(const char* name) { return *Object::Find(name)->Get<Enemy>(); }
    /// Strikes in a direction and sees it through.
    void Slash(const Vector3& way) {
        Hero().FacePosition(Hero().Position() + way);
        Hero().attack();
        // Long enough for the slash to be over and for the next one to count as a first one again.
        RunSeconds(0.5f);
    }
    std::vector<Ref<PlayerSlash>> slashes;
};
}

TEST_CASE("Slashes in quick succession take turns, and he walks on after the last") {
    Fight fight;
    fight.Hero().canDeflectProjectiles = true;
    std::vector<int> numbers;
    for (int i = 0; i < 4; ++i) {
        // Read before the attack, as this is the number the coming slash will have.
        numbers.push_back(fight.Hero().slashNumber);
        fight.Hero().attack();
        CHECK(fight.slashes.back()->canDeflectProjectiles == (i == 0));
        fight.RunSeconds(0.06f);
        // Too early.
        fight.Hero().attack();
        fight.RunSeconds(0.08f);
        CHECK_FALSE(fight.Hero().CanMove());
    }
    CHECK(numbers == std::vector{0, 1, 0, 1});
    CHECK(fight.slashes.size() == 4);
    // The last attack is 0.14 + 0.12 = 0.26 seconds old here and still holds him; at 0.36 he is
    // free and the count is back at 0.
    fight.RunSeconds(0.12f);
    CHECK_FALSE(fight.Hero().CanMove());
    fight.RunSeconds(0.1f);
    CHECK(fight.Hero().CanMove());
    CHECK(fight.Hero().slashNumber == 0);
    CHECK(fight.Hero().CanSlashDeflect());
    fight.RunSeconds(0.3f);
    CHECK_FALSE(Object::FindAny<PlayerSlash>());
}

TEST_CASE("What the blade is seen to reach is struck, in every direction") {
    const struct {
        Vector2 place;
        bool isStruck;
    } cases[] = {{{0.7f, 0}, true}, {{1.7f, 0}, true}, {{2.4f, 0}, false}, {{0.9f, 1.1f}, true}, {{-0.9f, 0.3f}, false}};
    // The places are given for a slash to the right. Place and slash are turned by the same angle,
    // so the outcome has to be the same in all four directions.
    for (const auto& each : cases) {
        for (const float turn : {0.0f, 90.0f, 180.0f, 270.0f}) {
            CAPTURE(each.place.x);
            CAPTURE(turn);
            Fight fight(Foe("Foe", Rotated(each.place, turn)));
            // No help with the aim.
            fight.Hero().TARGET_ASSIST_MAX_ANGLE = 0;
            fight.Slash(Vector3(Rotated(Vector2(1, 0), turn)));
            CHECK((fight.Named("Foe").health < 9) == each.isStruck);
        }
    }
}

TEST_CASE("A blow lands as soon as it is seen, throws back and strikes all before it") {
    Fight fight(Foe("Foe", {1.2f, 0.4f}) + Foe("Other", {1.2f, -0.4f}));
    fight.Hero().FaceDirection(PlayerControl::Direction::Right);
    fight.Hero().attack();
    fight.RunFrames(1);
    CHECK(fight.Hero().spriteRenderer->sprite->GetName() == "hero/slash_right_a_0");
    CHECK(fight.Named("Foe").health == 8);
    CHECK(fight.Named("Other").health == 8);
    fight.RunSeconds(0.3f);
    CHECK(fight.Named("Foe").Position().x > 1.22f);
    // The slash and the enemy still meet after the first frame, but one slash takes health from
    // the same enemy once.
    CHECK(fight.Named("Foe").health == 8);
}

TEST_CASE("A blow hurts an enemy of several colliders once") {
    Fight fight(R"(
- {object: Wide, at: [1.2, 0], layer: Enemy, Body: {}, CircleCollider: {radius: 0.3}, BoxCollider: {size: [1.6, 0.3]},
  Enemy: {health: 9, isHazardToTouch: false, aggro: false, disableKnockBack: true}})");
    fight.Slash({1, 0});
    // Both colliders lie in the way of the blade; counting each of them would leave 7.
    CHECK(fight.Named("Wide").health == 8);
}

TEST_CASE("He turns to the enemy that lies best, but not to one behind him") {
    const auto turnsTo = [](const Vector3& way) {
        Fight fight(Foe("Near", {0, 1.4f}) + Foe("Off", {-0.7f, 1.2f}) + Foe("Far", {2.9f, 0}));
        fight.Slash(way);
        return fight.Hero().GetAngleFacing();
    };
    // The far enemy lies straight ahead at 2.9 but is passed over for the near one at 1.4, a
    // quarter turn away. Up is 0, and the third, 30 degrees further round, would give about 30.
    CHECK(std::abs(turnsTo({1, 0})) < 5);
    // All three lie too far from the way down, so he keeps his direction.
    CHECK(turnsTo({0, -1}) == doctest::Approx(-180));
}

TEST_CASE("A tap turns him to what stands there, if it is in reach") {
    Fight fight(Foe("Foe", {1.5f, 0.3f}));
    fight.Hero().FaceDirection(PlayerControl::Direction::Left);
    // This place lies 11 degrees above the right, as the enemy does, yet it is refused: the
    // direction alone isn't enough. The next one is nearer but at 45 degrees.
    CHECK_FALSE(fight.Hero().FaceTouchDirectionObject({4.6f, 0.9f}));
    CHECK_FALSE(fight.Hero().FaceTouchDirectionObject({2, 2}));
    // A refused tap leaves him looking left.
    CHECK(fight.Hero().GetAngleFacing() == doctest::Approx(90));
    CHECK(fight.Hero().FaceTouchDirectionObject({3, 0.9f}));
    // He looks at the enemy, at about -90 + 11 = -79, and not at the tapped place.
    CHECK(fight.Hero().GetAngleFacing() < -70);
}

TEST_CASE("Only a skilled first slash turns shots back, and any slash takes coins") {
    Fight fight(R"(
- {object: Shot, at: [1.3, 0], layer: EnemyAttack, Body: {}, CircleCollider: {radius: 0.2}, SimpleProjectile: {speed: 0}}
- {use: finds/coin.template, at: [-1.3, 0]}
)");
    fight.RunSeconds(1);
    const Ref<Projectile> shot = Object::Find("Shot")->Get<Projectile>();
    fight.Slash({1, 0});
    CHECK_FALSE(shot->deflected);
    fight.Hero().SetCanDeflectProjectiles(true);
    fight.Slash({1, 0});
    CHECK(shot->deflected);

    // The money is compared with what he had before, so the test doesn't depend on the amount he
    // starts with.
    const int money = PlayerGear::money;
    fight.Slash({-1, 0});
    CHECK(PlayerGear::money == money + 1);
}
