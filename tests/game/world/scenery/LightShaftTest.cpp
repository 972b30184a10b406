/*
 * Samples the alpha of a gradient quad at three moments of one cycle of light.
 */
#include "Game.h"
#include "GameScene.h"
#include "engine/graphics/MeshQuad.h"

TEST_CASE("A shaft of light comes slowly, and goes again") {
    Game game(R"(
- {object: Shaft, MeshQuad: {}, MeshGradient: {BottomColor: [1, 1, 1, 0]},
   GradientGodrayAnimator: {meshGradient: ., minUnlitTime: 4, maxUnlitTime: 4, minFadeTime: 20, maxFadeTime: 20}}
)");
    struct Case {
        float time, least, most;
    };
    float time = 0;
    // Times count from the start: 4 seconds unlit and a fade of 20 put 14 in its middle and 25.9
    // after its end at 24.
    for (const Case& each : {Case{3.9f, 0, 0}, Case{14, 0.2f, 0.35f}, Case{25.9f, 0, 0.1f}}) {
        game.RunSeconds(each.time - time);
        time = each.time;
        CAPTURE(time);
        const std::vector<Color>& colors = Object::FindAny<MeshQuad>()->colors;
        CHECK(colors[0].a == 0);
        CHECK(colors[3].a >= each.least);
        CHECK(colors[3].a <= each.most);
    }
}
