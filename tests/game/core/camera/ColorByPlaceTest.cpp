/*
 * Moves the player through trigger areas and reads which colour curve ScreenEffects is heading
 * for, and how far. One area mixes two curves and two background colours by his place between its
 * ends; the other steps through a list of curves by time while he is inside. Frames must run after
 * each move, since the areas react to him during them.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/Camera.h"
#include "game/core/camera/ColorCurve.h"
#include "game/core/camera/ColorCurveSequenceOverTime.h"
#include "game/core/player/Player.h"
#include "game/core/scene/SceneCamera.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/ScreenEffects.h"

namespace {
const std::string Curves = R"(
- {object: Day, ColorCurve: {}}
- {object: Dusk, ColorCurve: {}}
- {object: Night, ColorCurve: {}}
)";

void MovePlayer(Game& game, float x) {
    ScenePlayer::player->SetPosition(Vector2(x, 0));
    game.RunFrames(3);
}

std::string Current() { return ScreenEffects::currentColorCurve->object->GetName(); }
}

TEST_CASE("The picture's colours follow the player from one end of an area to the other") {
    struct Case {
        const char* end;
        float entry;
        const char* towards;
        float factor;
    };
    // He goes on to 6.
    for (const Case& each : {Case{"[10, 0]", 1, "Dusk", 0.6f}, Case{"[10, 0]", 9, "Day", 0.4f}, Case{"[10, 0]", 5, "Day", 0.4f}, Case{"[0, 0]", 1, "Day", 0}}) {
        CAPTURE(each.entry);
        Game game(GameScene(Curves + R"(
- object: Slope
  layer: Area
  BoxCollider: {isTrigger: true, size: [40, 2]}
  ChangeColorCurveByPosition: {startColorCurve: /Day, endColorCurve: /Dusk, endPosition: )" +
                            each.end + R"(}
  ChangeBackgroundColorByPosition: {startColor: black, endColor: white, lerpSpeed: 0, endPosition: )" +
                            each.end + "}\n"));
        ScenePlayer::player->SetPosition(Vector2(each.entry, 0));
        game.RunFrames(2);
        MovePlayer(game, 6);
        CHECK(Current() == each.towards);
        CHECK(ScreenEffects::currentColorTargetFactor == doctest::Approx(each.factor).epsilon(0.01));
        const float white = SceneCamera::mainCamera->background.r;
        // The background goes from black to white whichever side he enters from, so red alone
        // tells the share: 0.6 at x = 6, and the full end colour when the way has no length.
        CHECK(white == doctest::Approx(std::string(each.end) == "[0, 0]" ? 1 : 0.6f).epsilon(0.01));
    }
}

TEST_CASE("Colours follow each other while the player is there, and go on where they were") {
    Game game(GameScene(Curves + R"(
- {object: Dream, layer: Area, BoxCollider: {isTrigger: true, size: [4, 4]}, ColorCurveSequenceOverTime: {transitionTime: 1, colorCurves: [/Day, /Dusk, /Night]}}
)"));
    game.RunSeconds(0.5f);
    CHECK(Current() == "Day");
    game.RunSeconds(1);
    CHECK(Current() == "Dusk");
    MovePlayer(game, 50);
    // Three seconds would be enough for several changes, so Dusk shows that time outside isn't
    // counted.
    game.RunSeconds(3);
    CHECK(Current() == "Dusk");
    MovePlayer(game, 0);
    game.RunSeconds(0.5f);
    CHECK(Current() == "Dusk");
    // Switched off and on around him, it neither stops nor runs twice.
    const Ref<Object> dream = Object::Find("Dream");
    dream->SetActive(false);
    game.RunSeconds(2);
    dream->SetActive(true);
    game.RunSeconds(1.5f);
    CHECK(Current() == "Night");
    // Night is the last of the three curves, and the next change starts again at the first.
    game.RunSeconds(1);
    CHECK(Current() == "Day");
}
