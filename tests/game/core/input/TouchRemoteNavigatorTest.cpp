/*
 * Steers a menu by directions alone, as a remote control without a pointer does, and follows the
 * selection. A slider takes sideways steps for itself until it is at its end, and an open list
 * keeps the selection among its entries.
 */
#include "game/core/input/TouchRemoteNavigator.h"

#include "Game.h"
#include "engine/canvas/Dropdown.h"
#include "engine/canvas/Selection.h"
#include "engine/canvas/Slider.h"

TEST_CASE("A remote control moves through a menu, its sliders and its lists") {
    Game game(R"(
- object: Menu
  Canvas: {}
  TouchRemoteNavigator: {}
  children:
  - {object: Volume, use: interface/slider.template, Slider: {value: 0.95, right: ../Language, down: ../Language}}
  - {object: Language, use: interface/dropdown.template, Dropdown: {options: [One, Two, Three], up: ../Volume}}
)");
    game.RunFrames(2);
    const Ref<TouchRemoteNavigator> remote = Object::FindAny<TouchRemoteNavigator>();
    const Ref<Slider> volume = Object::FindAny<Slider>();
    const Ref<Dropdown> language = Object::FindAny<Dropdown>();
    Selection::Select(volume->object);
    remote->NavigateInDirection({-1, 0});
    // A step is a tenth of the slider. The two steps back would make 1.05, which is cut to 1, and
    // the slider stays selected.
    CHECK(volume->Value() == doctest::Approx(0.85f));
    remote->NavigateInDirection({1, 0});
    remote->NavigateInDirection({1, 0});
    CHECK(volume->Value() == 1);
    CHECK(Selection::Current() == volume->object);
    // At its end the way leads on.
    remote->NavigateInDirection({1, 0});
    CHECK(Selection::Current() == language->object);

    language->Open();
    // The list needs frames to appear and take the selection.
    game.RunFrames(2);
    const Ref<Object> first = Selection::Current();
    REQUIRE(first != language->object);
    remote->NavigateInDirection({0, -1});
    const Ref<Object> second = Selection::Current();
    CHECK(second != first);
    // The way up to Volume belongs to the closed dropdown. Within the open list, up leads to the
    // entry above.
    CHECK(second->IsInside(language->object));
    remote->NavigateInDirection({0, 1});
    CHECK(Selection::Current() == first);
}
