/*
 * Simulated keys and an axis move the selection between two buttons that name each other as
 * neighbours. The blocks share one game, so each starts from the selection the last one left.
 */
#include "game/dialog/TouchButton.h"

#include "Bubbles.h"

TEST_CASE("The keys lead from button to button, one step at a time, and press the selected one") {
    Game game(BubbleScene(R"(
- {object: A, use: dialog/menu-button.template, TouchButton: {isFirstButton: true, buttonSet: [., /B], nextButton: /B, previousButton: /B}}
- {object: B, use: dialog/menu-button.template, TouchButton: {buttonSet: [/A, .], nextButton: /A, previousButton: /A}}
)"));
    game.RunFrames(2);
    const Ref<TouchButton> a = Object::Find("A")->Get<TouchButton>(), b = Object::Find("B")->Get<TouchButton>();
    Counter pressed;
    b->action.Add(pressed);
    // The first press only selects, whichever key it is.
    Press(game, "ControllerAction");
    CHECK(a->selected);
    // From A, three steps select B, A and B, so the action key below presses B.
    for (const bool isFirst : {false, true, false}) {
        Press(game, "ControllerSelectForward");
        CHECK(a->selected == isFirst);
        CHECK(b->selected != isFirst);
    }
    Press(game, "ControllerAction");
    CHECK(pressed.count == 1);

    // The axis is held for five frames, yet must move one step: a second would lead back to where
    // it began.
    for (const float push : {-1.0f, 1.0f}) {
        VirtualInput::UpdateAxis("ControllerVertical", push);
        game.RunFrames(5);
        CHECK(a->selected == (push < 0));
        VirtualInput::UpdateAxis("ControllerVertical", 0);
        game.RunFrames(1);
    }
}
