/*
 * Touches an answer without confirming it and waits for the hint to tap again. The same steps are
 * run with touch and with a controller, and only touch may bring the hint, after a while. Letting
 * go of the answer has to hide it by the next frame.
 */
#include "game/dialog/TapAgain.h"

#include "Bubbles.h"
#include "engine/canvas/Label.h"
#include "game/core/input/VirtualInput.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/TextOptionBubble.h"
#include "game/interface/hud/TextTutorial.h"

TEST_CASE("Whoever hesitates after touching an answer is told to tap again") {
    for (const bool isTouch : {true, false}) {
        CAPTURE(isTouch);
        Game game(BubbleScene());
        isTouch ? VirtualInput::SetInputToTouch(false) : VirtualInput::SetInputToController();
        const auto question = DialogManager::AddTextDescriptionOption("Flour?", {"Yes", "No"}, {});
        game.RunSeconds(2);
        REQUIRE(question->optionBubbles.size() == 2);
        const Ref<TextOptionBubble> answer = question->optionBubbles[0];
        // The hint may not exist yet, or exist while still faded out, and both count as not told.
        const auto isTold = [] {
            const Ref<Object> hint = Object::Find("TapAgainHint");
            return hint && hint->Get<TextTutorial>()->text->color.a > 0.5f;
        };
        answer->HighlightThisOption();
        game.RunSeconds(0.3f);
        // Nobody has hesitated yet after 0.3 seconds; one second later the hint is due.
        CHECK_FALSE(isTold());
        game.RunSeconds(1);
        CHECK(isTold() == isTouch);
        answer->DeselectThisOption();
        game.RunFrames(1);
        CHECK_FALSE(isTold());
    }
}
