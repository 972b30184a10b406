/*
 * Asks StepSounds for the clip at points along two stacked tile maps, and checks that the hero's
 * sorting layer decides which map he hears.
 */
#include "game/core/player/StepSounds.h"

#include "Game.h"
#include "engine/audio/AudioClip.h"
#include "engine/graphics/SpriteRenderer.h"

TEST_CASE("Steps sound like the ground that the hero sees below his feet") {
    Game game(R"(
- object: Ground
  TileMap: {sortingLayer: Ground, land: lands/marsh.land, legend: {'.': {ground: grass}, ',': {ground: path}, ':': {ground: cobbles}}, map: '.,:'}
- object: Bridge
  TileMap: {sortingLayer: Default 2 Ground, legend: {'-': {isSolid: true}, '=': {edges: floors/deck}}, map: '=--'}
- object: Hero
  SpriteRenderer: {}
  StepSounds:
    grounds:
    - {madeOf: [grass], sounds: [step_grass1]}
    - {madeOf: [cobbles, slabs], sounds: [step_stone1]}
    - {madeOf: [floors/deck], sounds: [step_wood1]}
)");
    const Ref<StepSounds> steps = Object::Find("Hero")->Get<StepSounds>();
    const auto heard = [&](float x) {
        const Ref<AudioClip> sound = steps->At({x, 0.5f, 0});
        return sound ? sound->GetName() : "";
    };

    CHECK(heard(0.5f) == "step_grass1");
    // Path is in none of the grounds, and 3.5 lies beyond the three tiles: both give no clip.
    CHECK(heard(1.5f) == "");
    CHECK(heard(2.5f) == "step_stone1");
    CHECK(heard(3.5f) == "");

    // Now the bridge counts too. Its deck covers the grass at 0.5, but its tile at 2.5 names no
    // ground, so the cobbles below are heard.
    steps->Get<SpriteRenderer>()->sortingLayer = "Default 2";
    CHECK(heard(0.5f) == "step_wood1");
    CHECK(heard(2.5f) == "step_stone1");
}
