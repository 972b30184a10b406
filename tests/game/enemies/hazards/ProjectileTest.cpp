/*
 * Sends off one shot at a time and checks its path, its damage and how it ends. Simple shots are
 * written into the scene as text, while the special kinds are created from the game's templates by
 * Throw. Expected places follow from speed and time, such as 5 units per second over 0.2 seconds
 * making one unit, with some tolerance. Shots that end are noticed by their Ref, which then counts
 * as false.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/core/Instantiate.h"
#include "engine/core/Layers.h"
#include "engine/data/Template.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "game/core/player/Player.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/enemies/behaviour/Enemy.h"
#include "game/enemies/hazards/BouncyProjectile.h"
#include "game/enemies/hazards/LibraryBaloonMagic.h"
#include "game/enemies/hazards/NeedleProjectile.h"
#include "game/enemies/hazards/SickBlobBubble.h"
#include "game/enemies/hazards/SmartProjectile.h"
#include "game/enemies/hazards/SpinningProjectile.h"

// The fields are put behind the speed, separated by a comma. The line break at the end lets a
// caller append more objects to the scene.
static std::string Shot(const std::string& fields) {
    return "- {object: Shot, at: [4, 0], layer: EnemyAttack, Body: {}, CircleCollider: {radius: 0.2}, SimpleProjectile: {speed: 5, " + fields + "}}\n";
}

TEST_CASE("A hazard hurts the player, also when it is switched on right over him") {
    Game game(GameScene("- {object: Spikes, active: false, layer: EnemyAttack, BoxCollider: {isTrigger: true}, Hazard: {damage: 2}}"));
    const Ref<Player> player = ScenePlayer::player;
    game.RunFrames(1);
    const int health = player->health;
    // The argument true makes the search include what is switched off. No frame runs before the
    // next check, so the damage has to come from the switching on itself.
    Object::FindAll<Hazard>(true)[0]->object->SetActive(true);
    CHECK(player->health == health - 2);
    // No sourceName is given here, so the name of the object is used. The shot in the next case
    // does give one.
    CHECK(player->lastHitBy == "Spikes");
}

TEST_CASE("A shot flies straight, hits the player and ends there") {
    Game game(GameScene(Shot("sourceName: Spitter")));
    const Ref<Player> player = ScenePlayer::player;
    game.RunFrames(1);
    const int health = player->health;
    const Ref<SimpleProjectile> shot = Object::FindAny<SimpleProjectile>();
    // The length of the direction must not count. At speed 5 the shot gets from 4 to 3 in 0.2
    // seconds; if the 3 were multiplied in, it would already be at 1.
    shot->SetDirection({-3, 0});
    game.RunSeconds(0.2f);
    CHECK(shot->Position().x == doctest::Approx(3).epsilon(0.05));
    game.RunSeconds(1);
    CHECK_FALSE(shot);
    CHECK(player->health == health - 1);
    CHECK(player->lastHitBy == "Spitter");
}

TEST_CASE("A deflected shot flies back and hurts its sender twice as much") {
    Game game(GameScene(Shot("damage: 1") + "- {object: Sender, at: [6, 0], layer: Enemy, CircleCollider: {}, Enemy: {health: 5}}"));
    game.RunFrames(1);
    const Ref<SimpleProjectile> shot = Object::FindAny<SimpleProjectile>();
    const Ref<Enemy> sender = Object::FindAny<Enemy>();
    shot->SetSource(sender->object);
    shot->SetDirection({-1, 0});
    game.RunSeconds(0.2f);
    shot->Deflect();
    // On its new layer it can reach enemies, the sender among them.
    CHECK(Layers::NameOf(shot->object->GetLayer()) == "PlayerProjectile");
    game.RunSeconds(1);
    // Twice the damage of 1 is taken from a health of 5.
    CHECK(sender->health == 3);
    CHECK_FALSE(shot);
}

TEST_CASE("A homing shot follows the player for a while and then keeps its way") {
    Game game(GameScene(Shot("seeking: true, maxSeekingTime: 0.4")));
    game.RunFrames(1);
    const Ref<Object> player = Object::Find("Player");
    player->SetPosition(Vector2(4, 5));
    game.RunSeconds(0.3f);
    const Ref<SimpleProjectile> shot = Object::FindAny<SimpleProjectile>();
    CHECK(shot->Position().y > 1);
    game.RunSeconds(0.2f);
    // By now 0.5 seconds have passed, more than the 0.4 for which it seeks. So it has to go on
    // straight up at x = 4, although the player is far to the left.
    player->SetPosition(Vector2(-9, 0));
    game.RunSeconds(0.5f);
    CHECK(shot->Position().x == doctest::Approx(4).epsilon(0.01));
    CHECK(shot->Position().y > 4);
}

namespace {
/// One of the game's own shots, sent off to the left from 6, 0.
template <class T>
Ref<T> Throw(Game& game, const char* file) {
    // The name comes without folder and ending: "bottle" loads enemies/bottle.template.
    const Ref<T> shot = Instantiate(Template::Load("enemies/" + std::string(file) + ".template"), {6, 0})->Get<T>();
    shot->SetDirection({-1, 0});
    game.RunFrames(1);
    return shot;
}
}

TEST_CASE("A thrown bottle gets slower as it bounces, and lies harmlessly before it goes") {
    Game game(GameScene());
    game.RunFrames(1);
    // Moved out of the line of flight, so that the bottle doesn't hit him before it has bounced.
    ScenePlayer::player->SetPosition(Vector2(0, 9));
    const Ref<BouncyProjectile> bottle = Throw<BouncyProjectile>(game, "bottle");
    const float speed = bottle->speed;
    while (bottle->speed == speed) game.RunFrames(1);
    // The first bounce halves the speed and leaves the damage alone. It does no more damage once
    // it has come to rest at speed 0.
    CHECK(bottle->speed == speed / 2);
    CHECK(bottle->damage == 1);
    while (bottle->speed > 0) game.RunFrames(1);
    CHECK(bottle->damage == 0);
    // The lifetime counts from when the bottle came to rest, so it is looked at 0.1 seconds before
    // the end and again 0.1 after it.
    game.RunSeconds(bottle->postBounceLifetime - 0.1f);
    CHECK(bottle);
    game.RunSeconds(0.2f);
    CHECK_FALSE(bottle);
}

TEST_CASE("A bubble pops before it is gone, a needle sticks where it was aimed at") {
    Game game(GameScene());
    game.RunFrames(1);
    const Ref<SickBlobBubble> bubble = Throw<SickBlobBubble>(game, "bubble");
    bubble->DestroyThis();
    // Being told to go doesn't remove it at once: it is still there after two frames and needs
    // part of the next 0.3 seconds.
    game.RunFrames(2);
    CHECK(bubble);
    game.RunSeconds(0.3f);
    CHECK_FALSE(bubble);

    const Ref<NeedleProjectile> needle = Throw<NeedleProjectile>(game, "needle");
    needle->SetEndpoint({3, 0});
    game.RunSeconds(0.6f);
    CHECK_FALSE(needle);
    // The needle itself is destroyed on arrival, and another object is left in its place.
    CHECK(Object::Find("StuckNeedle")->Position().x == doctest::Approx(3).epsilon(0.1));
}

TEST_CASE("A spinning shot spirals out, and flies straight away from the player who turned it back") {
    Game game(GameScene("- {object: Caster, at: [7, 0]}"));
    game.RunFrames(1);
    const Ref<SpinningProjectile> shot = Throw<SpinningProjectile>(game, "spinner");
    shot->SetSource(Object::Find("Caster"));
    game.RunSeconds(1);
    // It starts 1 away from the caster, and the distance grows by its speed in each second, so
    // after one second it is 1 + speed.
    CHECK(Distance(shot->Position(), {7, 0}) == doctest::Approx(1 + shot->speed).epsilon(0.1));
    CHECK(shot->Position().y < -1);
    // Worked out before the shot is turned back, from where both are at that moment. The spiral
    // must have no more influence on the direction afterwards.
    const Vector3 away = (shot->Position() - ScenePlayer::player->Position()).Normalized();
    const float speed = shot->speed;
    shot->Deflect();
    CHECK(Distance(shot->direction, away) < 0.01f);
    CHECK(shot->speed == speed * 2);
}

TEST_CASE("A smart shot meets who runs straight on") {
    Game game(GameScene("- {object: Runner, layer: PlayerPassthrough, at: [0, 6], Body: {velocity: [2, 0]}}"));
    game.RunFrames(1);
    const Ref<Object> runner = Object::Find("Runner");
    const Ref<SmartProjectile> star = Throw<SmartProjectile>(game, "star");
    star->SetTarget(runner);
    float nearest = 99;
    for (int i = 0; i < 80; ++i) {
        game.RunFrames(1);
        // The star may be gone before the 80 frames are over, so the smallest distance so far is
        // kept. It starts at 99, which the first measurement replaces.
        if (star) nearest = std::min(nearest, Distance(star->Position(), runner->Position()));
    }
    CHECK(nearest < 0.7f);
}

TEST_CASE("Magic circles around its caster and hits nobody until it has left him") {
    Game game(GameScene("- {object: Caster, at: [6, 1]}"));
    game.RunFrames(1);
    const Ref<LibraryBaloonMagic> magic = Instantiate(Template::Load("enemies/balloon-magic.template"), {6, 0})->Get<LibraryBaloonMagic>();
    magic->SetOrbit(Object::Find("Caster"));
    game.RunSeconds(1);
    // Created 1 below its caster, it has moved out to an orbit of 1.2 and come round to his upper
    // side.
    CHECK(Distance(magic->Position(), {6, 1}) == doctest::Approx(1.2f).epsilon(0.05));
    CHECK(magic->Position().y > 1);
    magic->SetDirection({-1, 0});
    // Its collider is still off 0.4 seconds after it was sent away, and on at 0.6.
    game.RunSeconds(0.4f);
    CHECK_FALSE(magic->Get<Collider>()->IsEnabled());
    game.RunSeconds(0.2f);
    CHECK(magic->Get<Collider>()->IsEnabled());
}
