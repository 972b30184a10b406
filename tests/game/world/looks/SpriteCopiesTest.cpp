/*
 * Checks components that take their look from another renderer, choose a mask to suit a sprite, or
 * replace the sprite shown. The tests change the source, run a frame and then compare the
 * follower, since copying happens in the frame update. Sources change more than once in some
 * tests, as a follower has to keep up and not just copy at the start. Inputs without a match, such
 * as a sprite that no mask belongs to, are covered as well.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteMask.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/SpriteShape.h"
#include "game/world/looks/RandomSprite.h"
#include "game/world/looks/SwapSprites.h"

TEST_CASE("What copies another sprite shows what that shows") {
    Game game(R"(
- object: Figure
  scale: [2, 2, 1]
  SpriteRenderer: {sprite: props/crate, flipX: true, maskUse: Inside, mode: Sliced, size: [3, 1]}
  children:
  - {object: Copy, SpriteRenderer: {}, MimicParentSprite: {mimicSpriteFlipX: false}}
  - {object: Twin, at: [4, 0], SpriteRenderer: {}, MirrorMainSprite: {}}
  - {object: Hole, SpriteMask: {}, UseSpriteAsMask: {parentSprite: 1}}
  - {object: Near, SpriteMask: {sprite: effects/white}, MaskExactSpriteRange: {spriteRenderer: .., threshold: 2}}
)");
    const Ref<SpriteRenderer> figure = Object::Find("Figure")->Get<SpriteRenderer>();
    // Set before the frames run, so that Near can take its range from it.
    figure->order = 40;
    game.RunFrames(2);
    const auto renderer = [](const char* name) { return Object::Find(name)->Get<SpriteRenderer>(); };
    CHECK(renderer("Copy")->sprite == figure->sprite);
    // The figure is flipped, but mimicSpriteFlipX is off, so this one property isn't taken over
    // while the others are.
    CHECK_FALSE(renderer("Copy")->flipX);
    CHECK(renderer("Copy")->maskUse == Renderer::MaskUse::Inside);
    CHECK(renderer("Copy")->size == Vector2(3, 1));
    CHECK(renderer("Copy")->object->Scale() == Vector3(2, 2, 1));
    CHECK(renderer("Twin")->sprite == figure->sprite);
    // Twin starts 4 to the side and has to be moved onto the figure.
    CHECK(renderer("Twin")->Position() == figure->Position());
    CHECK(Object::Find("Hole")->Get<SpriteMask>()->sprite == figure->sprite);
    const Ref<SpriteMask> near = Object::Find("Near")->Get<SpriteMask>();
    // The range is the figure's order of 40 with the threshold of 2 on either side, 38 to 42, so
    // that the mask leaves alone what is drawn further off.
    CHECK(near->backOrder == 38);
    CHECK(near->frontOrder == 42);
}

TEST_CASE("Masks change with the picture, and in time") {
    Game game(R"(
- {object: Figure, SpriteRenderer: {sprite: props/crate, flipX: true}, SpriteMask: {},
   UseSpriteMaskMap: {sprites: [props/crate, props/stump], masks: [effects/white, effects/glow], useLocalScaleForSpriteFlip: true}}
- {object: Film, SpriteMask: {}, MaskAnimator: {frameDuration: 0.03, frames: [effects/white, effects/glow, effects/leaf]}}
)");
    // A long frame shows the next picture, not the one after.
    const Ref<SpriteMask> film = Object::Find("Film")->Get<SpriteMask>();
    // The film starts with white, and each frame of 0.08 covers more than two durations of 0.03.
    // It still goes on by one picture at a time, and from the last back to the first.
    for (const char* name : {"effects/glow", "effects/leaf", "effects/white"}) {
        game.RunFrames(1, 0.08f);
        CHECK(film->sprite == Sprite::Load(name));
    }

    const Ref<SpriteRenderer> figure = Object::Find("Figure")->Get<SpriteRenderer>();
    const Ref<SpriteMask> mask = Object::Find("Figure")->Get<SpriteMask>();
    // The flip is moved from the renderer to the scale, which turns the mask on the same object
    // along with the sprite.
    CHECK(figure->object->Scale().x == -1);
    struct Case {
        const char* shown;
        const char* mask;
    };
    // The order matters. No mask belongs to rock, so the one from stump before it has to stay, and
    // without a sprite there is no mask at all.
    for (const Case& each : {Case{"props/crate", "effects/white"}, Case{"props/stump", "effects/glow"}, Case{"props/rock", "effects/glow"}, Case{"", ""}}) {
        CAPTURE(each.shown);
        figure->sprite = *each.shown ? Sprite::Load(each.shown) : nullptr;
        game.RunFrames(1);
        CHECK(mask->sprite == (*each.mask ? Sprite::Load(each.mask) : nullptr));
    }
}

TEST_CASE("A look chosen by chance stays through the animation") {
    Game game(R"(
- object: Moth
  SpriteRenderer: {}
  RandomSprite:
    animationFrames:
    - {randomSprites: [weather/grass_0, weather/grass_1], durationMin: 0.1, durationMax: 0.1}
    - {randomSprites: [weather/stalk_0, weather/stalk_1], durationMin: 0.1, durationMax: 0.1}
)");
    const Ref<RandomSprite> moth = Object::FindAny<RandomSprite>();
    std::vector<std::string> seen;
    for (int i = 0; i < 60; ++i) {
        game.RunFrames(1);
        const std::string name = moth->spriteRenderer->sprite->GetName();
        // Keeps each name once, so the size of the list tells how many different pictures were
        // shown.
        if (std::find(seen.begin(), seen.end(), name) == seen.end()) seen.push_back(name);
    }
    // One picture for each of the two steps. Were the choice made anew at each step, up to four
    // names could turn up.
    REQUIRE(seen.size() == 2);
    // The last character is the number of the variant: grass_0 goes with stalk_0, never with
    // stalk_1.
    CHECK(seen[0].back() == seen[1].back());
}

TEST_CASE("Another palette takes the place of what an animation shows") {
    Game game(R"(
- {object: Fox, SpriteRenderer: {},
   SwapSprites: {spritePalletes: [{suffix: _open, swapSprites: [props/chest_open, props/door_open], hardOverrides: [{oldSprite: props/rock, newSprite: props/stump}]}]}}
)");
    game.RunFrames(1);
    const Ref<SwapSprites> swap = Object::FindAny<SwapSprites>();
    const auto shown = [&](const char* name) {
        // Stands in for an animation that sets its own sprite; the swap has to replace it within
        // the next frame.
        swap->renderer->sprite = Sprite::Load(name);
        game.RunFrames(1);
        return swap->renderer->sprite->GetName();
    };
    // The first palette is in use without having been chosen.
    CHECK(shown("props/rock") == "props/stump");
    // No entry of the palette is for this sprite, so it is shown as it is.
    CHECK(shown("props/crate") == "props/crate");
    swap->SetNoPallete();
    CHECK(shown("props/rock") == "props/rock");
    // A suffix that no palette has must neither fail nor bring one into use.
    swap->SetPallete("_unknown");
    CHECK(shown("props/rock") == "props/rock");
    swap->SetPallete("_open");
    CHECK(shown("props/rock") == "props/stump");
}

TEST_CASE("A band follows its parent's, whatever it was before") {
    Game game(R"(
- object: Arm
  SpriteShape: {profile: effects/white, points: [{position: [-3, 0], rightTangent: [0, 2], tangentMode: Broken}, {position: [3, 0]}]}
  children: [{object: Shadow, SpriteShape: {points: [{}, {}, {}, {}]}, MimicParentSpriteShape: {}}]
)",
              {.pictures = true});
    game.RunFrames(1);
    const Ref<SpriteShape> arm = Object::Find("Arm")->Get<SpriteShape>(), shadow = Object::Find("Shadow")->Get<SpriteShape>();
    // Shadow begins with four points, so the two left over have to be dropped and not only the
    // first two overwritten.
    CHECK(shadow->points.size() == 2);
    CHECK(shadow->points[0].rightTangent == Vector3(0, 2));
    arm->points[1].position = {5, 1};
    game.RunFrames(1);
    CHECK(shadow->points[1].position == Vector3(5, 1));
    // The bounds take in the end of the tangent, (-3, 0) + (0, 2) = (-3, 2), and below they
    // include the point that was moved to (5, 1).
    CHECK(arm->Bounds().Contains({-3, 2, 0}));
    CHECK(arm->Bounds().Contains({5, 1, 0}));
}
