#include "game/dialog/TapAgain.h"

#include "Bubbles.h"
#include "game/core/input/VirtualInput.h"
#include "game/dialog/OptionBubbleItem.h"
#include "game/dialog/TextOptionBubble.h"

TEST_CASE("Whoever hesitates after touching an answer is told to tap again") {
    for (const bool isTouch : {true, false}) {
        CAPTURE(isTouch);
        Game game(BubbleScene());
        isTouch ? VirtualInput::SetInputToTouch(false) : VirtualInput::SetInputToController();
        const auto question = DialogManager::AddTextDescriptionOption("Flour?", {"Yes", "No"}, {});
        game.RunSeconds(2);
        REQUIRE(question->optionBubbles.size() == 2);
        const Ref<TextOptionBubble> answer = question->optionBubbles[0];
        const Ref<Object> hint = answer->object->Child("TapAgainTextCanvas");
        answer->HighlightThisOption();
        game.RunSeconds(0.3f);
        CHECK_FALSE(hint->IsActive());
        game.RunSeconds(1);
        CHECK(hint->IsActive() == isTouch);
        answer->DeselectThisOption();
        CHECK_FALSE(hint->IsActive());
    }
}
