/*
 * Covers plants that bend in the wind and wheat that can be cut. The wind tests watch
 * currentWindFrame, an index into windSprites, while a windLevel sets how far a plant may bend
 * before it calms down. The wheat tests raise a slash event and follow it to the stalks, to the
 * field's sign manager and from there to the save. The last one checks that mowing holds back a
 * talk for a while.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/physics/Body.h"
#include "game/core/player/Player.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/player/PlayerSlash.h"
#include "game/core/scene/SceneEvents.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/save/SaveManager.h"
#include "game/story/country/WheatFieldSignManager.h"
#include "game/world/scenery/SlashableWheat.h"
#include "game/world/scenery/WheatManager.h"
#include "game/world/scenery/WindTriggerRustle.h"

namespace {
Ref<WindAnimated> Plant(const char* name) { return Object::Find(name)->Get<WindAnimated>(); }
}

TEST_CASE("A gust bends a plant at once, further than the calm does, and dies away") {
    Game game("- {object: Plant, SpriteRenderer: {}, WindAnimated: {mainRenderer: ., windSprites: weather/grass_0..3}}");
    // Samples the frame every 0.05 seconds and keeps the greatest, since a plant sways and a
    // single look could miss its peak.
    const auto highest = [&](float seconds) {
        int found = 0;
        for (float passed = 0; passed < seconds; passed += 0.05f) {
            game.RunFrames(1, 0.05f);
            found = std::max(found, Plant("Plant")->currentWindFrame);
        }
        return found;
    };
    // In a calm only the first two of the four sprites are used.
    CHECK(highest(6) == 1);
    const int before = Plant("Plant")->currentWindFrame;
    Plant("Plant")->SetWindLevel(3);
    game.RunFrames(1);
    // One frame must be enough: a gust doesn't wait for the sway under way to end.
    CHECK(Plant("Plant")->currentWindFrame != before);
    Plant("Plant")->SetWindLevel(9);
    // Level 9 is beyond the four sprites, so the bend must stop at the last index, 3. After six
    // more seconds the plant is back to the calm's 1.
    CHECK(highest(6) == 3);
    CHECK(highest(6) == 1);
    const auto index = static_cast<size_t>(Plant("Plant")->currentWindFrame);
    CHECK(Plant("Plant")->Get<SpriteRenderer>()->sprite == Plant("Plant")->windSprites[index]);
}

TEST_CASE("A plant with one picture stands still in any wind") {
    Game game("- {object: Plant, SpriteRenderer: {}, WindAnimated: {mainRenderer: ., windSprites: weather/grass_0}}");
    // Level 3 asks for more than the single sprite at index 0 can show, so the index has to stay
    // in range.
    Plant("Plant")->SetWindLevel(3);
    game.RunSeconds(3);
    CHECK(Plant("Plant")->Get<SpriteRenderer>()->sprite == Sprite::Load("weather/grass_0"));
}

TEST_CASE("Whoever runs through the wheat bends it") {
    Game game(GameScene(R"(
- object: Field
  WheatManager: {}
  children:
  - {object: Near, use: props/wheat-stalk.template, at: [0.2, 0]}
  - {object: Far, use: props/wheat-stalk.template, at: [3, 0]}
)"));
    game.RunSeconds(1);
    CHECK(Plant("Near")->windLevel == 1);
    ScenePlayer::player->Get<Body>()->velocity = {5, 0};
    // In a millisecond the player moves only 0.005 units, so he is still beside Near and the wind
    // has hardly had time to fade.
    game.RunFrames(1, 0.001f);
    // It has begun to die away.
    CHECK(Plant("Near")->windLevel == 2);
    CHECK(Plant("Far")->windLevel == 1);
}

TEST_CASE("A slash cuts the stalks that it meets, and the field hears of it once") {
    Game game(GameScene(R"(
- {object: Signs, WheatFieldSignManager: {}}
- {object: Harvest, at: [1, -8], BoxCollider: {isTrigger: true}, WheatPreCut: {wheatManager: /Field}}
- object: Field
  WheatManager: {signManager: /Signs}
  children:
  - {object: One, use: props/wheat-stalk.template, at: [1, 0]}
  - {object: Two, use: props/wheat-stalk.template, at: [1.5, 0.5]}
  - {object: Behind, use: props/wheat-stalk.template, at: [-2, 0]}
  - {object: TooFar, use: props/wheat-stalk.template, at: [3.2, 0]}
  - {object: Deep, use: props/wheat-stalk.template, at: [1, 0, 1]}
  - {object: Gone, use: props/wheat-stalk.template, at: [1, -8]}
- {object: Blade, at: [2, 0], BoxCollider: {isTrigger: true, size: [4, 3]}, Animator: {}, PlayerSlash: {}}
)"));
    game.RunFrames(2);
    // The precut does its work at the start, on the stalk at its own place, and then takes its
    // object away.
    CHECK_FALSE(Object::Find("Harvest"));
    const auto isCut = [](const char* name) { return Object::Find(name)->Get<SpriteRenderer>()->sprite == Sprite::Load("weather/stalk_cut"); };
    CHECK(isCut("Gone"));
    // Whoever walks over the stubble is drawn before it.
    CHECK(Object::Find("Gone")->Get<SpriteRenderer>()->order == 80);
    // Loading the field and its precut must leave the other stalks whole, or the slash below would
    // prove nothing.
    CHECK_FALSE(isCut("One"));

    const Ref<WheatFieldSignManager> signs = Object::FindAny<WheatFieldSignManager>();
    const Ref<PlayerSlash> slash = Object::Find("Blade")->Get<PlayerSlash>();
    SceneEvents::playerSlashEvent.Raise(slash);
    // The second event finds the stalks already cut and must not count again.
    SceneEvents::playerSlashEvent.Raise(slash);
    game.RunFrames(2);
    for (const char* name : {"One", "Two"}) CHECK(isCut(name));
    // The blade's box spans x from 0 to 4 and y from -1.5 to 1.5. Behind lies outside it. TooFar
    // and Deep lie inside and still stay whole, one for its distance and the other for its
    // different z.
    for (const char* name : {"Behind", "TooFar", "Deep"}) CHECK_FALSE(isCut(name));
    // Two stalks fell but the count is 1, because it goes by slashes and not by stalks.
    CHECK(signs->currentSlashedWheatCount == 1);
}

TEST_CASE("The save remembers who ravages a field") {
    Game game(GameScene("- {object: Signs, WheatFieldSignManager: {}}"));
    game.RunFrames(1);
    // Adds slashes until the total is reached and returns the saved value. It can't go down, so
    // the calls need rising totals.
    const auto after = [](int cuts) {
        while (Object::FindAny<WheatFieldSignManager>()->currentSlashedWheatCount < cuts) Object::FindAny<WheatFieldSignManager>()->IncrementWheatSlashCount();
        return SaveManager::GetInt("WheatSignCount", 0);
    };
    CHECK(after(5) == 0);
    // The sixth slash raises the value to 1, and it stays there up to 99. The higher steps come
    // after that.
    CHECK(after(6) == 1);
    CHECK(after(99) == 1);
    CHECK(after(120) == 3);
}

TEST_CASE("Whoever mows and turns round to a friend goes on mowing") {
    Game game(GameScene(R"(
- {use: stage/sounds.template}
- {use: stage/dialog.template}
- {object: Field, WheatManager: {}, children: [{use: props/wheat-stalk.template, at: [0, 1]}]}
- {object: Friend, at: [0, 1.2], Companion: {isPartner: true, useNoticeEffect: false}}
)"));
    // The stalk and the friend stand in the same direction, so whoever mows the one also faces the
    // other.
    ScenePlayer::playerControl->FaceDirection(PlayerControl::Direction::Up);
    game.RunFrames(3);
    ScenePlayer::playerControl->attack();
    game.RunSeconds(0.5f);
    // Half a second after the slash a talk is still refused. A second later the same call
    // succeeds.
    CHECK_FALSE(Surroundings::SystemTriggerInteraction());
    game.RunSeconds(1);
    CHECK(Surroundings::SystemTriggerInteraction());
}
