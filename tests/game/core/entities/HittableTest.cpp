/*
 * Hits one target in a small scene and checks what follows: health, flashes, blinking, knock-back,
 * loot and the calls to listeners. Scene puts the fields a test wants into the shared target, and
 * FindTarget fetches it once a frame has run. TakeDamage tells by its result whether a hit
 * counted, and much of its effect can be read at once, while colours and protection need time to
 * run out. The tests therefore switch between checks straight after a hit and checks after some
 * frames.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/core/Clock.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "game/core/entities/Hittable.h"
#include "game/world/things/Coin.h"

static const std::string Target = R"(
- object: Target
  at: [5, 0]
  Body: {}
  Hittable: {%}
  children: [{object: Sprite, tag: MainSprite, SpriteRenderer: {color: red}}, {object: Hat, tag: MainSprite, SpriteRenderer: {}}]
)";

// Works on a copy, because replace changes the string it is called on and Target serves each test.
static std::string Scene(std::string fields) { return GameScene(std::string(Target).replace(Target.find('%'), 1, fields)); }
static Ref<Hittable> FindTarget() { return Object::Find("Target")->Get<Hittable>(); }

TEST_CASE("Three hits kill what has three lives, and each one flashes") {
    Game game(Scene("numberOfFlashes: 2"));
    game.RunFrames(1);
    const Ref<Hittable> target = FindTarget();
    const Ref<SpriteRenderer> hat = Object::Find("Hat")->Get<SpriteRenderer>();
    // The listeners belong to Player and not to Target, since Target is gone before the last
    // checks.
    const Ref<Object> witness = Object::Find("Player");
    int hits = 0, deaths = 0, flashes = 0;
    target->OnHittableHit({&*witness, [&] { ++hits; }});
    target->OnHittableDestroy({&*witness, [&] { ++deaths; }});
    target->OnFlashEnd({&*witness, [&] { ++flashes; }});

    CHECK(target->TakeDamage(1));
    CHECK(hat->color == Hittable::whiteColor);
    game.RunSeconds(0.12f);
    // Hat was given no colour of its own, yet it turns red: after a flash it takes the colour of
    // Sprite, the other one with the tag.
    CHECK(hat->color == Color(1, 0, 0));
    game.RunSeconds(0.06f);
    CHECK(hat->color == Hittable::whiteColor);
    game.RunSeconds(0.5f);
    // The end is reported once for each flash, not once for the whole series.
    CHECK(flashes == 2);

    CHECK(target->TakeDamage(1));
    CHECK(target);
    CHECK(target->TakeDamage(1));
    // The reference is empty as soon as the deadly hit returns, and that hit counts for the hit
    // listeners as well.
    CHECK_FALSE(target);
    CHECK(hits == 3);
    CHECK(deaths == 1);
    game.RunSeconds(0.2f);
    CHECK_FALSE(Object::Find("Target"));
}

TEST_CASE("A blink protects for a good second, and a second hit changes nothing") {
    Game game(Scene("canBlink: true"));
    game.RunFrames(1);
    const Ref<Hittable> target = FindTarget();
    CHECK(target->TakeDamage(1));
    bool wasPale = false;
    // Fifty frames are one second, and each further hit in that time must be refused. The 0.1
    // seconds after the loop bring the protection to its end.
    for (int i = 0; i < 50; ++i) {
        game.RunFrames(1);
        wasPale |= target->spriteRenderer->color.a < 0.7f;
        // He never disappears.
        CHECK(target->spriteRenderer->color.a > 0.3f);
        CHECK_FALSE(target->TakeDamage(1));
    }
    CHECK(wasPale);
    game.RunSeconds(0.1f);
    CHECK(target->health == 2);
    CHECK(target->spriteRenderer->color == Color(1, 0, 0));

    target->PreventNextBlink();
    // A hit of 0 counts as a hit and uses up the prevented blink, so the next one gets through as
    // well. That one starts a blink, which refuses the third.
    CHECK(target->TakeDamage(0));
    CHECK(target->TakeDamage(1));
    CHECK_FALSE(target->TakeDamage(1));

    // Whoever is switched off while it blinks can be hurt again afterwards.
    target->object->SetActive(false);
    target->object->SetActive(true);
    CHECK(target->CanBeHit());
    CHECK(target->spriteRenderer->color == Color(1, 0, 0));

    // Neither comes back after both were ended, as death scenes do.
    target->TakeDamage(0);
    target->ResetBlinkAndFlash();
    for (int i = 0; i < 20; ++i) {
        game.RunFrames(1);
        CHECK_FALSE(target->isFlashing);
    }
}

TEST_CASE("A tint given after a hit outlasts being switched off") {
    Game game(Scene(""));
    game.RunFrames(1);
    const Ref<Hittable> target = FindTarget();
    target->TakeDamage(1);
    // The flash must be over by now. Otherwise it would still be its job to put the red back, and
    // the green would rightly be lost.
    game.RunSeconds(1);
    target->spriteRenderer->color = Color(0, 1, 0);
    target->object->SetActive(false);
    target->object->SetActive(true);
    CHECK(target->spriteRenderer->color == Color(0, 1, 0));
}

TEST_CASE("A sprite chosen by hand has its colour back after a blink") {
    Game game(Scene("canBlink: true, spriteRenderer: Sprite"));
    game.RunFrames(1);
    FindTarget()->TakeDamage(1);
    game.RunSeconds(1.2f);
    CHECK(FindTarget()->spriteRenderer->color == Color(1, 0, 0));
}

TEST_CASE("A blow pushes away from where it came, the stronger the further off that is") {
    Game game(Scene(""));
    game.RunFrames(2);
    const Ref<Hittable> target = FindTarget();
    const auto speedAfterBlowFrom = [&](Vector2 source) {
        // Clears what is left of the blow before, so that each result shows one blow alone.
        target->myBody->velocity = {};
        const Ref<Object> place = Object::Make("Source");
        place->SetPosition(source);
        target->KnockBack(place, 15);
        game.RunFrames(1);
        return target->myBody->velocity;
    };
    const Vector2 at = target->Position();
    // Measures what one unit of force is worth after a frame from a distance of 1, so that the
    // checks below needn't know the mass or the damping.
    const float perForce = speedAfterBlowFrom(at - Vector2(1, 0)).x / 15;
    CHECK(perForce > 0);
    CHECK(speedAfterBlowFrom(at - Vector2(1, 0)).x == doctest::Approx(15 * perForce).epsilon(0.05));
    // Half the distance gives half the push: 15 times 0.5 is 7.5. The position is read anew
    // because the earlier blows have moved the target.
    CHECK(speedAfterBlowFrom(Vector2(target->Position()) - Vector2(0, 0.5f)).y == doctest::Approx(7.5f * perForce).epsilon(0.05));
    target->disableKnockBack = true;
    CHECK(speedAfterBlowFrom(at) == Vector2());
}

TEST_CASE("Loot flies on the floor of the dead, inside its bounds") {
    Game game(Scene("health: 1, lootObjects: [finds/coin.template, finds/heart.template], lootBounds: /Pen") +
              "- {object: Pen, at: [5, 0], BoxCollider: {isTrigger: true, size: [1, 1]}}");
    game.RunFrames(1);
    // The floor changes before the death, as the loot takes over the floor the target has at that
    // moment.
    FindTarget()->ChangeLayer(1);
    FindTarget()->TakeDamage(5);
    CHECK(Object::FindAll<Pickup>().size() == 2);
    float furthest = 0;
    for (int i = 0; i < 150; ++i) {
        game.RunFrames(1);
        for (const Ref<Pickup>& each : Object::FindAll<Pickup>()) {
            CHECK(each->GetSpriteLayer() == 1);
            furthest = std::max(furthest, Distance(each->Position(), Vector3(5, 0)));
        }
    }
    CHECK(furthest > 0.1f);
    // Pen reaches 0.5 to each side of the target, so its corners are about 0.71 away. The lower
    // limit above makes sure that the loot flew at all.
    CHECK(furthest < 0.8f);
}
