/*
 * Tests how a sign and a description put up their text and take it down. A sign either shows its
 * first line for a set time outside the dialog queue, or runs its lines as a dialog that the
 * player presses through. Leaving ends the texts that run as a dialog.
 */
#include "game/world/things/Sign.h"

#include "../../dialog/Bubbles.h"
#include "game/world/things/DescriptionText.h"

TEST_CASE("A sign shows its first line for a while, or all of them one by one") {
    Game game(BubbleScene("- {object: Sign, Sign: {dialog: [One, Two], dialogDuration: 1}}\n"));
    game.RunFrames(2);
    const Ref<Sign> sign = Object::Find("Sign")->Get<Sign>();
    game.RunSeconds(3);
    SUBCASE("for a while") {
        sign->OnInteract();
        // Somebody else has finished meanwhile.
        DialogManager::AddAsynchTextBubble("Hey", nullptr, 0.1f, nullptr)->object->Destroy();
        game.RunFrames(2);
        // The sign's bubble is still up, so a second use must not add another, even though a
        // different bubble has just ended.
        sign->OnInteract();
        CHECK(Object::FindAll<TextBubble>().size() == 1);
        CHECK_FALSE(DialogManager::IsDialogQueued());
        game.RunSeconds(2);
        CHECK(Object::FindAll<TextBubble>().empty());
        sign->OnInteract();
        CHECK(Object::FindAll<TextBubble>().size() == 1);
    }
    SUBCASE("one by one") {
        sign->asynch = false;
        sign->OnInteract();
        game.RunSeconds(1);
        CHECK(Said() == "One");
        Press(game);
        game.RunSeconds(1);
        CHECK(Said() == "Two");
        sign->PlayerLeftInteraction();
        // The bubble may still be closing at this moment, so a dialog that is on its way out
        // counts as ended.
        CHECK_FALSE((DialogManager::IsDialogRunning() && CurrentBubble()->state != TextBubble::BubbleState::Closing));
    }
}

TEST_CASE("What there is to see is told to its end, or until the player goes") {
    Game game(BubbleScene("- {object: Shrine, DescriptionText: {descriptionTextKey: description.shrine}}\n"));
    game.RunFrames(2);
    const Ref<DescriptionText> shrine = Object::Find("Shrine")->Get<DescriptionText>();
    shrine->OnInteract();
    CHECK(DialogManager::dialogQueue.size() == 2);
    game.RunSeconds(0.5f);
    CHECK(shrine->isMyDialog);
    shrine->PlayerLeftInteraction();
    // The shrine gives up its claim on the dialog together with the queue, which it empties on
    // leaving.
    CHECK_FALSE(shrine->isMyDialog);
    CHECK(DialogManager::dialogQueue.empty());
}
