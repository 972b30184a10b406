/*
 * Follows a Reflection from the moment a walker enters the water until he leaves it, and counts
 * the ripples that a moving sprite leaves. The water supplies the prefab and one offset, the
 * walker's Entity the other offset, the mirror line and overrides for single sprites. The
 * reflection is then looked up below the walker, not below the pond.
 */
#include "game/world/scenery/Reflective.h"

#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Collider.h"
#include "game/core/entities/Entity.h"
#include "game/world/scenery/Reflection.h"

TEST_CASE("Water mirrors whoever stands by it, for as long as he does") {
    Game game(R"(
- {object: Pond, BoxCollider: {isTrigger: true, size: [4, 4]}, Water: {reflectionOffset: 0.25, reflectionPrefab: effects/reflection.template}}
- object: Walker
  Body: {}
  CircleCollider: {}
  Entity: {reflectionOffset: 0.5, reflectionVerticalMirror: Line, offsetOverrides: [{sprites: [props/crate], overrideOffset: -2}]}
  children:
  - {object: Line, at: [0, 0.25]}
  - {object: Sprite, at: [0, 1], tag: MainSprite, SpriteRenderer: {sprite: effects/glow, flipX: true}}
- {object: Ghost, Body: {}, CircleCollider: {}}
)");
    game.RunFrames(3);
    const Ref<Object> walker = Object::Find("Walker");
    // With true, inactive reflections are found too, which the check after switching off the pond
    // relies on.
    const auto reflection = [&] { return walker->GetBelow<Reflection>(true); };
    REQUIRE(reflection());
    const Ref<SpriteRenderer> shown = reflection()->Get<SpriteRenderer>();
    CHECK(shown->sprite == Sprite::Load("effects/glow"));
    CHECK(shown->flipX);
    CHECK(shown->flipY);
    // The glow is four units high.
    CHECK(shown->Position().y == doctest::Approx(1 - 0.5f - 4 + 0.75f));
    // The Ghost has a body and a collider like the walker but no Entity, and so gets no
    // reflection.
    CHECK_FALSE(Object::Find("Ghost")->GetBelow<Reflection>(true));

    walker->Child("Sprite")->Get<SpriteRenderer>()->sprite = Sprite::Load("props/crate");
    game.RunFrames(1);
    // The override of -2 for this sprite takes the place of both offsets together.
    CHECK(shown->Position().y == doctest::Approx(1 - 0.5f - shown->Bounds().Size().y - 2));

    Object::Find("Pond")->SetActive(false);
    game.RunFrames(1);
    CHECK_FALSE(reflection()->object->IsActive());
    Object::FindAll<Water>(true)[0]->object->SetActive(true);
    game.RunFrames(2);
    // When the pond comes back there must not be a second reflection beside the old one.
    CHECK(walker->GetAllBelow<Reflection>().size() == 1);
    walker->SetPosition(Vector2(50, 0));
    game.RunFrames(2);
    CHECK_FALSE(reflection());
}

TEST_CASE("Only who moves fast enough makes waves, and not too many") {
    struct Case {
        float step;
        size_t ripples;
    };
    for (const Case& each : {Case{0.05f, 0}, Case{0.15f, 3}}) {
        CAPTURE(each.step);
        Game game(R"(
- {object: Ripple, CircleCollider: {}}
- object: Walker
  SpriteRenderer: {sprite: effects/glow}
  children: [{object: Image, SpriteRenderer: {}, ReflectionWithRipples: {ripplePrefab: /Ripple}}]
)");
        game.RunFrames(1);
        // The first one comes of its being put into its place.
        game.RunSeconds(0.3f);
        // Ripples are counted by their colliders, since nothing else in this scene has one. The
        // count before the walk takes out the prefab itself and the first ripple.
        const size_t before = Object::FindAll<Collider>().size();
        for (int i = 0; i < 25; ++i) {
            Object::Find("Walker")->SetPosition(Vector2(Object::Find("Walker")->Position().x + each.step, 0));
            game.RunFrames(1);
        }
        // Steps of 0.15 over 25 frames make 3.75 units and three ripples, so most frames leave
        // none. Steps of 0.05 are too slow for any.
        CHECK(Object::FindAll<Collider>().size() - before == each.ripples);
    }
}
