/*
 * Shows a picture through the dialog queue and follows it from outside the view to its end, then
 * checks the scales that ScaleToFitScreen gives to sprites. The picture stands where a text bubble
 * would, as the current bubble, and takes a press to leave.
 */
#include "game/dialog/DialogVisual.h"

#include <cmath>

#include "Bubbles.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/core/scene/SceneCamera.h"
#include "game/dialog/ScaleToFitScreen.h"

TEST_CASE("A picture swings in, stays until it has been seen, and leaves to the other side") {
    Game game(BubbleScene("- {object: Picture, SpriteRenderer: {sprite: props/shrine}, ScaleToFitScreen: {}}\n"));
    game.RunFrames(1);
    Counter over;
    DialogManager::AddDialogOverListener(over);
    DialogManager::AddVisual(Object::Find("Picture"));
    game.RunFrames(2);
    const Ref<DialogVisual> visual = DialogManager::GetCurrentTextBubble().As<DialogVisual>();
    REQUIRE(visual);
    CHECK(visual->visual->LocalPosition().x < -5);
    game.RunSeconds(2);
    CHECK(visual->moveState == DialogVisual::VisualMoveState::Stay);
    Press(game);
    CHECK(visual->moveState == DialogVisual::VisualMoveState::MoveOut);
    game.RunSeconds(2);
    // The reference turns false once the picture has been destroyed.
    CHECK_FALSE(visual);
    CHECK_FALSE(DialogManager::IsDialogRunning());
    // A picture's end isn't reported as the end of a dialog.
    CHECK(over.count == 0);
}

TEST_CASE("Sprites grow by whole times as far as the screen has room") {
    Game game(
        GameScene("- {object: Small, SpriteRenderer: {sprite: props/shrine}, ScaleToFitScreen: {}}\n"
                  "- {object: Large, SpriteRenderer: {sprite: props/shrine}, ScaleToFitScreen: {widthFudge: -50}}\n"
                  "- {object: Bare, ScaleToFitScreen: {}}\n"));
    game.RunFrames(2);
    const float height = SceneCamera::GetRealWorldScreenHeight();
    // Adding 0.4 before rounding down lets a sprite grow a little beyond the screen: 3.7 times its
    // height gives 4, 3.5 gives 3.
    CHECK(Object::Find("Small")->Scale().x == std::floor(height / Object::Find("Small")->Get<SpriteRenderer>()->sprite->Size().y + 0.4f));
    CHECK(Object::Find("Large")->Scale().x == 1);
    CHECK(Object::Find("Bare")->Scale().x == 1);
}
