/*
 * Talks to a stone that has a menu and sells a rumour, pressing through the dialog as a player
 * would. One visit fails for lack of money and one succeeds. The second leaves the menu open, and
 * control must return both when something is chosen and when the stone disappears.
 */
#include "game/world/things/TalkingStone.h"

#include "../../dialog/Bubbles.h"
#include "game/core/player/PlayerControl.h"
#include "game/core/scene/PlayerGear.h"
#include "game/core/scene/ScenePlayer.h"
#include "game/core/scene/Surroundings.h"
#include "game/dialog/TextOptionBubble.h"
#include "game/dialog/TouchButton.h"

TEST_CASE("The stone greets, sells its rumour, and gives control back with its menu") {
    Game game(BubbleScene("- {object: Stone, use: props/talking-stone.template, at: [0, 1]}\n"));
    game.RunFrames(2);
    const Ref<TalkingStone> stone = Object::Find("Stone")->Get<TalkingStone>();
    // Gives two presses for a line, with pauses so that the bubble is ready for them.
    const auto read = [&game](int lines) {
        for (int i = 0; i < lines; ++i) {
            game.RunSeconds(0.6f);
            Press(game);
            game.RunSeconds(0.3f);
            Press(game);
        }
    };
    const auto takeRumour = [&] {
        stone->OnInteract();
        read(3);
        game.RunSeconds(0.6f);
        Press(game);
        game.RunSeconds(0.5f);
        Press(game, "ControllerSelectForward");
        Press(game, "ControllerAction");
    };
    // The rumour costs 5, as 7 becomes 2 further down. With 4 the purchase is refused, nothing is
    // taken and the menu closes.
    PlayerGear::money = 4;
    takeRumour();
    CHECK(PlayerGear::GetMoney() == 4);
    read(1);
    CHECK_FALSE(stone->menu->IsActive());
    game.RunSeconds(0.5f);

    PlayerGear::money = 7;
    takeRumour();
    CHECK(PlayerGear::GetMoney() == 2);
    read(2);
    REQUIRE(stone->menu->IsActive());
    CHECK_FALSE(ScenePlayer::PlayerControlEnabled());
    game.RunSeconds(1);
    // The open menu must block a new talk, though he faces the stone and triggers an interaction.
    ScenePlayer::playerControl->FacePosition(stone->Position());
    Surroundings::SystemTriggerInteraction();
    CHECK_FALSE(DialogManager::IsDialogQueued());
    SUBCASE("a choice") {
        Press(game, "ControllerSelectForward");
        Press(game, "ControllerAction");
        CHECK_FALSE(stone->menu->IsActive());
        CHECK(DialogManager::IsDialogQueued());
    }
    SUBCASE("the stone is gone") { stone->object->SetActive(false); }
    CHECK(ScenePlayer::PlayerControlEnabled());
}
