/*
 * Records the game's sound while menu controls are selected, pressed or changed, and checks
 * whether anything was audible.
 */
#include "Game.h"
#include "engine/audio/Audio.h"
#include "engine/canvas/Selection.h"
#include "engine/canvas/Slider.h"

TEST_CASE("One hears where one is in a menu, and what one does there") {
    Game game(R"(
- {use: stage/sounds.template}
- object: Menu
  Canvas: {}
  children:
  - {object: First, use: interface/button.template}
  - {object: Second, use: interface/button.template}
  - {object: Loudness, use: interface/slider.template}
)");
    // The recording covers the action and the second after it. A peak above 0.01 counts as heard.
    const auto isHeard = [&](const std::function<void()>& action) {
        std::vector<float> sound;
        Audio::Record(&sound);
        action();
        game.RunSeconds(1);
        Audio::Record(nullptr);
        return std::ranges::max(sound) > 0.01f;
    };

    // The first selection comes from nowhere, so it is no move and stays silent. The next test
    // needs it as its starting point.
    CHECK_FALSE(isHeard([] { Selection::Select(Object::Find("First")); }));
    CHECK(isHeard([] { Selection::Select(Object::Find("Second")); }));
    CHECK(isHeard([] { Selection::Submit(); }));
    CHECK(isHeard([] { Object::Find("Loudness")->Get<Slider>()->SetValue(0.5f); }));
}
